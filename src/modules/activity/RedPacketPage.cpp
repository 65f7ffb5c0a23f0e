/*
 * Shows a packet that pays back a share of what was topped up, and opens it on a tap. The answer
 * to 30120 sets the state, redraws the page and starts the shaking; claim() sends 30121 only when
 * that state is Ready. opened() then plays the effects and tells the sum, and confirming it asks
 * for the list of activities again. The state isn't changed by opening, so a new 30120 is needed
 * to show the packet as taken.
 */
#include "modules/activity/RedPacketPage.h"

#include "common/Alert.h"
#include "common/ColorUtils.h"
#include "common/RichLabel.h"
#include "common/lightBurst.h"
#include "common/sparkBurst.h"
#include "common/tell.h"
#include "engine/ui/Button.h"
#include "modules/activity/ActivityController.h"

namespace mirevale::activity {

using bag::Prize;

RedPacketPage::RedPacketPage()
    : ActivityPage("activity/redPacket.xml", {30120}) {
	help = "redPacket";
	find("shine")->run(forever(rotateBy(12, 360)));
	onTap("packet", [this] { claim(); });
	onTap("openBtn", [this] { claim(); });
	answers(30120, [this] { show(); });
	answers(30121, [this] { opened(); });
}

void RedPacketPage::onExit() {
	// Leaving may catch the packet in mid-swing, so it is set upright again after its actions
	// stop.
	root->stopActions();
	find("packet")->stopActions();
	find("packet")->setRotation(0);
	ActivityPage::onExit();
}

void RedPacketPage::show() {
	auto [seconds, golds, sign, need, percent] = message().read<"iicih">();
	state = bag::prizeState(sign, 1, 2);
	showTime(seconds);
	setText("amount", "已充值：" + formatText(activity_lang["act14_text2"], golds));
	setText("rate", formatText(activity_lang["act14_text3"], fmt::format("{}%", percent)));
	find("packet")->setVisible(*state != Prize::Taken);
	find("all")->setVisible(*state == Prize::Taken);
	find("openBtn")->setVisible(*state != Prize::Taken);
	find<Button>("openBtn")->setBright(*state == Prize::Ready);
	auto line = find("line");
	// The text is built anew with each answer; without this the old ones would lie beneath it.
	// Once the packet is taken the line stays empty.
	line->removeChildren();
	if (*state != Prize::Taken) {
		constexpr int yellow = 12, size = 30;
		auto text = RichLabel::create(
		    {.text = *state == Prize::Ready
		                 ? ColorUtils::formatRichText(yellow, activity_lang["act14_text4"], size, true)
		                 : formatText(activity_lang["act14_text1"], need),
		     .autoExtend = true});
		text->setAnchor({0.5f, 0.5f});
		text->setPosition(line->size().width / 2, line->size().height / 2);
		line->add(text);
	}
	// show() runs again with later answers, and without stopping the old timer the shakes would
	// pile up.
	root->stopActions();
	root->every(
	    5, [this] { shake(); }, true);
}

void RedPacketPage::shake() {
	constexpr float angle = 7;
	// Swings to 7, -7, 3.5 and -3.5 degrees and back to 0 in 0.29 seconds, so the next shake
	// starts upright.
	find("packet")->run(sequence(rotateTo(0.06, angle), rotateTo(0.08, -angle), rotateTo(0.06, angle / 2),
	                             rotateTo(0.05, -angle / 2), rotateTo(0.04, 0)));
}

void RedPacketPage::claim() {
	// Ignores taps before the first answer and while an earlier claim still waits, so quick taps
	// don't send twice.
	if (isClaiming() || !state) return;
	if (*state == Prize::NotYet) return tell(activity_lang["act14_tips2"]);
	if (*state == Prize::Taken) return tell(activity_lang["act14_tips3"]);
	// The number is kept only if the message went out; a send that fails leaves the packet open to
	// another tap.
	if (send(30121)) latestClaim = the<GameNet>().latestRequest();
}

bool RedPacketPage::isClaiming() const {
	// A number of 0 means that no claim was sent, and GameNet isn't asked.
	return latestClaim > 0 && the<GameNet>().isWaiting(latestClaim - 1, latestClaim);
}

void RedPacketPage::opened() {
	constexpr int success = 1;
	auto [code, percent, rebate] = message().read<"chi">();
	if (code != success) {
		if (auto text = activity_lang.result(code); !text.empty()) tell(text);
		return;
	}
	auto packet = find("packet");
	// Stops a swing under way, so the light bursts around a packet that stands straight.
	packet->stopActions();
	packet->setRotation(0);
	lightBurst(*root, packet->position(), 2.4f);
	auto sparks = sparkBurst();
	sparks->setPosition(packet->position());
	root->add(sparks);
	using ColorUtils::formatRichText;
	constexpr int white = 1, green = 2;
	// Works back from the rebate to the sum it was paid on: 150 at 30 percent gives 500. Fractions
	// are dropped, so 100 at 30 percent gives 333. The product is taken in 64 bits, as it would
	// overflow an int from a rebate of about 21 million, and a percent of 0 gives 0 instead of a
	// division by zero.
	const int64_t paid = percent > 0 ? int64_t{rebate} * 100 / percent : 0;
	// With the new list the page asks anew.
	auto again = [] { ActivityController::getInstance().request30090(); };
	Alert::getInstance().showAlert({.content = formatRichText(white, formatText(activity_lang["act14_tips1"], paid)) +
	                                           formatRichText(green, fmt::format("{}%", percent)) +
	                                           formatRichText(white, "，") + formatRichText(green, rebate) +
	                                           formatRichText(white, activity_lang["act14_tips1_1"]),
	                                .rich = true,
	                                .confirm = again,
	                                .single = true});
}

} // namespace mirevale::activity
