#include "modules/pets/summoning/LotteryView.h"

#include "config/Elves.h"
#include "engine/base/Random.h"
#include "modules/pets/summoning/LotteryController.h"
#include "pieces/PetFigure.h"
#include "player/RoleEvents.h"
#include "ui/ColorUtils.h"
#include "ui/Money.h"
#include "ui/RichLabel.h"

namespace mirevale::summoning {

namespace {

/// Tells how many stars those have who may come.
void showRange(Node& place, const char* stars, int colour) {
	auto label = RichLabel::create({.text = ColorUtils::formatRichText(Palette::White, "可获得") +
	                                        ColorUtils::formatRichText(colour, stars) +
	                                        ColorUtils::formatRichText(Palette::White, "星精灵"),
	                                .fontSize = 20,
	                                .autoExtend = true});
	label->setAnchor({0.5f, 0.5f});
	place.add(label);
}

} // namespace

LotteryView::LotteryView()
    : ScreenView("summoning/lottery.xml", {.bar = ScreenFrame::Full}) {
	constexpr std::pair<const char*, Draw> buttons[] = {{"Button_1", Draw::OneCharm},
	                                                    {"Button_2", Draw::OneDiamonds},
	                                                    {"Button_3", Draw::TenDiamonds},
	                                                    {"Button_4", Draw::TenCharms}};
	for (auto [name, way] : buttons)
		UITools::initPanelButton(find(name), [draw = way] { the<LotteryController>().playLottery(draw); });
	showRange(*find("range1"), "2-4", 2);
	showRange(*find("range2"), "3-7", 3);
	find("circle")->add(UITools::createAnimate("lottery/circle", "circle_", 1, 12, {.delay = 0.16, .forever = true}));
	shows(the<LotteryController>().state, [this](const auto&) { setState(); });
	listen(GlobalEventType::COIN_AND_GOLD_UPDATE, [this] {
		if (isShown()) setState();
	});
}

void LotteryView::onEnter() {
	ScreenView::onEnter();
	inviteGuest();
	constexpr double visit = 4;
	find("guest")->every(visit, [this] { inviteGuest(); });
}

void LotteryView::onExit() {
	find("guest")->stopActions();
	ScreenView::onExit();
}

void LotteryView::setState() {
	const auto state = the<LotteryController>().state.orEmpty();
	find("dailyFree")->setVisible(state.freeTimes > 0);
	find("dailyNoFree")->setVisible(state.freeTimes <= 0);
	setText("Text_free", fmt::format("剩余{}次", state.freeTimes));
	auto charms = find<Money>("charms");
	charms->setText(fmt::format("1/{}", state.qbNum));
	charms->setLacking(state.qbNum < 1);
	auto promise = [this](const char* label, int left, const char* who) {
		setText(label, left > 0 ? fmt::format("再扭{}次必得{}精灵", left, who) : "");
	};
	promise("Text_item_left", state.nmFlash, "4星");
	promise("Text_one_left", state.spFlash, "5星以上");
	Price(state.oneGolds).show(*find<Money>("Text_one_cost"));
	Price(state.tenGolds).show(*find<Money>("Text_ten_cost"));
}

void LotteryView::inviteGuest() {
	std::vector<const Config::ElvesRow*> famous;
	for (const auto& row : Config::Elves)
		if (row.canJoin() && row.is_god != 0) famous.push_back(&row);
	if (famous.empty()) return;
	const auto& row = *the<Random>().pick(famous);
	auto guest = find<PetFigure>("guest");
	guest->setPet(row.id);
	guest->setOpacity(0);
	guest->run(fadeIn(0.5));
	setText("guestName", row.name);
}

} // namespace mirevale::summoning
