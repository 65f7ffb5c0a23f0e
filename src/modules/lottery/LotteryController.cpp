/*
 * Runs summoning between the server, the summon screen and the result view. The server's state
 * arrives in response50010 and becomes the prices that playLottery spends from; response50011 then
 * shows the pets or hands its code to refused. Pets that come without a summons take another path:
 * PETS_GIVEN keeps the keys of the pets already there, and PET_LIST_NEW shows the pets whose keys
 * are not among them.
 */
#include "modules/lottery/LotteryController.h"

#include "base/ModulesManager.h"
#include "common/Alert.h"
#include "common/AudioManager.h"
#include "common/Features.h"
#include "common/Marks.h"
#include "common/tell.h"
#include "config/Elves.h"
#include "language/Texts.h"
#include "modules/bag/BagController.h"
#include "modules/bag/BagEvents.h"
#include "modules/lottery/LotteryEvents.h"
#include "modules/lottery/LotteryResultView.h"
#include "modules/lottery/LotteryView.h"
#include "modules/mainUI/HomeEvents.h"
#include "modules/pet/PetController.h"
#include "modules/pet/PetEvents.h"
#include "modules/role/RoleController.h"

namespace mirevale::lottery {

// A species missing from the configuration is judged by its stars alone.
bool DrawnPet::isRare() const {
	constexpr int rareStars = 5;
	const auto* species = Config::Elves.find(id);
	return star >= rareStars || (species && species->is_god != 0);
}

LotteryController::LotteryController() {
	RegisterProtocal(50010, &LotteryController::response50010);
	RegisterProtocal(50011, &LotteryController::response50011);
	the<Features>().announce("lottery", [this](int) { onEnter(); });
	listen(HOME_OPENED, [this](bool isFirst) {
		if (isFirst) request50010();
	});
	listen(GlobalEventType::PETS_GIVEN, [this] {
		// What else has come is told behind them.
		constexpr double untilTheyAreHere = 1;
		Message::getInstance().pause(untilTheyAreHere);
		// A second gift before the list has come keeps the first snapshot, so the pets of both
		// gifts count as new.
		if (before) return;
		before.emplace();
		for (const auto& pet : the<pet::PetController>().model.pet_list) before->insert(pet.key);
	});
	listen(GlobalEventType::PET_LIST_NEW, [this] { welcomeNewPets(); });
}

void LotteryController::welcomeNewPets() {
	if (!before) return;
	std::vector<DrawnPet> fresh;
	for (const auto& pet : the<pet::PetController>().model.pet_list)
		if (!before->contains(pet.key))
			fresh.push_back({.id = pet.pet_typeId, .name = pet.pet_name, .star = pet.pet_star, .pro = pet.pet_type});
	// A list without new pets keeps the snapshot, so that a later list is still compared with it.
	if (fresh.empty()) return;
	before.reset();
	// The rarest are there even when not all can stand together.
	std::ranges::stable_sort(fresh, std::greater(), &DrawnPet::star);
	// These pets weren't summoned, so playAgain must have nothing to repeat; playLottery returns
	// at once for None.
	lastLottery = Draw::None;
	the<LotteryResultView>().showResult(std::move(fresh));
	the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
}

void LotteryController::onEnter() { open<LotteryView>(); }

void LotteryController::response50010() {
	LotteryState told;
	// The letters of the format stand in the order of the tied members: changing one side alone
	// would put values into the wrong fields.
	std::tie(told.qbNum, told.nmFlash, told.spFlash, told.oneGolds, told.tenGolds, told.freeTimes) =
	    ReadFmt<"icciic">();
	state.told(told);
	shown = told;
	the<Marks>().light("lottery_new", told.freeTimes > 0);
	fire(LOTTERY_STATE);
}

void LotteryController::playLottery(Draw draw) {
	// A press may also have begun before the answer to the last one and end behind it.
	if (draw == Draw::None || the<GameNet>().isWaiting(sent - 1, sent) || the<LotteryResultView>().isShown()) return;
	enum Kind { Charms = 1, Diamonds, Free };
	const bool goes = state.spend([&](const LotteryState& seen) {
		// TenCharms gives kind 1 and count 10. OneDiamonds gives kind 3 while a free summons is
		// left and kind 2 afterwards, with count 1 both times.
		const int kind = draw == Draw::OneCharm || draw == Draw::TenCharms ? Charms
		                 : draw == Draw::OneDiamonds && seen.freeTimes > 0 ? Free
		                                                                   : Diamonds;
		const int count = draw == Draw::TenDiamonds || draw == Draw::TenCharms ? 10 : 1;
		return SendFmtToGame<"cc">(50011, kind, count);
	});
	// Only a summons that went out is remembered, as sent guards against a second one and
	// lastLottery is what playAgain repeats.
	if (goes) {
		sent = the<GameNet>().latestRequest();
		lastLottery = draw;
	}
	request50010();
}

void LotteryController::response50011() {
	const int code = ReadFmt<"c">();
	// The pets and counts are read only behind code 1; with any other code nothing more is taken
	// from the message.
	if (code != 1) return refused(code);
	auto pets = ReadList<DrawnPet>();
	auto [gold, charms] = ReadFmt<"ii">();
	charmNum = charms;
	the<LotteryResultView>().showResult(std::move(pets));
	// The answer doesn't update the bag, the role or the pet list here, so all three are asked for
	// anew.
	bag::BagController::getInstance().request15001(LOCATION_BAG);
	role::RoleController::getInstance().request13001();
	pet::PetController::getInstance().request50001();
	the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
}

void LotteryController::refused(int code) {
	enum { NoDiamonds = 8, NoCoins = 9, TooManyPets = 21 };
	// A refused summons isn't offered for repeating. Too many pets bring up the question below and
	// still go on to refuse.
	lastLottery = Draw::None;
	if (code == TooManyPets)
		Alert::getInstance().showAlert({.content = "精灵太多了，快去合成吧？",
		                                .confirm = [] { the<Features>().open("petCompose"); },
		                                .cancelLabel = "不去",
		                                .confirmLabel = "走起"});
	refuse(pet_lang.result(code));
	if (code == NoDiamonds) UITools::showLeader(UITools::Diamonds);
	if (code == NoCoins) UITools::showLeader(UITools::Coins);
}

} // namespace mirevale::lottery
