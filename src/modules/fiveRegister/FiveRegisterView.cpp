#include "modules/fiveRegister/FiveRegisterView.h"

#include "common/AudioManager.h"
#include "common/lightBurst.h"
#include "common/sparkBurst.h"
#include "common/tell.h"
#include "config/Gift.h"
#include "modules/bag/GoodsItem.h"
#include "modules/bag/GoodsUseView.h"
#include "modules/fiveRegister/FiveRegisterController.h"
#include "modules/mainUI/newDay.h"

namespace mirevale::fiveRegister {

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
    : ScreenView("fiveRegister/fiveRegister.xml", {.tab = 1}) {
	onTap("lastBtn", [this] { takeFinal(); });
	find("rays")->run(forever(rotateBy(12, 360)));
	for (int number = 1; number <= days; ++number) {
		auto day = find(fmt::format("day{}", number));
		day->find("shine")->run(forever(rotateBy(3, 180)));
		day->find("goods")->run(bob());
		UITools::initButtonEvent(day->find("box"), [this, number] { tapped(number); });
		day->find<bag::GoodsItem>("goods")->setClickFun([this, number] {
			for (const auto& each : the<FiveRegisterController>().model.days)
				if (each.daytime == number && each.state != GiftState::Ready)
					return bag::GoodsUseView::getInstance().updateReadOnlyView({each.goodsID});
			tapped(number);
		});
	}
	listen(NEW_DAY, [this] {
		if (isShown()) the<FiveRegisterController>().request30400();
	});
	listen(FIVEREGISTER_NEW, [this](int takenDay) {
		if (isShown()) update(takenDay);
	});
}

void FiveRegisterView::onEnter() {
	ScreenView::onEnter();
	update(0);
	the<FiveRegisterController>().request30400();
}

void FiveRegisterView::onExit() {
	ScreenView::onExit();
	find("pet")->stopActions();
}

void FiveRegisterView::update(int takenDay) {
	const auto& model = the<FiveRegisterController>().model;
	for (int number = 1; number <= days; ++number) {
		auto day = std::ranges::find(model.days, number, &DayVo::daytime);
		showDay(number, day == model.days.end() ? nullptr : &*day);
	}
	find<Button>("lastBtn")->setTitle(model.last == GiftState::Taken ? "已领取" : "领 取");
	find<Button>("lastBtn")->setBright(model.last == GiftState::Ready);
	find("lastShine")->setVisible(model.last == GiftState::Ready);
	if (takenDay == 0) return showPets();
	auto place = takenDay == FiveRegisterController::finalDay ? find("pet") : find(fmt::format("day{}", takenDay));
	const Vec2 middle{place->size().width / 2, place->size().height / 2};
	lightBurst(*place, middle, 1.4f);
	auto sparks = sparkBurst();
	sparks->setPosition(middle);
	place->add(sparks, 1);
	the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
}

void FiveRegisterView::showDay(int number, const DayVo* day) {
	auto node = find(fmt::format("day{}", number));
	node->setVisible(day != nullptr);
	if (!day) return;
	const bool taken = day->state == GiftState::Taken;
	node->find<Button>("box")->setPicture(taken ? "commonUI/newres/chest_open.png" : "commonUI/newres/chest.png");
	node->find("shine")->setVisible(day->state == GiftState::Ready);
	node->find("tick")->setVisible(taken);
	const bag::BaseGoods goods(day->goodsID);
	constexpr int divine = 5;
	auto cell = node->find<bag::GoodsItem>("goods");
	cell->setBaseGoodsInfo(goods);
	cell->setGlow(goods.color >= divine);
}

void FiveRegisterView::tapped(int number) {
	auto& controller = the<FiveRegisterController>();
	auto day = std::ranges::find(controller.model.days, number, &DayVo::daytime);
	if (day == controller.model.days.end()) return;
	if (day->state == GiftState::Ready) return controller.request30401(number);
	// Its day may have begun while the screen was open.
	if (day->state == GiftState::Awaited) controller.request30400();
	refuse(day->state == GiftState::Taken ? "亲，当天礼包已领取"
	                                      : fmt::format("亲，连续登录第{}天才可领取呦~", number));
}

void FiveRegisterView::takeFinal() {
	auto& controller = the<FiveRegisterController>();
	switch (controller.model.last) {
	case GiftState::Ready:
		return controller.request30401(FiveRegisterController::finalDay);
	case GiftState::Taken:
		return refuse("亲，终级礼包已领取");
	case GiftState::Awaited:
		return refuse("亲，连续登录5天才可领取终级礼包呦~");
	}
}

void FiveRegisterView::showPets() {
	auto pet = find("pet");
	pet->stopActions();
	pet->setOpacity(0);
	pets.clear();
	if (const auto* gift = Config::Gift.find(the<FiveRegisterController>().model.finalGift))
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
	find<pet::PetFigure>("figure")->setPet(prize.type);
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

} // namespace mirevale::fiveRegister
