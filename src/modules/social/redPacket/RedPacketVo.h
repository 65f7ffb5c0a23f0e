#pragma once

#include "engine/net/MessageReader.h"

#include <string>
#include <vector>

namespace mirevale::redPacket {

/// Who may grab from a packet; each kind has a button of its own.
enum PacketType { World = 1, Team = 2 };

/// Diamonds that somebody has put up for others to grab.
struct RedPacketVo {
	int packetType = World;
	/// Its number at the server.
	int pkey = 0;
	/// Who put it up.
	std::string name;
	int sex = 0, vip = 0;
};

/// Somebody who has grabbed from a packet.
struct Grabber {
	void read(engine::MessageReader& message) { std::tie(name, diaNum, sex, best) = message.read<"shcc">(); }

	std::string name;
	int diaNum = 0, sex = 0;
	/// Set for the luckiest.
	int best = 0;
};

/// What was in a packet, and who has grabbed from it.
struct Grabbers {
	void read(engine::MessageReader& message) {
		total = message.read<"h">();
		all = message.list<Grabber>();
	}
	int total = 0;
	std::vector<Grabber> all;
};

} // namespace mirevale::redPacket
