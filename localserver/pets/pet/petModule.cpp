/*
 * Registers the answers about pets and handles team places, equipment, locks, skills and rune
 * stones itself, while composing, evolving and the like are left to the functions called first.
 * Requests work directly on the player's PetState and BagState, which wear(), inlay() and RuneMeal
 * change together, since stones and gear move between bag and pet. Checks come before changes
 * within one step, but lists of items or stones are worked through one by one and stop at the
 * first refusal.
 */
#include "config/Elves.h"
#include "config/Skill.h"
#include "localserver/Game.h"
#include "localserver/deeds.h"
#include "localserver/items/bag/usefulOf.h"
#include "localserver/pets/pet/awaken.h"
#include "localserver/pets/pet/compose.h"
#include "localserver/pets/pet/evolve.h"
#include "localserver/pets/pet/reborn.h"
#include "localserver/pets/pet/runes.h"
#include "localserver/pets/pet/uplevel.h"
#include "localserver/trainer/skill/Skills.h"
#include "player/petGates.h"

#include <set>

namespace localserver {

using Config::Elves;

namespace {

/// The codes that the client has texts for.
enum class PetResult {
	Failed = 0,
	Done = 1,
	TooManyFight = 2,
	NoPet = 3,
	LevelTooHigh = 4,
	NotEquipment = 5,
	NoItem = 15,
	NotInBag = 16,
};

/// What a client wants of one pet: where it is to fight.
struct Placing {
	engine::Key pet;
	int position;
};

// Replaces the whole team. The request is checked completely before the first pet is moved, so a
// refusal leaves the old team as it was.
PetResult place(Player& player, const std::vector<Placing>& team) {
	using enum PetResult;
	auto& state = player.state<PetState>();
	if (team.size() > static_cast<size_t>(mirevale::openTeamPlaces(player.level))) return TooManyFight;
	std::set<engine::Key> chosen;
	std::set<int> places;
	for (auto [key, position] : team) {
		if (!state.find(key)) return NoPet;
		// Inserting into the sets also finds duplicates: neither a place nor a pet may occur
		// twice.
		if (position < 1 || position > 6 || !places.insert(position).second || !chosen.insert(key).second)
			return Failed;
	}
	if (team.empty()) return Failed;
	// Pets that the new team doesn't name lose their place here, so this has to come before the
	// new positions are set.
	for (auto& one : state.pets) one.position = 0;
	for (auto [key, position] : team) {
		auto& one = *state.find(key);
		one.position = position;
		// A pet that fights leaves its troop.
		one.troop = 0;
	}
	return Done;
}

/// Has the pet at a position wear an item; what it wore there before goes back into the bag.
PetResult wear(Player& player, const Pet& wearer, const engine::Key& key) {
	using enum PetResult;
	Item* item = findItem(player, key);
	if (!item) return NoItem;
	if (item->place != Place::Bag) return NotInBag;
	const auto& row = Config::Goods[item->type];
	if (row.type != 1 || row.fashion) return NotEquipment;
	// Pieces may be a little ahead of their trainer.
	constexpr int ahead = 20;
	// A trainer of level 50 can have a pet wear pieces up to level 70.
	if (row.lv > player.level + ahead) return LevelTooHigh;
	// A position wears one piece of each subtype. The new piece is still in the bag at this point,
	// so the loop can't take it off again.
	for (auto& worn : player.state<BagState>().items) {
		if (worn.place != Place::OnPet || worn.pet != wearer.position ||
		    Config::Goods[worn.type].subtype != row.subtype)
			continue;
		worn.place = Place::Bag;
		worn.pet = 0;
	}
	item->place = Place::OnPet;
	item->pet = wearer.position;
	return Done;
}

/// Puts stones into the bag without a word: the client sees where they come from.
int putStone(BagState& bag, int type) {
	// A stack with room takes the stone, otherwise a new one is begun. The returned number tells
	// the client which stack it was.
	for (auto& item : bag.items)
		if (item.type == type && item.place == Place::Bag && item.num < Config::Goods[type].max_overlap) {
			++item.num;
			return item.key.id;
		}
	return bag.add({.type = type}).key.id;
}

enum class InlayResult { Failed = 0, Done = 1, SameKind = 3 };

// Sets one stone from the bag into a pet's rune place. A stone that was there before returns to
// the bag, and nothing changes unless the result is Done.
InlayResult inlay(const Game& game, Player& player, Pet& bearer, int position, const engine::Key& stone) {
	using enum InlayResult;
	Item* item = findItem(player, stone);
	if (!item || item->place != Place::Bag || !isRune(item->type) || position < 1 || position > 6 ||
	    player.level < mirevale::runeGate(position))
		return Failed;
	// The type is copied because the stack may be used up once takeFrom has run.
	int type = item->type;
	// Two places can't hold stones of one subtype. The place being filled is left out, so a stone
	// can be replaced by another of its own kind.
	for (auto [place, other] : bearer.runes)
		if (place != position && Config::Goods[other].subtype == Config::Goods[type].subtype) return SameKind;
	auto& bag = player.state<BagState>();
	takeFrom(player, stone, 1);
	if (auto former = bearer.runes.find(position); former != bearer.runes.end()) putStone(bag, former->second);
	bearer.runes[position] = type;
	did(game, player, Deed::InlayRune);
	return Done;
}

// Without a bearer the list is written empty, so an unknown pet still gets a complete answer.
void writeRunes(MessageWriter& out, const Pet* bearer) {
	std::vector<std::tuple<int, int, int, int>> runes;
	if (bearer)
		for (auto [place, stone] : bearer->runes) {
			auto [attribute, value] = runeValue(stone);
			runes.push_back({place, stone, attribute, value});
		}
	out.list<"cici">(runes);
}

/// A request to raise a rune stone, in the bag or with a pet, by feeding others to it.
class RuneMeal {
public:
	// Reads and checks the request and works out the result, but takes nothing yet. That lets
	// preview() and eat() start from the same calculation.
	RuneMeal(Player& newPlayer, MessageReader& in)
	    : player(newPlayer)
	    , bag(newPlayer.state<BagState>()) {
		type = in.read<"i">();
		auto food = in.list<"ki">();
		std::tie(goodsId, petPos, pos) = in.read<"icc">();

		Item* stone = goodsId != 0 ? findItem(player, itemNumbered(player, goodsId)) : nullptr;
		// A goodsId of 0 means that the stone sits with the pet at petPos, in its rune place pos.
		// Otherwise the stone is in the bag.
		bearer = goodsId == 0 ? player.state<PetState>().at(petPos) : nullptr;
		bool found = bearer ? bearer->runes.contains(pos) && bearer->runes[pos] == type
		                    : stone && stone->place == Place::Bag && stone->type == type;
		good = found && isRune(type) && runeNeed(type) > 0;
		std::map<engine::Key, int> taken;
		// The stone that is to grow can't be fed to itself: out of a stack of 5 at most 4 can be
		// eaten.
		if (stone) taken[stone->key] = 1;
		// Experience is kept for each type of stone and not for a single stone, so earlier meals
		// of this type count.
		exp = player.state<PetState>().runeExp[type];
		int64_t needed = 0;
		// Adds up the needs from this level to the last, the first one whose need is 0. The types
		// of a family's levels follow each other.
		for (int each = type; good && runeNeed(each) > 0; ++each) needed += runeNeed(each);
		for (auto [key, num] : food) {
			if (num == 0) continue;
			Item* eaten = findItem(player, key);
			good = good && num > 0 && eaten && eaten->place == Place::Bag && isRune(eaten->type) &&
			       num <= eaten->num - taken[key];
			if (!good) return;
			// The whole offer counts here, even if only a part is useful, so a stack listed twice
			// can't offer more than it holds.
			taken[key] += num;
			const int64_t worth = Config::Goods[eaten->type].effect;
			const int useful = usefulOf(num, worth, needed - exp);
			meal[key] += useful;
			exp += useful * worth;
		}
		good = good && !meal.empty();
		grown = growRune(type, exp);
	}

	// Shows what eat() would do with the same request. A refused request gets only the first byte.
	void preview(MessageWriter& out) const {
		out.write<"c">(good);
		if (!good) return;
		auto& before = player.state<PetState>().runeExp;
		auto [attribute, value] = runeValue(type);
		int shown = grown.type == type ? before[type] : 0;
		// If the stone stays at its level, the value of the following level is shown for
		// comparison, otherwise that of the level it reaches.
		int next = grown.type == type ? type + 1 : grown.type;
		out.write<"iiiicii">(grown.type, shown, std::max(1, runeNeed(grown.type)), grown.exp, attribute, value,
		                     runeValue(next).second);
	}

	// Carries out the meal and answers in either case; after a refusal the client gets its own
	// values back.
	void eat(MessageWriter& out) {
		if (good) {
			auto& rest = player.state<PetState>().runeExp;
			// Clearing comes first: when the stone doesn't reach a new level both entries are the
			// same one, and clearing it later would wipe out the meal.
			rest[type] = 0;
			// What stones of the new type have been fed before isn't lost.
			rest[grown.type] = std::max(rest[grown.type], grown.exp);
			for (auto [key, num] : meal) takeFrom(player, key, num);
			if (bearer) {
				bearer->runes[pos] = grown.type;
			} else if (grown.type != type) {
				// Only one stone of the stack grows. It moves to a stack of its new type, and
				// goodsId then names that stack for the answer.
				takeFrom(player, itemNumbered(player, goodsId), 1);
				goodsId = putStone(bag, grown.type);
			}
		}
		out.write<"ciicc">(good, good ? grown.type : type, goodsId, petPos, pos);
	}

private:
	Player& player;
	BagState& bag;
	int type = 0, goodsId = 0, petPos = 0, pos = 0;
	Pet* bearer = nullptr;
	/// How many of each stack are eaten.
	std::map<engine::Key, int> meal;
	int64_t exp = 0;
	bool good = false;
	GrownRune grown;
};

} // namespace

void petModule(Game& game) {
	using enum PetResult;
	// These register the messages that have files of their own.
	answerPetMeals(game);
	answerPetCompositions(game);
	answerPetEvolutions(game);
	answerPetMutations(game);
	answerPetAwakenings(game);
	answerPetRebirths(game);
	game.answer(50000, [](Player& player, MessageReader& in, MessageWriter& out) {
		if (auto* one = readPet(player, in)) writePet(out, player, *one);
	});
	game.answer(50001, [](Player& player, MessageReader&, MessageWriter& out) {
		out.list(player.state<PetState>().pets, [&](const Pet& one) { writePet(out, player, one); });
	});
	game.answer(50002, [](Player& player, MessageReader& in, MessageWriter& out) {
		std::vector<Placing> team;
		for (auto [key, position] : in.list<"kc">()) team.push_back({key, position});
		out.write<"c">(place(player, team));
	});
	game.answer(50003, [](Player& player, MessageReader& in, MessageWriter& out) {
		auto position = in.read<"c">();
		auto items = in.list<"k">();
		auto* wearer = player.state<PetState>().at(position);
		// An empty list of items leaves this first value as the answer.
		PetResult result = wearer ? Failed : NoPet;
		for (const auto& item : items)
			if (wearer && (result = wear(player, *wearer, item)) != Done) break;
		out.write<"ck">(result, wearer ? wearer->key : engine::Key{});
	});
	for (int messageId : {50060, 50061})
		game.answer(messageId, [messageId](Player& player, MessageReader& in, MessageWriter& out) {
			auto* one = readPet(player, in);
			// A locked pet can't be used up by composing or as food for an evolution.
			if (one) one->locked = messageId == 50060;
			out.write<"c">(one != nullptr);
		});

	// The skills of a pet's element: what its trainer hasn't learned yet, what it may take, and what it takes.
	game.answer(14010, [](Player& player, MessageReader& in, MessageWriter& out) {
		const auto* one = player.state<PetState>().findByNumber(in.read<"i">());
		if (!one) return out.write<"h">(0), void();
		constexpr int unknown = 1, known = 2, taken = 3, kinds = 6;
		int element = Elves[one->type].fate_type;
		// Skills are kept as element * 10 + kind, so element 3 and kind 4 give 34. Those the pet
		// has taken come first in their own order, followed by the rest of the six kinds.
		std::vector<int> order = one->skills;
		for (int kind = 1; kind <= kinds; ++kind)
			if (std::ranges::find(order, element * 10 + kind) == order.end()) order.push_back(element * 10 + kind);
		out.list(order, [&](int skill) {
			// The level isn't part of what the pet keeps: the row comes from the trainer's skills
			// each time, so the pet follows their progress.
			const auto& row = Config::Skill[player.state<SkillState>().skill(element, skill % 10)];
			bool chosen = std::ranges::find(one->skills, skill) != one->skills.end();
			out.write<"icc">(row.id, row.grade(), chosen ? taken : row.lv <= player.level ? known : unknown);
		});
	});
	game.answer(14011, [](Player& player, MessageReader& in, MessageWriter& out) {
		enum { Refused = 0, Taught = 1, NotLearned = 10, NotYet = 11 };
		auto id = in.read<"i">();
		auto skills = in.list<"i">();
		auto* one = player.state<PetState>().findByNumber(id);
		int result = one ? Taught : Refused;
		std::vector<int> chosen;
		// The request names rows of Skill, which must be of the pet's element, be exactly what the
		// trainer has for that kind, and not repeat a kind. A later refusal replaces an earlier
		// one, but none turns back into Taught.
		for (int skill : skills) {
			if (!one) break;
			const auto* row = Config::Skill.find(skill);
			int key = row ? row->element() * 10 + row->kind() : 0;
			if (!row || row->element() != Elves[one->type].fate_type ||
			    player.state<SkillState>().skill(row->element(), row->kind()) != skill ||
			    std::ranges::find(chosen, key) != chosen.end())
				result = NotLearned;
			else if (row->lv > player.level)
				result = NotYet;
			chosen.push_back(key);
		}
		// The number of places depends on the pet's level, while the skills themselves depend on
		// the trainer's.
		if (one && chosen.size() > static_cast<size_t>(mirevale::openSkillPlaces(one->level))) result = Refused;
		// The new list replaces the old one, so an empty request takes all skills away.
		if (result == Taught) one->skills = chosen;
		out.write<"c">(result);
	});

	game.answer(52000,
	            [](Player& player, MessageReader& in, MessageWriter& out) { writeRunes(out, readPet(player, in)); });
	// The second is for players of other servers; here all are from one.
	for (int messageId : {52010, 38012})
		game.answer(messageId, [&](Player&, MessageReader& in, MessageWriter& out) {
			auto [owner, server, platform, id] = in.read<"ihhi">();
			auto* other = game.people.find(owner);
			writeRunes(out, other ? other->state<PetState>().find({id, server, platform}) : nullptr);
		});
	game.answer(52001, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		auto key = in.read<"k">();
		auto stones = in.list<"ck">();
		auto* bearer = player.state<PetState>().find(key);
		auto result = InlayResult::Failed;
		for (auto [position, item] : stones)
			if (!bearer || (result = inlay(game, player, *bearer, position, item)) != InlayResult::Done) break;
		out.write<"ck">(result, key);
	});
	game.answer(52003, [](Player& player, MessageReader& in, MessageWriter& out) {
		int type = in.read<"i">();
		if (!isRune(type)) return;
		auto [attribute, value] = runeValue(type);
		// A stone of the last level needs 0; it is then compared with itself, and the need is sent
		// as 1.
		int need = runeNeed(type), next = need > 0 ? type + 1 : type;
		out.write<"iiicii">(type, player.state<PetState>().runeExp[type], std::max(1, need), attribute, value,
		                    runeValue(next).second);
	});
	game.answer(52004, [](Player& player, MessageReader& in, MessageWriter& out) { RuneMeal(player, in).eat(out); });
	game.answer(52005,
	            [](Player& player, MessageReader& in, MessageWriter& out) { RuneMeal(player, in).preview(out); });
}

} // namespace localserver
