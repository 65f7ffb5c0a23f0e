/*
 * Runs a chest that is opened in one of two ways. A tap sends the way with 30141; a good answer
 * shakes the chest and sets a flag, and the next goods given to the player are then taken for its
 * contents and shown after the shaking. The flag joins two separate messages, so it must be set by
 * the first, used up by the second and cleared when the page closes.
 */
#include "modules/activity/play/AdventureChestPage.h"

#include "common/Marks.h"
#include "common/Message.h"
#include "common/lightBurst.h"
#include "language/Texts.h"
#include "modules/activity/play/won.h"
#include "modules/bag/BagEvents.h"

namespace mirevale::activity {

namespace {
constexpr int things[] = {1022, 63001, 391'019, 391'020, 391'021, 391'040, 391'035, 391'011, 391'012, 10'100};
// Seconds from the goods' arrival until they are shown, and for which other messages are held
// back.
constexpr double shaking = 0.6;
} // namespace

void AdventureChestPage::Chest::read(engine::MessageReader& message) {
	std::tie(seconds, price1, price2, times1, times2, gift, golds) = message.read<"iiichii">();
}

AdventureChestPage::AdventureChestPage()
    : PlayPage("activity/play/adventureChest.xml", 30140)
    , chest(find("chest")) {
	help = "qiyu";
	int number = 0;
	for (int type : things) showThing(*find<bag::GoodsItem>(fmt::format("prize{}", ++number)), {type});
	find("shine")->run(forever(rotateBy(12, 180)));
	for (int way : {1, 2})
		onTap(fmt::format("way{}", way), [this, way] {
			// The first one is free only once: nobody pays before the new price is seen.
			if (seen.areKnown()) order<"c">(30141, way);
		});
	shows<Chest>([this](const Chest& state) { update(state); });
	answers(30141, [this] {
		// The prizes of the last opening leave even if this one is refused.
		prizeShow->end();
		opened = succeeded(message().read<"c">());
		if (!opened) return;
		shake();
		// What was told of the last prizes waits, too.
		Message::getInstance().pause(shaking);
	});
	prizeShow->setPosition(chest->position());
	root->add(prizeShow, 1);
	// The flag is used up before the page is checked, so goods that come while it is hidden don't
	// leave it set for later ones. The goods are copied, as they are shown after the event is
	// over.
	listen(GlobalEventType::GOODS_GIVEN, [this](const std::vector<bag::BaseGoods>& goods) {
		if (!std::exchange(opened, false) || !isShown()) return;
		Message::getInstance().pause(shaking);
		chest->after(shaking, [this, goods] { prizeShow->show(goods); });
	});
}

void AdventureChestPage::onExit() {
	PlayPage::onExit();
	chest->stopActions();
	prizeShow->end();
	opened = false;
}

void AdventureChestPage::update(const Chest& state) {
	auto price = [](int golds) {
		return golds == 0 ? std::string(worldBoss_lang["content6"]) : formatText(activity_lang["act13_text1"], golds);
	};
	setText("golds", std::to_string(state.golds));
	setText("price1", price(state.price1));
	setText("price2", formatText(activity_lang["act13_text1"], state.price2));
	setText("times1", formatText(activity_lang["act13_text2"], state.times1));
	setText("times2", formatText(activity_lang["act13_text2"], state.times2));
	// A price other than 0 means that the free opening is gone, and the mark with it.
	if (state.price1 != 0) the<Marks>().putOut("activity_13");
	showTime(state.seconds);
}

void AdventureChestPage::shake() {
	constexpr Vec2 rest{320, 380};
	constexpr float strength = 3;
	// Offsets are tripled and count from the resting place: 2 and 1.5 lead to 326, 384.5.
	auto to = [&](double time, float x, float y) { return moveTo(time, rest + Vec2{x, y} * strength); };
	chest->stopActions();
	chest->setPosition(rest);
	// The last step of a round leads back to rest, so the rounds join without a jump and the chest
	// ends where it began.
	chest->run(repeat(
	    3, sequence(to(0.06, 2, 1.5f), to(0.06, -1, -1.5f), to(0.04, 1, 0.5f), to(0.04, -2, -1), to(0.03, 0, 0))));
	lightBurst(*chest, {100, 110}, 1.8f);
}

} // namespace mirevale::activity
