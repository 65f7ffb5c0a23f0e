#include "modules/social/redPacket/RedPacketController.h"

#include "core/display.h"
#include "engine/base/Clock.h"
#include "engine/ui/Button.h"
#include "modules/social/redPacket/RedPacketView.h"
#include "ui/ScreenView.h"
#include "ui/SecondTap.h"
#include "ui/UITools.h"

namespace mirevale::redPacket {

namespace {
/// They come to lie just above the icons of the home screen, between its houses.
constexpr float rises = 165;
/// For so many seconds a new one is seen wherever the player is.
constexpr double isNews = 10;
Vec2 restPlace(int packetType) { return {packetType == World ? 200.f : 420.f, 210}; }
} // namespace

RedPacketController::RedPacketController() {
	RegisterProtocal(64150, &RedPacketController::packetCame);
	listen(SCREEN_CHANGED, [this](const ScreenView* screen) {
		isMain = screen && screen->screenFrame.main;
		isGame = screen && !screen->screenFrame.tabs;
		showShelf();
	});
}

RedPacketController::~RedPacketController() { shelf->remove(); }

void RedPacketController::showShelf() { shelf->setVisible(isMain || (!isGame && the<Clock>().steady() < newUntil)); }

void RedPacketController::packetCame() {
	RedPacketVo packet;
	packet.packetType = ReadFmt<"c">();
	if (packet.packetType != World && packet.packetType != Team) return;
	auto& offer = offers[static_cast<size_t>(packet.packetType - 1)];
	if (offer.showing) return;
	std::tie(packet.pkey, packet.name, packet.sex, packet.vip) = ReadFmt<"hscc">();
	offer.showing = true;
	raise(packet);
}

void RedPacketController::raise(const RedPacketVo& packet) {
	auto& offer = offers[static_cast<size_t>(packet.packetType - 1)];
	if (!offer.button) {
		offer.button = make<Button>(packet.packetType == World ? "redPacket/res/packet.png" : "redPacket/res/team.png");
		offer.button->setName(fmt::format("Btn{}", packet.packetType));
		if (!shelf->parent()) the<Display>().MENU_GROUP->add(shelf);
		shelf->add(offer.button);
	}
	// It may come to lie under a finger that is playing.
	SecondTap::hasChanged(*offer.button);
	UITools::initButton(offer.button, [this, &offer, packet] {
		rest(offer, packet.packetType);
		open<RedPacketView>(packet);
	});
	rest(offer, packet.packetType);
	offer.button->setVisible(true);
	newUntil = the<Clock>().steady() + isNews;
	showShelf();
	shelf->after(isNews + 0.1, [this] { showShelf(); });
	offer.button->setOpacity(0);
	constexpr double rising = 0.5;
	offer.button->run(sequence(together(fadeIn(rising), moveBy(rising, {0, rises})),
	                           forever(sequence(delay(2), rotateTo(0.08, 9), rotateTo(0.12, -9), rotateTo(0.08, 0)))));
}

void RedPacketController::rest(Offer& offer, int packetType) {
	offer.button->stopActions();
	offer.button->setRotation(0);
	offer.button->setPosition(restPlace(packetType));
	offer.button->setVisible(false);
}

void RedPacketController::finished(int packetType) { offers[static_cast<size_t>(packetType - 1)].showing = false; }

} // namespace mirevale::redPacket
