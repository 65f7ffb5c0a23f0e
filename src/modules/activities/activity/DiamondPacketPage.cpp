#include "modules/activities/activity/DiamondPacketPage.h"

#include "pieces/PrizeList.h"
#include "ui/AudioManager.h"
#include "ui/lightBurst.h"
#include "ui/sparkBurst.h"

namespace mirevale::activity {

void DiamondPacketPage::Packets::read(engine::MessageReader& message) {
	std::tie(event, day, lastDay, golds) = message.read<"ccci">();
	list = message.list<Packet>();
}

DiamondPacketPage::DiamondPacketPage()
    : ActivityPage("activity/diamondPackets.xml")
    , rows(find<ScrollView>("packets"), "activity/diamondPacket.xml", {.columns = 4}) {
	shows(packets, [this](const Packets& now) { show(now); });
}

void DiamondPacketPage::show(const Packets& now) {
	// Today is one of the days that are left.
	const int left = now.lastDay - now.day + 1;
	const auto texts = activity_lang.list("act_diamond_packet");
	if (now.day == 0 || left == 0)
		setText("amount", std::string(texts[10]));
	else if (left > 0)
		setText("amount", fmt::format("{}{}天，剩余{}天", texts[11], now.day, left));
	setText("time", fmt::format("红包总额：{}钻石", now.golds));
	rows.show(now.list.size(), [&](Node& row, size_t i) { fill(row, now.list[i]); });
}

void DiamondPacketPage::fill(Node& row, const Packet& packet) {
	const auto state = prizeState(packet.status, 1, 2);
	const bool taken = state == Prize::Taken;
	row.find<Label>("day")->setText(fmt::format("第{}天", packet.day));
	row.find<Label>("dia")->setText(std::to_string(packet.golds));
	row.find("content")->setVisible(!taken);
	row.find("getted")->setVisible(taken);
	auto shine = row.find("shine");
	shine->setVisible(state == Prize::Ready);
	shine->stopActions();
	shine->run(forever(rotateBy(3, 180)));
	auto button = row.find("button");
	button->setTint(taken ? Color{120, 130, 140} : Color{});
	UITools::initButton(button, [this, day = packet.day, &row] {
		packets.order({.message = MessageWriter(36101).write<"cc">(packets->event, day), .done = [this, &row] {
			               if (isShown()) celebrate(row);
		               }});
	});
	button->setTouchable(!taken);
}

void DiamondPacketPage::celebrate(Node& row) {
	const Vec2 middle = row.find("button")->position();
	lightBurst(row, middle, 0.9f);
	auto sparks = sparkBurst();
	sparks->setPosition(middle);
	row.add(sparks, 1);
	the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
}

} // namespace mirevale::activity
