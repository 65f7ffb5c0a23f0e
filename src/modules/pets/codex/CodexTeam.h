#pragma once

#include "engine/net/MessageReader.h"

#include <algorithm>
#include <set>
#include <vector>

/// The records of the catalogue.
namespace mirevale::codex {

/// The two catalogues.
enum Kind { Pets = 1, Guardians = 2 };

/// A kind of pet or guardian on its page; a page without one has id 0.
struct CodexEntry {
	/// Its item type.
	int id = 0;
	bool owned = false;
	int icon_id = 0;
	/// The form of a pet within its family, from 0.
	int turn_lv = 0;
	/// Whether a lower form was owned, so that this one comes by evolution.
	bool has_child = false;

	bool operator==(const CodexEntry&) const = default;
};

/// What waits for a prize, whatever it is for.
enum Status { NotYet = 0, Claimable = 1, Claimed = 2 };
/// What can be taken comes first, what was taken last.
inline int rankOf(int status) { return status == Claimable ? 0 : status == Claimed ? 2 : 1; }
/// Whether one of these prizes or gifts can be taken.
bool canTake(const auto& prizes) {
	return std::ranges::any_of(prizes, [](const auto& prize) { return prize.status == Claimable; });
}

/// What a catalogue pays when its value has grown so far.
struct CodexPrize {
	int value = 0;
	/// A row of Config::Gift.
	int id = 0;
	int status = NotYet;
};

/// How complete a catalogue is.
struct Catalogue {
	void read(engine::MessageReader& message);

	/// The item types of the pets that the player has ever owned, or the numbers of the guardians from 1.
	std::set<int> owned;
	int num_collected = 0, num_uncollected = 0, num_value = 0;
	int64_t num_total() const { return int64_t{num_collected} + num_uncollected; }
	/// In the order in which they are shown.
	std::vector<CodexPrize> list_prize;
};

/// A pet of a team, and whether the player has ever owned it.
struct CodexMember {
	/// A pet's item type.
	int id = 0;
	bool collected = false;
};
inline bool isComplete(const std::vector<CodexMember>& members) {
	return std::ranges::all_of(members, &CodexMember::collected);
}

/// An attribute by its number (GoodsUtils::GoodsPropArr).
struct CodexAttribute {
	int id = 0, value = 0;
};

/// How far a team has been raised, and what it gives then.
struct TeamGrowth {
	int level = 0, star_lv = 0;
	std::vector<CodexAttribute> attr_list;

	void read(engine::MessageReader& message);
};

/// Pets that make the player's team stronger once all of them have been collected.
struct CodexTeam : TeamGrowth {
	int teamId = 0;
	std::vector<CodexMember> pet_arr;
	/// The list that it stands in, 1 or 2.
	int team_type = 0;

	void read(engine::MessageReader& message);
};

/// All teams, and what they give together.
struct CodexTeams {
	void read(engine::MessageReader& message);
	const CodexTeam* find(int teamId) const;

	std::vector<CodexTeam> all;
	std::vector<CodexAttribute> attr_list;
};

/// What a complete team pays.
struct TeamGift {
	int teamId = 0;
	std::vector<CodexMember> pet_arr;
	int status = NotYet;
	/// A row of Config::Gift.
	int giftId = 0;

	void read(engine::MessageReader& message);
};

/// The next step of a team and what it takes.
struct UpstarPreview {
	enum Type { Star = 1, Break = 2 };
	struct Material {
		int id = 0, num = 0;
	};

	int teamId = 0, type = Star;
	std::vector<Material> goods_list;
	int coins_need = 0;
	/// How many pets of seven stars; none at the highest step.
	int pet_need = 0;
	TeamGrowth after;

	void read(engine::MessageReader& message);
};

} // namespace mirevale::codex
