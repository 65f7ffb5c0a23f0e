#include "modules/pets/stage/StageView.h"

#include "engine/scene/Action.h"
#include "modules/pets/pet/PetComposeSelectView.h"
#include "modules/pets/stage/stage_lang.h"
#include "player/BagUtils.h"
#include "player/PetController.h"
#include "player/PetEvents.h"
#include "player/PetUtils.h"
#include "player/RoleEvents.h"
#include "player/ownCoins.h"
#include "ui/Alert.h"
#include "ui/AudioManager.h"
#include "ui/ColorUtils.h"
#include "ui/flyInto.h"
#include "ui/lightBurst.h"
#include "ui/runTo.h"
#include "ui/tell.h"

namespace mirevale::stage {

namespace {

/// How the tabs speak of their tracks.
struct TrackText {
	const char *button, *level, *most;
	int highest;
};
constexpr TrackText texts[] = {{"激 活", "等级：", "", 1},
                               {"升 级", "等级:", "等级：MAX", 400},
                               {"升 星", "星级:", "星级:7(MAX)", 7},
                               {"强 化", "强化等级:", "强化等级:10(MAX)", 10}};
const TrackText& textsOf(Track track) { return texts[static_cast<size_t>(track)]; }

const std::vector<PetVo>& team() { return the<PetController>().model.pet_fight_list; }

/// How many items the player lacks to activate a platform: diamonds take their place.
int64_t missingFor(const StageStep& step) {
	int64_t sum = 0;
	for (const auto& need : step.needs)
		sum += std::max<int64_t>(0, need.num - BagUtils::getBagGoodsNumByTypeId(need.goods_id));
	return sum;
}

/// Asks about a platform, or has it take a step.
MessageWriter about(int messageId, int point) { return MessageWriter(messageId).write<"h">(point); }

/// Stands nodes above each other, around the height of the platform.
void lineUp(float x, const std::vector<Ref<Node>>& nodes) {
	constexpr float middle = 632, between = 130;
	float y = middle + between * static_cast<float>(nodes.size() - 1) / 2;
	for (const auto& node : nodes) {
		node->setPosition(x, y);
		y -= between;
	}
}

} // namespace

StageView::StageView()
    : ScreenView("stage/FightStageView.xml", {.tab = 3})
    , stages(61200, stage_lang)
    , activation(61210, point(), stage_lang)
    , level(61220, point(), stage_lang)
    , star(61230, point(), stage_lang)
    , strength(61240, point(), stage_lang)
    , pages(find<PageView>("pages"))
    , tabs(find<CustomTabbar>("tabs")) {
	onTap("formerBtn", [this] { pages->turnTo(pages->page() - 1); });
	onTap("nextBtn", [this] { pages->turnTo(pages->page() + 1); });
	onTap("growBtn", [this] { grow(); });
	pages->onTurned([this](int page) {
		if (page + 1 != cur_select) petChangeHandler(page + 1);
	});
	tabs->setCallback([this](int tab) { barHandler(tab); });
	for (size_t tab : {1u, 2u}) {
		auto lock = make<Picture>("commonUI/newres/lock.png");
		lock->setScale(0.5f);
		lock->setPosition(24, 33);
		tabs->tab_list()[tab]->add(lock);
		locks.push_back(lock);
	}
	for (size_t i = 0; i < places; ++i) {
		cells[i] = find<PetItem>(fmt::format("place{}", i + 1));
		UITools::initButton(cells[i], [this, i] { SelectPet(i); });
	}
	for (auto name : {"coins", "goods1", "goods2"}) find<GoodsItem>(name)->setInfo(true);
	find("step")->setVisible(false);

	shows(stages, [this](const auto&) {
		updateImage();
		ask();
	});
	auto follow = [this](auto& known, Track which) {
		keep(known.watch([this, which] { return isShown() && track() == which; },
		                 [this](const StageStep& now) { showStep(now); }));
	};
	follow(activation, Track::Activation);
	follow(level, Track::Level);
	follow(star, Track::Star);
	follow(strength, Track::Strength);
	listen(GlobalEventType::PET_LIST_NEW, [this] {
		if (!isShown()) return;
		updateImage();
		step ? showCost() : ask();
	});
	listen(GlobalEventType::COIN_AND_GOLD_UPDATE, [this] {
		if (isShown() && step) showCost();
	});
	shows(the<BagController>().items, [this](const auto&) {
		if (step) showCost();
	});
}

void StageView::setInfo(int place) {
	if (place < 1 || place == cur_select) return;
	turnTo(place);
	find("step")->setVisible(false);
}

void StageView::onEnter() {
	ScreenView::onEnter();
	updateImage();
	pages->turnTo(cur_select - 1, 0);
}

void StageView::onExit() {
	ScreenView::onExit();
	find("flying")->removeChildren();
}

// ---- The platforms ----

bool StageView::isActivated(int point) const {
	const auto place = static_cast<size_t>(point - 1);
	if (stages) return place < stages->size() && (*stages)[place].activated;
	return place < team().size() && team()[place].stage_lv > 0;
}

void StageView::setActivated(int point, bool activated) {
	stages.change([=](auto& all) {
		if (point >= 1 && point <= std::ssize(all)) all[static_cast<size_t>(point - 1)].activated = activated;
	});
}

void StageView::updateImage() {
	size_t count = team().size();
	while (pet_role_list.size() > count) {
		pet_role_list.back()->remove();
		pet_role_list.pop_back();
	}
	while (pet_role_list.size() < count) {
		pet_role_list.push_back(loadLayout("stage/page.xml"));
		pages->add(pet_role_list.back());
	}
	cur_select = std::clamp(cur_select, 1, std::max(1, static_cast<int>(count)));
	for (size_t i = 0; i < count; ++i) showPage(i);
	showHeader();
}

void StageView::showPage(size_t page) {
	auto now = pet_role_list[page]->find<PetFigure>("now"), future = pet_role_list[page]->find<PetFigure>("future");
	const bool fine = isActivated(static_cast<int>(page) + 1);
	auto stand = [&](PetFigure& figure, bool onPlatform, float scale, Vec2 place) {
		auto shown = team()[page];
		shown.stage_lv = onPlatform;
		figure.setPetInfo(&shown);
		figure.setScale(scale);
		figure.setPosition(place);
	};
	if (fine) {
		stand(*now, true, 1.4f, {192, 160});
	} else {
		stand(*now, false, 0.8f, {92, 150});
		stand(*future, true, 0.84f, {278, 152});
		// Nobody has stood there yet.
		future->find<Picture>("pet")->setTint({18, 20, 35});
	}
	future->setVisible(!fine);
	pet_role_list[page]->find("arrow")->setVisible(!fine);
}

void StageView::showHeader() {
	for (auto& lock : locks) lock->setVisible(track() == Track::Activation);
	int count = static_cast<int>(team().size());
	find("header")->setVisible(cur_select <= count);
	if (cur_select > count) return;
	const auto& pet = team()[static_cast<size_t>(cur_select - 1)];
	setText("name", fmt::format("Lv.{} {}", pet.pet_lv, pet.title()));
	find<Label>("name")->setColor(ColorUtils::getRgbaColor(PetUtils::starColor(pet.pet_star)));
	setText("number", fmt::format("{}号战台", cur_select));
	find("formerBtn")->setVisible(cur_select > 1);
	find("nextBtn")->setVisible(cur_select < count);
}

void StageView::turnTo(int newPoint) {
	cur_select = newPoint;
	last_array = {};
	forgetStep();
}

void StageView::petChangeHandler(int page) {
	turnTo(page);
	find("flying")->removeChildren();
	showHeader();
	ask();
}

// ---- The tracks ----

Track StageView::track() const { return isActivated(cur_select) ? static_cast<Track>(curPage) : Track::Activation; }

void StageView::barHandler(int tab) {
	int present = std::max(1, static_cast<int>(track()));
	if (tab == present) return;
	if (track() == Track::Activation) {
		refuse("本战台尚未激活,请先激活");
		return tabs->changeIndex(present);
	}
	curPage = tab;
	last_array = {};
	ask();
}

std::function<void(MessageWriter&)> StageView::point() const {
	return [this](MessageWriter& message) { message.write<"h">(cur_select); };
}

void StageView::ask() {
	if (shownTrack != track()) forgetStep();
	tabs->changeIndex(std::max(1, static_cast<int>(track())));
	if (!team().empty()) stepOf(track()).ask();
}

KnownBase& StageView::stepOf(Track which) {
	switch (which) {
	case Track::Activation:
		return activation;
	case Track::Level:
		return level;
	case Track::Star:
		return star;
	case Track::Strength:
		break;
	}
	return strength;
}

void StageView::forgetStep() {
	step.reset();
	// A quick answer takes the place of what is shown without a gap.
	auto shown = find("step");
	shown->stopActions();
	shown->run(sequence(delay(0.3), hide()));
}

void StageView::showStep(const StageStep& newStep) {
	if (isMissing(newStep.result) && track() != Track::Activation) return setActivated(cur_select, false);
	if (newStep.result != Success) return;
	auto former = std::exchange(step, newStep);
	shownTrack = track();
	const auto& words = textsOf(shownTrack);
	bool full = step->current_lv >= words.highest;
	find("step")->stopActions();
	find("step")->setVisible(true);
	setText("levelNow", fmt::format("{}{}", words.level, step->current_lv));
	setText("levelNext", std::to_string(int64_t{step->current_lv} + 1));
	setText("most", words.most);
	find("most")->setVisible(full);
	for (auto name : {"levelNow", "levelNext", "levelSign"}) find(name)->setVisible(!full);
	for (size_t i = 0; i < 3; ++i) {
		auto change = i < step->changes.size() ? step->changes[i] : StageStep::Change{};
		auto before = former && i < former->changes.size() ? former->changes[i] : change;
		runTo(*find<Label>(fmt::format("now{}", i + 1)), before.nature_before, change.nature_before);
		runTo(*find<Label>(fmt::format("next{}", i + 1)), before.nature_num, change.nature_num);
		find(fmt::format("growth{}", i + 1))->setVisible(!full);
	}
	auto button = find<Button>("growBtn");
	button->setTitle(words.button);
	// At the top the server says so.
	button->setBright(!full);
	showCost();
}

void StageView::showCost() {
	bool full = step->current_lv >= textsOf(shownTrack).highest, takesPets = shownTrack == Track::Strength;
	// Pets go in from the left, everything else from the right; without pets the coins take their side.
	std::vector<Ref<Node>> left, right;
	auto coins = find<GoodsItem>("coins");
	constexpr int coinsType = 1000, white = 0, red = 5;
	coins->setBaseGoodsInfo(coinsType);
	coins->setGoodsName(fmt::format("金币:{}", step->coin_num), ownCoins() < step->coin_num ? red : white);
	coins->setVisible(!full);
	(takesPets ? right : left).push_back(coins);
	for (size_t i = 0; i < 2; ++i) {
		auto cell = find<GoodsItem>(fmt::format("goods{}", i + 1));
		cell->setVisible(!full && i < step->needs.size());
		if (!cell->visible()) continue;
		const auto& need = step->needs[i];
		cell->setBaseGoodsInfo(need.goods_id);
		cell->setGoodsNumAndNeeds(BagUtils::getBagGoodsNumByTypeId(need.goods_id), need.num);
		right.push_back(cell);
	}
	dropPets();
	find("usedUp")->setVisible(takesPets && !full);
	for (size_t i = 0; i < places; ++i) {
		cells[i]->setVisible(takesPets && !full && std::cmp_less(i, step->sprite_num));
		if (!cells[i]->visible()) continue;
		showPlace(i);
		left.push_back(cells[i]);
	}
	lineUp(72, left);
	lineUp(568, right);
}

void StageView::grow() {
	if (!step) return stepOf(track()).ask();
	auto order = [this](auto& known, MessageWriter message,
	                    std::function<AlertRequest(const StageStep&)> question = {}) {
		known.order({.message = std::move(message),
		             .price = [](const StageStep& now) { return Price(now.coin_num, Money::Kind::Coins); },
		             .stands = [this, point = cur_select](const StageStep&) { return point == cur_select; },
		             .question = std::move(question),
		             .answered = outcome(shownTrack)});
	};
	switch (shownTrack) {
	case Track::Activation:
		return activate();
	case Track::Level:
		if (ownCoins() < step->coin_num) return refuse("金币不足,升级失败");
		return order(level, about(61221, cur_select));
	case Track::Star:
		return order(star, about(61231, cur_select));
	case Track::Strength:
		break;
	}
	std::vector<Key> chosen;
	std::string dear;
	for (const auto& pet : last_array) {
		if (!pet) continue;
		chosen.push_back(pet->key);
		if (PetUtils::isPrecious(*pet, step->sprite_lv))
			dear += fmt::format("{}Lv.{}的{}", dear.empty() ? "" : "、", pet->pet_lv, pet->title());
	}
	if (chosen.empty()) {
		for (auto& cell : cells) UITools::shake(*cell, 6);
		return;
	}
	const AlertRequest question{.content = fmt::format("强化会用掉{}，是否继续？", dear)};
	order(strength, about(61241, cur_select).list<"k">(chosen),
	      dear.empty() ? nullptr : std::function([question](const StageStep&) { return question; }));
}

void StageView::activate() {
	// The price depends on what the bag holds.
	const auto price = [now = *step](const BagModel&) { return Price(100 * missingFor(now)); };
	std::function<AlertRequest(const BagModel&)> question;
	if (missingFor(*step) > 0)
		question = [price](const BagModel& now) {
			return AlertRequest{
			    .content = fmt::format("材料不足,缺少一个将消耗100钻石,是否激活?\n共消耗{}钻石", price(now).amount())};
		};
	the<BagController>().items.order({.message = about(61211, cur_select),
	                                  .price = price,
	                                  .question = question,
	                                  .answered = outcome(Track::Activation)});
}

AnswerAction StageView::outcome(Track which) {
	return [this, which, point = cur_select](MessageReader& answer, bool here) {
		const int result = answer.read<"c">();
		if (result == Success) {
			tell(stage_lang.result(result));
			if (here && point == cur_select) celebrate(which);
		} else {
			stages.refuse(result);
		}
		if (result == Success && which == Track::Strength) {
			last_array = {};
			the<PetController>().pets.ask();
		}
		if (isMissing(result)) setActivated(point, false);
		if (result == Success && which == Track::Activation) setActivated(point, true);
	};
}

void StageView::celebrate(Track track) {
	auto flying = find("flying");
	flying->removeChildren();
	if (!step || pet_role_list.empty()) return;
	const Vec2 heart = pages->position();
	for (size_t i = 0; i < places; ++i)
		if (track == Track::Strength && last_array[i])
			flyInto(*flying, fmt::format("icon/head/pet/{}.png", last_array[i]->icon_id), cells[i]->position(), heart);
	for (size_t i = 0; i < std::min<size_t>(2, step->needs.size()); ++i)
		flyInto(*flying, fmt::format("icon/goods/{}.png", Config::Goods[step->needs[i].goods_id].icon_id),
		        find(fmt::format("goods{}", i + 1))->position(), heart);
	lightBurst(*flying, heart, 2, 0.12);
	pet_role_list[static_cast<size_t>(cur_select - 1)]->find<PetFigure>("now")->hop();
	the<AudioManager>().playEffect("sounds/ui_equip_rankup.ogg");
}

// ---- The pets that strengthening takes ----

std::vector<PetVo> StageView::fitting() const {
	if (!step) return {};
	auto pets = PetUtils::getEvolveList(step->sprite_lv);
	std::erase_if(pets, [](const PetVo& pet) { return pet.pet_evolve_lv > 0; });
	return pets;
}

void StageView::dropPets() {
	auto pets = fitting();
	for (size_t i = 0; i < places; ++i)
		if (last_array[i] && (std::cmp_greater_equal(i, step->sprite_num) ||
		                      std::ranges::find(pets, last_array[i]->key, &PetVo::key) == pets.end()))
			last_array[i].reset();
}

void StageView::SelectPet(size_t place) {
	if (!step) return;
	auto pets = fitting();
	for (const auto& chosen : last_array)
		if (chosen) std::erase_if(pets, [&](const PetVo& pet) { return pet.key == chosen->key; });
	open<pet::PetComposeSelectView>(
	    std::move(pets), [this, place](const PetVo& pet) { addSpriteImg(pet, place); }, "", "添 加");
}

void StageView::addSpriteImg(const PetVo& pet, size_t place) {
	last_array[place] = pet;
	showPlace(place);
}

void StageView::showPlace(size_t place) {
	const auto& pet = last_array[place];
	cells[place]->setPetInfo(pet ? &*pet : nullptr);
	cells[place]->setPetStar(pet ? pet->pet_star : 0);
	constexpr int caption = 16;
	cells[place]->setPetName(pet ? "" : fmt::format("[添加{}星精灵]", step ? step->sprite_lv : 1), caption);
}

} // namespace mirevale::stage
