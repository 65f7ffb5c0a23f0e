#include "modules/pets/pet/PetUpLevelView.h"

#include "config/ElvesExp.h"
#include "modules/pets/pet/offerLack.h"
#include "ui/ColorUtils.h"

namespace mirevale::pet {

namespace {

/// A pet and what it is fed with.
void writeMeal(MessageWriter& message, const PetVo& pet, const std::vector<RuneMeal::Stack>& crystals) {
	message.write<"k">(pet.key);
	message.list(crystals, [&](const RuneMeal::Stack& stack) { message.write<"ki">(stack.stone, stack.count); });
}

} // namespace

PetUpLevelView::PetUpLevelView()
    : CrystalView("pet/petUpLevelView.xml")
    , preview(
          50021,
          [this](MessageWriter& message) {
	          if (pet()) writeMeal(message, *pet(), meal);
          },
          pet_lang) {
	keep(preview.watch([this] { return isShown() && pet(); },
	                   [this](const Next& now) {
		                   if (now.pet) refreshText(*now.pet);
	                   }));
}

CrystalView::Growth PetUpLevelView::growthOf(const PetVo& pet) const {
	const auto* row = Config::ElvesExp.find(pet.pet_lv);
	const bool higher = row && pet.pet_lv < static_cast<int>(Config::ElvesExp.size());
	return {.level = pet.pet_lv, .exp = pet.pet_exp, .need = higher ? row->exp : 0};
}

void PetUpLevelView::feed(const PetVo& pet, const std::vector<RuneMeal::Stack>& crystals) {
	MessageWriter message(50020);
	writeMeal(message, pet, crystals);
	auto& controller = the<PetController>();
	controller.pets.order(
	    {.message = std::move(message),
	     .done = [&controller](MessageReader& answer) { controller.strengthened(answer.read<"k">()); },
	     .refused =
	         [&controller](int code) {
		         controller.pets.refuse(code);
		         constexpr int crystal = 1005;
		         offerLack(code, crystal);
	         }});
}

void PetUpLevelView::showNext(const PetVo& pet, const std::vector<PetUtils::Crystals>& plan) {
	refreshText(pet);
	preview.forget();
	meal = PetUtils::getStoneGoodsList(plan);
	if (!plan.empty()) preview.ask();
}

void PetUpLevelView::refreshText(const PetVo& next) {
	const auto* chosen = pet();
	auto show = [this](const std::string& line, int before, int after) {
		setText(line + "Now", std::to_string(before));
		setText(line + "Next", std::to_string(after));
		find<Label>(line + "Next")
		    ->setColor(ColorUtils::getRgbaColor(after > before ? Palette::Green : Palette::White));
	};
	show("level", chosen->pet_lv, next.pet_lv);
	for (auto prop : {PetUtils::Attack, PetUtils::Life, PetUtils::Defence, PetUtils::Speed})
		show(fmt::format("prop{}", static_cast<int>(prop)), chosen->prop(prop), next.prop(prop));
}

} // namespace mirevale::pet
