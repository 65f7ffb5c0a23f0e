#pragma once

#include "core/TimeLeft.h"
#include "engine/net/MessageReader.h"
#include "pieces/PrizeSteps.h"

#include <string>
#include <vector>

namespace mirevale::quiz {

/// How far the player is in today's quiz. Only the codes 1 and 9 bring more than themselves.
struct AnswerInfo {
	enum Result { Open = 1, Closed = 9 };

	void read(engine::MessageReader& message) {
		int done, news;
		result = message.read<"c">();
		if (!isTold()) return;
		std::tie(wencai, count, id, dadui, max, endTime, done, news) = message.read<"ihihhicc">();
		finish = done == 1;
		showNew = news == 1;
	}

	bool isTold() const { return result == Open || result == Closed; }

	int result = 0;
	/// The points of the player, the number of the question, and its row in Config::Contest.
	int wencai = 0, count = 0, id = 0;
	/// Right answers today, and questions a day.
	int dadui = 0, max = 0;
	/// Until the quiz closes.
	TimeLeft endTime;
	bool finish = false;
	/// Whether a prize can be taken.
	bool showNew = false;
};

/// The prizes, and the right answers that count for them.
struct AnswerRewards : PrizeSteps {
	void read(engine::MessageReader& message) {
		reached = message.read<"h">();
		for (auto [right, code, gift] : message.list<"hci">()) steps.push_back({right, gift, prizeState(code, 1, 2)});
	}
};

/// Somebody's place in the week's ranking.
struct AnswerRank {
	void read(engine::MessageReader& message) {
		std::tie(paiming, wencaizhi, name, profession, zhanli, datishu) = message.read<"hiscih">();
	}
	int paiming = 0, wencaizhi = 0;
	std::string name;
	int profession = 1, zhanli = 0;
	/// Right answers this week.
	int datishu = 0;
};

/// The week's ranking.
struct AnswerRanking {
	void read(engine::MessageReader& message) {
		std::tie(jifen, paiming, shijian) = message.read<"iii">();
		list = message.list<AnswerRank>();
	}
	/// The player's points and place, 0 for none and below that unknown.
	int jifen = 0, paiming = -1;
	/// Until the week ends.
	TimeLeft shijian;
	std::vector<AnswerRank> list;
};

/// Something that the player can have for points.
struct AnswerOffer {
	void read(engine::MessageReader& message) { std::tie(id, typeId, num, price, name) = message.read<"cihis">(); }
	int id = 0, typeId = 0, num = 1, price = 0;
	std::string name;
	bool operator==(const AnswerOffer&) const = default;
};

/// What the player can have for points.
struct AnswerShop {
	void read(engine::MessageReader& message) {
		std::tie(jifenxunzhang, shuaxinjifen) = message.read<"ih">();
		offers = message.list<AnswerOffer>();
	}
	/// The player's points, and what other goods cost.
	int jifenxunzhang = 0, shuaxinjifen = 0;
	std::vector<AnswerOffer> offers;
};

} // namespace mirevale::quiz
