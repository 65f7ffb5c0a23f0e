#pragma once

#include "engine/net/MessageReader.h"

#include <string>

namespace mirevale::worship {

/// The king and the season's other great names, and what the player has done for them today.
struct WorshipVo {
	/// Somebody of any server, or nobody.
	struct Champion {
		int server = 0;
		std::string name;
		bool isKnown() const { return server != 0 && !name.empty(); }
	};

	void read(engine::MessageReader& message) {
		int praise, word;
		std::tie(praise, word, king.id, king.server, king.platform, sex) = message.read<"cciiic">();
		std::tie(coins, praise_times, name, champion.server, champion.name) = message.read<"ihshs">();
		std::tie(better.server, better.name, arena_name, strCode) = message.read<"hsss">();
		praised = praise == 1;
		wrote = word == 1;
	}

	bool praised = false, wrote = false;
	engine::Key king;
	/// Its job less 1, by which it looks.
	int sex = 0;
	int coins = 0, praise_times = 0;
	/// The king's.
	std::string name;
	/// Who won the peak tower of all servers, and who held it best.
	Champion champion, better;
	std::string arena_name;
	/// What opens the red packet today; empty when there is none.
	std::string strCode;
};

/// A line that flies through the hall.
struct BarrageVo {
	void read(engine::MessageReader& message) { std::tie(color, content) = message.read<"cs">(); }
	int color = 1;
	std::string content;
};

/// A gift that the king gets for so many praises.
struct KingGiftVo {
	enum Sign { Closed = 0, Open = 1, Taken = 2, ForKing = 3 };

	void read(engine::MessageReader& message) {
		std::tie(id, praise_count, gift_sign, gift_id) = message.read<"chci">();
	}
	int id = 0, praise_count = 0, gift_sign = Closed, gift_id = 0;
};

} // namespace mirevale::worship
