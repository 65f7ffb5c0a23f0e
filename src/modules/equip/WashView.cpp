/*
 * Rolls new lines for a piece, shows them beside the present ones and lets one result be kept.
 * wash() sends the locked lines and sets washing; EQUIP_WASH fills the results and sets pending;
 * keep() sends the number of a result, and EQUIP_WASH_CONFIRM brings the new record. While washing
 * is set nothing can be kept, and only pending results lead to a warning that a higher score would
 * be lost. forget() clears both flags.
 */
#include "modules/equip/WashView.h"

#include "common/Alert.h"
#include "common/ColorUtils.h"
#include "common/sparkBurst.h"
#include "common/tell.h"
#include "modules/bag/BagController.h"
#include "modules/bag/BagUtils.h"

namespace mirevale::equip {

namespace {
// What makes two lines the same when the bag's record is compared with the piece; the lock does
// not count.
auto valueOf(const WashLine& line) { return std::tuple(line.id, line.value, line.fourth); }
} // namespace

WashView::WashView(std::string_view layout, EquipController::Wash newKind, int count)
    : ScreenView(layout)
    , kind(newKind) {
	for (int i = 1; i <= count; ++i) {
		auto result = find(fmt::format("result{}", i));
		// A result may have a keep button of its own; otherwise the one of the whole screen is
		// used.
		results.push_back({result->find<WashInfo>("lines"), result->find<Label>("compare"), result->find("up"),
		                   result->find("down"), (result->has("keepBtn") ? result : root)->find<Button>("keepBtn")});
	}
	listen(EQUIP_WASH, [this](const WashResults& washed) {
		// Those of another piece, or of the other screen, come to nobody.
		if (isShown() && washing) show(washed);
	});
	// pending is left alone, so former results can be kept again.
	listen(EQUIP_WASH_REFUSED, [this] { washing = false; });
	listen(EQUIP_WASH_CONFIRM, [this](const bag::GoodsVo& washed) {
		if (!isShown() || washed.key != piece.key) return;
		piece = washed;
		// With a single result and locked lines in the latest wash, the rolled lines stay on show
		// and only their comparison is cleared.
		bool several = results.size() > 1, stays = !several && !sent.empty();
		forget(stays);
		showPiece();
		celebrate();
	});
	// What was rolled meanwhile has taken the place of what is shown, and nobody can tell what it is.
	listen(EQUIP_LINK_LOST, [this] {
		if (isShown() && washing) forget();
	});
	listen(GlobalEventType::GOODS_UPDATE, [this](int) {
		if (!isShown()) return;
		showLocks();
		// The answer that told what was kept may have been lost.
		const auto* now = bag::BagController::getInstance().model.find(piece.key);
		// The same lines in the same order mean that nothing was kept, so results still waiting
		// are not thrown away.
		if (!now || std::ranges::equal(washLines(*now), washLines(piece), {}, valueOf, valueOf)) return;
		piece = *now;
		forget();
		showPiece();
	});
}

void WashView::setInfo(const bag::GoodsVo& newPiece) { piece = newPiece; }

void WashView::onEnter() {
	ScreenView::onEnter();
	sent.clear();
	forget();
	showPiece();
	showLocks();
}

// Draws the present lines from the piece, so a new record has to be assigned before this is
// called.
void WashView::forget(bool stays) {
	pending = washing = false;
	for (auto& result : results) {
		if (!stays) result.lines->setWashInfo({});
		compare(result, nullptr);
	}
	find<WashInfo>("present")->setWashInfo(washLines(piece));
}

void WashView::showLocks() {
	setText("locks", fmt::format("拥有{}", bag::BagUtils::getBagGoodsNumByTypeId(bag::BagUtils::WASH_LOCK_TYPEID)));
}

void WashView::onExit() {
	ScreenView::onExit();
	for (auto location : {LOCATION_SPRITE, LOCATION_BAG}) bag::BagController::getInstance().request15001(location);
}

bool WashView::mayWash() const {
	constexpr int least = 60;
	if (piece.level >= least) return true;
	refuse("60级以及以上装备才可洗练");
	return false;
}

void WashView::wash() {
	if (!mayWash()) return;
	unlessHigher("有更高的评分属性没有替换，确认再次洗炼吗？", [this] {
		// The locks are read when the wash really goes out, after any question, and are remembered
		// for the confirmation. If the request did not go out, washing stays false and former
		// results can still be kept.
		sent = find<WashInfo>("present")->locked();
		washing = EquipController::getInstance().request16030(piece.key.id, sent, kind);
	});
}

void WashView::keep(int result) {
	if (!pending || washing) return;
	auto confirm = [this, result] { EquipController::getInstance().request16031(piece.key.id, result); };
	// Results count from 1 and the vector from 0, so result 1 is results[0]. An equal score is not
	// higher and is asked about too.
	if (results[static_cast<size_t>(result - 1)].higher) return confirm();
	Alert::getInstance().showAlert({.content = "此次洗炼属性评分低于原来的，确认替换吗？", .confirm = confirm});
}

void WashView::leave() {
	unlessHigher(lostByLeaving, [this] { close(); });
}

// Runs the action at once, or only after a confirmation if a pending result scores higher than the
// piece.
void WashView::unlessHigher(const char* question, std::function<void()> action) {
	if (anyHigher())
		Alert::getInstance().showAlert({.content = question, .confirm = std::move(action)});
	else
		action();
}

bool WashView::anyHigher() const {
	return pending && std::any_of(results.begin(), results.end(), [](const Result& result) { return result.higher; });
}

void WashView::show(const WashResults& washed) {
	// Goes by the places on the screen: a number that is missing from the answer empties its place
	// and dims its button.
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
	washing = false;
}

// If the present lines score 300, a roll of 340 shows 40 in green with the up mark and counts as
// higher, while 280 shows 20 in red with the down mark. Without lines the difference is 0, which
// resets the marks.
void WashView::compare(Result& result, const std::vector<WashLine>* lines) {
	constexpr int green = 2, red = 6;
	int difference = lines ? washScore(*lines) - washScore(washLines(piece)) : 0;
	result.higher = difference > 0;
	result.keep->setBright(lines);
	result.up->setVisible(difference > 0);
	result.down->setVisible(difference < 0);
	result.compare->setText(difference == 0 ? "洗炼后" : std::to_string(std::abs(difference)));
	result.compare->setColor(ColorUtils::getRgbaColor(difference < 0 ? red : green));
}

} // namespace mirevale::equip
