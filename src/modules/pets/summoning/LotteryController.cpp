/*
 * Orders summons and has new pets shown, on two ways. playLottery sends an order whose answer
 * names the pets, and summoned passes them to the result view or tells them in a message. Pets
 * that come otherwise are found by comparison: a set of keys is kept in before, and welcomeNewPets
 * shows whoever is missing from it once a new pet list arrives. A summons whose answer was lost
 * takes that second way, too.
 */
#include "modules/pets/summoning/LotteryController.h"

#include "config/Elves.h"
#include "core/CoreEvents.h"
#include "modules/pets/summoning/LotteryResultView.h"
#include "modules/pets/summoning/LotteryView.h"
#include "player/BagEvents.h"
#include "player/PetController.h"
#include "player/PetEvents.h"
#include "player/PetUtils.h"
#include "player/pet_lang.h"
#include "ui/Alert.h"
#include "ui/AudioManager.h"
#include "ui/ColorUtils.h"
#include "ui/Features.h"
#include "ui/HomeEvents.h"
#include "ui/Marks.h"
#include "ui/ModulesManager.h"
#include "ui/tell.h"

namespace mirevale::summoning {

// A pet that the configuration doesn't know is judged by its stars alone.
bool DrawnPet::isRare() const {
	constexpr int rareStars = 5;
	const auto* species = Config::Elves.find(id);
	return star >= rareStars || (species && species->is_god != 0);
}

namespace {
constexpr int summons = 50011;

std::set<Key> ownPets() {
	std::set<Key> keys;
	for (const auto& pet : the<PetController>().model.pet_list) keys.insert(pet.key);
	return keys;
}
} // namespace

LotteryController::LotteryController()
    : state(50010, pet_lang) {
	follows(state, [](const SummoningState& now) { the<Marks>().light("summoning", now.freeTimes > 0); });
	the<Features>().announce("summoning", [](int) { open<LotteryView>(); });
	// Asking once at the first opening is enough to light the mark for free summons.
	listen(HOME_OPENED, [this](bool isFirst) {
		if (isFirst) state.ask();
	});
	listen(GlobalEventType::PETS_GIVEN, [this] {
		// Some servers name the pets of a summons here, too.
		constexpr double together = 5;
		// Without this the pets of a summons would be shown twice, once by its answer and once by
		// the list.
		if (Orders::isOrdering(summons) || the<GameNet>().now() - latestSummons < together) return;
		// What else has come is told behind them.
		constexpr double untilTheyAreHere = 1;
		the<Message>().pause(untilTheyAreHere);
		// A second notice before the list has come keeps the older set, or the pets of the first
		// could be missed.
		if (!before) before = ownPets();
	});
	listen(ORDER_LOST, [this](int order) {
		if (order != summons) return;
		// The set from before the order lets the next list tell which pets the lost answer would
		// have named.
		before = atSummons;
		isLost = true;
	});
	listen(GlobalEventType::PET_LIST_NEW, [this] { welcomeNewPets(); });
}

void LotteryController::welcomeNewPets() {
	if (!before) return;
	std::vector<DrawnPet> fresh;
	for (const auto& pet : the<PetController>().model.pet_list)
		if (!before->contains(pet.key))
			fresh.push_back({.id = pet.pet_typeId, .name = pet.pet_name, .star = pet.pet_star, .pro = pet.pet_type});
	// The list behind a lost answer knows whoever has come by then.
	if (fresh.empty() && !isLost) return;
	// The waiting ends before anything is shown, so the next list doesn't bring the same pets
	// again.
	before.reset();
	isLost = false;
	if (fresh.empty()) return;
	// The rarest are there even when not all can stand together.
	std::ranges::stable_sort(fresh, std::greater(), &DrawnPet::star);
	the<LotteryResultView>().showResult(std::move(fresh));
	the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
}

void LotteryController::playLottery(Draw draw) {
	// A press may also have begun before the answer to the last one and end behind it.
	if (Orders::isOrdering(summons) || the<LotteryResultView>().isShown()) return;
	// Without prices and free summons nothing can be ordered, so this press only asks for them.
	if (!state) return state.ask();
	enum Kind { Charms = 1, Diamonds, Free };
	// Only a single summons for diamonds can be free; ten at once or charms leave the free ones
	// alone.
	const bool free = draw == Draw::OneDiamonds && state->freeTimes > 0;
	const int kind = takesCharms(draw) ? Charms : free ? Free : Diamonds;
	// This is taken before the order goes out, as the list may hold the new pets by the time the
	// answer is known to be lost.
	atSummons = ownPets();
	// A single summons for diamonds stands only while it is still free or still paid as it was at
	// the press. Pressed with one free summons left, it no longer stands when freeTimes has
	// dropped to 0. The other draws don't depend on that.
	state.order(
	    {.message = MessageWriter(summons).write<"cc">(kind, isTen(draw) ? 10 : 1),
	     .price = [draw](const SummoningState& now) { return Price(now.golds(draw)); },
	     .stands = [draw, free](
	                   const SummoningState& now) { return draw != Draw::OneDiamonds || free == (now.freeTimes > 0); },
	     .done = [this, draw](MessageReader& answer, bool here) { summoned(draw, answer, here); },
	     .refused = [this](int code) { refused(code); }});
}

void LotteryController::summoned(Draw draw, MessageReader& answer, bool here) {
	auto pets = answer.list<DrawnPet>();
	const auto [golds, charms] = answer.read<"ii">();
	// From here the five seconds count in which a notice of given pets is taken for part of this
	// summons.
	latestSummons = the<GameNet>().now();
	the<PetController>().pets.ask();
	// The answer brings the new number of charms, so watchers such as the result view show it
	// without another request.
	state.change([&](SummoningState& now) { now.qbNum = charms; });
	the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
	if (here) return the<LotteryResultView>().showResult(std::move(pets), draw);
	std::vector<MessageRow> rows{{"扭蛋成功"}};
	for (const auto& pet : pets)
		rows.push_back(
		    {fmt::format("{}星{}", pet.star, pet.name), ColorUtils::getRgbaColor(PetUtils::starColor(pet.star))});
	tell(std::move(rows));
}

void LotteryController::refused(int code) {
	enum { NoDiamonds = 8, NoCoins = 9, TooManyPets = 21 };
	if (code == TooManyPets)
		the<Alert>().showAlert({.content = "精灵太多了，快去合成吧？",
		                        .confirm = [] { the<Features>().open("petCompose"); },
		                        .cancelLabel = "不去",
		                        .confirmLabel = "走起"});
	state.refuse(code);
	if (code == NoDiamonds) UITools::showLeader(UITools::Diamonds);
	if (code == NoCoins) UITools::showLeader(UITools::Coins);
}

} // namespace mirevale::summoning
