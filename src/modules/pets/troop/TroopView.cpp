#include "modules/pets/troop/TroopView.h"

#include "config/Elves.h"
#include "modules/pets/pet/PetComposeSelectView.h"
#include "modules/pets/pet/PetView.h"
#include "modules/pets/troop/TroopAssistView.h"
#include "modules/pets/troop/TroopController.h"
#include "modules/pets/troop/troop_lang.h"
#include "pieces/PetBar.h"
#include "pieces/PetChangePosView.h"
#include "player/FashionUtils.h"
#include "player/PetEvents.h"
#include "player/PetUtils.h"
#include "player/RoleController.h"
#include "player/RoleEvents.h"
#include "player/levels.h"
#include "ui/ColorUtils.h"
#include "ui/Features.h"
#include "ui/PowerCounter.h"
#include "ui/tell.h"

namespace mirevale::troop {

namespace {

int familyOf(const PetVo& pet) { return Config::Elves[pet.pet_typeId].kind; }

constexpr int joins = 64400;

/// The level at which a slot opens, or 0 when it is open.
int lockOf(int slot) { return ownLevel() < slotGate(slot) ? slotGate(slot) : 0; }

} // namespace

TroopView::TroopView()
    : ScreenView("troop/troopView.xml", {.tab = 3, .bar = ScreenFrame::None}) {
	for (int slot = 1; slot <= slots; ++slot) {
		auto cell = make<TroopItem>();
		auto place = find(fmt::format("slot{}", slot));
		cell->setPosition(place->size().width / 2, place->size().height / 2);
		place->add(cell);
		cells.push_back(cell);
		UITools::initButton(cell, [this, slot] { choose(slot); });
	}
	onTap("btnAssist", [] { open<TroopAssistView>(); });
	onTap("Button_1", [] { open<PetChangePosView>(nullptr); });
	onTap("roleTouchPanel", [] { the<Features>().open("pet", pet::PetView::Role); });
	listen(GlobalEventType::PET_LIST_NEW, [this] {
		if (isShown()) refresh();
	});
	listen(GlobalEventType::ROLE_UP_LEVEL, [this] {
		if (isShown()) refresh();
	});
}

void TroopView::onEnter() {
	ScreenView::onEnter();
	find<PetBar>("bar")->select(PetBar::Troop);
	refresh();
	if (const auto* own = mainRole()) {
		find<Picture>("roleIcon")->setPath(FashionUtils::getIconByType(own->fashion_type, own->job));
		auto figure = find<Picture>("role");
		figure->setPath(FashionUtils::getHeadByType(own->fashion_type, own->job));
		figure->setScale(FashionUtils::getScale(own->fashion_type) * 1.6f);
	}
}

void TroopView::refresh() {
	for (int slot = 1; slot <= slots; ++slot)
		cells[static_cast<size_t>(slot - 1)]->setTroopInfo(the<PetController>().getTroopByPos(slot), lockOf(slot));
	showGuards();
	find<PowerCounter>("total")->show(the<PetController>().teamPower());
}

void TroopView::showGuards() {
	const auto& troop = the<PetController>().getTroopVoList();
	constexpr int active = Palette::Blue, waiting = Palette::White;
	for (size_t group = 0; group < guards.size(); ++group) {
		const auto [rank, percent] = guards[group];
		const auto count = static_cast<int>(std::ranges::count_if(
		    troop, [rank](const PetVo& pet) { return Config::Elves[pet.pet_typeId].is_god == rank; }));
		const auto texts = troop_lang.list("content").list(group + 1);
		auto row = find(fmt::format("group{}", group + 1));
		row->find<Label>("title")->setText(std::string(texts[1]));
		const int first = std::clamp(count, 1, slots - 1);
		for (int tier : {first, first + 1}) {
			const std::string column = tier == first ? "1" : "2";
			const auto color = ColorUtils::getRgbaColor(tier <= count ? active : waiting);
			const std::string gain = formatText(troop_lang["content2"], percent * tier);
			const std::string need = formatText(texts[2], tier);
			for (auto [name, text] : {std::pair("gain", gain),
			                          {"need", need},
			                          {"state", std::string(troop_lang[tier <= count ? "content3" : "content4"])}}) {
				row->find<Label>(name + column)->setText(text);
				row->find<Label>(name + column)->setColor(color);
				row->find<Label>(name + column)->setOpacity(tier <= count ? 255 : 170);
			}
		}
	}
}

bool TroopView::fits(const PetVo& pet, int slot) const {
	auto isRival = [&](const PetVo& other, int place) { return place != slot && familyOf(other) == familyOf(pet); };
	return std::ranges::none_of(the<PetController>().getTroopVoList(),
	                            [&](const PetVo& other) { return isRival(other, other.troop_pos); }) &&
	       std::ranges::none_of(joining, [&](const auto& other) {
		       return other.second.key == pet.key || isRival(other.second, other.first);
	       });
}

void TroopView::choose(int slot) {
	if (int level = lockOf(slot); level > 0) return refuse(formatText(troop_lang["openText"], level));
	auto candidates =
	    PetUtils::getPetListByStar(PetUtils::sortPetList(the<PetController>().model.pet_unfight_list, true));
	// Answers may be lost with the link.
	if (!Orders::isOrdering(joins)) joining.clear();
	std::erase_if(candidates, [=, this](const PetVo& pet) { return !fits(pet, slot); });
	auto put = [this, slot](const PetVo& pet) {
		if (!fits(pet, slot)) return refuse(troop_lang["content1"]);
		auto& pets = the<PetController>().pets;
		if (pets.order(
		        {.message = MessageWriter(joins).write<"iiic">(pet.key.id, pet.key.server, pet.key.platform, slot),
		         .answered = [this, &pets, key = pet.key, slot](MessageReader& answer) {
			         if (const auto now = joining.find(slot); now != joining.end() && now->second.key == key)
				         joining.erase(now);
			         const int result = answer.read<"c">();
			         if (result != success) return the<TroopController>().levels.refuse(result);
			         // Nobody chooses it for the next slot, too.
			         pets.change([&](auto& all) {
				         for (PetVo& one : all)
					         if (one.key == key || one.troop_pos == slot) one.troop_pos = one.key == key ? slot : 0;
			         });
			         tell(troop_lang.list("results")[result]);
		         }}))
			joining[slot] = pet;
	};
	open<pet::PetComposeSelectView>(std::move(candidates), put, "暂无宠物\n【扭蛋】可以获得高级宠物");
}

} // namespace mirevale::troop
