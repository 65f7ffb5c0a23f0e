#include "modules/pets/pet/offerLack.h"

#include "config/Elves.h"
#include "config/Goods.h"
#include "modules/activities/activity/ActivityController.h"
#include "player/pet_lang.h"
#include "ui/UITools.h"
#include "ui/tell.h"

namespace mirevale::pet {

namespace {

struct Range {
	int first, last;
	bool holds(int type) const { return type >= first && type <= last; }
};
constexpr Range guardians{910'001, 910'016}, chips{920'001, 920'016}, crystals{1005, 1010}, dew{1021, 1023},
    cores{2011, 2015};
/// The smallest dew is always in the shop, and so are the bells.
constexpr int smallestDew = dew.first, bell = 2001;
/// The activity that sells all that evolution takes.
constexpr int evolution = 21;

/// Whether the family of a pet comes to players, so that they needn't have another one become it.
bool isMet(const Config::ElvesRow& pet) {
	constexpr int forms = 3;
	return Config::Elves[pet.id - (pet.id - 1) % forms].canJoin();
}

} // namespace

Way wayTo(int type) {
	if (const auto* pet = Config::Elves.find(type)) return {isMet(*pet) ? "summoning" : "petMutate"};
	if (guardians.holds(type) || chips.holds(type)) return {"maze"};
	if ((dew.holds(type) || cores.holds(type)) && the<activity::ActivityController>().runs(evolution))
		return {"activity", evolution};
	return type == smallestDew || type == bell || crystals.holds(type) ? Way{"shop"} : Way{};
}

int missingOf(const std::vector<Need>& needs) {
	const auto missing = std::ranges::find_if(needs, [](const Need& need) { return need.owned() < need.num; });
	return missing == needs.end() ? 0 : missing->type_id;
}

void offerGoods(int type) {
	const std::string& name = Config::Goods[type].goods_name;
	const Way way = wayTo(type);
	if (!way.feature) return refuse(formatText(pet_lang["found"], name));
	UITools::showLeader(way.place == evolution ? UITools::Materials : UITools::Goods, name);
}

void offerLack(int code, int missing) {
	constexpr int noDiamonds = 8, noCoins = 9, noMaterial = 14;
	if (code == noCoins) UITools::showLeader(UITools::Coins);
	if (code == noDiamonds) UITools::showLeader(UITools::Diamonds);
	if (code == noMaterial && missing) offerGoods(missing);
}

} // namespace mirevale::pet
