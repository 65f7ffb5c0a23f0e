#include "localserver/pets/pet/evolve.h"

#include "config/Elves.h"
#include "config/ElvesForm.h"
#include "localserver/Game.h"
#include "localserver/deeds.h"
#include "localserver/items/bag/room.h"
#include "localserver/pay/shop/coinPurchase.h"
#include "localserver/pets/codex/Codex.h"

namespace localserver {

using Config::ElvesForm;

namespace {

/// What clients don't look at.
constexpr int unused = 0;
constexpr int talentPlaces = 5;

Pet evolved(Pet pet) {
	const bool newForm = pet.evolution == lastLevel;
	pet.type += newForm;
	pet.evolution = newForm ? 0 : pet.evolution + 1;
	// What a stage promises is there when it is reached.
	pet.forgotten = std::min(pet.forgotten, talentPlaces - wonTalents(pet));
	return pet;
}

Pet goneBack(Pet pet) {
	const bool formerForm = pet.evolution == 0;
	pet.type -= formerForm;
	pet.evolution = formerForm ? lastLevel : pet.evolution - 1;
	pet.eaten.pop_back();
	return pet;
}

/// What comes back of what an evolution has taken, unless diamonds buy back all of it.
int freePart(int amount) { return static_cast<int>(int64_t{amount} * 80 / 100); }

/// The diamonds for which all of it comes back: as many as buy the coins elsewhere, and more when there are goods.
int priceOfWhole(const Player& player, const Pet& before, const EvolutionPrice& price) {
	const int forGoods = price.goods.empty() ? 0 : ElvesForm[before.shape()].golds;
	return forGoods + priceOfCoins(player, price.coins - freePart(price.coins));
}

/// A pet that is to evolve, and the one that it is to do so with.
struct Evolution {
	Evolution(Player& player, MessageReader& in)
	    : pet(readPet(player, in))
	    , food(readPet(player, in)) {
		if (!pet || !food || pet == food)
			result = EvolveResult::NoPet;
		else if (pet->form() == lastForm && pet->evolution == lastLevel)
			result = EvolveResult::Highest;
		else if (food->star != pet->star)
			result = EvolveResult::OtherStars;
		else if (food->locked || food->awakening != 0 || food->position != 0 || food->troop != 0)
			result = EvolveResult::NoMaterial;
	}

	Pet *pet, *food;
	EvolveResult result = EvolveResult::Done;
};

/// The last step of a pet's evolution, which is to be undone.
struct WayBack {
	WayBack(Player& player, MessageReader& in)
	    : pet(readPet(player, in)) {
		if (!pet)
			result = EvolveResult::NoPet;
		else if (pet->shape() > lastForm)
			result = EvolveResult::SuperEvolved;
		else if (pet->eaten.empty() || (pet->form() == 1 && pet->evolution == 0))
			result = EvolveResult::NotEvolved;
		if (result != EvolveResult::Done) return;
		after = goneBack(*pet);
		food = pet->eaten.back();
		price = priceOf(after);
		golds = priceOfWhole(player, after, price);
	}

	Pet* pet;
	/// The pet as it will be, and the one that it gives back.
	Pet after, food;
	/// What the step had cost; the diamonds buy back all of it instead of a part.
	EvolutionPrice price;
	int golds = 0;
	EvolveResult result = EvolveResult::Done;
};

} // namespace

EvolutionPrice priceOf(const Pet& pet) {
	constexpr int timesForNewForm = 5, firstCore = 2010;
	const auto& form = ElvesForm[pet.shape()];
	if (pet.evolution < lastLevel) return {form.coins * pet.star, {}};
	EvolutionPrice price{form.coins * pet.star * timesForNewForm, form.goods};
	const int core = firstCore + Config::Elves[pet.type].fate_type;
	if (form.cores > 0) price.goods.push_back({core, form.cores});
	return price;
}

EvolveResult EvolutionPrice::takeFrom(Player& player) const {
	using enum EvolveResult;
	std::vector<Goods> needs;
	for (auto [type, num] : goods) needs.push_back({type, num});
	auto lack = pay(player, needs, {.coins = coins});
	return lack == Lack::Nothing ? Done : lack == Lack::Goods ? NoMaterial : NoCoins;
}

void EvolutionPrice::write(MessageWriter& out, const Player& player) const {
	out.list(goods, [&](const auto& need) {
		out.write<"iii">(need.type_id, need.num, std::min<int64_t>(countOf(player, need.type_id), 1'000'000'000));
	});
}

void answerPetEvolutions(Game& game) {
	using enum EvolveResult;
	game.answer(50032, [](Player& player, MessageReader& in, MessageWriter& out) {
		const Evolution evolution(player, in);
		const bool good = evolution.result == Done;
		out.write<"cii">(evolution.result, unused, unused);
		// The fields are always there.
		writePet(out, player, good ? evolved(*evolution.pet) : evolution.pet ? *evolution.pet : Pet{.type = 600'001});
		const EvolutionPrice price = good ? priceOf(*evolution.pet) : EvolutionPrice{};
		out.write<"i">(price.coins);
		price.write(out, player);
	});
	game.answer(50031, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		Evolution evolution(player, in);
		if (evolution.result == Done) evolution.result = priceOf(*evolution.pet).takeFrom(player);
		out.write<"cii">(evolution.result, unused, unused);
		if (evolution.result != Done) return;
		did(game, player, Deed::EvolvePet);
		const engine::Key key = evolution.pet->key;
		Pet food = *evolution.food;
		food.runes.clear();
		takePets(player, {food.key});
		Pet& pet = *player.state<PetState>().find(key);
		pet = evolved(std::move(pet));
		pet.eaten.push_back(std::move(food));
		meet(player, pet.type);
		writePet(out, player, pet);
	});

	game.answer(50050, [](Player& player, MessageReader& in, MessageWriter& out) {
		const WayBack way(player, in);
		out.write<"c">(way.result);
		if (way.result != Done) return;
		out.write<"ici">(way.food.type, way.food.star, way.price.coins);
		out.list(way.price.goods, [&](const auto& item) { out.write<"ii">(item.type_id, item.num); });
		out.write<"i">(way.golds);
		writePet(out, player, way.after);
	});
	game.answer(50051, [](Player& player, MessageReader& in, MessageWriter& out) {
		WayBack way(player, in);
		constexpr int paid = 2;
		const bool whole = in.read<"c">() == paid;
		if (way.result == Done && !hasRoomFor(player, {.coins = way.price.coins})) way.result = PurseIsFull;
		if (way.result == Done && whole && !pay(player, {.golds = way.golds})) way.result = NoDiamonds;
		out.write<"c">(way.result);
		if (way.result != Done) return;
		if (!whole) {
			way.price.coins = freePart(way.price.coins);
			for (auto& item : way.price.goods) item.num = freePart(item.num);
		}
		*way.pet = way.after;
		player.state<PetState>().pets.push_back(way.food);
		earn(player, {.coins = way.price.coins});
		for (auto [type, num] : way.price.goods) put(player, type, num);
		writePet(out, player, way.food);
		writePet(out, player, way.after);
		out.write<"i">(way.price.coins);
		out.list(way.price.goods, [&](const auto& item) { out.write<"ii">(item.type_id, item.num); });
	});
}

} // namespace localserver
