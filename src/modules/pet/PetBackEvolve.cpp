/*
 * Asks what undoing a pet's last step would return, has it undone, and turns the server's answers
 * into events. Both answers are read field by field in the order of the message, so a read that is
 * moved or left out shifts all that follow.
 */
#include "modules/pet/PetBackEvolve.h"

#include "language/Texts.h"
#include "modules/pet/PetController.h"

namespace mirevale::pet {

void PetController::registerBackEvolve() {
	RegisterProtocal(50050, &PetController::response50050);
	RegisterProtocal(50051, &PetController::response50051);
}

bool PetController::request50051(const PetVo& pet, bool paid) {
	constexpr int part = 1, whole = 2;
	return SendFmtToGame<"kc">(50051, pet.key, paid ? whole : part);
}

void PetController::response50050() {
	if (!succeeded(pet_lang)) return;
	BackEvolveReview review;
	std::tie(review.pet_type_id, review.star, review.coins) = ReadFmt<"ici">();
	for (auto [type, num] : ReadList<"ii">()) review.goods_arr.push_back({type, num});
	review.golds = ReadFmt<"i">();
	review.info = the<GameNet>().message().read<PetVo>();
	fire(PetEventType::PET_BACK_EVOLVE_REVIEW, review);
}

void PetController::response50051() {
	// The refusal event lets a screen drop its preview and ask again.
	if (!succeeded(pet_lang)) return fire(PetEventType::PET_BACK_EVOLVE_REFUSED);
	constexpr int coinItem = 1000;
	auto returned = the<GameNet>().message().read<PetVo>();
	auto pet = the<GameNet>().message().read<PetVo>();
	std::vector<std::pair<int, int>> goods{{coinItem, ReadFmt<"i">()}};
	for (auto [type, num] : ReadList<"ii">()) goods.push_back({type, num});

	std::vector<bag::BaseGoods> got;
	if (Config::Goods.find(returned.pet_typeId)) got.emplace_back(returned.pet_typeId).color = returned.pet_star - 1;
	// Entries without a count or unknown to Config::Goods are left out: {1000, 0} for no coins
	// adds nothing.
	for (auto [type, num] : goods)
		if (num > 0 && Config::Goods.find(type)) got.emplace_back(type, num);
	// The model takes the new record before listeners hear of it.
	changed(pet);
	fire(PetEventType::PET_BACK_EVOLVE, pet, got);
}

} // namespace mirevale::pet
