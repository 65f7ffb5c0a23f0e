#include "modules/pets/pet/PetForms.h"

#include "engine/scene/Action.h"
#include "engine/ui/Layouts.h"
#include "player/PetUtils.h"
#include "ui/AudioManager.h"
#include "ui/ColorUtils.h"
#include "ui/Message.h"
#include "ui/UITools.h"
#include "ui/fillWith.h"
#include "ui/sparkBurst.h"

namespace mirevale::pet {

namespace {

constexpr float ground = 80;

/// Where a figure of this scale has its middle when it stands on the ground.
Vec2 standing(float x, float scale) {
	constexpr float feetBelowMiddle = 57;
	return {x, ground + feetBelowMiddle * scale};
}

/// Somebody in pure light, who flickers ever faster for some seconds before it is really there.
Ref<Node> announce(const std::string& picture, double seconds) {
	auto light = make<Node>();
	// One picture alone would only look pale.
	for (int i = 0; i < 4; ++i) {
		auto layer = make<Picture>(picture);
		layer->setAdditive(true);
		layer->setAnchor({0.5f, 0.06f});
		light->add(layer);
	}
	light->setOpacity(0);
	light->run(sequence(fadeIn(seconds * 0.2), fadeOut(seconds * 0.2), fadeIn(seconds * 0.16), fadeOut(seconds * 0.14),
	                    fadeIn(seconds * 0.1), fadeOut(seconds * 0.08), fadeIn(seconds * 0.12), fadeOut(0.45),
	                    removeSelf()));
	return light;
}

} // namespace

PetForms::PetForms() {
	auto layout = loadLayout("pet/petForms.xml");
	now = layout->find<PetFigure>("now");
	next = layout->find<PetFigure>("next");
	arrow = layout->find("arrow");
	stars = layout->find("formStars");
	lights = layout->find("lights");
	setAnchor({0.5f, 0.5f});
	fillWith(*this, layout);
	arrange(false, 0);
}

void PetForms::arrange(bool both, double seconds) {
	compares = both;
	const float middle = size().width / 2;
	const float scale = both ? 1.15f : 1.55f, nextScale = 1.35f;
	now->stopActions();
	now->run(eased(Ease::SineOut,
	               together(moveTo(seconds, standing(both ? middle - 152 : middle, scale)), scaleTo(seconds, scale))));
	next->setVisible(both);
	arrow->setVisible(both);
	if (!both) return;
	next->setPosition(standing(middle + 152, nextScale));
	next->setScale(nextScale);
	for (const auto& part : {Ref<Node>(next), arrow}) {
		part->stopActions();
		part->setOpacity(0);
		part->run(sequence(delay(seconds / 2), fadeIn(seconds)));
	}
}

void PetForms::setPetInfo(const PetVo& pet) {
	if (coming && coming->key == pet.key) {
		coming = pet;
		return;
	}
	coming.reset();
	const bool same = std::exchange(shown, pet).key == pet.key;
	now->setPetInfo(&pet);
	PetUtils::showStars(*stars, pet);
	// The row is as long as seven stars.
	const float missing = static_cast<float>(7 - std::clamp(pet.pet_star, 0, 7)) / 7;
	stars->setPosition((size().width + missing * stars->size().width) / 2, stars->position().y);
	if (compares || !same) arrange(false, same ? 0.2 : 0);
}

void PetForms::compare(const PetVo& after) {
	next->setPetInfo(&after);
	if (!compares) arrange(true, 0.25);
}

void PetForms::celebrate(const PetVo& after) {
	const bool newForm = after.pet_typeId != shown.pet_typeId;
	the<Message>().pause(newForm ? 1.9 : 0.9);
	coming.reset();
	if (compares) arrange(false, 0.2);
	lights->removeChildren();
	the<AudioManager>().playEffect(newForm ? "sounds/pet_compose.ogg" : "sounds/ui_equip_rankup.ogg");
	const Vec2 heart = standing(size().width / 2, 1.55f) + Vec2{0, 50};
	constexpr double frame = 0.09;
	constexpr int last = 10;
	auto burst = UITools::createAnimate("evolution/evolution", "evolution_", 0, last, {.delay = frame});
	burst->run(sequence(delay(frame * last), removeSelf()));
	burst->setPosition(heart);
	burst->setScale(2);
	lights->add(burst, 1);
	if (!newForm) {
		setPetInfo(after);
		return now->hop();
	}

	coming = after;
	constexpr double bright = 0.9;
	auto shape = announce(fmt::format("icon/head/pet/{}.png", after.icon_id), bright);
	shape->setPosition(size().width / 2, ground);
	shape->setScale(1.55f);
	lights->add(shape, 2);
	auto light = make<Picture>("copy/res/shine.png");
	light->setAdditive(true);
	light->setPosition(heart);
	light->setScale(0.2f);
	light->run(sequence(eased(Ease::SineIn, together(scaleTo(bright, 2.4f), rotateBy(bright, 120))), call([this] {
		                    if (!coming) return;
		                    const PetVo pet = *std::exchange(coming, std::nullopt);
		                    setPetInfo(pet);
		                    now->hop();
		                    auto sparks = sparkBurst();
		                    sparks->setPosition(size().width / 2, ground + 110);
		                    sparks->run(sequence(delay(2), removeSelf()));
		                    lights->add(sparks, 3);
	                    }),
	                    fadeOut(0.4), removeSelf()));
	lights->add(light);
}

void showWorth(const Node& layout, const PetVo& pet, const PetVo* next) {
	constexpr int good = Palette::Green, plain = Palette::White, half = 6;
	auto show = [&](int number, std::string text, int colour) {
		auto label = layout.find<Label>(fmt::format("txt_{}", number));
		label->setText(std::move(text));
		label->setColor(ColorUtils::getRgbaColor(colour));
	};
	auto both = [&](int number, std::string_view name, int before, int after) {
		show(number, fmt::format("{}{}", name, before), plain);
		show(number + half, next ? fmt::format("{}{}", name, after) : "", after > before ? good : plain);
	};
	const PetVo& after = next ? *next : pet;
	show(1, pet.title(), PetUtils::starColor(pet.pet_star));
	show(1 + half, next ? fmt::format("{}+{}", after.pet_name, after.pet_evolve_lv) : "",
	     PetUtils::starColor(after.pet_star));
	both(2, "等级：", pet.pet_lv, after.pet_lv);
	int number = 3;
	for (auto [name, prop] : {std::pair("攻击：", PetUtils::Attack),
	                          {"生命值：", PetUtils::Life},
	                          {"防御：", PetUtils::Defence},
	                          {"速度：", PetUtils::Speed}})
		both(number++, name, pet.prop(prop), after.prop(prop));
}

void greetWorth(const Node& layout) {
	constexpr int first = 3, last = 6;
	constexpr Color white{255, 255, 255}, green{0, 255, 0};
	for (int number = first; number <= last; ++number) {
		auto label = layout.find<Label>(fmt::format("txt_{}", number));
		label->stopActions();
		label->setTint(green);
		label->run(sequence(scaleTo(0.12, 1.15f), scaleTo(0.2, 1), delay(0.6), tintTo(0.4, white)));
	}
}

} // namespace mirevale::pet
