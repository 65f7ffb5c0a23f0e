#include "modules/activities/activity/ChargePopup.h"

#include "engine/ui/CheckBox.h"
#include "modules/activities/activity/ActivityController.h"
#include "modules/activities/activity/PagePopup.h"
#include "pieces/PrizeList.h"
#include "pieces/flyToBag.h"
#include "ui/ColorUtils.h"
#include "ui/RichLabel.h"
#include "ui/countDown.h"
#include "ui/tell.h"

namespace mirevale::activity {

ChargePopup::ChargePopup(Kind newKind)
    : ActivityPage("activity/chargePopup.xml")
    , kind(newKind) {
	find("shine")->run(forever(rotateBy(12, 360)));
	find<RichLabel>("text")->setAlign(Align::Center);
	setText("title", kind == Daily ? "每日充值" : "单笔充值");
	onTap("achBtn", [this] { take(); });
	onTap("ached", [] { refuse(activity_lang["act18_Msg"]); });
	find<CheckBox>("checkBtn")->onChange([this](bool skips) { gifts.skipToday(skips); });
	if (kind == Daily)
		shows(gifts.daily, [this](const ChargeGift& gift) { show(gift); });
	else
		shows(gifts.single, [this](const ChargeGift& gift) { show(gift); });
}

void ChargePopup::onEnter() {
	taken = false;
	ActivityPage::onEnter();
}

void ChargePopup::take() {
	AnswerAction done = [this] {
		if (!isShown()) return;
		taken = true;
		flyToBag(*find<GoodsRow>("goods"));
		// Who has the gift of the day goes on to the other activities.
		if (kind != Daily) return;
		end();
		the<ActivityController>().onEnter();
	};
	if (kind == Daily)
		gifts.daily.order({.message = MessageWriter(30171), .done = std::move(done)});
	else
		gifts.single.order({.message = MessageWriter(30391), .done = std::move(done)});
}

void ChargePopup::show(const ChargeGift& gift) {
	// A new day forgets the choice.
	find<CheckBox>("checkBtn")->setChecked(gifts.skipsToday());
	// What was earned in time can still be taken.
	if (gift.act_time == 0 && gift.state != Prize::Ready) {
		end();
		return refuse(activity_lang["act12_text1"]);
	}
	if (kind == Single && gift.gift_typeId == 0) {
		refuse("亲，您已领取单笔充值全部活动奖励");
		// Who looks at it again stays: the hub might open at this page.
		const bool goesOn = taken || the<PagePopup>().isShown();
		end();
		if (goesOn) the<ActivityController>().onEnter();
		return;
	}
	using ColorUtils::formatRichText;
	constexpr int plain = Palette::Mist, bright = Palette::Green, size = 24;
	const bool any = gift.totalmoney == 0;
	std::string text = formatRichText(plain, activity_lang[kind == Daily ? "act18_content1" : "act32_content1"], size) +
	                   (any ? formatRichText(bright, "任意金额", size)
	                        : formatRichText(bright, fmt::format("{}钻石", gift.totalmoney), size)) +
	                   formatRichText(plain, activity_lang["act18_content3"], size);
	if (kind == Daily && !any)
		text += formatRichText(plain, fmt::format("({}/{})", gift.hadmoney, gift.totalmoney), size);
	if (kind == Single && gift.state != Prize::Taken)
		text += formatRichText(plain, gift.state == Prize::Ready ? "(1/1)" : "(0/1)", size);
	find<RichLabel>("text")->setLabelString(text);
	find<GoodsRow>("goods")->setGift(gift.gift_typeId);
	find("achBtn")->setVisible(gift.state == Prize::Ready);
	find("ached")->setVisible(gift.state == Prize::Taken);
	find("rechargeBtn")->setVisible(gift.state == Prize::NotYet);
	countDown(*find<Label>("time"), gift.act_time, {.format = formatDownTime3, .before = "活动剩余时间："});
}

} // namespace mirevale::activity
