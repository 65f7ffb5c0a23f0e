#include "modules/pets/pet/PetLoadout.h"

#include "modules/pets/pet/PetSkillSelectView.h"
#include "player/GoodsUtils.h"
#include "player/PetUtils.h"
#include "player/pet_lang.h"
#include "ui/Marks.h"
#include "ui/ModulesManager.h"
#include "ui/tell.h"

namespace mirevale::pet {

namespace {

constexpr int places = 4;

} // namespace

std::vector<int> loadoutOf(const Key& pet) {
	std::vector<int> ids;
	for (const auto& skill : the<PetController>().model.takenSkills(pet)) ids.push_back(skill.skill_id);
	return ids;
}

PetLoadout::PetLoadout(const Node& screen)
    : skills(screen.find("skills"))
    , props(screen.find("props")) {
	std::vector<Ref<Node>> cells;
	std::vector<Vec2> spots;
	for (int place = 0; place < places; ++place) {
		auto cell = make<PetItem>();
		skills->add(cell);
		cells.push_back(cell);
		spots.push_back({93 + 142 * static_cast<float>(place), 86});
	}
	board = std::make_unique<DragBoard>(std::move(cells),
	                                    DragBoard::Params{
	                                        .places = std::move(spots),
	                                        .reach = 56,
	                                        .movable = [this](int place) { return place < std::ssize(loadoutOf(key)); },
	                                        .onDrop = [this](int from, int to) { return swap(from, to); },
	                                        .onSilence = [this] { the<PetController>().askForSkills(key); },
	                                        .onTap = [this](int place) { tapped(place); },
	                                    });
	keep(the<PetController>().skills.watch([this] { return skills->parent()->visibleOnScreen(); },
	                                       [this](const auto&) { refresh(); }));
}

void PetLoadout::showAura(const RoleVo& role) {
	aura = true;
	refresh();
	showProps("光环属性：", {role.att, role.hp_max, role.def, role.speed});
}

void PetLoadout::showProps(std::string title, const std::array<int, 4>& values) {
	constexpr int attributes[] = {PetUtils::Attack, PetUtils::Life, PetUtils::Defence, PetUtils::Speed};
	props->find<Label>("power")->setText(std::move(title));
	for (size_t i = 0; i < values.size(); ++i)
		props->find<Label>(fmt::format("text_{}", i + 1))
		    ->setText(fmt::format("{}：{}", GoodsUtils::GoodsPropArr[attributes[i]], values[i]));
}

void PetLoadout::show(const PetVo* pet) {
	aura = false;
	if (!pet || pet->key != key) board->reset();
	key = pet ? pet->key : Key{};
	if (pet)
		showProps(formatText(pet_lang.list("content")[1], pet->fight_num),
		          {pet->prop(PetUtils::Attack), pet->prop(PetUtils::Life), pet->prop(PetUtils::Defence),
		           pet->prop(PetUtils::Speed)});
	refresh();
}

void PetLoadout::toggle() {
	prop_skill_type = !prop_skill_type;
	refresh();
}

void PetLoadout::refresh() {
	const auto* pet = the<PetController>().model.find(key);
	skills->setVisible(prop_skill_type && !aura);
	props->setVisible(aura || (!prop_skill_type && pet));
	auto taken = loadoutOf(key);
	int open = pet ? openSkillPlaces(pet->pet_lv) : 0;
	const auto* known = the<PetController>().model.skillsOf(key);
	const bool knowsMore = known && std::ranges::any_of(*known, &PetSkill::isSpare);
	for (int place = 0; place < places; ++place) {
		bool holds = place < std::ssize(taken);
		if (pet && place >= open)
			cell(place).setOpenLv(skillGate(place + 1));
		else if (holds)
			cell(place).setSkill(taken[static_cast<size_t>(place)]);
		else
			cell(place).setEmpty(known);
		setMark(cell(place), knowsMore && !holds && place < open, {.scale = 0.8f});
	}
}

bool PetLoadout::swap(int from, int to) {
	auto order = loadoutOf(key);
	if (to >= std::ssize(order)) return false;
	std::swap(order[static_cast<size_t>(from)], order[static_cast<size_t>(to)]);
	return the<PetController>().takeSkills(key, order, [this, pet = key](bool agreed, bool) {
		if (pet == key && board->waiting()) board->finish(agreed);
	});
}

void PetLoadout::tapped(int place) {
	const auto* pet = the<PetController>().model.find(key);
	if (!pet) return;
	if (place >= openSkillPlaces(pet->pet_lv)) return refuse(fmt::format("精灵等级{}级开放", skillGate(place + 1)));
	open<PetSkillSelectView>(*pet);
}

} // namespace mirevale::pet
