/*
 * Answers questions about a player who is looked up by id. One pair of messages gets a card with
 * identity, attributes, worn items and a short list of fighting pets; the other gets those pets in
 * detail, with their items, skills and guardians. The player asked about is only read, and the
 * order of the writes is the layout of the reply.
 */
#include "localserver/trainer/role/otherPlayers.h"

#include "localserver/Game.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/items/treasure/Treasure.h"
#include "localserver/pets/guardian/Guardians.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/trainer/fashion/Fashion.h"
#include "localserver/trainer/role/attributes.h"
#include "localserver/trainer/skill/Skills.h"

namespace localserver {

namespace {

// With the default pet of 0 this finds the items of the role itself; writePets passes a pet's
// position instead.
void writeItems(MessageWriter& out, const Player& player, Place place, int pet = 0) {
	std::vector<Item> items;
	for (const auto& item : player.state<BagState>().items)
		if (item.place == place && item.pet == pet) items.push_back(item);
	out.list(items, [&](const Item& item) { writeItem(out, item, &player); });
}

/// The guardian that a condition names, behind a sign whether there is one.
void writeOneGuardian(MessageWriter& out, const Player& player, auto wanted) {
	const auto& guardians = player.state<GuardianState>().guardians;
	auto found = std::ranges::find_if(guardians, wanted);
	// The sign goes first so that the reader knows whether a guardian follows. If none matches,
	// the 0 is all that is written.
	out.write<"h">(found != guardians.end());
	if (found != guardians.end()) writeGuardian(out, *found);
}

/// Who a player is. Everybody lives on this server; under another one's number they pass for its players.
void writeCard(MessageWriter& out, const Player& player, int server) {
	constexpr int realm = 0;
	auto all = attributesOf(player);
	// The server number is the one from the request, sent back unchanged, not this server's own.
	out.write<"ihhscccch">(player.id, server, platformId, player.name, player.sex, player.job, realm, player.turn,
	                       player.level);
	out.write<"iiiiiiiiii">(all.life, all.life, all.magic, all.magic, all.attack, all.strength, all.agility, all.spirit,
	                        all.constitution, all.defence);
	out.write<"iiiiiiii">(all.physicalResistance, all.magicResistance, all.dodge, all.critical, all.hit, all.toughness,
	                      all.speed, all.power);
	writeItems(out, player, Place::Role);
	out.write<"cc">(player.vip, treasureLevel(player));
	out.list(fightingPets(player), [&](const Pet* pet) { out.write<"ki">(pet->key, pet->type); });
	// The first byte is 1 if the request named a server number other than this one's.
	out.write<"cc">(server != serverId, player.state<FashionState>().worn);
}

void writePets(MessageWriter& out, const Player& player) {
	// Counts the pets from 1 in the order of fightingPets. Guardians refer to this count through
	// protects, while items refer to pet->position, so the two numbers must not be mixed up.
	int entry = 0;
	out.list(fightingPets(player), [&](const Pet* pet) {
		writePet(out, player, *pet);
		writeItems(out, player, Place::OnPet, pet->position);
		const auto& skills = player.state<SkillState>();
		// A pet stores a skill as ten times the element plus the kind, so 34 means element 3 and
		// kind 4. The grade comes from the trainer, which is why raising a skill there shows on
		// the pets.
		out.list(pet->skills, [&](int skill) { out.write<"i">(skills.skill(skill / 10, skill % 10)); });
		++entry;
		writeOneGuardian(out, player, [&](const Guardian& guardian) { return guardian.protects == entry; });
	});
	// After the pets comes one more guardian, the one marked as fighting, with its own sign.
	writeOneGuardian(out, player, [](const Guardian& guardian) { return guardian.fights; });
}

} // namespace

void answerOtherPlayers(Game& game) {
	// The second of each is for players of other servers.
	for (int messageId : {13004, 38007})
		game.answer(messageId, [&](Player&, MessageReader& in, MessageWriter& out) {
			// The platform is read because it is part of the message, but the lookup goes by id
			// alone.
			auto [id, server, platform] = in.read<"ihh">();
			// With an unknown id nothing is written, and the reply stays without content.
			if (const auto* player = game.people.find(id)) writeCard(out, *player, server);
		});
	for (int messageId : {13005, 38010})
		game.answer(messageId, [&](Player&, MessageReader& in, MessageWriter& out) {
			auto [id, server, platform] = in.read<"ihh">();
			if (const auto* player = game.people.find(id)) writePets(out, *player);
		});
}

} // namespace localserver
