/*
 * Asks what awakening a pet would bring, carries it out with other pets as food, and reads the
 * answers. The answers as read here name no pet, so each request that was sent leaves its pet in a
 * queue, from which the response takes it. A successful awakening asks for the info again.
 */
#include "modules/pet/PetAwaken.h"

#include "common/Features.h"
#include "common/tell.h"
#include "language/Texts.h"
#include "modules/bag/BagController.h"
#include "modules/pet/PetAwakenView.h"
#include "modules/pet/PetController.h"

namespace mirevale::pet {

void AwakenInfo::read(engine::MessageReader& message) {
	// The reads must keep the order of the message: figures, both sets of properties, both lists,
	// then the talents.
	std::tie(golds, cur_level, next_level) = message.read<"icc">();
	for (auto* props : {&preProp, &nextProp})
		for (int& value : *props) value = message.read<"i">();
	for (auto* list : {&consume_list, &goods_list})
		for (auto [type, num] : message.list<"ii">()) list->push_back({type, num});
	for (auto& [level, desc] : message.list<"cs">()) talent_list.push_back({level, desc});
	// Stable, so talents of the same level keep the order in which they came.
	std::ranges::stable_sort(talent_list, {}, &Talent::level);
}

void PetController::registerAwaken() {
	RegisterProtocal(59501, &PetController::response59501);
	RegisterProtocal(59502, &PetController::response59502);
	the<Features>().announce("petAwaken", [this](int position) {
		constexpr int needed = 7;
		const auto& team = model.pet_fight_list;
		auto fits = [](const PetVo& pet) { return pet.pet_star >= needed; };
		// A position counts from 1. One outside the team, such as 0, picks the first pet with 7
		// stars or more; one inside it is taken as it is and refused if its stars are too few.
		auto chosen = position >= 1 && position <= std::ssize(team) ? team.begin() + position - 1
		                                                            : std::ranges::find_if(team, fits);
		if (chosen == team.end() || !fits(*chosen)) return tell("7星以上精灵才能觉醒");
		open<PetAwakenView>(*chosen);
	});
}

bool PetController::request59501(const PetVo& pet) {
	bool sent = SendFmtToGame<"k">(59501, pet.key);
	// Noted just when the request went out; a pet without an answer to come would shift all later
	// pairs.
	if (sent) awakenQuestions.add(pet.key);
	return sent;
}

void PetController::response59501() {
	auto pet = awakenQuestions.take();
	auto info = the<GameNet>().message().read<AwakenInfo>();
	if (pet) fire(PetEventType::PET_AWAKEN_INFO_UPDATE, *pet, info);
}

bool PetController::request59502(const PetVo& pet, const std::vector<PetVo>& food) {
	MessageWriter message(59502);
	message.write<"k">(pet.key);
	constexpr int one = 1;
	message.list(food, [&](const PetVo& eaten) { message.write<"ii">(eaten.key.id, one); });
	bool sent = the<GameNet>().SendToGame(message);
	if (sent) {
		awakenings.add(pet);
		latestAwakening = the<GameNet>().latestRequest();
	}
	return sent;
}

void PetController::response59502() {
	// Taken before the result is looked at, so that a refusal clears its entry as well.
	auto pet = awakenings.take();
	if (succeeded(pet_lang, "awakenResult") && pet && request59501(*pet))
		latestAwakening = the<GameNet>().latestRequest();
	// Who is refused may have missed what became of the pets and of the bag.
	request50001();
	bag::BagController::getInstance().request15001(LOCATION_BAG);
}

} // namespace mirevale::pet
