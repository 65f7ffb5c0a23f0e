/*
 * Lets the player fill the places with pets, previews the result and merges them. auto_list holds
 * the choice, and refreshItems draws it and asks for a preview once it is complete, so each change
 * to auto_list is followed by that call. touchProtect blocks choosing and composing from the
 * moment a request goes out until it is refused or the celebration ends.
 */
#include "modules/pet/PetComposeView.h"

#include "common/Alert.h"
#include "common/Features.h"
#include "common/HelpView.h"
#include "common/Message.h"
#include "core/Edition.h"
#include "language/Texts.h"
#include "modules/pet/PetCompose.h"
#include "modules/pet/PetComposeResultView.h"
#include "modules/pet/PetComposeSelectView.h"
#include "modules/pet/PetUtils.h"

namespace mirevale::pet {

PetComposeView::PetComposeView()
    : ScreenView("pet/petCompose.xml", {.tab = 3}) {
	for (size_t i = 0; i < places; ++i) {
		cells[i] = find<PetItem>(fmt::format("place{}", i + 1));
		UITools::initButtonEvent(cells[i], [this, i] { choose(i); });
	}
	onTap("Button_1", [] { back(); });
	onTap("Button_2", [this] { compose(); });
	onTap("Button_3", [this] { autoSelect(); });
	onTap("Button_4", [] { HelpView::getInstance().initInfo("petCompose"); });
	onTap("mutateBtn", [] { the<Features>().open("petMutate"); });
	find("mutateBtn")->setVisible(!the<Edition>().MIREVALE_EXAMINE);
	listen(PetEventType::PET_COMPOSE_REVIEW, [this](int star, int coins) {
		// An answer may come after a pet was taken out or the places were emptied; it is then
		// ignored.
		if (!isShown() || chosen().size() < places) return;
		find<PetItem>("result")->setPetStar(star);
		find<PetItem>("result")->setSkillColor(star);
		showPrice(coins);
	});
	listen(PetEventType::PET_COMPOSE, [this](const std::vector<PetVo>& pets) {
		// Unlocks even when the screen is hidden or the composition was refused. After a success
		// celebrate locks it again.
		touchProtect = false;
		if (!isShown() || pets.empty()) return;
		celebrate(pets);
	});
}

// Fills the places from the front, empties those left over and ignores surplus pets; an empty list
// clears them all. It draws nothing itself.
void PetComposeView::setInfo(std::vector<PetVo> pets) {
	for (size_t i = 0; i < places; ++i) auto_list[i] = i < pets.size() ? std::optional(pets[i]) : std::nullopt;
}

void PetComposeView::onEnter() {
	ScreenView::onEnter();
	// A lock left from an earlier visit must not keep the buttons dead.
	touchProtect = false;
	refreshItems();
}

void PetComposeView::onExit() {
	// Figures still in flight would otherwise be there at the next visit.
	find("flying")->removeChildren();
	ScreenView::onExit();
}

std::vector<PetVo> PetComposeView::chosen() const {
	std::vector<PetVo> pets;
	for (const auto& pet : auto_list)
		if (pet) pets.push_back(*pet);
	return pets;
}

void PetComposeView::refreshItems() {
	for (size_t i = 0; i < places; ++i) {
		const auto& pet = auto_list[i];
		cells[i]->setPetInfo(pet ? &*pet : nullptr);
		cells[i]->setPetStar(pet ? pet->pet_star : 0);
		cells[i]->setPetName(pet ? fmt::format("Lv.{} {}", pet->pet_lv, pet->title()) : "",
		                     pet ? PetUtils::starColor(pet->pet_star) : 1);
	}
	auto pets = chosen();
	auto result = find<PetItem>("result");
	result->setPetStar(0);
	if (pets.size() < places)
		result->setEmpty(false);
	else
		result->setPicture("commonUI/newres/question.png");
	// Resets the price of the former choice until the new preview brings one.
	showPrice(0);
	if (pets.size() == places) PetController::getInstance().request50041(pets);
}

void PetComposeView::showPrice(int coins) { setText("price", fmt::format("消耗金币：{}", coins)); }

void PetComposeView::autoSelect() {
	if (touchProtect) return;
	auto groups = PetUtils::getComposeList();
	const std::vector<PetVo>* best = nullptr;
	for (const auto& group : groups) {
		// Only a larger group replaces the best so far, so of groups with 2, 4 and 4 pets the
		// first with 4 wins. The search ends at the first group that fills all places.
		if (!best || group.size() > best->size()) best = &group;
		if (best->size() >= places) break;
	}
	setInfo(*best);
	refreshItems();
}

void PetComposeView::choose(size_t place) {
	if (touchProtect) return;
	std::vector<int> selected;
	// The pet at the tapped place is among these numbers too.
	for (const auto& pet : chosen()) selected.push_back(pet.pet_id);
	open<PetComposeSelectView>(PetUtils::getComposeSelectList(selected), [this, place](const PetVo& pet) {
		// The place is remembered by its index, so the pick replaces whatever stands there when it
		// is made.
		auto_list[place] = pet;
		refreshItems();
	});
}

void PetComposeView::compose() {
	if (touchProtect) return;
	auto pets = chosen();
	if (pets.size() < places) return Message::getInstance().showMsg(pet_lang.list("content")[17]);
	// Works on a copy of the pets, so the confirmed ones are sent. The screen locks only if the
	// request went out, as otherwise no answer would come to unlock it.
	auto send = [this, pets] { touchProtect = PetController::getInstance().request50040(pets); };
	// Evolved pets are used up only after a confirmation; others go at once.
	if (std::ranges::none_of(pets, [](const PetVo& pet) { return pet.pet_evolve_lv > 0; })) return send();
	Alert::getInstance().showAlert({.content = std::string(pet_lang.list("content")[9]), .confirm = send});
}

// Plays the merger and then opens the result. The figures fly for 0.45 and the light grows for
// 0.5, so the result opens 0.95 after the start, while the light still has to fade.
void PetComposeView::celebrate(std::vector<PetVo> pets) {
	touchProtect = true;
	constexpr double flight = 0.45;
	auto flying = find("flying");
	Vec2 middle = find("result")->position();
	for (size_t i = 0; i < places; ++i) {
		if (!auto_list[i]) continue;
		auto figure = make<Picture>(fmt::format("icon/head/pet/{}.png", auto_list[i]->icon_id));
		figure->setScale(0.6f);
		figure->setPosition(cells[i]->position());
		figure->run(
		    sequence(eased(Ease::SineIn, together(moveTo(flight, middle), scaleTo(flight, 0.2f))), removeSelf()));
		flying->add(figure);
	}
	// Cleared only after the loop, which takes the figures' icons from auto_list. With no pets
	// chosen, refreshItems asks for no preview.
	setInfo({});
	refreshItems();
	flying->after(flight, [this, flying = flying.get(), middle, pets = std::move(pets)] {
		auto light = make<Picture>("copy/res/shine.png");
		light->setAdditive(true);
		light->setScale(0.2f);
		light->setPosition(middle);
		light->run(sequence(eased(Ease::SineOut, together(scaleTo(0.5, 1.6f), rotateBy(0.5, 90))), call([this, pets] {
			                    // Unlocked only here, so nothing can be chosen during the
			                    // animation.
			                    touchProtect = false;
			                    open<PetComposeResultView>(pets);
		                    }),
		                    fadeOut(0.2), removeSelf()));
		flying->add(light);
	});
}

} // namespace mirevale::pet
