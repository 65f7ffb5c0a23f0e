#pragma once

#include "engine/net/MessageReader.h"
#include "localserver/attributes.h"
#include "localserver/battle/fight/Fighter.h"

namespace localserver {

/// A pet that a player owns.
struct Pet {
	engine::Key key{0, serverId, platformId};
	/// Its row in Config::Elves.
	int type = 0;
	int level = 1;
	/// Experience within its level.
	uint32_t exp = 0;
	/// 1 to 7.
	int star = 1;
	int evolution = 0, awakening = 0;
	/// Its place in battles, 1 to 6; 0 when it doesn't fight.
	int position = 0;
	/// Its place among the reinforcements, or 0.
	int troop = 0;
	/// Its trainer has locked it, so that nothing uses it up.
	bool locked = false;
	/// The skills that it takes into battle, as ten times the element plus the kind.
	std::vector<int> skills;
	/// The type of the rune stone in each of its places, 1 to 6.
	std::map<int, int> runes;
	/// Decides its talents. Another number gives others.
	int lot = 0;
	/// How many of them a refinement has taken away.
	int forgotten = 0;
	/// The pets that it evolved with, the latest last.
	std::vector<Pet> eaten;

	/// The form within its family, 1 to 3.
	int form() const { return 1 + (type - 600'001) % 3; }
	/// The form among all that a pet can have, 1 to 6: the super-evolved ones follow the others.
	int shape() const;
	void fields(auto&& field) {
		field("id", key.id);
		field("server", key.server);
		field("platform", key.platform);
		field("type", type);
		field("level", level);
		field("exp", exp);
		field("star", star);
		field("evolution", evolution);
		field("awakening", awakening);
		field("position", position);
		field("troop", troop);
		field("locked", locked);
		field("skills", skills);
		field("runes", runes);
		field("lot", lot);
		field("forgotten", forgotten);
		field("eaten", eaten);
	}
};

/// Who gives players pets that they ask for refuses more than this: all of them go into one message.
inline constexpr size_t mostPets = 500;

/// All pets of a player.
struct PetState {
	static constexpr const char* name = "pets";
	std::vector<Pet> pets;
	int lastPet = 0;
	/// Experience that rune stones of each type have beyond their level.
	std::map<int, int> runeExp;

	/// The pet with this key, or nothing.
	Pet* find(const engine::Key& key);
	/// The pet that a message names by its number alone, or nothing. Of two with the same number one that fights is
	/// meant: players care for that one.
	Pet* findByNumber(int number);
	/// The same for a pet that is to be used up. There is nothing when two have the number, lest the wrong one goes.
	Pet* findOnly(int number);
	/// The pet that fights at a place, or nothing.
	Pet* at(int position);

	/// Adds the pet that the player chose at the start, or the pets of an invented one.
	void begin(Player& player);
	FIELDS(pets, lastPet, runeExp);
};

/// Gives a player a new pet, which fights at a position or rests. The client asks for its pets by itself. The result
/// stays where it is until the next pet comes or goes.
Pet& addPet(Player& player, int type, int position = 0);
/// Takes pets away for good. The rune stones that they carried go back into the bag, and the dust of their stars; the
/// client is told.
void takePets(Player& player, const std::vector<engine::Key>& keys);

/// The pets that fight for a player, by their places.
std::vector<const Pet*> fightingPets(const Player& player);
/// Reads which of the player's pets a request means; nothing when it isn't there.
Pet* readPet(Player& player, engine::MessageReader& in);

/// What strengthens a pet beside its own growth: attributes, and per cent of all that it has then. Clients show most
/// of them by themselves too. Features that strengthen pets add a line to partsOf.
struct PetParts {
	Config::GoodsAttributes equipment, contract, badges, runes, trainer, place;
	Config::GoodsAttributes percents;
	/// What god equipment adds in tenths of a percent, by the numbers of its properties.
	std::map<int, int> divine;
};
PetParts partsOf(const Player& player, const Pet& pet);

/// The talents of a pet: what its species is born with, what rare ones have besides, and those that it wins as it
/// grows, better ones with more stars. Divine pets also have gifts that wake with their stars.
struct PetTalents {
	std::vector<int> base, special, won;
	std::vector<std::pair<int, bool>> divine;
};
PetTalents talentsOf(const Pet& pet);
/// How many talents a pet has won with its form and its evolution.
int wonTalents(const Pet& pet);

/// A pet as it goes into battle: with all of its attributes, its talents and its skills.
Fighter fighterOf(const Player& player, const Pet& pet);
/// The pets that fight for a player, each in its place.
Team petTeamOf(const Player& player);
/// The power of a pet, as clients show it.
int powerOf(const Player& player, const Pet& pet);
/// The power of all pets that fight for a player, which is what players are compared by.
int teamPowerOf(const Player& player);

/// Writes a pet as every message that carries pets does.
void writePet(engine::MessageWriter& out, const Player& player, const Pet& pet);

} // namespace localserver
