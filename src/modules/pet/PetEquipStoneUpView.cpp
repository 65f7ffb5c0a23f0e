#include "modules/pet/PetEquipStoneUpView.h"

#include "common/Alert.h"
#include "common/lightBurst.h"
#include "common/tell.h"
#include "engine/scene/Action.h"
#include "engine/ui/LoadingBar.h"
#include "modules/bag/BagController.h"
#include "modules/bag/GoodsItem.h"
#include "modules/bag/GoodsUtils.h"
#include "modules/pet/PetEvents.h"
#include "modules/pet/PetUtils.h"

namespace mirevale::pet {

namespace {

constexpr int MaxLevel = 20;
/// A finger that rests for less has tapped. Then it feeds one stone after another, the first a little later.
constexpr double tapTime = 0.4, firstFeed = 1.1, nextFeed = 0.32;

int levelOf(int type) { return Config::Goods[type].lv; }

} // namespace

PetEquipStoneUpView::PetEquipStoneUpView()
    : PopupView("pet/petEquipStoneUpView.xml")
    , rows(find<ScrollView>("list"), "pet/petStoneFood.xml", {.columns = 4, .gap = {4, 4}}) {
	onTap("fillBtn", [this] { fill(); });
	onTap("upBtn", [this] {
		if (levelOf(target.type) >= MaxLevel) return tell("已满级，不可继续升级");
		if (chosenExp() == 0) return tell("没有选择可升级物品");
		Alert::getInstance().showAlert(
		    {.content = "确认升级吗？", .confirm = [this] { PetController::getInstance().request52004(meal()); }});
	});
	find("shine")->run(forever(rotateBy(12, 360)));

	listen(PetEventType::PET_RUNE_INFO, [this](const RuneState& state) {
		if (!isShown() || state.id != target.type) return;
		before = state;
		showState();
	});
	listen(PetEventType::PET_RUNE_UP_VIEW, [this](const RuneState& state) {
		if (!isShown() || chosenExp() == 0) return;
		after = state;
		showState();
	});
	listen(PetEventType::PET_RUNE_UP, [this](int type, int goodsId) {
		if (!isShown() || type == 0) return;
		auto raised = target;
		raised.type = type;
		raised.goods_id = goodsId;
		setInfo(raised);
		auto cell = find<bag::GoodsItem>("cell");
		cell->showLoadEff();
		lightBurst(*cell->parent(), cell->position(), 1.4f);
	});
	listen(GlobalEventType::GOODS_UPDATE, [this](int location) {
		if (!isShown() || location != LOCATION_BAG) return;
		refreshFood();
		// An answer may have been lost with the link: the stone can be another one now, or gone.
		if (target.goods_id != 0 && !bag::BagController::getInstance().model.findByNumber(target.goods_id))
			return onExit();
		const auto& team = PetController::getInstance().model.pet_fight_list;
		auto bearer = std::ranges::find(team, target.pet_pos, &PetVo::pet_pos);
		if (target.goods_id == 0 && bearer != team.end()) PetController::getInstance().request52000(*bearer);
	});
	listen(PetEventType::PET_RUNE_LIST, [this](const Key& pet) {
		const auto& model = PetController::getInstance().model;
		const auto* bearer = model.find(pet);
		if (!isShown() || target.goods_id != 0 || !bearer || bearer->pet_pos != target.pet_pos) return;
		const auto& runes = model.pet_run_list.at(pet);
		auto found = runes.find(target.pos);
		if (found == runes.end() || found->second.id <= 0 || found->second.id == target.type) return;
		auto raised = target;
		raised.type = found->second.id;
		setInfo(raised);
	});
}

void PetEquipStoneUpView::setInfo(const RuneMeal& stone) {
	target = stone;
	select_list.clear();
	before = {.id = stone.type};
	after = {};
	find<bag::GoodsItem>("cell")->setBaseGoodsInfo(stone.type);
	PetController::getInstance().request52003(stone.type);
	refreshFood();
	showState();
}

void PetEquipStoneUpView::onEnter() {
	PopupView::onEnter();
	find<ScrollView>("list")->scrollToStart();
}

void PetEquipStoneUpView::onExit() {
	PopupView::onExit();
	hold.reset();
}

void PetEquipStoneUpView::refreshFood() {
	info_list = PetUtils::getRuneSelectList(target.type);
	std::erase_if(select_list, [&](const auto& chosen) {
		auto found = std::ranges::find(info_list, chosen.first, &bag::GoodsVo::key);
		return found == info_list.end() || found->num < chosen.second;
	});
	hold.reset();
	find("empty")->setVisible(info_list.empty());
	rows.show(info_list.size(), [this](Node& row, size_t i) {
		row.find<bag::GoodsItem>("cell")->setGoodsInfo(info_list[i], true);
		row.onTouch([this, i](Node&, TouchPhase phase, Touch&) { touched(i, phase); });
		showCount(i);
	});
}

void PetEquipStoneUpView::showCount(size_t index) {
	auto* row = rows.row(index);
	if (!row) return;
	auto found = select_list.find(info_list[index].key);
	int chosen = found == select_list.end() ? 0 : found->second;
	row->find<bag::GoodsItem>("cell")->setClickSelect(chosen > 0);
	row->find<Label>("chosen")->setText(chosen > 0 ? fmt::format("{}/{}", chosen, info_list[index].num) : "");
}

void PetEquipStoneUpView::touched(size_t index, TouchPhase phase) {
	auto* row = rows.row(index);
	if (!row || index >= info_list.size()) return;
	if (phase == TouchPhase::Began) {
		if (hold || !UITools::isInScroll(*find("list"), *row)) return;
		hold = Hold{.index = index};
		constexpr double step = 0.02;
		row->stopActions();
		row->every(step, [this, index, row] {
			if (!hold || hold->index != index) return row->stopActions();
			hold->time += step;
			if (hold->time < firstFeed + nextFeed * (hold->fed + 1)) return;
			++hold->fed;
			feed(index, row->touchStart());
		});
		return;
	}
	if (phase == TouchPhase::Moved || !hold || hold->index != index) return;
	double held = std::exchange(hold, std::nullopt)->time;
	row->stopActions();
	if (phase == TouchPhase::Ended && held < tapTime) {
		const auto& stack = info_list[index];
		int& chosen = select_list[stack.key];
		chosen = chosen > 0 ? 0 : stack.num;
		showCount(index);
		viewUp();
	} else if (held >= tapTime) {
		viewUp();
	}
}

void PetEquipStoneUpView::feed(size_t index, Vec2 from) {
	const auto& stack = info_list[index];
	int& chosen = select_list[stack.key];
	if (chosen >= stack.num) return;
	++chosen;
	showCount(index);
	after = {};
	showState();

	auto stone = make<Picture>(fmt::format("icon/goods/{}.png", stack.icon_id));
	stone->setPosition(root->fromScreen(from));
	root->add(stone, 5);
	stone->run(sequence(together(moveTo(0.2, find("cell")->position()), scaleTo(0.2, 0.5f)), removeSelf()));
}

void PetEquipStoneUpView::fill() {
	int64_t missing = int64_t{before.all_exp} - before.current_exp - chosenExp();
	if (levelOf(target.type) >= MaxLevel) return tell("已满级，不可继续升级");
	for (size_t i = 0; i < info_list.size(); ++i) {
		const auto& stack = info_list[i];
		int& chosen = select_list[stack.key];
		if (missing <= 0 || stack.effect <= 0) continue;
		int more = static_cast<int>(std::min<int64_t>(stack.num - chosen, (missing + stack.effect - 1) / stack.effect));
		chosen += more;
		missing -= int64_t{more} * stack.effect;
		showCount(i);
	}
	viewUp();
}

void PetEquipStoneUpView::viewUp() {
	after = {};
	showState();
	if (chosenExp() > 0 && levelOf(target.type) < MaxLevel) PetController::getInstance().request52005(meal());
}

int64_t PetEquipStoneUpView::chosenExp() const {
	int64_t exp = 0;
	for (const auto& stack : info_list)
		if (auto found = select_list.find(stack.key); found != select_list.end())
			exp += int64_t{found->second} * stack.effect;
	return exp;
}

RuneMeal PetEquipStoneUpView::meal() const {
	auto full = target;
	for (const auto& stack : info_list)
		if (auto found = select_list.find(stack.key); found != select_list.end() && found->second > 0)
			full.food.push_back({stack.key, found->second});
	return full;
}

void PetEquipStoneUpView::showState() {
	const auto& now = Config::Goods[target.type];
	bool highest = now.lv >= MaxLevel, previewed = after.id != 0;
	int next = previewed && after.id != target.type ? after.id : highest ? target.type : target.type + 1;
	setText("nameNow", now.goods_name);
	setText("nameNext", highest ? "已满级" : Config::Goods[next].goods_name);
	// Until the server has told them the places stay empty.
	const bool known = before.code != 0;
	auto value = [known](int number) { return known ? std::to_string(number) : ""; };
	setText("prop", std::string(bag::GoodsUtils::GoodsPropArr[before.code]));
	setText("valueNow", value(before.value));
	setText("valueNext", highest ? "已满级" : value(previewed ? after.nextValue : before.nextValue));

	// The food's part of the bar lies behind the experience that the stone has.
	bool grows = previewed && after.id != target.type;
	int64_t need = previewed ? after.all_exp : before.all_exp,
	        exp = previewed ? after.new_exp : before.current_exp + chosenExp();
	auto percent = [&](int64_t value) {
		return highest ? 100 : need > 0 ? 100.0 * static_cast<double>(value) / static_cast<double>(need) : 0;
	};
	find<LoadingBar>("exp")->setPercent(grows ? 0 : percent(before.current_exp));
	find<LoadingBar>("preview")->setPercent(percent(exp));
	setText("expText", highest ? "已满级" : known ? fmt::format("{}/{}", exp, need) : "");
}

} // namespace mirevale::pet
