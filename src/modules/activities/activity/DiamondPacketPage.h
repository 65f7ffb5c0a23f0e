#pragma once

#include "modules/activities/activity/ActivityPage.h"
#include "ui/RowList.h"

namespace mirevale::activity {

/// A packet of diamonds for each day of the activity.
class DiamondPacketPage : public ActivityPage {
public:
	DiamondPacketPage();

private:
	struct Packet {
		void read(engine::MessageReader& message) { std::tie(day, golds, status) = message.read<"cic">(); }
		int day = 0, golds = 0, status = 0;
	};
	struct Packets {
		void read(engine::MessageReader& message);
		int event = 0, day = 0, lastDay = 0, golds = 0;
		std::vector<Packet> list;
	};

	void show(const Packets& now);
	void fill(Node& row, const Packet& packet);
	/// A packet gives what is in it.
	void celebrate(Node& row);

	Known<Packets> packets{36100, activity_lang, "packetResult"};
	RowList<> rows;
};

} // namespace mirevale::activity
