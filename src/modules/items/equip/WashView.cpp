#include "modules/items/equip/WashView.h"

#include "config/Equipment.h"
#include "core/CoreEvents.h"
#include "modules/items/equip/pieceChanged.h"
#include "player/BagUtils.h"
#include "player/furnace_lang.h"
#include "player/ownCoins.h"
#include "ui/Alert.h"
#include "ui/ColorUtils.h"
#include "ui/sparkBurst.h"
#include "ui/tell.h"

namespace mirevale::equip {

namespace {
constexpr int washMessage = 16030;

auto valueOf(const WashLine& line) { return std::tuple(line.id, line.value, line.fourth); }
} // namespace

WashView::WashView(std::string_view layout, Kind newKind, int count)
    : ScreenView(layout)
    , orders(furnace_lang)
    , kind(newKind) {
	for (int i = 1; i <= count; ++i) {
		auto result = find(fmt::format("result{}", i));
		results.push_back({result->find<WashInfo>("lines"), result->find<Label>("compare"), result->find("up"),
		                   result->find("down"), (result->has("keepBtn") ? result : root)->find<Button>("keepBtn")});
	}
	// What was rolled while the link was lost has taken the place of what is shown, and nobody can tell what it is.
	listen(ASK_ANEW, [this] {
		if (!washing || Orders::isOrdering(washMessage)) return;
		washing = false;
		if (isShown()) forget();
	});
	shows(the<BagController>().items, [this](const BagModel& now) {
		showLocks();
		// The answer that told what was kept may have been lost.
		const auto* known = now.find(piece.key);
		if (!known || std::ranges::is_permutation(washLines(*known), washLines(piece), {}, valueOf, valueOf)) return;
		piece = *known;
		forget();
		showPiece();
	});
}

void WashView::setInfo(const GoodsVo& newPiece) { piece = newPiece; }

void WashView::onEnter() {
	sent.clear();
	forget();
	showPiece();
	ScreenView::onEnter();
}

void WashView::forget(bool stays) {
	pending = false;
	for (auto& result : results) {
		if (!stays) result.lines->setWashInfo({});
		compare(result, nullptr);
	}
	find<WashInfo>("present")->setWashInfo(washLines(piece));
}

void WashView::showLocks() {
	setText("locks", fmt::format("拥有{}", BagUtils::getBagGoodsNumByTypeId(BagUtils::WASH_LOCK_TYPEID)));
}

bool WashView::mayWash() const {
	if (piece.level >= Config::washingLevel) return true;
	refuse(fmt::format("{}级以及以上装备才可洗练", Config::washingLevel));
	return false;
}

void WashView::wash() {
	if (!mayWash()) return;
	unlessHigher("有更高的评分属性没有替换，确认再次洗炼吗？", [this] { send(); });
}

void WashView::send() {
	const auto locks = find<WashInfo>("present")->locked();
	MessageWriter message(washMessage);
	message.write<"i">(piece.key.id);
	message.list(locks, [&](const WashLock& lock) { message.write<"cc">(lock.property, lock.position); });
	message.write<"c">(kind);
	const bool goes = orders.order(
	    {.message = message, .answered = [this](MessageReader& answer, bool here) {
		     washing = false;
		     // Locks are used up.
		     the<BagController>().items.ask();
		     const int result = answer.read<"c">();
		     Washed washed;
		     for (int count = answer.read<"h">(); count > 0; --count) {
			     auto& lines = washed[answer.read<"c">()];
			     for (auto [group, property, value, colour, position, locked] : answer.list<"cciccc">())
				     if (group == GoodsVo::Wash)
					     lines.push_back({{property, static_cast<double>(value), colour, position}, locked == 1});
		     }
		     const uint32_t coins = answer.read<"I">();
		     if (result != success) return refuse(furnace_lang.result(result));
		     if (here) show(washed);
		     if (const int64_t spent = ownCoins() - coins; spent > 0)
			     tell({MessageRow{fmt::format("金币：-{}", spent), ColorUtils::getRgbaColor(Palette::Gold), 26}});
		     setOwnCoins(coins);
	     }});
	if (!goes) return;
	sent = locks;
	washing = true;
}

void WashView::keep(int result) {
	if (!pending || washing) return;
	auto confirm = [this, result] {
		orders.order({.message = MessageWriter(16031).write<"ic">(piece.key.id, result),
		              .done = [this](MessageReader& answer, bool here) {
			              const auto washed = answer.read<GoodsVo>();
			              if (here && washed.key == piece.key)
				              kept(washed);
			              else
				              tell(furnace_lang.result(success));
			              pieceChanged(washed);
		              }});
	};
	if (results[static_cast<size_t>(result - 1)].higher) return confirm();
	the<Alert>().showAlert({.content = "此次洗炼属性评分低于原来的，确认替换吗？", .confirm = confirm});
}

void WashView::kept(const GoodsVo& washed) {
	piece = washed;
	const bool several = results.size() > 1;
	forget(!several && !sent.empty());
	showPiece();
	celebrate();
}

void WashView::leave() {
	unlessHigher(lostByLeaving, [this] { close(); });
}

void WashView::unlessHigher(const char* question, std::function<void()> action) {
	if (anyHigher())
		the<Alert>().showAlert({.content = question, .confirm = std::move(action)});
	else
		action();
}

bool WashView::anyHigher() const {
	return pending && std::any_of(results.begin(), results.end(), [](const Result& result) { return result.higher; });
}

void WashView::show(const Washed& washed) {
	for (size_t i = 0; i < results.size(); ++i) {
		auto found = washed.find(static_cast<int>(i) + 1);
		results[i].lines->setWashInfo(found == washed.end() ? std::vector<WashLine>{} : found->second);
		compare(results[i], found == washed.end() ? nullptr : &found->second);
		if (!results[i].higher) continue;
		constexpr Color green{140, 255, 150};
		auto sparks = sparkBurst(green);
		sparks->setPosition(results[i].up->position());
		results[i].up->parent()->add(sparks, 1);
	}
	pending = !washed.empty();
}

void WashView::compare(Result& result, const std::vector<WashLine>* lines) {
	int difference = lines ? washScore(*lines) - washScore(washLines(piece)) : 0;
	result.higher = difference > 0;
	result.keep->setBright(lines);
	result.up->setVisible(difference > 0);
	result.down->setVisible(difference < 0);
	result.compare->setText(difference == 0 ? "洗炼后" : std::to_string(std::abs(difference)));
	result.compare->setColor(ColorUtils::getRgbaColor(difference < 0 ? Palette::Red : Palette::Green));
}

} // namespace mirevale::equip
