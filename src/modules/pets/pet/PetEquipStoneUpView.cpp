#include "modules/pets/pet/PetEquipStoneUpView.h"

#include "engine/scene/Action.h"
#include "engine/ui/LoadingBar.h"
#include "pieces/GoodsItem.h"
#include "player/BagController.h"
#include "player/GoodsUtils.h"
#include "player/PetUtils.h"
#include "player/runeNew_lang.h"
#include "ui/Alert.h"
#include "ui/AudioManager.h"
#include "ui/lightBurst.h"
#include "ui/tell.h"

namespace mirevale::pet {

namespace {

constexpr int MaxLevel = 20;
/// A finger that rests for less has tapped. Then it feeds one stone after another, the first a little later.
constexpr double tapTime = 0.4, firstFeed = 1.1, nextFeed = 0.32;

int levelOf(int type) { return Config::Goods[type].lv; }

MessageWriter& operator<<(MessageWriter& message, const RuneMeal& meal) {
	message.write<"i">(meal.type).list(
	    meal.food, [&](const RuneMeal::Stack& stack) { message.write<"ki">(stack.stone, stack.count); });
	return message.write<"icc">(meal.goods_id, meal.pet_pos, meal.pos);
}

} // namespace

PetEquipStoneUpView::PetEquipStoneUpView()
    : PopupView("pet/petEquipStoneUpView.xml")
    , before(
          52003, [this](MessageWriter& message) { message.write<"i">(target.type); }, runeNew_lang)
    , after(
          52005, [this](MessageWriter& message) { message << meal(); }, runeNew_lang)
    , rows(find<ScrollView>("list"), "pet/petStoneFood.xml", {.columns = 4, .gap = {4, 4}}) {
	onTap("fillBtn", [this] { fill(); });
	onTap("upBtn", [this] {
		if (levelOf(target.type) >= MaxLevel) return refuse("已满级，不可继续升级");
		if (chosenExp() == 0) return refuse("没有选择可升级物品");
		the<Alert>().showAlert({.content = "确认升级吗？", .confirm = [this] { raise(); }});
	});
	find("shine")->run(forever(rotateBy(12, 360)));

	keep(before.watch([this] { return isShown(); }, [this](const RuneState&) { showState(); }));
	keep(after.watch([this] { return isShown() && chosenExp() > 0; }, [this](const FedRune&) { showState(); }));
	listen(GlobalEventType::GOODS_UPDATE, [this](int location) {
		if (!isShown() || location != LOCATION_BAG) return;
		refreshFood();
		// An answer may have been lost with the link: the stone can be another one now, or gone.
		if (target.goods_id != 0 && !owned().findByNumber(target.goods_id)) return onExit();
		const auto& team = the<PetController>().model.pet_fight_list;
		auto bearer = std::ranges::find(team, target.pet_pos, &PetVo::pet_pos);
		if (target.goods_id == 0 && bearer != team.end()) the<PetController>().askForRunes(bearer->key);
	});
	keep(the<PetController>().runes.watch([this] { return isShown() && target.goods_id == 0; },
	                                      [this](const PetRunes&) {
		                                      auto raised = target;
		                                      raised.type = inlaid();
		                                      if (raised.type != 0 && raised.type != target.type) setInfo(raised);
	                                      }));
}

int PetEquipStoneUpView::inlaid() const {
	const auto& model = the<PetController>().model;
	const auto bearer = std::ranges::find(model.pet_fight_list, target.pet_pos, &PetVo::pet_pos);
	const auto* runes = bearer == model.pet_fight_list.end() ? nullptr : model.runesOf(bearer->key);
	return runes ? runes->at(target.pos) : 0;
}

void PetEquipStoneUpView::setInfo(const RuneMeal& stone) {
	target = stone;
	select_list.clear();
	before.ask();
	after.forget();
	find<GoodsItem>("cell")->setBaseGoodsInfo(stone.type);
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
		auto found = std::ranges::find(info_list, chosen.first, &GoodsVo::key);
		return found == info_list.end() || found->num < chosen.second;
	});
	hold.reset();
	rows.show(info_list.size(), [this](Node& row, size_t i) {
		row.find<GoodsItem>("cell")->setGoodsInfo(info_list[i], true);
		row.onTouch([this, i](Node&, TouchPhase phase, Touch&) { touched(i, phase); });
		showCount(i);
	});
}

void PetEquipStoneUpView::showCount(size_t index) {
	auto* row = rows.row(index);
	if (!row) return;
	auto found = select_list.find(info_list[index].key);
	int chosen = found == select_list.end() ? 0 : found->second;
	row->find<GoodsItem>("cell")->setClickSelect(chosen > 0);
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
	after.forget();
	showState();

	auto stone = make<Picture>(fmt::format("icon/goods/{}.png", stack.icon_id));
	stone->setPosition(root->fromScreen(from));
	root->add(stone, 5);
	stone->run(sequence(together(moveTo(0.2, find("cell")->position()), scaleTo(0.2, 0.5f)), removeSelf()));
}

void PetEquipStoneUpView::fill() {
	if (!before) return before.ask();
	int64_t missing = int64_t{before->all_exp} - before->current_exp - chosenExp();
	if (levelOf(target.type) >= MaxLevel) return refuse("已满级，不可继续升级");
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
	after.forget();
	showState();
	if (chosenExp() > 0 && levelOf(target.type) < MaxLevel) after.ask();
}

void PetEquipStoneUpView::raise() {
	auto& controller = the<PetController>();
	MessageWriter message(52004);
	message << meal();
	controller.runes.order(
	    {.message = std::move(message), .done = [this, &controller](MessageReader& answer, bool here) {
		     RuneMeal raised;
		     std::tie(raised.type, raised.goods_id, raised.pet_pos, raised.pos) = answer.read<"iicc">();
		     the<AudioManager>().playEffect("sounds/equip.ogg");
		     if (raised.pet_pos != 0) controller.pets.ask();
		     if (!here) return tell(fmt::format("{}升级成功", Config::Goods[raised.type].goods_name));
		     setInfo(raised);
		     auto cell = find<GoodsItem>("cell");
		     cell->showLoadEff();
		     lightBurst(*cell->parent(), cell->position(), 1.4f);
	     }});
	// However soon the next press comes, it takes what is left.
	the<BagController>().items.ask();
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
	const auto& stone = Config::Goods[target.type];
	const auto* fed = after ? &*after : nullptr;
	const bool highest = stone.lv >= MaxLevel, grows = fed && fed->id != target.type;
	const int next = grows ? fed->id : highest ? target.type : target.type + 1;
	setText("nameNow", stone.goods_name);
	setText("nameNext", highest ? "已满级" : Config::Goods[next].goods_name);
	// Until the server has told them the places stay empty.
	const auto now = before.orEmpty();
	auto value = [this](int number) { return before ? std::to_string(number) : ""; };
	setText("prop", std::string(GoodsUtils::GoodsPropArr[now.code]));
	setText("valueNow", value(now.value));
	setText("valueNext", highest ? "已满级" : value(fed ? fed->nextValue : now.nextValue));

	// The food's part of the bar lies behind the experience that the stone has.
	const int64_t need = fed ? fed->all_exp : now.all_exp, exp = fed ? fed->new_exp : now.current_exp + chosenExp();
	auto percent = [&](int64_t part) {
		return highest ? 100 : need > 0 ? 100.0 * static_cast<double>(part) / static_cast<double>(need) : 0;
	};
	find<LoadingBar>("exp")->setPercent(grows ? 0 : percent(now.current_exp));
	find<LoadingBar>("preview")->setPercent(percent(exp));
	setText("expText", highest ? "已满级" : before ? fmt::format("{}/{}", exp, need) : "");
}

} // namespace mirevale::pet
