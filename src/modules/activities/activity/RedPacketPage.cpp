#include "modules/activities/activity/RedPacketPage.h"

#include "engine/ui/Button.h"
#include "pieces/won.h"
#include "ui/Alert.h"
#include "ui/ColorUtils.h"
#include "ui/RichLabel.h"
#include "ui/lightBurst.h"
#include "ui/sparkBurst.h"
#include "ui/tell.h"

namespace mirevale::activity {

RedPacketPage::RedPacketPage()
    : ActivityPage("activity/redPacket.xml") {
	help = "redPacket";
	find("shine")->run(forever(rotateBy(12, 360)));
	onTap("packet", [this] { claim(); });
	onTap("openBtn", [this] { claim(); });
	shows(packet, [this](const Packet& now) { show(now); });
}

void RedPacketPage::onExit() {
	root->stopActions();
	find("packet")->stopActions();
	find("packet")->setRotation(0);
	ActivityPage::onExit();
}

void RedPacketPage::show(const Packet& now) {
	showTime(now.seconds);
	setText("amount", "已充值：" + formatText(activity_lang["act14_text2"], now.golds));
	setText("rate", formatText(activity_lang["act14_text3"], fmt::format("{}%", now.percent)));
	find("packet")->setVisible(now.state != Prize::Taken);
	find("all")->setVisible(now.state == Prize::Taken);
	find("openBtn")->setVisible(now.state != Prize::Taken);
	find<Button>("openBtn")->setBright(now.state == Prize::Ready);
	auto line = find("line");
	line->removeChildren();
	if (now.state != Prize::Taken) {
		constexpr int size = 30;
		auto text = RichLabel::create(
		    {.text = now.state == Prize::Ready
		                 ? ColorUtils::formatRichText(Palette::Gold, activity_lang["act14_text4"], size, true)
		                 : formatText(activity_lang["act14_text1"], now.need),
		     .autoExtend = true});
		text->setAnchor({0.5f, 0.5f});
		text->setPosition(line->size().width / 2, line->size().height / 2);
		line->add(text);
	}
	root->stopActions();
	root->every(
	    5, [this] { shake(); }, true);
}

void RedPacketPage::shake() {
	constexpr float angle = 7;
	find("packet")->run(sequence(rotateTo(0.06, angle), rotateTo(0.08, -angle), rotateTo(0.06, angle / 2),
	                             rotateTo(0.05, -angle / 2), rotateTo(0.04, 0)));
}

void RedPacketPage::claim() {
	if (!packet) return;
	if (packet->state == Prize::NotYet) return refuse(activity_lang["act14_tips2"]);
	if (packet->state == Prize::Taken) return refuse(activity_lang["act14_tips3"]);
	packet.order({.message = MessageWriter(30121), .done = [this](MessageReader& answer) {
		              auto [percent, rebate] = answer.read<"hi">();
		              constexpr int diamonds = 1001;
		              if (isShown())
			              celebrate(percent, rebate);
		              else
			              tellWon({{diamonds, rebate}});
	              }});
}

void RedPacketPage::celebrate(int percent, int rebate) {
	auto picture = find("packet");
	picture->stopActions();
	picture->setRotation(0);
	lightBurst(*root, picture->position(), 2.4f);
	auto sparks = sparkBurst();
	sparks->setPosition(picture->position());
	root->add(sparks);
	using ColorUtils::formatRichText;
	const int64_t paid = percent > 0 ? int64_t{rebate} * 100 / percent : 0;
	the<Alert>().showAlert({.content = formatRichText(Palette::White, formatText(activity_lang["act14_tips1"], paid)) +
	                                   formatRichText(Palette::Green, fmt::format("{}%", percent)) +
	                                   formatRichText(Palette::White, "，") + formatRichText(Palette::Green, rebate) +
	                                   formatRichText(Palette::White, activity_lang["act14_tips1_1"]),
	                        .rich = true,
	                        .single = true});
}

} // namespace mirevale::activity
