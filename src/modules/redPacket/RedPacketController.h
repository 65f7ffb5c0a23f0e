#pragma once

#include "base/BaseController.h"
#include "engine/scene/Node.h"
#include "modules/redPacket/RedPacketVo.h"

#include <array>

namespace mirevale::redPacket {

/// The texts that go with what was grabbed.
inline constexpr TextTable RedPacketWords{"RedPacketWords"};

/// Leads red packets: raises a button for each that comes, and grabs from it.
class RedPacketController : public Controller<RedPacketController> {
public:
	RedPacketController();
	~RedPacketController() override;
	void onReconnect() override;

	/// Grabs, and asks who has.
	bool request64151(int pkey) { return SendFmtToGame<"h">(64151, pkey); }
	void request64152(int pkey) { AskGame<"h">(64152, pkey); }
	/// The player is done with a packet: the next one of its kind may come.
	void finished(int packetType);

private:
	/// The button of one kind, and whether a packet of it is on offer.
	struct Offer {
		Ref<Node> button;
		bool showing = false;
	};

	void response64150();
	void response64151();
	void response64152();
	void raise(const RedPacketVo& packet);
	void rest(Offer& offer, int packetType);

	/// Carries the buttons; seen on the home screen and in the idle battle.
	Ref<Node> shelf = make<Node>();
	std::array<Offer, 2> offers;
};

} // namespace mirevale::redPacket
