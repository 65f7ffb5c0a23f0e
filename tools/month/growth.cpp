/*
 * Makes a gamer's pets and trainer stronger through a fixed table of steps, which `grow` runs from
 * top to bottom; gamers who don't grow take only the steps marked as plain. The steps share
 * nothing but the role's state, so their order decides who gets scarce goods: awakening picks its
 * food before composing uses resting pets up, and the team is chosen before it is equipped and
 * fed. A step that can't go on reports through `gamer.lack` what was missing, if it knows.
 */
#include "config/Elves.h"
#include "config/Feature.h"
#include "config/Gift.h"
#include "config/Guardian.h"
#include "config/Skill.h"
#include "config/Talent.h"
#include "localserver/items/badge/Gems.h"
#include "localserver/items/treasure/Treasure.h"
#include "localserver/pets/guardian/Guardians.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/pets/pet/awaken.h"
#include "localserver/pets/stage/Stages.h"
#include "localserver/pets/starMap/StarMap.h"
#include "localserver/trainer/fashion/Fashion.h"
#include "localserver/trainer/skill/Skills.h"
#include "localserver/trainer/talent/Talents.h"
#include "modules/items/badge/badges.h"
#include "modules/trainer/skill/SkillUtils.h"
#include "player/petGates.h"
#include "tools/month/gear.h"

namespace month {

namespace {

namespace Config = mirevale::Config;
using engine::MessageWriter;
using localserver::countOf;
using localserver::Item;
using localserver::Pet;

constexpr int charm = 61003;

// The live list, not a copy. Pointers into it mustn't be used after a request that may add or
// remove pets, so the steps below keep keys or build their lists anew.
std::vector<Pet>& petsOf(Gamer& gamer) { return gamer.role().state<localserver::PetState>().pets; }
// Only such pets are used up by composing, evolving and awakening, which keeps the team, troops
// and locked pets out of it.
bool rests(const Pet& pet) { return pet.position == 0 && pet.troop == 0 && !pet.locked; }

/// What a pet would be at its trainer's level.
int promiseOf(const Player& player, const Pet& pet) {
	// The pet's own level doesn't enter, so a newcomer at level 1 can be compared with one that
	// has been fed for long.
	return localserver::powerOf(localserver::Fighter::pet(pet.type, player.level, pet.star, pet.evolution).attributes);
}

// ---- Pets ----

/// Whoever has been reborn twice, or never will be, has coins for the shop's eggs.
void buyEggs(Gamer& gamer) {
	gamer.doing = "eggs";
	constexpr int sixStars = 23;
	constexpr int64_t price = 10'000'000;
	if ((!gamer.grows || gamer.role().turn >= 2) && gamer.role().coins >= price) gamer.does<"ih">(26011, sixStars, 1);
}

void openGifts(Gamer& gamer) {
	gamer.doing = "gifts and chests";
	constexpr int timed = 2, keys[][2] = {{10201, 10102}, {10202, 10103}, {10203, 10104}};
	// Several rounds, because a gift may hold further gifts, and the copy of the bag shows those
	// only in the next round.
	for (int rounds = 0; rounds < 3; ++rounds)
		for (const Item& item : bagOf(gamer)) {
			const bool used = Config::Gift.find(item.type) || localserver::isCostume(item.type);
			if (!used || (rowOf(item).type == 5 && rowOf(item).subtype == timed)) continue;
			int64_t count = item.num;
			// A chest needs its key: with 7 chests and 3 keys 3 are opened, and without keys none.
			for (auto [chest, key] : keys)
				if (chest == item.type) count = std::min(count, countOf(gamer.role(), key));
			if (count > 0) gamer.does<"ih">(15004, item.key.id, count);
		}
}

void summon(Gamer& gamer) {
	enum { Charms = 1, Diamonds, Free };
	gamer.doing = "summoning";
	// What is free goes first, then charms by tens, then single ones, then golds. 23 charms make
	// two tens and three single ones. Each loop ends at its first refusal, but the next still gets
	// its chance.
	while (gamer.does<"cc">(50011, Free, 1)) {
	}
	while (countOf(gamer.role(), charm) >= 10 && gamer.does<"cc">(50011, Charms, 10)) {
	}
	while (countOf(gamer.role(), charm) > 0 && gamer.does<"cc">(50011, Charms, 1)) {
	}
	constexpr int tenfold = 900, reserve = 100;
	// At 900 for ten, the reserve of 100 is never touched: 1,950 golds allow two rounds and leave
	// 150.
	while (gamer.role().golds >= tenfold + reserve && gamer.does<"cc">(50011, Diamonds, 10)) {
	}
}

/// Five resting pets of equal stars become one with a star more. The best ones come first: coins are saved for them.
void compose(Gamer& gamer) {
	gamer.doing = "composing";
	constexpr size_t needed = 5;
	// Only untouched pets are eaten: no evolution and still in the first form.
	auto foodOf = [&](int star) {
		std::vector<const Pet*> food;
		for (const Pet& pet : petsOf(gamer))
			if (rests(pet) && pet.star == star && pet.evolution == 0 && pet.form() == 1) food.push_back(&pet);
		return food;
	};
	// From few stars to many, so that pets just made can be composed again at the next star.
	for (int star = 1; star < 7; ++star)
		for (;;) {
			// Gathered anew for each request, as the last one may have changed the list these
			// pointers lead into.
			std::vector<const Pet*> food = foodOf(star);
			// With five of six stars at hand no more five-star pets are composed, so the coins go
			// to the step after this one, which makes a seven-star pet.
			if (food.size() < needed || (star == 5 && foodOf(star + 1).size() >= needed)) break;
			// The least promising come first and are used up; the resize below keeps the better
			// ones out.
			std::ranges::stable_sort(food, {}, [&](const Pet* pet) { return promiseOf(gamer.role(), *pet); });
			food.resize(needed);
			MessageWriter request(50040);
			request.list(food, [&](const Pet* pet) { request.write<"k">(pet->key); });
			if (!gamer.does(request)) {
				gamer.lack("coins to compose");
				break;
			}
		}
}

/// The most promising fight; somebody who has grown stays until a newcomer is clearly better.
void choose(Gamer& gamer) {
	gamer.doing = "team";
	const Player& player = gamer.role();
	std::vector<const Pet*> all;
	for (const Pet& pet : petsOf(gamer))
		if (pet.troop == 0) all.push_back(&pet);
	std::ranges::stable_sort(all, std::greater(), [&](const Pet* pet) {
		// Those in the team get a tenth on top: one of 1,000 counts as 1,100 and stays against
		// 1,080, but gives way to 1,150.
		return promiseOf(player, *pet) * (pet->position != 0 ? 1.1 : 1.0);
	});
	// The minimum matters: resizing to more than there are would add null pointers.
	all.resize(std::min(all.size(), size_t(mirevale::openTeamPlaces(player.level))));
	std::set<int> free = {1, 2, 3, 4, 5, 6};
	// Whoever stays keeps their position. Newcomers have position 0, which isn't in the set, so
	// erasing it does nothing.
	for (const Pet* pet : all) free.erase(pet->position);
	MessageWriter request(50002);
	request.list(all, [&](const Pet* pet) {
		int place = pet->position;
		// Takes the lowest free position. One is left for each newcomer as long as no more than
		// six pets are chosen.
		if (place == 0) place = *free.begin(), free.erase(free.begin());
		request.write<"k">(pet->key);
		request.write<"c">(place);
	});
	gamer.does(request);
}

/// Shares the crystals among the team, the lowest first.
void feed(Gamer& gamer) {
	gamer.doing = "feeding";
	// Levels and keys are copied, since feeding changes the pets. Sorting by level puts the lowest
	// first.
	std::vector<std::pair<int, engine::Key>> team;
	for (const Pet& pet : petsOf(gamer))
		if (pet.position != 0) team.emplace_back(pet.level, pet.key);
	std::ranges::sort(team);
	// `left` counts the pets still to be fed, this one included, and shares are rounded up. With
	// 10 crystals and three pets they get 4, 3 and 3, because the bag is read again and holds less
	// each time.
	for (size_t left = team.size(); auto [level, id] : team) {
		constexpr int food = 8, crystal = 62;
		MessageWriter request(50020);
		request.write<"k">(id);
		std::vector<std::pair<engine::Key, int>> share;
		for (const Item& item : bagOf(gamer))
			if (rowOf(item).type == food && rowOf(item).subtype == crystal)
				share.emplace_back(item.key, (item.num + int(left) - 1) / int(left));
		--left;
		request.list(share, [&](auto& stack) {
			request.write<"k">(stack.first);
			request.write<"i">(stack.second);
		});
		if (!share.empty()) gamer.does(request);
	}
	// More than two levels behind the trainer means there were too few crystals: at trainer level
	// 50, a pet below 48.
	for (const Pet& pet : petsOf(gamer))
		if (pet.position != 0 && pet.level < gamer.role().level - 2) gamer.lack("crystals");
}

/// Pets evolve with others of their stars. Good ones are rather kept to make better ones of, until the whole team is.
void evolve(Gamer& gamer) {
	gamer.doing = "evolving";
	constexpr int good = 5;
	int least = 7;
	// Keys instead of pointers, because each evolution uses up a pet and may move the others in
	// the list.
	std::vector<engine::Key> team;
	for (const Pet& pet : petsOf(gamer))
		if (pet.position != 0) team.push_back(pet.key), least = std::min(least, pet.star);
	// One step per pet in each round, so the food is spread over the team and doesn't all go to
	// the first.
	for (int rounds = 0; rounds < 5; ++rounds)
		for (const auto& id : team) {
			const Pet& pet = *gamer.role().state<localserver::PetState>().find(id);
			if (pet.form() == 3 && pet.evolution == 9) continue;
			if (pet.star >= good && pet.star < 7 && least <= pet.star) continue;
			// The food must have the same stars and be untouched, so no evolution is lost by
			// eating it.
			auto food = std::ranges::find_if(petsOf(gamer), [&](const Pet& other) {
				return rests(other) && other.star == pet.star && other.evolution == 0 && other.form() == 1;
			});
			if (food == petsOf(gamer).end()) {
				gamer.lack(fmt::format("pets with {} stars", pet.star));
				continue;
			}
			MessageWriter request(50031);
			request.write<"k">(id);
			request.write<"k">(food->key);
			if (!gamer.does(request)) gamer.lack(pet.evolution == 9 ? "dew" : "coins to evolve");
		}
}

/// Takes a pet one step further in its awakening. Good ones are only eaten when the whole team has all stars.
bool awakenOnce(Gamer& gamer, const Pet& pet, bool eatsGood) {
	constexpr int good = 5;
	// Pets already picked for this step. Without it the same pet would be found again for the next
	// need, as nothing is removed before the request.
	std::set<int> food;
	for (const auto& need : localserver::awakenStep(pet, pet.awakening).materials)
		for (int left = need.isPet() ? need.num : 0; left > 0; --left) {
			// For a need that is a pet, `type_id` stands for its stars. Only pets at level 1 that
			// were never evolved or awakened are taken, so no effort is lost.
			auto eaten = std::ranges::find_if(petsOf(gamer), [&](const Pet& other) {
				return rests(other) && other.star == need.type_id && other.level == 1 && other.evolution == 0 &&
				       other.awakening == 0 && other.form() == 1 && !food.contains(other.key.id);
			});
			if (eaten == petsOf(gamer).end() || (need.type_id >= good && !eatsGood)) {
				gamer.lack(fmt::format("pets with {} stars to awaken others", need.type_id));
				return false;
			}
			food.insert(eaten->key.id);
		}
	// Sent only when all the food is found; a missing pet has already ended the function, and
	// nothing was used up.
	MessageWriter request(59502);
	request.write<"k">(pet.key).list(food, [&](int id) { request.write<"ii">(id, 1); });
	// 1 is success. Anything else stops the caller's loop, and 3 and 4 also say what was missing.
	const int result = gamer.ask(request)[0];
	constexpr int noMaterial = 3, noCoins = 4;
	if (result == noMaterial) gamer.lack("goods to awaken");
	if (result == noCoins) gamer.lack("coins to awaken");
	return result == 1;
}

/// Always the pet of the team that is least awake.
void awaken(Gamer& gamer) {
	gamer.doing = "awakening";
	constexpr int stars = mirevale::starsToAwaken;
	if (gamer.role().level < Config::levelOf("petAwaken")) return;
	for (bool awoke = true; awoke;) {
		// Asked for in every turn, as the step before may have eaten pets and made the old
		// pointers worthless.
		const auto team = localserver::fightingPets(gamer.role());
		const bool grown = std::ranges::all_of(team, [](const Pet* pet) { return pet->star == stars; });
		const Pet* next = nullptr;
		// Only pets with enough stars are considered, and among equally awake ones the first
		// stays. Without any, `next` is null and the loop ends.
		for (const Pet* pet : team)
			if (pet->star == stars && (!next || pet->awakening < next->awakening)) next = pet;
		awoke = next && awakenOnce(gamer, *next, grown);
	}
}

/// Each pet takes the strongest skills that it may, after what was learned is raised.
void learnSkills(Gamer& gamer) {
	gamer.doing = "skills";
	const Player& player = gamer.role();
	namespace skill = mirevale::skill;
	constexpr int free = 1;
	// The answer to 14002 must begin with a number above 0 before a free study is tried, and it is
	// asked for again each time.
	if (player.level >= mirevale::Config::levelOf("skill.study"))
		while (gamer.ask(MessageWriter(14002))[0] > 0 && gamer.does<"c">(14003, free)) {
		}
	const auto& skills = player.state<localserver::SkillState>();
	// Raises each skill while the inscription for its next stage is in the bag. `skills` is a
	// reference, so after a success the loop goes on from the raised skill.
	for (int element = 1; element <= skill::elements; ++element)
		for (int kind = 1; kind <= skill::kinds; ++kind)
			while (localserver::has(player, skill::inscriptionOf(skill::getNextSkill(skills.skill(element, kind)))) &&
			       gamer.does<"i">(14001, skills.skill(element, kind))) {
			}
	std::vector<Pet> team;
	for (const Pet& pet : petsOf(gamer))
		if (pet.position != 0) team.push_back(pet);
	for (const Pet& pet : team) {
		std::vector<int> known;
		// A pet uses the skills of its own element, one for each kind, leaving out those above the
		// player's level.
		for (int kind = 1; kind <= skill::kinds; ++kind)
			if (int id = skills.skill(Config::Elves[pet.type].fate_type, kind); Config::Skill[id].lv <= player.level)
				known.push_back(id);
		std::ranges::sort(known, std::greater(), [](int id) { return Config::Skill[id].power; });
		// The strongest fill the open places: of four known and three open, three are sent; of two
		// known, two. The minimum keeps zeros from being added.
		known.resize(std::min(known.size(), size_t(mirevale::openSkillPlaces(pet.level))));
		MessageWriter request(14011);
		request.write<"i">(pet.key.id).list<"i">(known);
		gamer.does(request);
	}
}

// ---- The trainer ----

void raiseBadges(Gamer& gamer) {
	gamer.doing = "badges";
	using namespace mirevale::badge;
	constexpr int stone = 63001;
	for (int tries = 0; tries < 60 && countOf(gamer.role(), stone) > 0; ++tries) {
		const auto& state = gamer.role().state<localserver::GemState>();
		// Level, badge and slot of the lowest gem. Starting at the highest level means a full gem
		// is never picked, and a badge of 0 afterwards means that nothing can be raised.
		int best[3] = {highestGem, 0, 0};
		for (int badge = 1; badge <= badgeCount; ++badge)
			for (int slot = 1; slot <= gemSlots; ++slot)
				if (gamer.role().level >= badgeKind(badge).openLevel && state.at(badge, slot).level < best[0])
					best[0] = state.at(badge, slot).level, best[1] = badge, best[2] = slot;
		if (best[1] == 0) return;
		// An empty slot, at level 0, takes another message than a gem that is already there.
		gamer.does<"cc">(best[0] == 0 ? 17001 : 17002, best[1], best[2]);
	}
	gamer.lack("badge stones");
}

void raiseTreasure(Gamer& gamer) {
	gamer.doing = "treasure";
	if (gamer.role().level < mirevale::Config::levelOf("treasure")) return;
	gamer.does<"c">(37002, 1);
	constexpr int stone = 64001, lastSweet = 64004;
	// Tens are used while they last; fewer than ten stones stay for another day.
	while (countOf(gamer.role(), stone) >= 10 && gamer.does<"c">(37002, 10)) {
	}
	MessageWriter request(37001);
	std::vector<Item> food;
	// Types 64002 to 64004, the whole stack of each.
	for (const Item& item : bagOf(gamer))
		if (item.type > stone && item.type <= lastSweet) food.push_back(item);
	request.list(food, [&](const Item& item) {
		request.write<"k">(item.key);
		request.write<"i">(item.num);
	});
	if (!food.empty()) gamer.does(request);
}

/// A rebirth is dear, and worth it.
void beReborn(Gamer& gamer) {
	gamer.doing = "rebirth";
	if (gamer.role().level >= mirevale::Config::levelOf("rebirth.button")) gamer.does(32000);
}

void learnTalents(Gamer& gamer) {
	gamer.doing = "talents";
	constexpr int done = 1, noPoints = 2;
	if (gamer.role().level < mirevale::Config::levelOf("talent")) return;
	// Goes over the whole tree again while a pass teaches at least one talent, because one learned
	// may open others.
	for (bool learned = true; learned;) {
		learned = false;
		for (const auto& place : Config::TalentTree) {
			const auto& levels = gamer.role().state<localserver::TalentState>().levels;
			const auto known = levels.find(place.talent(1));
			// Learned levels are kept under the talent of a place's first level. The message names
			// the talent at its present level, or the first if it isn't known: a place at level 3
			// sends `talent(3)`.
			const auto answer = gamer.ask<"i">(51001, place.talent(known == levels.end() ? 1 : known->second));
			// Without points no place can be learned, so all is over. Other refusals concern only
			// this place.
			if (answer.empty() || answer[0] == noPoints) return;
			learned |= answer[0] == done;
		}
	}
}

void strengthenCostume(Gamer& gamer) {
	gamer.doing = "costumes";
	const auto& state = gamer.role().state<localserver::FashionState>();
	int best = state.worn, quality = -1;
	// The highest colour wins, and the first met among equals, even if another of that colour is
	// worn. The goods row of a costume is its type plus 30,000: 12 stands in row 30,012.
	for (const auto& [type, costume] : state.costumes)
		if (const auto* row = Config::Goods.find(30'000 + type); row && row->color > quality) {
			best = type;
			quality = row->color;
		}
	if (best != state.worn) gamer.does<"c">(61502, best);
	// `state` is a reference, so this already strengthens the costume just put on. It ends after
	// 40 tries, at 20,000 coins or at a refusal.
	for (int tries = 0; tries < 40 && gamer.role().coins > 20'000 && gamer.does<"c">(61503, state.worn); ++tries) {
	}
	while (gamer.does<"c">(61507, state.worn)) {
	}
}

// ---- The places of the team ----

void lightStars(Gamer& gamer) {
	gamer.doing = "star maps";
	constexpr int tries = 20;
	if (gamer.role().level < mirevale::Config::levelOf("starMap")) return;
	std::vector<engine::Key> team;
	for (const Pet& pet : petsOf(gamer))
		if (pet.position != 0) team.push_back(pet.key);
	// Each round goes once through the team, so the stars are spread evenly.
	for (int rounds = 0; rounds < 10; ++rounds)
		for (const auto& pet : team) {
			MessageWriter request(63001);
			request.write<"k">(pet);
			// The star to light is 100 plus those already lit: 107 after seven. A pet without an
			// entry gets one with 0 and starts at 100.
			const int next = 100 + gamer.role().state<localserver::StarMapState>().lit[pet];
			gamer.does(request.write<"hh">(next, tries));
		}
}

void buildPlatforms(Gamer& gamer) {
	gamer.doing = "platforms";
	constexpr int activation = 10, brick = 10401;
	if (gamer.role().level < mirevale::Config::levelOf("stage")) return;
	// The bricks are counted before each point, so ten are needed for every one.
	for (int point = 1; point <= 6; ++point)
		if (countOf(gamer.role(), brick) >= activation) gamer.does<"h">(61211, point);
	for (bool grown = true; grown;) {
		grown = false;
		// 61231 is tried only if 61221 was refused. A pass over all six points without success
		// ends the loop, and at 100,000 coins or less nothing more is asked for.
		for (int point = 1; point <= 6; ++point)
			if (gamer.role().coins > 100'000) grown |= gamer.does<"h">(61221, point) || gamer.does<"h">(61231, point);
	}
}

void raiseGuardians(Gamer& gamer) {
	gamer.doing = "guardians";
	for (const auto& row : Config::Guardian) {
		const auto& own = gamer.role().state<localserver::GuardianState>().guardians;
		// The chips of a guardian are the goods with its id plus 10,000. They are only turned in
		// for one that isn't owned yet and when there are enough.
		const bool has = std::ranges::find(own, row.id, &localserver::Guardian::type) != own.end();
		if (!has && countOf(gamer.role(), row.id + 10'000) >= row.chips) gamer.does<"i">(58041, row.id + 10'000);
	}
	// A copy taken after the new ones have joined, so the requests below can't disturb the loop.
	// Its flags show how things stood before those requests.
	auto all = gamer.role().state<localserver::GuardianState>().guardians;
	if (all.empty()) return;
	std::ranges::stable_sort(all, std::greater(), [](const auto& each) { return Config::Guardian[each.type].quality; });
	auto about = [&](int message, const engine::Key& key) {
		MessageWriter request(message);
		request.write<"k">(key);
		return request;
	};
	// Somebody has to fight; if nobody does, it is the one of the highest quality.
	if (std::ranges::none_of(all, &localserver::Guardian::fights)) gamer.does(about(58003, all.front().key));
	for (int entry = 0; const auto& each : all) {
		// The first has entry 0 and isn't made a protector. The others are sent with their place
		// in the order, 1 for the second, unless they protect already.
		if (entry > 0 && each.protects == 0) gamer.does(about(58002, each.key).write<"c">(entry));
		++entry;
		while (gamer.does(about(58021, each.key))) {
		}
		// 930,001 to 930,004 go to one message and 940,001 to 940,004 to the other. The whole
		// stock is offered to each guardian in turn, so the best one comes first and the others
		// get what is left.
		for (int first : {930'000, 940'000}) {
			std::vector<Item> food;
			for (const Item& item : bagOf(gamer))
				if (item.type > first && item.type < first + 5) food.push_back(item);
			if (food.empty()) continue;
			auto request = about(first == 930'000 ? 58010 : 58031, each.key);
			request.list(food, [&](const Item& item) {
				request.write<"k">(item.key);
				request.write<"i">(item.num);
			});
			gamer.does(request);
		}
	}
}

void learnInGuild(Gamer& gamer) {
	gamer.doing = "guild skills";
	// One step of each skill per pass, which keeps the four about level. A pass without any
	// success ends it.
	for (bool learned = true; learned;) {
		learned = false;
		for (int skill = 1; skill <= 4; ++skill) learned |= gamer.does<"i">(18018, skill);
	}
}

} // namespace

std::span<const Step> stepsOfGrowth() {
	// Static, because the returned span only points to it. The order is the order of play:
	// equipment comes twice, so that what the forge has made is put on too. Steps marked true are
	// also taken by gamers who don't grow.
	static constexpr Step steps[] = {
	    {"eggs", buyEggs, true},       {"gifts", openGifts, true},     {"summoning", summon, true},
	    {"awakening", awaken},         {"composing", compose},         {"team", choose, true},
	    {"equipment", equip, true},    {"smelting", smelt, true},      {"equipment from the forge", equip, true},
	    {"crystals", feed, true},      {"evolution", evolve},          {"skills", learnSkills},
	    {"badges", raiseBadges},       {"treasure", raiseTreasure},    {"talents", learnTalents},
	    {"rebirth", beReborn},         {"runes", inlayRunes},          {"star maps", lightStars},
	    {"guardians", raiseGuardians}, {"guild skills", learnInGuild}, {"costumes", strengthenCostume},
	    {"strengthening", strengthen}, {"platforms", buildPlatforms}};
	return steps;
}

void grow(Gamer& gamer) {
	for (const Step& step : stepsOfGrowth())
		if (step.plain || gamer.grows) step.take(gamer);
}

} // namespace month
