/*
 * Shows a packet of diamonds for each day and opens the one that is tapped. show fills the rows
 * from the answer 36100, and a tap remembers its row and sends 36101. On success celebrate plays
 * its effects on that row before the base class asks for the list again.
 */
#include "modules/activity/DiamondPacketPage.h"

#include "common/AudioManager.h"
#include "common/lightBurst.h"
#include "common/sparkBurst.h"
#include "modules/bag/PrizeList.h"

namespace mirevale::activity {

DiamondPacketPage::DiamondPacketPage()
    : ActivityPage("activity/diamondPackets.xml", {36100})
    , packets(find<ScrollView>("packets"), "activity/diamondPacket.xml", {.columns = 4}) {
	answers(36100, [this] { show(); });
	does(36101, "act_diamond_packet", [this] { celebrate(); });
}

void DiamondPacketPage::show() {
	auto [event, now, last, golds] = message().read<"ccci">();
	auto all = message().list<"cic">();
	// Today is one of the days that are left.
	const int left = last - now + 1;
	const auto texts = activity_lang.list("act_diamond_packet");
	// A last day before yesterday makes left negative, and the label then keeps its text.
	if (now == 0 || left == 0)
		setText("amount", std::string(texts[10]));
	else if (left > 0)
		setText("amount", fmt::format("{}{}天，剩余{}天", texts[11], now, left));
	setText("time", fmt::format("红包总额：{}钻石", golds));
	find("finished")->setVisible(all.empty());
	packets.show(all.size(), [&, id = event](Node& packet, size_t i) {
		auto [day, num, status] = all[i];
		fill(packet, id, day, num, status);
	});
}

void DiamondPacketPage::fill(Node& packet, int event, int day, int golds, int status) {
	const auto state = bag::prizeState(status, 1, 2);
	const bool taken = state == bag::Prize::Taken;
	packet.find<Label>("day")->setText(fmt::format("第{}天", day));
	packet.find<Label>("dia")->setText(std::to_string(golds));
	packet.find("content")->setVisible(!taken);
	packet.find("getted")->setVisible(taken);
	auto shine = packet.find("shine");
	shine->setVisible(state == bag::Prize::Ready);
	// Rows are filled again after each answer, and turns left running would add up.
	shine->stopActions();
	shine->run(forever(rotateBy(3, 180)));
	auto button = packet.find("button");
	button->setTint(taken ? Color{120, 130, 140} : Color{});
	// The packet is held by reference, which relies on the button going no later than its row.
	UITools::initButtonEvent(button, [this, event, day, &packet] {
		opened = packet.weak_from_this();
		send<"cc">(36101, event, day);
	});
	// A packet that isn't ready can still be tapped; if the server refuses, does tells why.
	button->setTouchable(!taken);
}

void DiamondPacketPage::celebrate() {
	// The row may be gone by the time the answer comes.
	auto packet = opened.lock();
	if (!packet) return;
	const Vec2 middle = packet->find("button")->position();
	lightBurst(*packet, middle, 0.9f);
	auto sparks = sparkBurst();
	sparks->setPosition(middle);
	packet->add(sparks, 1);
	the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
}

} // namespace mirevale::activity
