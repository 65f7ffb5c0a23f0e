#pragma once

#include "engine/net/MessageReader.h"

#include <vector>

namespace mirevale::stage {

/// The ways in which a battle platform grows. It has to be activated before it takes any of the others.
enum class Track { Activation, Level, Star, Strength };

/// Results of all that is asked about a platform. Those that say that it still has to be activated lead to that.
enum Result { Success = 1 };
constexpr bool isMissing(int result) { return result == 8 || result == 10; }

/// The battle platform below one of the fighting pets. The server tells of them in the order of the team.
struct StageVo {
	void read(engine::MessageReader& message) {
		activated = std::get<2>(message.read<"hcchhhh">()) > 0;
		message.list<"ci">();
	}

	bool activated = false;
};

/// What the next step on one of a platform's tracks takes, and what it brings.
struct StageStep {
	/// So many items of one type. The bag tells how many the player has.
	struct Need {
		void read(engine::MessageReader& message) { std::tie(goods_id, num, std::ignore) = message.read<"iii">(); }
		int goods_id = 0, num = 0;
	};
	/// An attribute now and after the step.
	struct Change {
		int nature_before = 0, nature_num = 0;
	};

	int result = 0;
	/// How far the platform is on this track.
	int current_lv = 0;
	int coin_num = 0;
	std::vector<Need> needs;
	/// Attack, defence and life.
	std::vector<Change> changes;
	/// Strengthening also takes so many pets with so many stars.
	int sprite_num = 0, sprite_lv = 0;

protected:
	/// Whether there is a step to be read.
	bool isTold(engine::MessageReader& message) { return (result = message.read<"c">()) == Success; }
	void readGoods(engine::MessageReader& message) {
		needs = message.list<Need>();
		for (auto [attribute, before, after] : message.list<"cii">()) changes.push_back({before, after});
	}
};

/// How a platform is activated.
struct ActivationStep : StageStep {
	void read(engine::MessageReader& message) {
		if (!isTold(message)) return;
		coin_num = message.read<"i">();
		needs = message.list<Need>();
		for (auto [attribute, after] : message.list<"ci">()) changes.push_back({0, after});
	}
};

/// Its next level or star.
struct GrowthStep : StageStep {
	void read(engine::MessageReader& message) {
		if (!isTold(message)) return;
		std::tie(current_lv, coin_num) = message.read<"ii">();
		readGoods(message);
	}
};

/// How it is strengthened.
struct StrengthStep : StageStep {
	void read(engine::MessageReader& message) {
		if (!isTold(message)) return;
		std::tie(current_lv, coin_num, sprite_lv, sprite_num, std::ignore) = message.read<"iicih">();
		readGoods(message);
	}
};

} // namespace mirevale::stage
