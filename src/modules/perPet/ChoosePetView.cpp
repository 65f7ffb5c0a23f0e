/*
 * Shows the monsters of the chosen group and the player's team, and sends the chosen pet to fight.
 * The choice is an index into the team, kept in PerPetController's model, while the state of each
 * pet is looked up there by its key. Entering draws what the model already holds and then asks for
 * pets and monsters; their events redraw each half on its own. A tap on a cell goes through
 * showPets again, which ends in showChosen.
 */
#include "modules/perPet/ChoosePetView.h"

#include "common/tell.h"
#include "config/Mon.h"
#include "engine/ui/Layouts.h"
#include "engine/ui/LoadingBar.h"
#include "modules/perPet/GroupView.h"
#include "modules/perPet/PerPetController.h"
#include "modules/perPet/PerPetEvents.h"
#include "modules/perPet/PerPetLang.h"
#include "modules/pet/PetController.h"
#include "modules/pet/PetFigure.h"
#include "utils/utils.h"

namespace mirevale::perPet {

namespace {

constexpr Color fallen{90, 95, 110};

const std::vector<pet::PetVo>& team() { return the<pet::PetController>().model.pet_fight_list; }

// A null text name draws the bar without figures, as the monsters have it.
void showBar(Node& around, const char* bar, const char* text, int value, int most) {
	around.find<LoadingBar>(bar)->setPercent(percentOf(value, most));
	if (text) around.find<Label>(text)->setText(fmt::format("{}/{}", value, most));
}

} // namespace

ChoosePetView::Cell::Cell() {
	constexpr float side = 100;
	setSize({side, side});
	item->setPosition(side / 2, side / 2);
	sign->setPosition(side / 2, side / 2);
	add(item);
	add(sign);
}

ChoosePetView::ChoosePetView()
    : ScreenView("perPet/choosePet.xml", {.bar = ScreenFrame::None, .tabs = false})
    , cells(find<ScrollView>("scroll"), [] { return make<Cell>(); }, {.columns = 6}) {
	onTap("fightBtn", [this] { fight(); });
	listen(TRIAL_PETS, [this] { showPets(); });
	listen(TRIAL_MONSTERS, [this] { showMonsters(); });
}

void ChoosePetView::onEnter() {
	ScreenView::onEnter();
	auto& trial = the<PerPetController>();
	find<Picture>("backImg")->setPath(GroupView::ground(trial.model.level));
	setText("title", fmt::format("第{}组", trial.model.group));
	showMonsters();
	showPets();
	trial.request65002();
	trial.request65003();
}

void ChoosePetView::showMonsters() {
	constexpr Vec2 places[] = {{140, 900}, {320, 900}, {500, 900}, {140, 720}, {320, 720}, {500, 720}};
	const auto& monsters = the<PerPetController>().model.monster;
	auto field = find("monsters");
	// Each call builds the field from nothing, so the old nodes must go first or they would pile
	// up under the new ones.
	field->removeChildren();
	for (size_t i = 0; i < std::min(monsters.size(), std::size(places)); ++i) {
		const MonsterVo& monster = monsters[i];
		const auto& row = Config::Mon[monster.monsterID];
		auto node = loadLayout("perPet/monster.xml");
		// In the middle, or to both sides of it.
		node->setPosition(places[monsters.size() == 1 ? 1 : monsters.size() == 2 ? 2 * i : i]);
		node->find<pet::PetFigure>("figure")->setPicture(fmt::format("icon/head/pet/{}.png", row.icon),
		                                                 std::clamp(monster.monsterrace, 1, 5));
		node->find("figure")->setTint(monster.hp > 0 ? Color{} : fallen);
		node->find<Label>("name")->setText(fmt::format("Lv.{}{}", row.level, row.name));
		showBar(*node, "hp", nullptr, monster.hp, monster.hpmax);
		field->add(node);
	}
}

void ChoosePetView::showPets() {
	auto& trial = the<PerPetController>();
	// The team may have become shorter since the choice was made. With an empty team even 0 is out
	// of range, which chosen and showChosen check for themselves.
	if (trial.model.select >= team().size()) trial.model.select = 0;
	cells.show(team().size(), [&](Cell& cell, size_t place) {
		const pet::PetVo& each = team()[place];
		auto state = trial.model.fightPetlist.find(each.key);
		// A pet without an entry is drawn as fit, though fight does nothing for it until its state
		// is known.
		const int condition = state == trial.model.fightPetlist.end() ? PetStateVo::Fit : state->second.petstate;
		cell.item->setPetInfo(each);
		cell.item->setSelect(place == trial.model.select);
		cell.item->setTint(condition == PetStateVo::Fit ? Color{} : Color{110, 110, 120});
		cell.sign->setVisible(condition != PetStateVo::Fit);
		cell.sign->setPath(condition == PetStateVo::Dead ? "perPet/res/dead.png" : "perPet/res/tired.png");
		UITools::initListTap(cell.shared_from_this(), find("scroll"), [this, place] {
			the<PerPetController>().model.select = place;
			// Draws all cells again, so that the one chosen before loses its frame.
			showPets();
		});
	});
	showChosen();
}

// The result points into fightPetlist, so use it at once and don't keep it beyond a change of that
// map.
const PetStateVo* ChoosePetView::chosen() const {
	const auto& model = the<PerPetController>().model;
	if (model.select >= team().size()) return nullptr;
	auto found = model.fightPetlist.find(team()[model.select].key);
	return found == model.fightPetlist.end() ? nullptr : &found->second;
}

void ChoosePetView::showChosen() {
	const size_t place = the<PerPetController>().model.select;
	const PetStateVo* state = chosen();
	find("mine")->setVisible(place < team().size());
	if (place >= team().size()) return;
	find<pet::PetFigure>("pet")->setPetInfo(&team()[place]);
	// Death alone darkens the large figure; a tired pet shows its sign in the list and is stopped
	// in fight.
	find("pet")->setTint(state && state->petstate == PetStateVo::Dead ? fallen : Color{});
	find("strength")->setVisible(state != nullptr);
	if (!state) return;
	showBar(*root, "petHp", "petHpText", state->hp, state->hpmax);
	showBar(*root, "petMp", "petMpText", state->mp, state->mpmax);
}

void ChoosePetView::fight() {
	const PetStateVo* state = chosen();
	if (!state) return;
	const auto& all = the<PerPetController>().model.fightPetlist;
	// The map can't be empty here, where all_of would be true, because chosen has just found an
	// entry in it. This test comes before that for the single pet, which would otherwise hide that
	// no other pet is left either. A tired pet isn't dead: one dead and one tired don't count as
	// all dead.
	if (std::ranges::all_of(all, [](const auto& each) { return each.second.petstate == PetStateVo::Dead; }))
		return refuse(PerPetLang["allDead"]);
	if (state->petstate == PetStateVo::Dead) return tell(PerPetLang["dead"]);
	if (state->petstate == PetStateVo::Tired) return tell(PerPetLang["tired"]);
	the<PerPetController>().request65004(state->pet);
}

} // namespace mirevale::perPet
