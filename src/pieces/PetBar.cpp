#include "pieces/PetBar.h"

#include "config/Feature.h"
#include "pieces/PetSelectView.h"
#include "player/BagEvents.h"
#include "player/GuardianController.h"
#include "player/PetEvents.h"
#include "player/PetUtils.h"
#include "player/RoleEvents.h"
#include "player/levels.h"
#include "ui/Features.h"
#include "ui/Marks.h"
#include "ui/ModulesManager.h"
#include "ui/tell.h"

namespace mirevale {

namespace {

constexpr int entries = 8, pets = 6;

const std::vector<PetVo>& team() { return the<PetController>().model.pet_fight_list; }

/// The first position at which no pet fights.
int freePosition() {
	int position = 1;
	for (const auto& pet : team()) position += pet.pet_pos == position;
	return position;
}

} // namespace

PetBar::PetBar()
    : list(make<ScrollView>(Size{}, Direction::Horizontal)) {
	constexpr float between = 104, height = 118;
	setAnchor({0.5f, 0.5f});
	add(list);
	for (int entry = 1; entry <= entries; ++entry) {
		auto cell = make<PetItem>();
		cell->setPosition(between * (static_cast<float>(entry) - 0.5f), height / 2);
		cell->setScale(0.92f);
		cell->setName(fmt::format("pet{}", entry));
		list->add(cell);
		cells.push_back(cell);
		UITools::initListTap(cell, list, [this, entry] { tapped(entry); });
		showMark(*cell, fmt::format("pet.{}", entry), {.scale = 0.8f});
	}
	setSize({540, height});
	auto update = [this] {
		if (visibleOnScreen()) refresh();
	};
	listen(GlobalEventType::PET_LIST_NEW, update);
	listen(GlobalEventType::GOODS_UPDATE, [update](int) { update(); });
	listen(GlobalEventType::ROLE_UP_LEVEL, update);
	keep(the<GuardianController>().guardians.watch([this] { return visibleOnScreen(); },
	                                               [this](const auto&) { refresh(); }));
}

void PetBar::setSize(Size size) {
	Node::setSize(size);
	list->setSize(size);
	list->setPosition(size.width / 2, size.height / 2);
	list->setInnerSize({cells.back()->position().x * 2 - cells[entries - 2]->position().x, size.height});
}

void PetBar::select(int entry) {
	const bool isOther = std::exchange(selected, entry) != entry;
	for (int i = 1; i <= entries; ++i) cells[static_cast<size_t>(i - 1)]->setSelect(i == entry);
	// The reinforcements stand at the end, behind the guardian.
	if (entry > 0 && isOther) list->reveal(*cells[static_cast<size_t>((entry == Guardian ? Troop : entry) - 1)], 0.2);
	refresh();
}

void PetBar::refresh() {
	for (int entry = 1; entry <= pets; ++entry) {
		auto& cell = *cells[static_cast<size_t>(entry - 1)];
		const PetVo* pet = entry <= std::ssize(team()) ? &team()[static_cast<size_t>(entry - 1)] : nullptr;
		bool locked = !pet && PetUtils::getOpenPetSign(entry);
		if (locked)
			cell.setOpenLv(teamGate(entry));
		else
			cell.setPetInfo(pet);
	}
	auto& guardian = *cells[Guardian - 1];
	if (!isFeatureOpen("guardian"))
		guardian.setOpenLv(Config::levelOf("guardian"));
	else if (const auto all = the<GuardianController>().guardians.orEmpty(); all.fighting())
		guardian.setPet(all.fighting()->type_id);
	else
		guardian.setEmpty();
	auto& troop = *cells[Troop - 1];
	if (!isFeatureOpen("troop")) {
		troop.setOpenLv(Config::levelOf("troop"));
	} else {
		troop.setPicture("troop/res/icon.png");
	}
	troop.setSkillColor(7);
}

void PetBar::tapped(int entry) {
	if (entry == Guardian) {
		if (selected != Guardian) the<Features>().open("guardian");
		return;
	}
	if (entry == Troop) return the<Features>().open("troop");
	if (entry <= std::ssize(team())) return choose ? choose(entry) : the<Features>().open("pet", entry);
	if (PetUtils::getOpenPetSign(entry)) return refuse(fmt::format("玩家等级{}级开放", teamGate(entry)));
	open<PetSelectView>(nullptr, freePosition());
}

} // namespace mirevale
