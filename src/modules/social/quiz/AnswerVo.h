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

} // namespace mirevale::quiz
