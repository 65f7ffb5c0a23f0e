#include "pieces/PetFigure.h"

#include "config/Elves.h"
#include "engine/scene/Action.h"
#include "engine/ui/Layouts.h"
#include "player/PetUtils.h"
#include "ui/ColorUtils.h"
#include "ui/divineLight.h"
#include "ui/fillWith.h"

namespace mirevale {

void breathe(Picture& somebody, float scale) {
	// Each in its own time, so that a team doesn't move like one.
	double time = 0.9 + 0.3 * static_cast<double>(std::hash<std::string>()(somebody.path()) % 100) / 100.0;
	somebody.stopActions();
	somebody.setScale(scale);
	somebody.run(forever(sequence(eased(Ease::SineInOut, scaleTo(time, Vec2{0.985f, 1.03f} * scale)),
	                              eased(Ease::SineInOut, scaleTo(time, Vec2{1.01f, 0.99f} * scale)))));
}

PetFigure::PetFigure() {
	auto layout = loadLayout("pet/petFigure.xml");
	base = layout->find<Picture>("base");
	pet = layout->find<Picture>("pet");
	plusSign = layout->find<Picture>("plus");
	aura = layout->find("aura");
	stars = layout->find("stars");
	name = layout->find<Label>("name");
	setAnchor({0.5f, 0.5f});
	fillWith(*this, layout);
	setPetInfo(nullptr);
}

void PetFigure::setPetInfo(const PetVo* info) {
	if (!info) {
		base->setVisible(true);
		base->setPath("commonUI/newres/base_3.png");
		base->setOpacity(110);
		plusSign->setVisible(true);
		pet->setVisible(false);
		stars->setVisible(false);
		name->setText("");
		return setAura(0);
	}
	show(fmt::format("icon/head/pet/{}.png", info->icon_id), info->pet_type, info->stage_lv > 0);
	name->setText(fmt::format("Lv.{}{}", info->pet_lv, info->title()));
	name->setColor(ColorUtils::getRgbaColor(PetUtils::starColor(info->pet_star)));
	stars->setVisible(true);
	PetUtils::showStars(*this, *info);
	// The row is as long as seven stars.
	constexpr float star = 24;
	stars->setPosition(size().width / 2 + static_cast<float>(7 - std::clamp(info->pet_star, 0, 7)) * star / 2,
	                   stars->position().y);
	const auto* species = Config::Elves.find(info->pet_typeId);
	setAura(species ? species->is_god : 0);
}

void PetFigure::setPet(int typeId) {
	const auto& species = Config::Elves[typeId];
	show(fmt::format("icon/head/pet/{}.png", species.icon), species.fate_type, false);
	name->setText(species.name);
	stars->setVisible(false);
	setAura(species.is_god);
}

void PetFigure::setPicture(const std::string& picture, int element, float scale) {
	show(picture, element, true, scale);
	name->setText("");
	stars->setVisible(false);
	setAura(0);
}

void PetFigure::show(const std::string& picture, int element, bool fine, float scale) {
	base->setOpacity(255);
	base->setPath(fmt::format("{}_{}.png", fine ? "stage/res/base" : "commonUI/newres/base", element));
	plusSign->setVisible(false);
	bool fresh = !pet->visible() || pet->path() != picture;
	pet->setVisible(true);
	pet->setPath(picture);
	if (fresh) breathe(*pet, scale);
}

void PetFigure::setLabelled(bool labelled) {
	name->setVisible(labelled);
	stars->setOpacity(labelled ? 255 : 0);
}

void PetFigure::hop() {
	Vec2 ground{size().width / 2, 108};
	pet->setPosition(ground);
	pet->run(
	    sequence(eased(Ease::SineOut, moveTo(0.14, ground + Vec2{0, 26})), eased(Ease::SineIn, moveTo(0.14, ground))));
}

void PetFigure::setAura(int kind) {
	if (std::exchange(auraKind, kind) == kind) return;
	divineLight(*aura, kind == 1 ? Divine::Golden : kind == 3 ? Divine::Red : Divine::None);
}

} // namespace mirevale
