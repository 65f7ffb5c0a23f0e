#include "modules/colosseum/TeamView.h"

#include "common/PopMenu.h"
#include "common/PowerCounter.h"
#include "config/Goods.h"
#include "modules/bag/GoodsUtils.h"
#include "modules/colosseum/ColosseumController.h"
#include "modules/colosseum/ColosseumEvents.h"
#include "modules/pet/PetFigure.h"
#include "modules/role/RoleController.h"

namespace mirevale::colosseum {

namespace {
constexpr size_t mostPets = 6, mostSkills = 4;
constexpr int places = 5;
} // namespace

TeamView::TeamView()
    : ScreenView("colosseum/teamView.xml") {
	for (size_t i = 0; i < mostPets; ++i) {
		pets.push_back(find<pet::PetItem>(fmt::format("pet{}", i + 1)));
		UITools::initButtonEvent2(pets.back(), [this, i] { switchPet(i); });
		choices.push_back(find<pet::PetItem>(fmt::format("choice{}", i + 1)));
		UITools::initButtonEvent(choices.back(), [this, i] { choose(i); });
	}
	for (int place = 1; place <= places; ++place) {
		fighters.push_back(find<pet::PetItem>(fmt::format("place{}", place)));
		UITools::initButtonEvent(fighters.back(), [this, place] { openSelectMenu(place); });
	}
	std::vector<Ref<Node>> cells;
	std::vector<Vec2> spots;
	for (size_t i = 0; i < mostSkills; ++i) {
		cells.push_back(find(fmt::format("skill{}", i + 1)));
		spots.push_back(cells.back()->position());
	}
	skills = std::make_unique<DragBoard>(
	    std::move(cells),
	    DragBoard::Params{
	        .places = std::move(spots),
	        .movable = [this](int place) { return flagSelf && pet() && place < std::ssize(pet()->skill_list); },
	        .onDrop = [this](int first, int second) { return swapSkills(first, second); },
	        .onSilence = [this] { ColosseumController::getInstance().request57103(player); }});
	onTap("menuClose", [this] { closeSelectMenu(); });
	UITools::initButtonEvent3(find("blackPanel"), [this] { closeSelectMenu(); });
	listen(TEAM_VIEW_UPDATE, [this](const LineUp& lineUp) {
		// After a change the own one comes anew, also to whoever looks at another by then.
		if (!lineUp.owner || lineUp.owner == player) setBaseInfo(lineUp);
	});
	listen(SKILL_CHANGE, [this](bool accepted) { changeSkill(accepted); });
}

void TeamView::setInfo(const Key& newPlayer) {
	if (player == newPlayer) return;
	player = newPlayer;
	info = {};
	find<PowerCounter>("total")->reset();
}

void TeamView::onEnter() {
	ScreenView::onEnter();
	flagSelf = role::isOwn(player);
	setText("txt_title", flagSelf ? "我的阵容" : "阵容详情");
	find("node_hide")->setVisible(info.fight_num > 0);
	find("txt_basehint")->setVisible(false);
	find("menu")->setVisible(false);
	find("blackPanel")->setVisible(false);
	chosenPlace = 0;
	ColosseumController::getInstance().request57103(player);
}

void TeamView::onExit() {
	skills->reset();
	ScreenView::onExit();
}

void TeamView::setBaseInfo(const LineUp& lineUp) {
	const bool entered = lineUp.fight_num > 0;
	find("txt_basehint")->setVisible(!entered);
	setText("txt_basehint", flagSelf ? "你还没有报名，报名后可以在这里调整阵容" : "这位训练师没有报名");
	find("node_hide")->setVisible(entered);
	find("node_my")->setVisible(flagSelf);
	closeSelectMenu();
	if (!entered) return;
	info = lineUp;
	find<PowerCounter>("total")->show(info.fight_num);
	auto show = [](pet::PetItem& cell, const LineUpPet* one) {
		if (!one) return cell.setEmpty(false);
		cell.setPet(one->type_id);
		cell.setSkillColor(one->star_lv);
	};
	for (size_t i = 0; i < mostPets; ++i) show(*pets[i], i < info.pet_list.size() ? &info.pet_list[i] : nullptr);
	for (int place = 1; place <= places; ++place) show(*fighters[static_cast<size_t>(place - 1)], info.onFight(place));
	switchPet(0);
}

void TeamView::switchPet(size_t place) {
	if (place >= info.pet_list.size()) return;
	shown = place;
	for (size_t i = 0; i < mostPets; ++i) pets[i]->setSelect(i == place);
	const auto& one = info.pet_list[place];
	auto figure = find<pet::PetFigure>("sp_pet");
	figure->setLabelled(false);
	figure->setPet(one.type_id);
	find<Picture>("sp_attr")->setPath(fmt::format("commonUI/newres/prop_{}.png", std::clamp(one.attr_type, 1, 5)));
	setText("txt_name", one.name);
	setText("txt_lv", fmt::format("Lv.{}", one.level));
	constexpr int mostStars = 7;
	for (int star = 1; star <= mostStars; ++star)
		find<Picture>(fmt::format("star_{}", star))
		    ->setPath(star <= one.star_lv ? "petAwaken/newres/pet_star3.png" : "commonUI/newres/star_off.png");
	constexpr size_t lines = 4;
	for (size_t i = 0; i < lines; ++i) {
		const bool known = i < one.attr_list.size();
		setText(fmt::format("Text_{}", i + 1),
		        known ? std::string(bag::GoodsUtils::GoodsPropArr[one.attr_list[i].code]) : "");
		setText(fmt::format("num_{}", i + 1), known ? std::to_string(one.attr_list[i].num) : "");
	}
	skills->reset();
	showSkills();
}

// ---- The order of skills ----

void TeamView::showSkills() {
	const auto* one = pet();
	for (size_t i = 0; i < mostSkills; ++i) {
		auto& cell = static_cast<pet::PetItem&>(skills->cell(static_cast<int>(i)));
		if (one && i < one->skill_list.size())
			cell.setSkill(one->skill_list[i]);
		else
			cell.setOpenLv();
	}
}

bool TeamView::swapSkills(int first, int second) {
	const auto* one = pet();
	if (!flagSelf || !one) return false;
	auto order = one->skill_list;
	if (std::max(first, second) >= std::ssize(order)) return false;
	std::swap(order[static_cast<size_t>(first)], order[static_cast<size_t>(second)]);
	if (!ColosseumController::getInstance().request57112(one->key.id, order)) return false;
	from = first;
	to = second;
	changed = one->key.id;
	return true;
}

void TeamView::changeSkill(bool accepted) {
	auto found = std::ranges::find(info.pet_list, changed, [](const LineUpPet& one) { return one.key.id; });
	if (accepted && found != info.pet_list.end() && std::max(from, to) < std::ssize(found->skill_list))
		std::swap(found->skill_list[static_cast<size_t>(from)], found->skill_list[static_cast<size_t>(to)]);
	if (skills->waiting()) skills->finish(accepted);
}

// ---- Who comes out when ----

void TeamView::openSelectMenu(int place) {
	if (!flagSelf || info.pet_list.empty()) return;
	chosenPlace = place;
	for (size_t i = 0; i < mostPets; ++i) {
		if (i < info.pet_list.size()) {
			choices[i]->setPet(info.pet_list[i].type_id);
			choices[i]->setSkillColor(info.pet_list[i].star_lv);
		} else {
			choices[i]->setEmpty(false);
		}
	}
	for (int each = 1; each <= places; ++each) fighters[static_cast<size_t>(each - 1)]->setSelect(each == place);
	find("blackPanel")->setVisible(true);
	find<PopMenu>("menu")->onEnter();
}

void TeamView::closeSelectMenu() {
	for (auto& cell : fighters) cell->setSelect(false);
	if (std::exchange(chosenPlace, 0) == 0) return;
	find("blackPanel")->setVisible(false);
	find<PopMenu>("menu")->onExit();
}

void TeamView::choose(size_t which) {
	if (chosenPlace > 0 && which < info.pet_list.size())
		ColosseumController::getInstance().request57113(info.pet_list[which].key.id, chosenPlace);
	closeSelectMenu();
}

} // namespace mirevale::colosseum
