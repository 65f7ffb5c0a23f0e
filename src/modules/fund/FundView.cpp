#include "modules/fund/FundView.h"

#include "common/AudioManager.h"
#include "common/ColorUtils.h"
#include "common/Features.h"
#include "common/countDown.h"
#include "common/flyInto.h"
#include "common/sparkBurst.h"
#include "core/display.h"
#include "engine/ui/Button.h"
#include "language/Texts.h"
#include "modules/fund/FundController.h"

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
    : ScreenView("fund/fundView.xml") {
	onTap("Button_close", [] { the<Features>().open("mainUI"); });
	onTap("Button_put", [] { the<FundController>().request64302(); });
	onTap("Button_get", [] { the<FundController>().request64303(); });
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
	listen(FUND_RECORDS, [this] {
		if (isShown()) showRecords();
	});
	listen(FUND_STATE, [this](bool withRoller) {
		if (isShown()) setInfo(withRoller);
	});
	listen(FUND_TURNS, [this](int count) {
		if (isShown()) turnTo(count);
	});
	listen(FUND_PAID, [this] {
		if (isShown()) payOut();
	});
}

void FundView::onEnter() {
	ScreenView::onEnter();
	auto& fund = the<FundController>();
	fund.request64300();
	fund.request64301();
}

void FundView::onExit() {
	stopCountDown(*find("Text_time"));
	find("lines")->stopActions();
	ScreenView::onExit();
}

void FundView::setInfo(bool withRoller) {
	const auto& state = the<FundController>().state;
	if (state.get_state >= FundState::Waiting && state.get_state <= FundState::Empty) {
		find("waiting")->setVisible(state.get_state == FundState::Waiting);
		find("Button_get")->setVisible(state.get_state == FundState::Ready);
		find("Button_put")->setVisible(state.get_state == FundState::Empty);
	}
	const bool isEmpty = state.get_state == FundState::Empty;
	setText("amountTitle", isEmpty ? "投入" : "可获得");
	const std::string amount = std::to_string(isEmpty ? state.coin : state.payout());
	auto amountLabel = find<Label>("amount");
	amountLabel->stopActions();
	// While the roller turns, nothing tells where it will stop.
	amountLabel->setText(withRoller ? amount : "？？？");
	if (!withRoller) amountLabel->after(static_cast<double>(columns.size()), [this, amount] { tellLuck(amount); });
	auto time = find<Label>("Text_time");
	stopCountDown(*time);
	if (state.leave_time > 0)
		countDown(*time, state.leave_time, {.onEnd = [] { the<FundController>().request64301(); }});
	else
		time->setText(formatDownTime(0));
	if (!withRoller) return;
	for (size_t i = 0; i < columns.size(); ++i) columns[i]->setInfo(digitOf(state.count, columns.size() - 1 - i));
}

void FundView::tellLuck(const std::string& amount) {
	auto label = find("amount");
	setText("amount", amount);
	label->run(sequence(scaleTo(0.1, 1.3f), scaleTo(0.15, 1)));
	for (int i = 1; i <= static_cast<int>(columns.size()); ++i) {
		auto slot = find(fmt::format("slot{}", i));
		auto sparks = sparkBurst();
		sparks->setPosition(slot->size().width / 2, slot->size().height / 2);
		slot->add(sparks, 1);
	}
	the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
}

void FundView::turnTo(int count) {
	for (size_t i = 0; i < columns.size(); ++i) {
		const size_t place = columns.size() - 1 - i;
		columns[i]->turnTo(digitOf(count, place), static_cast<double>(place) + 1);
	}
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
	const auto& records = the<FundController>().records;
	for (size_t i = 0; i < lines.size(); ++i) {
		const bool used = i < records.size();
		lines[i]->setVisible(used);
		if (!used) continue;
		const auto& record = records[(first + i) % records.size()];
		lines[i]->setLabelString(formatText(fund_lang["content1"], ColorUtils::plainText(record.name), record.count));
	}
}

void FundView::showRecords() {
	auto band = find("lines");
	band->stopActions();
	band->setPosition(0, 0);
	writeRecords(0);
	if (the<FundController>().records.size() <= seenRecords) return;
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
