/*
 * Builds the cell of one summoned pet from its layout and fills it with figure, name and stars.
 * setInfo may be called again for another pet, as the stars are cleared first; arrive plays its
 * effects on top and leaves nothing behind.
 */
#include "modules/pets/summoning/LotteryItem.h"

#include "engine/scene/Label.h"
#include "engine/scene/Picture.h"
#include "engine/ui/Layouts.h"
#include "pieces/PetFigure.h"
#include "player/PetUtils.h"
#include "ui/ColorUtils.h"
#include "ui/UITools.h"
#include "ui/fillWith.h"

namespace mirevale::summoning {

LotteryItem::LotteryItem() {
	// With the anchor in the middle the cell grows from its centre when the result view scales it.
	setAnchor({0.5f, 0.5f});
	fillWith(*this, loadLayout("summoning/lotteryItem.xml"));
}

void LotteryItem::setInfo(const DrawnPet& pet) {
	find<PetFigure>("figure")->setPet(pet.id);
	auto name = find<Label>("Text_name");
	name->setText(pet.name);
	name->setColor(ColorUtils::getRgbaColor(PetUtils::starColor(pet.star)));
	showStars(pet.star);
}

void LotteryItem::showStars(int count) {
	constexpr float apart = 30;
	auto stars = find("stars");
	stars->removeChildren();
	// The row holds at most seven stars, and a negative count shows none.
	count = std::clamp(count, 0, 7);
	for (int i = 0; i < count; ++i) {
		auto star = make<Picture>("pet/newres/pet_star.png");
		// The row stays centred for any count: three stars stand at -30, 0 and 30, four at -45,
		// -15, 15 and 45.
		star->setPosition((static_cast<float>(i) - static_cast<float>(count - 1) / 2) * apart, 0);
		stars->add(star);
	}
}

void LotteryItem::setTextScale(float scale) { find("btm_text")->setScale(scale); }

void LotteryItem::arrive() {
	auto light = find("light");
	auto play = [&](const char* sheet, const char* prefix, int last, Vec2 place, bool additive) {
		auto effect = UITools::createAnimate(sheet, prefix, 1, last, {.delay = 0.12}, additive);
		effect->setPosition(place);
		effect->setScale(2);
		// Each effect goes when its last picture has been shown, after 0.72 seconds for six and
		// 0.84 for seven.
		effect->run(sequence(delay(0.12 * last), removeSelf()));
		light->add(effect);
	};
	play("lottery/YuanHuan", "YuanHuan_", 6, {0, -96}, false);
	play("lottery/effectEach", "effectEach_", 7, {0, 20}, true);
}

} // namespace mirevale::summoning
