#pragma once

#include "engine/net/MessageReader.h"

#include <optional>
#include <string>

namespace mirevale::mail {

/// A letter from the server, perhaps with things to take.
struct MailVo {
	/// Somebody on whom the reader may take revenge.
	struct Attacker {
		int id = 0, server_id = 0, plat_id = 0;
	};

	void read(engine::MessageReader& message);
	bool hasAttachments() const;

	int mail_id = 0;
	int player_id = 0, server_id = 0, plat_id = 0;
	int mail_type = 0;
	/// One kind of item and its count.
	int type_id = 0, goods_num = 0;
	int popular_num = 0, honour_num = 0;
	int golds = 0, coins = 0;
	int time = 0;
	/// What is written, without the tag that names an attacker.
	std::string des;
	std::optional<Attacker> revenge;
};

} // namespace mirevale::mail
