#include "modules/challenges/trial/ChoosePetView.h"

#include "config/Mon.h"
#include "core/utils.h"
#include "engine/ui/Layouts.h"
#include "engine/ui/LoadingBar.h"
#include "modules/challenges/trial/GroupView.h"
#include "modules/challenges/trial/PerPetController.h"
#include "modules/challenges/trial/PerPetView.h"
#include "modules/challenges/trial/trial_lang.h"
#include "pieces/PetFigure.h"
#include "playback/playOrTell.h"
#include "player/PetController.h"
#include "ui/tell.h"

namespace mirevale::trial {

namespace {

constexpr Color fallen{90, 95, 110};

const std::vector<PetVo>& team() { return the<PetController>().model.pet_fight_list; }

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
    : ScreenView("trial/choosePet.xml", {.bar = ScreenFrame::None, .tabs = false})
    , pets(
          65002, [this](MessageWriter& out) { out.write<"c">(level); }, trial_lang)
    , monsters(
          65003, [this](MessageWriter& out) { out.write<"cc">(level, position); }, trial_lang)
    , cells(find<ScrollView>("scroll"), [] { return make<Cell>(); }, {.columns = 6}) {
	onTap("fightBtn", [this] { fight(); });
	shows(pets, [this](const auto&) { showPets(); });
	shows(monsters, [this](const auto& now) { showMonsters(now); });
}

void ChoosePetView::setInfo(int newLevel, int newGroup, int newPosition) {
	level = newLevel;
	group = newGroup;
	position = newPosition;
	pets.forget();
	monsters.forget();
	find<Picture>("backImg")->setPath(GroupView::ground(level));
	setText("title", fmt::format("第{}组", group));
	showMonsters({});
	showPets();
}

void ChoosePetView::showMonsters(const std::vector<MonsterVo>& all) {
	constexpr Vec2 places[] = {{140, 900}, {320, 900}, {500, 900}, {140, 720}, {320, 720}, {500, 720}};
	auto ordered = all;
	std::ranges::sort(ordered, {}, &MonsterVo::monsterPos);
	auto field = find("monsters");
	field->removeChildren();
	for (size_t i = 0; i < std::min(ordered.size(), std::size(places)); ++i) {
		const MonsterVo& monster = ordered[i];
		const auto& row = Config::Mon[monster.monsterID];
		auto node = loadLayout("trial/monster.xml");
		// In the middle, or to both sides of it.
		node->setPosition(places[ordered.size() == 1 ? 1 : ordered.size() == 2 ? 2 * i : i]);
		node->find<PetFigure>("figure")->setPicture(fmt::format("icon/head/pet/{}.png", row.icon),
		                                            std::clamp(monster.monsterrace, 1, 5));
		node->find("figure")->setTint(monster.hp > 0 ? Color{} : fallen);
		node->find<Label>("name")->setText(fmt::format("Lv.{}{}", row.level, row.name));
		showBar(*node, "hp", nullptr, monster.hp, monster.hpmax);
		field->add(node);
	}
}

void ChoosePetView::showPets() {
	if (select >= team().size()) select = 0;
	cells.show(team().size(), [&](Cell& cell, size_t place) {
		const int condition = conditionOf(place);
		cell.item->setPetInfo(team()[place]);
		cell.item->setSelect(place == select);
		cell.item->setTint(condition == PetStateVo::Fit ? Color{} : Color{110, 110, 120});
		cell.sign->setVisible(condition != PetStateVo::Fit);
		cell.sign->setPath(condition == PetStateVo::Dead ? "perPet/res/dead.png" : "perPet/res/tired.png");
		UITools::initListTap(cell.shared_from_this(), find("scroll"), [this, place] {
			select = place;
			showPets();
		});
	});
	showChosen();
}

const PetStateVo* ChoosePetView::stateOf(size_t place) const {
	if (!pets || place >= team().size()) return nullptr;
	auto found = std::ranges::find(*pets, team()[place].key, &PetStateVo::pet);
	return found == pets->end() ? nullptr : &*found;
}

int ChoosePetView::conditionOf(size_t place) const {
	const PetStateVo* state = stateOf(place);
	return state ? state->petstate : PetStateVo::Fit;
}

void ChoosePetView::showChosen() {
	const PetStateVo* state = stateOf(select);
	find("mine")->setVisible(select < team().size());
	if (select >= team().size()) return;
	find<PetFigure>("pet")->setPetInfo(&team()[select]);
	find("pet")->setTint(state && state->petstate == PetStateVo::Dead ? fallen : Color{});
	find("strength")->setVisible(state != nullptr);
	if (!state) return;
	showBar(*root, "petHp", "petHpText", state->hp, state->hpmax);
	showBar(*root, "petMp", "petMpText", state->mp, state->mpmax);
}

void ChoosePetView::fight() {
	if (!pets || select >= team().size()) return;
	const int condition = conditionOf(select);
	if (condition == PetStateVo::Dead) return refuse(trial_lang["dead"]);
	if (condition == PetStateVo::Tired) return refuse(trial_lang["tired"]);
	pets.order({.message = MessageWriter(65004).write<"cck">(level, group, team()[select].key),
	            .alone = true,
	            .answered = [this](MessageReader& answer, bool here) { fought(answer, here); }});
}

void ChoosePetView::fought(MessageReader& answer, bool here) {
	enum { Lost, Won, OutOfDate = 4 };
	const int result = answer.read<"c">();
	monsters.ask();
	if (result == OutOfDate) return refuse(trial_lang["outOfDate"]);
	auto report = answer.read<FightReport>();
	report.rewards.result = result != Lost;
	auto [attacker, defender] = answer.read<"ss">();
	const auto left = answer.list<PetStateVo>();
	pets.change([&](std::vector<PetStateVo>& all) {
		for (const auto& state : left)
			std::ranges::replace_if(
			    all, [&](const auto& one) { return one.pet == state.pet; }, state);
	});
	const bool plays = playOrTell({.report = std::move(report),
	                               .attackers = attacker,
	                               .defenders = defender,
	                               .title = "精灵试炼",
	                               .skip = skipNever,
	                               .ground = GroupView::ground(level),
	                               .onEnd =
	                                   [result] {
		                                   // The group is beaten: on to the next one.
		                                   if (result != Lost) back();
	                                   },
	                               .onLeave = [] { open<PerPetView>(); }},
	                              here);
	if (plays) the<PerPetController>().battleOpened();
}

} // namespace mirevale::trial
