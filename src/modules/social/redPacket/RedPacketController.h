#pragma once

#include "engine/scene/Node.h"
#include "modules/social/redPacket/RedPacketVo.h"
#include "ui/BaseController.h"

#include <array>

namespace mirevale::redPacket {

/// Raises a button for each red packet that somebody puts up.
class RedPacketController : public BaseController {
public:
	RedPacketController();
	~RedPacketController() override;

	/// The player is done with a packet: the next one of its kind may come.
	void finished(int packetType);

private:
	/// The button of one kind, and whether a packet of it is on offer.
	struct Offer {
		Ref<Node> button;
		bool showing = false;
	};

	void response64150();
	void raise(const RedPacketVo& packet);
	void rest(Offer& offer, int packetType);

	/// Carries the buttons; seen on every screen but over a battle that is played back.
	Ref<Node> shelf = make<Node>();
	std::array<Offer, 2> offers;
};

} // namespace mirevale::redPacket
