#include "modules/activities/activity/play/AdventureChestPage.h"

#include "modules/challenges/worldBoss/worldBoss_lang.h"
#include "pieces/won.h"
#include "player/BagEvents.h"
#include "ui/Message.h"
#include "ui/lightBurst.h"

namespace mirevale::activity {

namespace {
constexpr int things[] = {1022, 63001, 391'019, 391'020, 391'021, 391'040, 391'035, 391'011, 391'012, 10'100};
constexpr double shaking = 0.6;
} // namespace

AdventureChestPage::AdventureChestPage()
    : ActivityPage("activity/play/adventureChest.xml")
    , picture(find("chest")) {
	help = "adventureChest";
	int number = 0;
	for (int type : things) showThing(*find<GoodsItem>(fmt::format("prize{}", ++number)), {type});
	find("shine")->run(forever(rotateBy(12, 180)));
	for (int way : {1, 2}) onTap(fmt::format("way{}", way), [this, way] { openChest(way); });
	shows(chest, [this](const Chest& now) { show(now); });
	prizeShow->setPosition(picture->position());
	root->add(prizeShow, 1);
	listen(GlobalEventType::GOODS_GIVEN, [this](const std::vector<BaseGoods>& goods) {
		if (!std::exchange(opened, false) || !isShown()) return;
		the<Message>().pause(shaking);
		picture->after(shaking, [this, goods] { prizeShow->show(goods); });
	});
}

void AdventureChestPage::onExit() {
	ActivityPage::onExit();
	picture->stopActions();
	prizeShow->end();
	opened = false;
}

void AdventureChestPage::show(const Chest& now) {
	auto price = [](int golds) {
		return golds == 0 ? std::string(worldBoss::worldBoss_lang["content6"])
		                  : formatText(activity_lang["act13_text1"], golds);
	};
	setText("golds", std::to_string(now.golds));
	setText("price1", price(now.price1));
	setText("price2", formatText(activity_lang["act13_text1"], now.price2));
	setText("times1", formatText(activity_lang["act13_text2"], now.times1));
	setText("times2", formatText(activity_lang["act13_text2"], now.times2));
	showTime(now.seconds);
}

void AdventureChestPage::openChest(int way) {
	chest.order({.message = MessageWriter(30141).write<"c">(way),
	             .price = way == 1 ? &Chest::price1 : &Chest::price2,
	             .done = [this] {
		             if (!isShown()) return;
		             prizeShow->end();
		             opened = true;
		             shake();
		             // What was told of the last prizes waits, too.
		             the<Message>().pause(shaking);
	             }});
}

void AdventureChestPage::shake() {
	constexpr Vec2 rest{320, 380};
	constexpr float strength = 3;
	auto to = [&](double time, float x, float y) { return moveTo(time, rest + Vec2{x, y} * strength); };
	picture->stopActions();
	picture->setPosition(rest);
	picture->run(repeat(
	    3, sequence(to(0.06, 2, 1.5f), to(0.06, -1, -1.5f), to(0.04, 1, 0.5f), to(0.04, -2, -1), to(0.03, 0, 0))));
	lightBurst(*picture, {100, 110}, 1.8f);
}

} // namespace mirevale::activity
