#include "modules/pay/fund/FundView.h"

#include "core/display.h"
#include "modules/pay/fund/FundController.h"
#include "modules/pay/fund/fund_lang.h"
#include "player/RoleEvents.h"
#include "player/ownCoins.h"
#include "ui/AudioManager.h"
#include "ui/ColorUtils.h"
#include "ui/Features.h"
#include "ui/countDown.h"
#include "ui/flyInto.h"
#include "ui/showCost.h"
#include "ui/sparkBurst.h"
#include "ui/tell.h"

namespace mirevale::fund {

namespace {
constexpr size_t seenRecords = 9;
constexpr float lineHeight = 29;

/// A digit of a number by its place, 0 for the units.
int digitOf(int number, size_t place) {
	for (; place > 0; --place) number /= 10;
	return std::abs(number) % 10;
}
} // namespace

FundView::FundView()
    : ScreenView("fund/fundView.xml")
    , fund(the<FundController>().fund)
    , records(64300, fund_lang, "results") {
	onTap("Button_close", [] { the<Features>().open("town"); });
	onTap("Button_put", [this] { invest(); });
	onTap("Button_get", [this] { collect(); });
	for (size_t i = 0; i < columns.size(); ++i) {
		columns[i] = make<FundListView>();
		auto slot = find(fmt::format("slot{}", i + 1));
		columns[i]->setPosition(slot->size().width / 2, slot->size().height / 2);
		slot->add(columns[i]);
	}
	auto panel = find("Panel_record");
	// One more than is seen waits below.
	for (size_t i = 0; i <= seenRecords; ++i) {
		auto line = RichLabel::create({.fontSize = 21, .dimensions = {540, 0}});
		line->setAnchor({0, 1});
		line->setPosition(24, panel->size().height - 6 - lineHeight * static_cast<float>(i));
		find("lines")->add(line);
		lines.push_back(line);
	}
	shows(records, [this](const auto&) { showRecords(); });
	shows(fund, [this](const FundState& now) { show(now); });
	listen(GlobalEventType::COIN_AND_GOLD_UPDATE, [this] {
		if (isShown() && fund && !isTurning) showLuck(*fund);
	});
}

void FundView::onExit() {
	stopCountDown(*find("Text_time"));
	find("lines")->stopActions();
	find("amount")->stopActions();
	isTurning = false;
	ScreenView::onExit();
}

void FundView::invest() {
	fund.order({.message = MessageWriter(64302),
	            .price = [](const FundState& now) { return Price(now.coin, Money::Kind::Coins); },
	            .done =
	                [this](MessageReader& answer, bool here) {
		                auto [count, coins, diamonds] = answer.read<"hic">();
		                tell(formatText(fund_lang["content4"], coins));
		                if (diamonds > 0) tell(formatText(fund_lang["content2"], diamonds));
		                if (here) turnTo(count);
		                // Until the server tells the rest.
		                fund.change([count, coins](FundState& now) {
			                now.get_state = FundState::Waiting;
			                now.last_coin = coins;
			                now.count = count;
		                });
	                }});
}

void FundView::collect() {
	fund.order({.message = MessageWriter(64303), .done = [this, coins = fund->payout()](MessageReader&, bool here) {
		            tell(formatText(fund_lang["content3"], coins));
		            the<AudioManager>().playEffect("sounds/coin_cat.ogg");
		            if (here) payOut();
		            fund.change([](FundState& now) { now.get_state = FundState::Empty; });
		            records.ask();
	            }});
}

void FundView::show(const FundState& now) {
	if (now.get_state >= FundState::Waiting && now.get_state <= FundState::Empty) {
		find("waiting")->setVisible(now.get_state == FundState::Waiting);
		find("Button_get")->setVisible(now.get_state == FundState::Ready);
		find("Button_put")->setVisible(now.get_state == FundState::Empty);
	}
	auto time = find<Label>("Text_time");
	stopCountDown(*time);
	if (now.leave_time > 0)
		countDown(*time, now.leave_time, {.onEnd = [this] { fund.ask(); }});
	else
		// How long an investment takes is told a moment after it.
		time->setText(fund.isCurrent() ? formatDownTime(0) : "");
	if (!isTurning) showLuck(now);
}

void FundView::showLuck(const FundState& now) {
	const bool isEmpty = now.get_state == FundState::Empty;
	setText("amountTitle", isEmpty ? "投入" : "可获得");
	showCost(*find<Label>("amount"), std::to_string(isEmpty ? now.coin : now.payout()),
	         !isEmpty || ownCoins() >= now.coin, Palette::Gold);
	for (size_t i = 0; i < columns.size(); ++i) columns[i]->setInfo(digitOf(now.count, columns.size() - 1 - i));
}

void FundView::turnTo(int count) {
	isTurning = true;
	for (size_t i = 0; i < columns.size(); ++i) {
		const size_t place = columns.size() - 1 - i;
		columns[i]->turnTo(digitOf(count, place), static_cast<double>(place) + 1);
	}
	setText("amountTitle", "可获得");
	setText("amount", "？？？");
	find("amount")->after(static_cast<double>(columns.size()), [this] { tellLuck(); });
}

void FundView::tellLuck() {
	isTurning = false;
	showLuck(*fund);
	find("amount")->run(sequence(scaleTo(0.1, 1.3f), scaleTo(0.15, 1)));
	for (int i = 1; i <= static_cast<int>(columns.size()); ++i) {
		auto slot = find(fmt::format("slot{}", i));
		auto sparks = sparkBurst();
		sparks->setPosition(slot->size().width / 2, slot->size().height / 2);
		slot->add(sparks, 1);
	}
	the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
}

void FundView::payOut() {
	constexpr Vec2 purse{200, 1100};
	auto& screen = *the<Display>().TOP_GROUP;
	const auto amount = find("amount");
	const Vec2 from = screen.fromScreen(amount->toScreen({60, amount->size().height / 2}));
	constexpr int coins = 10;
	for (int i = 0; i < coins; ++i)
		flyInto(screen, "commonUI/res/coin.png", from + Vec2{24.f * static_cast<float>(i % 5 - 2), i < 5 ? 0.f : 26.f},
		        purse, 0.06 * i);
	auto sparks = sparkBurst();
	sparks->setPosition(from);
	screen.add(sparks);
}

void FundView::writeRecords(size_t first) {
	for (size_t i = 0; i < lines.size(); ++i) {
		const bool used = i < records->size();
		lines[i]->setVisible(used);
		if (!used) continue;
		const auto& record = (*records)[(first + i) % records->size()];
		lines[i]->setLabelString(formatText(fund_lang["content1"], ColorUtils::plainText(record.name), record.count));
	}
}

void FundView::showRecords() {
	auto band = find("lines");
	band->stopActions();
	band->setPosition(0, 0);
	writeRecords(0);
	if (records->size() <= seenRecords) return;
	constexpr double pause = 1.5, move = 0.25;
	band->every(pause, [this, band = band.get(), first = size_t{0}]() mutable {
		++first;
		band->run(sequence(moveTo(move, Vec2{0, lineHeight}), call([this, band, first] {
			                   writeRecords(first);
			                   band->setPosition(0, 0);
		                   })));
	});
}

} // namespace mirevale::fund
