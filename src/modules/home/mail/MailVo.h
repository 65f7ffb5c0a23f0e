#pragma once

#include "engine/net/MessageReader.h"

#include <optional>
#include <string>

namespace mirevale::mail {

/// A letter from the server, perhaps with things to take.
struct MailVo {
	void read(engine::MessageReader& message);
	bool hasAttachments() const;

	int mail_id = 0;
	engine::Key player;
	int mail_type = 0;
	/// One kind of item and its count.
	int type_id = 0, goods_num = 0;
	int popular_num = 0, honour_num = 0;
	int golds = 0, coins = 0;
	int time = 0;
	/// What is written, without the tag that names an attacker.
	std::string des;
	/// Somebody on whom the reader may take revenge.
	std::optional<engine::Key> revenge;
};

} // namespace mirevale::mail
