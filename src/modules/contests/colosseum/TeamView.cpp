#include "modules/contests/colosseum/TeamView.h"

#include "modules/contests/colosseum/ColosseumController.h"
#include "modules/contests/colosseum/colosseum_lang.h"
#include "pieces/PetFigure.h"
#include "player/GoodsUtils.h"
#include "player/RoleController.h"
#include "ui/PopMenu.h"
#include "ui/PowerCounter.h"

namespace mirevale::colosseum {

namespace {
constexpr size_t mostPets = 6, mostSkills = 4;
constexpr int places = 5;
} // namespace

TeamView::TeamView()
    : ScreenView("colosseum/teamView.xml")
    , lineUp(
          57103, [this](MessageWriter& out) { out.write<"k">(player); }, colosseum_lang)
    , skillOrders(colosseum_lang) {
	for (size_t i = 0; i < mostPets; ++i) {
		pets.push_back(find<PetItem>(fmt::format("pet{}", i + 1)));
		UITools::initPanelButton(pets.back(), [this, i] { switchPet(i); });
		choices.push_back(find<PetItem>(fmt::format("choice{}", i + 1)));
		UITools::initButton(choices.back(), [this, i] { choose(i); });
	}
	for (int place = 1; place <= places; ++place) {
		fighters.push_back(find<PetItem>(fmt::format("place{}", place)));
		UITools::initButton(fighters.back(), [this, place] { openSelectMenu(place); });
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
	        .onSilence = [this] { lineUp.ask(); }});
	onTap("menuClose", [this] { closeSelectMenu(); });
	UITools::initClick(find("blackPanel"), [this] { closeSelectMenu(); });
	shows(lineUp, [this](const LineUp& now) { show(now); });
}

void TeamView::setInfo(const Key& newPlayer) {
	if (std::exchange(player, newPlayer) == newPlayer) return;
	shown = 0;
	find("node_hide")->setVisible(false);
	find<PowerCounter>("total")->reset();
}

void TeamView::onEnter() {
	flagSelf = isOwn(player);
	setText("txt_title", flagSelf ? "我的阵容" : "阵容详情");
	find("txt_basehint")->setVisible(false);
	find("menu")->setVisible(false);
	find("blackPanel")->setVisible(false);
	chosenPlace = 0;
	ScreenView::onEnter();
}

void TeamView::onExit() {
	skills->reset();
	ScreenView::onExit();
}

const std::vector<LineUpPet>& TeamView::petList() const {
	static const std::vector<LineUpPet> none;
	return lineUp ? lineUp->pet_list : none;
}

void TeamView::show(const LineUp& now) {
	const bool entered = now.fight_num > 0;
	find("txt_basehint")->setVisible(!entered);
	setText("txt_basehint", flagSelf ? "你还没有报名，报名后可以在这里调整阵容" : "这位训练师没有报名");
	find("node_hide")->setVisible(entered);
	find("node_my")->setVisible(flagSelf);
	closeSelectMenu();
	if (!entered) return;
	find<PowerCounter>("total")->show(now.fight_num);
	auto fill = [](PetItem& cell, const LineUpPet* one) {
		if (!one) return cell.setEmpty(false);
		cell.setPet(one->type_id);
		cell.setSkillColor(one->star_lv);
	};
	for (size_t i = 0; i < mostPets; ++i) fill(*pets[i], i < now.pet_list.size() ? &now.pet_list[i] : nullptr);
	for (int place = 1; place <= places; ++place) fill(*fighters[static_cast<size_t>(place - 1)], now.onFight(place));
	if (!pet()) shown = 0;
	showPet();
}

void TeamView::switchPet(size_t place) {
	if (place >= petList().size()) return;
	shown = place;
	++drags;
	skills->reset();
	showPet();
}

void TeamView::showPet() {
	if (!pet()) return;
	for (size_t i = 0; i < mostPets; ++i) pets[i]->setSelect(i == shown);
	const auto& one = *pet();
	auto figure = find<PetFigure>("sp_pet");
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
		        known ? std::string(GoodsUtils::GoodsPropArr[one.attr_list[i].code]) : "");
		setText(fmt::format("num_{}", i + 1), known ? std::to_string(one.attr_list[i].num) : "");
	}
	showSkills();
}

// ---- The order of skills ----

void TeamView::showSkills() {
	const auto* one = pet();
	for (size_t i = 0; i < mostSkills; ++i) {
		auto& cell = static_cast<PetItem&>(skills->cell(static_cast<int>(i)));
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
	MessageWriter message(57112);
	message.write<"i">(one->key.id).list(order, [&](int skill) { message.write<"i">(skill); });
	auto finish = [this, drag = ++drags](bool swapped) {
		if (drag == drags) skills->finish(swapped);
	};
	auto done = [this, finish, key = one->key, order] {
		tellDone();
		finish(true);
		lineUp.change([&](LineUp& now) {
			for (auto& each : now.pet_list)
				if (each.key == key) each.skill_list = order;
		});
	};
	auto refused = [this, finish](int code) {
		skillOrders.refuse(code);
		finish(false);
	};
	return skillOrders.order({.message = std::move(message), .done = done, .refused = refused});
}

// ---- Who comes out when ----

void TeamView::openSelectMenu(int place) {
	if (!flagSelf || petList().empty()) return;
	chosenPlace = place;
	for (size_t i = 0; i < mostPets; ++i) {
		if (i < petList().size()) {
			choices[i]->setPet(petList()[i].type_id);
			choices[i]->setSkillColor(petList()[i].star_lv);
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
	if (chosenPlace > 0 && which < petList().size())
		lineUp.order(
		    {.message = MessageWriter(57113).write<"ic">(petList()[which].key.id, chosenPlace), .done = [this] {
			     tellDone();
			     switchPet(0);
		     }});
	closeSelectMenu();
}

} // namespace mirevale::colosseum
