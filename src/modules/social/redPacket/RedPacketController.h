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

	void packetCame();
	void raise(const RedPacketVo& packet);
	void rest(Offer& offer, int packetType);
	void showShelf();

	/// Carries the buttons. They wait at home and beside the idle battle; on other screens, which they would cover,
	/// they are seen while they are new, but never over battles and games, which have no bottom bar either.
	Ref<Node> shelf = make<Node>();
	bool isMain = true, isGame = false;
	double newUntil = 0;
	std::array<Offer, 2> offers;
};

} // namespace mirevale::redPacket
