#include "modules/daily/signIn/FiveRegisterView.h"

#include "config/Gift.h"
#include "modules/daily/signIn/FiveRegisterController.h"
#include "pieces/GoodsItem.h"
#include "pieces/GoodsUseView.h"
#include "ui/AudioManager.h"
#include "ui/lightBurst.h"
#include "ui/sparkBurst.h"
#include "ui/tell.h"

namespace mirevale::signIn {

namespace {
constexpr int days = 5;
constexpr int mostStars = 7;

/// Has something float up and down, with a pause.
Action bob() {
	return forever(sequence(eased(Ease::SineOut, moveBy(0.4, {0, 4})), eased(Ease::SineInOut, moveBy(0.35, {0, -8})),
	                        eased(Ease::SineOut, moveBy(0.05, {0, 4})), delay(0.2)));
}
} // namespace

FiveRegisterView::FiveRegisterView()
    : ScreenView("signIn/fiveRegister.xml", {.tab = 1})
    , gifts(the<FiveRegisterController>().gifts) {
	onTap("lastBtn", [this] { takeFinal(); });
	find("rays")->run(forever(rotateBy(12, 360)));
	for (int number = 1; number <= days; ++number) {
		auto day = find(fmt::format("day{}", number));
		day->find("shine")->run(forever(rotateBy(3, 180)));
		day->find("goods")->run(bob());
		UITools::initButton(day->find("box"), [this, number] { tapped(number); });
		day->find<GoodsItem>("goods")->setClickFun([this, number] {
			const auto* gift = giftOf(number);
			if (!gift) return;
			if (gift->state == GiftState::Ready) return claim(number);
			the<GoodsUseView>().updateReadOnlyView({gift->goodsID});
		});
	}
	shows(gifts, [this](const FiveRegisterVo& now) { show(now); });
}

void FiveRegisterView::onExit() {
	ScreenView::onExit();
	find("pet")->stopActions();
}

const DayVo* FiveRegisterView::giftOf(int number) const {
	if (!gifts) return nullptr;
	auto day = std::ranges::find(gifts->days, number, &DayVo::daytime);
	return day == gifts->days.end() ? nullptr : &*day;
}

void FiveRegisterView::show(const FiveRegisterVo& now) {
	for (int number = 1; number <= days; ++number) showDay(number, giftOf(number));
	find<Button>("lastBtn")->setTitle(now.last == GiftState::Taken ? "已领取" : "领取");
	find<Button>("lastBtn")->setBright(now.last == GiftState::Ready);
	find("lastShine")->setVisible(now.last == GiftState::Ready);
	showPets(now.finalGift);
}

void FiveRegisterView::showDay(int number, const DayVo* day) {
	auto node = find(fmt::format("day{}", number));
	node->setVisible(day != nullptr);
	if (!day) return;
	const bool taken = day->state == GiftState::Taken;
	node->find<Button>("box")->setPicture(taken ? "commonUI/newres/chest_open.png" : "commonUI/newres/chest.png");
	node->find("shine")->setVisible(day->state == GiftState::Ready);
	node->find("tick")->setVisible(taken);
	const BaseGoods goods(day->goodsID);
	constexpr int divine = 5;
	auto cell = node->find<GoodsItem>("goods");
	cell->setBaseGoodsInfo(goods);
	cell->setGlow(goods.color >= divine);
}

void FiveRegisterView::tapped(int number) {
	const auto* gift = giftOf(number);
	if (!gift) return;
	if (gift->state == GiftState::Ready) return claim(number);
	refuse(gift->state == GiftState::Taken ? "亲，当天礼包已领取"
	                                       : fmt::format("亲，连续登录第{}天才可领取呦~", number));
}

void FiveRegisterView::takeFinal() {
	if (!gifts) return;
	if (gifts->last == GiftState::Ready) return claim(FiveRegisterVo::finalDay);
	refuse(gifts->last == GiftState::Taken ? "亲，终级礼包已领取" : "亲，连续登录5天才可领取终级礼包呦~");
}

void FiveRegisterView::claim(int number) {
	gifts.order({.message = MessageWriter(30401).write<"c">(number),
	             .done =
	                 [this, number](MessageReader&, bool here) {
		                 if (here) celebrate(number);
	                 },
	             .refused = [](int) { refuse("失败"); }});
}

void FiveRegisterView::celebrate(int number) {
	auto place = number == FiveRegisterVo::finalDay ? find("pet") : find(fmt::format("day{}", number));
	const Vec2 middle{place->size().width / 2, place->size().height / 2};
	lightBurst(*place, middle, 1.4f);
	auto sparks = sparkBurst();
	sparks->setPosition(middle);
	place->add(sparks, 1);
	the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
}

void FiveRegisterView::showPets(int finalGift) {
	auto pet = find("pet");
	pet->stopActions();
	pet->setOpacity(0);
	pets.clear();
	if (const auto* gift = Config::Gift.find(finalGift))
		for (const auto& thing : gift->goods) pets.push_back({thing.type_id, thing.level});
	if (next >= pets.size()) next = 0;
	if (pets.empty()) return;
	pet->every(
	    3, [this] { nextPet(); }, true);
}

void FiveRegisterView::nextPet() {
	if (next >= pets.size()) next = 0;
	const Prize& prize = pets[next++];
	auto pet = find("pet");
	find<PetFigure>("figure")->setPet(prize.type);
	const int count = std::clamp(prize.stars, 0, mostStars);
	constexpr float apart = 30;
	for (int i = 0; i < mostStars; ++i) {
		auto star = find(fmt::format("star{}", i + 1));
		star->setVisible(i < count);
		star->setPosition(pet->size().width / 2 + (static_cast<float>(i) - static_cast<float>(count - 1) / 2) * apart,
		                  star->position().y);
	}
	pet->run(sequence(fadeIn(1), delay(1), fadeOut(0.98)));
}

} // namespace mirevale::signIn
