#include "modules/pets/guardian/GuardianOverDrive.h"

#include "core/utils.h"
#include "engine/ui/Layouts.h"
#include "modules/pets/guardian/GuardianSelectFoodView.h"
#include "player/BagUtils.h"
#include "player/GuardianController.h"
#include "player/guardian_lang.h"
#include "ui/AudioManager.h"
#include "ui/ModulesManager.h"
#include "ui/Money.h"
#include "ui/fillWith.h"
#include "ui/flyInto.h"
#include "ui/runTo.h"
#include "ui/tell.h"

namespace mirevale::guardian {

namespace {

using BagUtils::getBagGoodsNumByTypeId;

constexpr const char* highestLevel = "已满级";

/// What a guardian is given: the server and the platform are its own.
void writePortions(MessageWriter& message, const GuardianVo& guardian, const std::vector<Portion>& goods) {
	message.list(goods, [&](const Portion& portion) {
		message.write<"ihhi">(portion.id, guardian.key.server, guardian.key.platform, portion.num);
	});
}

/// How far a bar is, with its text; a bar without a need is full.
void showProgress(const Node& part, int exp, int need, const char* full) {
	runTo(*part.find<LoadingBar>("bar"), need > 0 ? std::min(100.0, percentOf(exp, need)) : 100);
	part.find<Label>("progress")->setText(need > 0 ? formatText(guardian_lang.list("kami")[1], exp, need) : full);
}

} // namespace

GuardianOverDrive::GuardianOverDrive(Ref<GuardianFigure> newFigure)
    : level(
          58011,
          [this](MessageWriter& message) {
	          std::vector<Portion> food;
	          if (!letsChoose)
		          for (const auto& each : request_goods_list) food.push_back(each.portion);
	          message.write<"kc">(guardian.key, letsChoose);
	          writePortions(message, guardian, food);
          },
          guardian_lang)
    , star(
          58022, [this](MessageWriter& message) { message.write<"k">(guardian.key); }, guardian_lang)
    , kami(
          58030, [this](MessageWriter& message) { message.write<"k">(guardian.key); }, guardian_lang)
    , figure(std::move(newFigure)) {
	setAnchor({0.5f, 0.5f});
	fillWith(*this, loadLayout("guardian/guardianOverDrive.xml"));
	for (size_t i = 0; i < foods.size(); ++i) {
		foods[i] = find<FoodItem>(fmt::format("food{}", i + 1));
		foods[i]->setClickFun([this, i] { chooseFood(i); });
	}
	for (size_t i = 0; i < stones.size(); ++i) {
		stones[i] = find<FoodItem>(fmt::format("stone{}", i + 1));
		stones[i]->setClickFun([this, i] {
			Stones one{};
			one[i] = std::min<int64_t>(1, ownedStones()[i]);
			refine(one);
		});
	}
	UITools::initButton(find("feedBtn"), [this] { feed(); });
	UITools::initButton(find("clearBtn"), [this] {
		resetView();
		turnTo(GuardianInfo::Level);
	});
	UITools::initButton(find("starBtn"), [this] {
		// Whoever has just raised it sees first what the next star takes.
		if (!star.isCurrent()) return star.ask();
		given.clear();
		for (size_t i = 0; i < star->goods_list.size(); ++i) give(*needs[i]);
		grow(MessageWriter(58021).write<"k">(guardian.key));
	});
	UITools::initButton(find("kamiBtn"), [this] {
		if (kami && kami->exp_need() == 0) return refuse(guardian_lang.result(15));
		refine(stonesFor(kami.orEmpty().exp_need(), ownedStones()));
	});
	auto follow = [this](auto& known, GuardianInfo::Page which, auto show) {
		keep(known.watch([this, which] { return visibleOnScreen() && page == which; }, show));
	};
	follow(level, GuardianInfo::Level, [this](const UpLevelPreview& now) { showLevel(now); });
	follow(star, GuardianInfo::Star, [this](const UpStarPreview& now) { showStar(now); });
	follow(kami, GuardianInfo::Kami, [this](const UpKamiPreview&) { showStones(); });
	keep(the<BagController>().items.watch([this] { return visibleOnScreen(); },
	                                      [this](const auto&) {
		                                      checkFood();
		                                      showNeeds();
		                                      showStones();
	                                      }));
}

void GuardianOverDrive::setGuardian(const GuardianVo& newGuardian) {
	const bool another = guardian.key != newGuardian.key;
	const bool hasEaten = !another && (guardian.level != newGuardian.level || guardian.exp != newGuardian.exp);
	guardian = newGuardian;
	if (another || hasEaten) {
		resetView();
		level.forget();
	}
	if (hasEaten && page == GuardianInfo::Level) level.ask();
	find<Label>("level")->setText(fmt::format("Lv.{}", guardian.level));
	if (request_goods_list.empty())
		showProgress(*find("levelPage"), guardian.exp, level.orEmpty().full() ? 0 : guardian.exp_max, highestLevel);
}

void GuardianOverDrive::turnTo(GuardianInfo::Page newPage) {
	page = newPage;
	letsChoose = false;
	find("levelPage")->setVisible(page == GuardianInfo::Level);
	find("starPage")->setVisible(page == GuardianInfo::Star);
	find("kamiPage")->setVisible(page == GuardianInfo::Kami);
	isAsked = true;
	page == GuardianInfo::Level ? level.ask() : page == GuardianInfo::Star ? star.ask() : kami.ask();
	showNeeds();
	showStones();
}

void GuardianOverDrive::tellRefusal(int result) {
	if (std::exchange(isAsked, false) && result != success) refuse(guardian_lang.result(result));
}

void GuardianOverDrive::grow(MessageWriter order) {
	auto done = [this, grown = guardian.key](MessageReader&, bool here) {
		if (!here || grown != guardian.key) return;
		// That it has eaten shows in the guardian itself.
		if (page == GuardianInfo::Star) star.ask();
		if (page == GuardianInfo::Kami) kami.ask();
		flyThere();
		the<AudioManager>().playEffect("sounds/equip.ogg");
	};
	the<GuardianController>().guardians.order({.message = std::move(order), .alone = true, .done = std::move(done)});
	// However soon the next press comes, it takes what is left.
	the<BagController>().items.ask();
}

void GuardianOverDrive::give(const FoodItem& cell) {
	given.push_back({cell.toScreen({cell.size().width / 2, cell.size().height * 0.66f}), cell.picture()});
}

void GuardianOverDrive::flyThere() {
	const Vec2 point = figure->toScreen({100, 100});
	double late = 0;
	for (auto [place, picture] : std::exchange(given, {})) {
		flyInto(*this, picture, fromScreen(place), fromScreen(point), late);
		late += 0.06;
	}
}

// ---- Food ----

void GuardianOverDrive::resetView() {
	request_goods_list.clear();
	is_onekey = letsChoose = false;
	showFood();
}

void GuardianOverDrive::showFood() {
	for (auto& cell : foods) cell->setEmpty();
	for (const auto& food : request_goods_list)
		if (food.cell < foods.size() && food.type_id != 0) foods[food.cell]->setPortion(food.type_id, food.portion.num);
	find<Button>("feedBtn")->setTitle(request_goods_list.empty() ? "一键升级" : "升 级");
	find("clearBtn")->setVisible(!request_goods_list.empty());
}

void GuardianOverDrive::chooseFood(size_t cell) {
	if (is_onekey) return refuse(guardian_lang.list("content")[9]);
	FoodChoice choice{.chosen = [this, cell](int type) { putFood(cell, type); }};
	for (const auto& food : request_goods_list) {
		choice.taken.push_back(food.type_id);
		if (food.cell == cell) choice.takenOut = [this, cell] { putFood(cell, 0); };
	}
	open<GuardianSelectFoodView>(std::move(choice));
}

void GuardianOverDrive::putFood(size_t cell, int type) {
	// What lay there before goes back into the bag.
	std::erase_if(request_goods_list, [=](const Food& food) { return food.cell == cell || food.type_id == type; });
	if (type != 0) request_goods_list.push_back({cell, type, {}});
	// With another choice all of each kind may be of use.
	for (auto& food : request_goods_list) food.portion.num = std::numeric_limits<int>::max();
	is_onekey = false;
	checkFood();
	turnTo(GuardianInfo::Level);
}

void GuardianOverDrive::checkFood() {
	for (auto& food : request_goods_list) {
		const auto* chosen = owned().findByNumber(food.portion.id);
		if (food.type_id == 0 && chosen) food.type_id = chosen->type_id;
		const auto* stack = BagUtils::findInBag(food.type_id);
		int64_t owned = stack ? getBagGoodsNumByTypeId(food.type_id) : 0;
		food.portion = {stack ? stack->key.id : 0, static_cast<int>(std::min<int64_t>(food.portion.num, owned))};
	}
	std::erase_if(request_goods_list, [](const Food& food) { return food.portion.num <= 0; });
	if (request_goods_list.empty()) is_onekey = false;
	showFood();
}

void GuardianOverDrive::showLevel(const UpLevelPreview& preview) {
	tellRefusal(preview.result);
	if (std::exchange(letsChoose, false) && request_goods_list.empty()) {
		// Who lets the server choose hears that there was nothing to choose from.
		if (preview.goods_list.empty() && preview.result == success) refuse(guardian_lang.list("content")[5]);
		is_onekey = !preview.goods_list.empty();
		const auto& model = owned();
		for (const auto& portion : preview.goods_list) {
			const auto* stack = model.findByNumber(portion.id);
			request_goods_list.push_back({request_goods_list.size(), stack ? stack->type_id : 0, portion});
			// The server has taken what a battle has only just brought.
			if (!stack) the<BagController>().items.ask();
		}
	}
	// Of what the player has chosen it eats no more than it needs.
	for (const auto& eaten : preview.goods_list) {
		auto food = std::ranges::find(request_goods_list, eaten.id, [](const Food& each) { return each.portion.id; });
		if (food != request_goods_list.end()) food->portion.num = std::clamp(eaten.num, 1, food->portion.num);
	}
	showFood();
	Price(preview.coins, Money::Kind::Coins).show(*find<Money>("levelCoins"));
	showProgress(*find("levelPage"), preview.exp, preview.full() ? 0 : guardian.exp_max, highestLevel);
}

void GuardianOverDrive::feed() {
	if (request_goods_list.empty()) {
		letsChoose = isAsked = true;
		return level.ask();
	}
	// What it costs is known with what it would bring.
	if (!level) return level.ask();
	std::vector<Portion> portions;
	given.clear();
	for (const auto& food : request_goods_list) {
		portions.push_back(food.portion);
		if (food.cell < foods.size() && food.type_id != 0) give(*foods[food.cell]);
	}
	MessageWriter message(58010);
	writePortions(message.write<"k">(guardian.key), guardian, portions);
	grow(std::move(message));
}

// ---- Stars ----

void GuardianOverDrive::showStar(const UpStarPreview& preview) {
	tellRefusal(preview.result);
	showNeeds();
}

void GuardianOverDrive::showNeeds() {
	const size_t count = star ? star->goods_list.size() : 0;
	auto place = find("needs");
	while (needs.size() < count) {
		needs.push_back(make<FoodItem>());
		place->add(needs.back());
	}
	constexpr float widest = 170, large = 1.2f;
	const float between = std::min(widest, place->size().width / static_cast<float>(std::max<size_t>(count, 1)));
	for (size_t i = 0; i < needs.size(); ++i) {
		needs[i]->setVisible(i < count);
		if (i >= count) continue;
		needs[i]->setScale(large * between / widest);
		needs[i]->setPosition(place->size().width / 2 +
		                          between * (static_cast<float>(i) - static_cast<float>(count - 1) / 2),
		                      place->size().height / 2);
		auto [type, need] = star->goods_list[i];
		needs[i]->setNeed(type, getBagGoodsNumByTypeId(type), need);
	}
	Price(star ? star->coins : 0, Money::Kind::Coins).show(*find<Money>("starCoins"));
	find("starCoins")->setVisible(count > 0);
	const bool complete = star && star->full();
	find("allStars")->setVisible(complete);
	find("starBtn")->setVisible(!complete);
}

// ---- Refinement ----

Stones GuardianOverDrive::ownedStones() const {
	Stones owned{};
	for (size_t i = 0; i < owned.size(); ++i) owned[i] = getBagGoodsNumByTypeId(firstStone + static_cast<int>(i));
	return owned;
}

void GuardianOverDrive::showStones() {
	auto owned = ownedStones();
	for (size_t i = 0; i < owned.size(); ++i) stones[i]->setStock(firstStone + static_cast<int>(i), owned[i]);
	find<Label>("stage")->setText(kami ? formatText(guardian_lang.list("content")[1], kami->kami_lv) : "");
	if (kami) showProgress(*find("kamiPage"), kami->exp, kami->exp_need() == 0 ? 0 : kami->exp_max, "已满阶");
}

void GuardianOverDrive::refine(const Stones& used) {
	// Whoever has just refined it sees first what has come of it.
	if (!kami.isCurrent()) return kami.ask();
	std::vector<Portion> portions;
	given.clear();
	for (size_t i = 0; i < used.size(); ++i) {
		int type = firstStone + static_cast<int>(i);
		const auto* stack = BagUtils::findInBag(type);
		if (used[i] == 0 || !stack) continue;
		portions.push_back(
		    {stack->key.id, static_cast<int>(std::min<int64_t>(used[i], std::numeric_limits<int>::max()))});
		give(*stones[i]);
	}
	if (portions.empty()) return refuse(guardian_lang.result(8));
	MessageWriter message(58031);
	writePortions(message.write<"k">(guardian.key), guardian, portions);
	grow(std::move(message));
}

} // namespace mirevale::guardian
