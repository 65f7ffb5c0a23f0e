#pragma once

#include "base/PopupView.h"
#include "common/RowList.h"
#include "modules/redPacket/RedPacketVo.h"

namespace mirevale::redPacket {

/// A red packet: who put it up, what the player grabs, and who else has.
class RedPacketView : public PopupView {
public:
	RedPacketView();

	void setInfo(const RedPacketVo& newPacket);
	void onEnter() override;
	void onExit() override;

	/// What the player got.
	void setDiaNum(int result, int diamonds);
	/// The link has gone before the answer: the list of those who grabbed tells it.
	void answerLost();
	/// Who has grabbed, from how much.
	void setTotalNum(int total, const std::vector<Grabber>& grabbers);

private:
	void grab();
	void showResult(bool won);

	/// Where the sender is shown at first.
	const Vec2 senderPlace;
	RedPacketVo packet;
	/// Whether a packet is open, and whether its answer is awaited.
	bool holds = false, grabbing = false;
	/// The line that goes with the next success.
	int word = 1;
	RowList<> rows;
};

} // namespace mirevale::redPacket
