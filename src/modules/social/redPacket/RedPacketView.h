#pragma once

#include "modules/social/redPacket/RedPacketVo.h"
#include "ui/PopupView.h"
#include "ui/RowList.h"

namespace mirevale::redPacket {

/// A red packet: who put it up, what the player grabs, and who else has.
class RedPacketView : public PopupView {
public:
	RedPacketView();

	void setInfo(const RedPacketVo& newPacket);
	void onEnter() override;
	void onExit() override;

private:
	/// Has the button fly off, and then grabs.
	void fly();
	void grab();
	void celebrate(int diamonds);
	void showResult(bool won);
	void showGrabbers(const Grabbers& now);

	/// Where the sender is shown at first.
	const Vec2 senderPlace;
	RedPacketVo packet;
	Known<Grabbers> grabbers;
	Orders orders;
	/// Whether a packet is open, whether its button flies, and whether the answer is awaited.
	bool holds = false, flies = false, grabbing = false;
	/// The line that goes with the next success.
	int word = 1;
	RowList<> rows;
};

} // namespace mirevale::redPacket
