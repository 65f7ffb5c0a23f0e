/*
 * Builds a short celebration from a layout, animates it and lays it over the interface, where it
 * removes itself in the end. Picture and text follow one order: a new VIP level goes before a
 * month card, and that before a plain payment.
 */
#include "modules/pay/recharge/thanks.h"

#include "core/display.h"
#include "engine/scene/Label.h"
#include "engine/scene/Picture.h"
#include "engine/ui/Layouts.h"
#include "ui/AudioManager.h"
#include "ui/Message.h"
#include "ui/lightBurst.h"
#include "ui/sparkBurst.h"

namespace mirevale::recharge {

void thank(int newVip, bool monthCard) {
	constexpr double shining = 2.2;
	// What else the payment has brought is told behind it.
	the<Message>().pause(shining);
	auto thanks = loadLayout("recharge/thanks.xml");
	thanks->setName("thanks");
	thanks->setAnchor({0.5f, 0.5f});
	// Its text stands above the toasts.
	thanks->setPosition(320, 790);
	thanks->find("rays")->run(forever(rotateBy(6, 360)));
	auto picture = thanks->find<Picture>("picture");
	const float size = newVip > 0 ? 3 : 2.2f;
	picture->setPath(newVip > 0  ? fmt::format("icon/vip/vip{}.png", newVip)
	                 : monthCard ? "recharge/res/1.png"
	                             : "recharge/res/3.png");
	picture->setScale(0.2f);
	// For a VIP level the picture springs from 0.2 to 3.9 and settles at 3.
	picture->run(sequence(scaleTo(0.2, size * 1.3f), scaleTo(0.1, size)));
	thanks->find<Label>("text")->setText(newVip > 0  ? fmt::format("恭喜成为VIP{}！", newVip)
	                                     : monthCard ? "月卡生效啦！"
	                                                 : "充值成功！");
	const bool great = newVip > 0 || monthCard;
	lightBurst(*thanks, picture->position(), great ? 4 : 2.5f);
	for (float x : {-160.f, 0.f, 160.f}) {
		// A plain payment gets the middle sparks alone.
		if (!great && x != 0) continue;
		auto sparks = sparkBurst();
		sparks->setPosition(picture->position() + Vec2{x, 0});
		thanks->add(sparks);
	}
	// Waiting for 1.9 seconds and fading for 0.3 make up shining, so the thanks are gone when the
	// time given to the message pause is over.
	thanks->run(sequence(delay(shining - 0.3), fadeOut(0.3), removeSelf()));
	the<AudioManager>().playEffect(great ? "sounds/ui_equip_rankup.ogg" : "sounds/coin_cat.ogg");
	constexpr int aboveAll = 100;
	the<Display>().UI_UP_GROUP->add(thanks, aboveAll);
}

} // namespace mirevale::recharge
