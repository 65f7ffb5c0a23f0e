#include "modules/pets/pet/PetAwakenView.h"

#include "engine/scene/Action.h"
#include "modules/pets/pet/PetAwakenTalentView.h"
#include "modules/pets/pet/PetComposeSelectView.h"
#include "pieces/GoodsItem.h"
#include "pieces/PetFigure.h"
#include "pieces/PetItem.h"
#include "player/BagEvents.h"
#include "player/BagUtils.h"
#include "player/PetEvents.h"
#include "player/PetUtils.h"
#include "player/RoleEvents.h"
#include "player/ownCoins.h"
#include "player/pet_lang.h"
#include "ui/Alert.h"
#include "ui/AudioManager.h"
#include "ui/ColorUtils.h"
#include "ui/Money.h"
#include "ui/lightBurst.h"
#include "ui/runTo.h"
#include "ui/showCost.h"
#include "ui/tell.h"

namespace mirevale::pet {

namespace {

constexpr int stars = 7, extras = 3;

/// "2星3阶"
std::string levelText(int level) { return fmt::format("{}星{}阶", level / 10, level % 10); }

int64_t amountOf(int type) { return BagUtils::getBagGoodsNumByTypeId(type); }

/// Has a number run from what a label shows to a new one.
void countTo(Label& label, int value) { runTo(label, std::atoi(label.text().c_str()), value); }

} // namespace

PetAwakenView::PetAwakenView()
    : ScreenView("pet/petAwakenView.xml", {.tab = 3})
    , info(
          59501, [this](MessageWriter& message) { message.write<"k">(pet.key); }, pet_lang, "awakenResult") {
	for (size_t i = 0; i < places; ++i)
		UITools::initButton(find(fmt::format("pet{}", i + 1)), [this, i] { choose(i); });
	onTap("btnUp", [this] { awaken(); });
	onTap("btnTalent", [this] {
		if (info) open<PetAwakenTalentView>(*info);
	});
	UITools::addSpriteEvent(find("stage"), false, [this] { finish(); });
	find("shine")->run(forever(rotateBy(20, 360)));

	keep(info.watch([this] { return isShown(); }, [this](const AwakenInfo& news) { update(news); }));
	listen(GlobalEventType::GOODS_UPDATE, [this](int location) {
		if (isShown() && location == LOCATION_BAG) refresh();
	});
	listen(GlobalEventType::PET_LIST_NEW, [this] {
		if (isShown()) renew();
	});
	listen(GlobalEventType::COIN_AND_GOLD_UPDATE, [this] {
		if (isShown() && info) showPrice();
	});
}

void PetAwakenView::setInfo(const PetVo& newPet) {
	pet = newPet;
	info.forget();
	shownLevel = -1;
	select_list = {};
	for (size_t i = 1; i <= AwakenInfo::names.size(); ++i)
		find(fmt::format("prop{}", i))->find<Label>("now")->setText("0");
	setText("powerNow", "0");
}

void PetAwakenView::onEnter() {
	ScreenView::onEnter();
	renew();
}

void PetAwakenView::onExit() {
	// Who leaves before the lights have arrived awakens nobody.
	send = nullptr;
	find("flying")->stopActions();
	find("flying")->removeChildren();
	ScreenView::onExit();
}

void PetAwakenView::update(const AwakenInfo& news) {
	const int before = std::exchange(shownLevel, news.cur_level);
	// What was chosen for the former step may have been used up.
	if (news.cur_level != before) select_list = {};
	refresh();
	if (before >= 0 && news.cur_level > before) celebrate(before);
}

void PetAwakenView::renew() {
	refresh();
	// The answer to an awakening may have been lost, or the pet was reborn while another screen was open.
	if (!info || info->cur_level != pet.pet_awaken_lv) info.ask();
}

void PetAwakenView::refresh() {
	const auto& all = the<PetController>().model.pet_list;
	if (auto found = std::ranges::find(all, pet.key, &PetVo::key); found != all.end()) pet = *found;
	find<PetFigure>("figure")->setPetInfo(&pet);
	setText("name", fmt::format("Lv.{} {}", pet.pet_lv, pet.title()));
	find<Label>("name")->setColor(ColorUtils::getRgbaColor(PetUtils::starColor(pet.pet_star)));
	find("growth")->setVisible(bool(info));
	find("places")->setVisible(info && !info->highest());
	if (!info) return;
	showLevel();
	showProps();
	showPlaces();
	showPrice();
}

void PetAwakenView::showLevel() {
	setText("preLevel", levelText(info->cur_level));
	setText("nextLevel", info->highest() ? "已满级" : levelText(info->next_level));
	for (int star = 1; star <= stars; ++star)
		find<Picture>(fmt::format("star{}", star))
		    ->setPath(star <= info->cur_level / 10 ? "petAwaken/newres/pet_star2.png"
		                                           : "petAwaken/newres/pet_star3.png");
	auto next = std::ranges::find_if(info->talent_list, [&](const auto& one) { return one.level > info->cur_level; });
	setText("labLock",
	        next == info->talent_list.end() ? "" : fmt::format("{}解锁：{}", levelText(next->level), next->desc));
}

void PetAwakenView::showProps() {
	for (size_t i = 0; i < AwakenInfo::names.size(); ++i) {
		auto line = find(fmt::format("prop{}", i + 1));
		line->find<Label>("label")->setText(AwakenInfo::names[i]);
		countTo(*line->find<Label>("now"), info->preProp[i]);
		int64_t more = int64_t{info->nextProp[i]} - info->preProp[i];
		line->find<Label>("more")->setText(more > 0 ? fmt::format("+{}", more) : "");
	}
	countTo(*find<Label>("powerNow"), pet.fight_num);
}

void PetAwakenView::showPlaces() {
	consume_flag2 = true;
	std::map<int, int64_t> needed;
	for (size_t i = 0; i < places; ++i) {
		const auto need = info->need(i);
		auto cell = find<PetItem>(fmt::format("pet{}", i + 1));
		auto goods = find<GoodsItem>(fmt::format("goods{}", i + 1));
		cell->setVisible(need.isPet());
		goods->setVisible(!need.isPet());
		auto& chosen = select_list[i];
		if (!need.isPet()) {
			chosen.reset();
			needed[need.type_id] += need.num;
			const bool enough = amountOf(need.type_id) >= needed[need.type_id];
			goods->setBaseGoodsInfo({need.type_id, 1});
			goods->setInfo(true);
			showCost(*find<Label>(fmt::format("goodsName{}", i + 1)),
			         fmt::format("{}:{}/{}", Config::Goods[need.type_id].goods_name, amountOf(need.type_id), need.num),
			         enough, Palette::Green);
			consume_flag2 = consume_flag2 && enough;
			continue;
		}
		setText(fmt::format("goodsName{}", i + 1), "");
		// Somebody who was chosen may have been locked or used up since.
		const auto fitting = PetUtils::getAwakenSelectList(need.type_id, {});
		if (chosen && std::ranges::find(fitting, chosen->key, &PetVo::key) == fitting.end()) chosen.reset();
		cell->setPetInfo(chosen ? &*chosen : nullptr);
		cell->setPetStar(chosen ? chosen->pet_star : need.type_id);
		cell->setPetName(chosen ? fmt::format("Lv.{} {}", chosen->pet_lv, chosen->title()) : "[请选择宠物]",
		                 chosen ? PetUtils::starColor(chosen->pet_star) : Palette::White);
		consume_flag2 = consume_flag2 && chosen;
	}
}

void PetAwakenView::showPrice() {
	consume_flag = true;
	for (size_t i = 0; i < extras; ++i) {
		auto cell = find<GoodsItem>(fmt::format("extra{}", i + 1));
		cell->setVisible(i < info->goods_list.size());
		if (!cell->visible()) continue;
		const auto& need = info->goods_list[i];
		cell->setBaseGoodsInfo({need.type_id, 1});
		cell->setInfo(true);
		cell->setGoodsNumAndNeeds(amountOf(need.type_id), need.num);
		consume_flag = consume_flag && amountOf(need.type_id) >= need.num;
	}
	// They stand in the middle above their button, however many there are.
	constexpr float middle = 170, aCell = 106;
	const auto shown = static_cast<float>(std::min(info->goods_list.size(), size_t{extras}));
	find("extras")->setPosition(middle + aCell / 2 * (extras - shown), find("extras")->position().y);
	find("price")->setVisible(!info->highest());
	find("complete")->setVisible(info->highest());
	Price(info->golds, Money::Kind::Coins).show(*find<Money>("labGolds"));
}

void PetAwakenView::choose(size_t place) {
	if (!info || send) return;
	std::vector<PetVo> selected{pet};
	for (const auto& chosen : select_list)
		if (chosen) selected.push_back(*chosen);
	const int least = info->need(place).type_id;
	open<PetComposeSelectView>(
	    PetUtils::getAwakenSelectList(least, selected),
	    [this, place](const PetVo& chosen) {
		    select_list[place] = chosen;
		    showPlaces();
	    },
	    fmt::format("需要未上阵的{}星以上精灵：\n1级、未进化、未锁定", least));
}

void PetAwakenView::awaken() {
	if (send || Orders::isOrdering(59502)) return refuse("觉醒中..");
	// What the next step takes isn't known yet, perhaps since an answer was lost.
	if (info && !info.isCurrent()) {
		info.ask();
		the<PetController>().pets.ask();
		the<BagController>().askFor(LOCATION_BAG);
		return refuse("觉醒中..");
	}
	constexpr int highest = 2;
	if (info && info->highest()) return info.refuse(highest);
	if (!info || !consume_flag || !consume_flag2) return refuse("道具不足");
	if (ownCoins() < info->golds) return refuse("金币不足");

	std::vector<PetVo> food;
	std::string precious;
	for (size_t i = 0; i < places; ++i) {
		const auto& chosen = select_list[i];
		if (!chosen) continue;
		food.push_back(*chosen);
		if (PetUtils::isPrecious(*chosen, info->need(i).type_id))
			precious += fmt::format("{}{}星{}", precious.empty() ? "" : "、", chosen->pet_star, chosen->title());
	}
	if (precious.empty()) return start(food);
	the<Alert>().showAlert(
	    {.content = fmt::format("{}比所需的精灵珍贵，觉醒后会消失，是否继续？", precious), .confirm = [this, food] {
		     if (isShown() && !send) start(food);
	     }});
}

void PetAwakenView::start(const std::vector<PetVo>& food) {
	send = [this, food] { giveOrder(food); };

	auto flying = find("flying");
	auto put = [&](const char* effect, int last, double frame, Vec2 place, Vec2 scale) {
		auto animation = UITools::createAnimate(fmt::format("petAwaken/{}", effect), fmt::format("{}_", effect), 0,
		                                        last, {.delay = frame}, true);
		animation->setPosition(place);
		animation->setScale(scale);
		flying->add(animation);
	};
	const Vec2 heart = find("figure")->position() + Vec2{0, 30};
	put("awakenUp", 7, 0.15, heart, {2, 2});
	for (size_t i = 0; i < places; ++i) {
		Vec2 from = find(fmt::format("pet{}", i + 1))->position();
		put("awakenFly", 5, 0.12, (from + heart) * 0.5f, {from.x < heart.x ? 1.2f : -1.2f, 1.2f});
	}
	the<AudioManager>().playEffect("sounds/pet_compose.ogg");
	constexpr double arrival = 1.2;
	flying->after(arrival, [this] { finish(); });
}

void PetAwakenView::finish() {
	auto go = std::exchange(send, nullptr);
	if (!go) return;
	find("flying")->stopActions();
	find("flying")->removeChildren();
	go();
}

void PetAwakenView::giveOrder(const std::vector<PetVo>& food) {
	MessageWriter message(59502);
	constexpr int one = 1;
	message.write<"k">(pet.key).list(food, [&](const PetVo& eaten) { message.write<"ii">(eaten.key.id, one); });
	std::vector<Key> gone;
	for (const auto& eaten : food) gone.push_back(eaten.key);
	info.order({.message = std::move(message),
	            .stands = [level = info->cur_level](const AwakenInfo& now) { return now.cur_level == level; },
	            .done =
	                [gone, name = pet.title()](MessageReader&, bool here) {
		                if (!here) tell(fmt::format("{}觉醒成功", name));
		                the<PetController>().changed({}, gone);
	                }});
}

void PetAwakenView::celebrate(int levelBefore) {
	find<PetFigure>("figure")->hop();
	auto level = find("preLevel");
	level->stopActions();
	level->run(sequence(scaleTo(0.12, 1.5f), eased(Ease::SineOut, scaleTo(0.25, 1))));
	the<AudioManager>().playEffect("sounds/ui_equip_rankup.ogg");
	const int star = info->cur_level / 10;
	const bool newStar = star > levelBefore / 10 && star <= stars;
	the<Message>().pause(newStar ? 1 : 0.4);
	if (newStar) {
		auto lit = find(fmt::format("star{}", star));
		lit->setScale(3);
		lit->run(eased(Ease::SineOut, scaleTo(0.5, 1)));
		lightBurst(*find("flying"), find("figure")->position() + Vec2{0, 30}, 2, 0.08);
	}
	std::vector<MessageRow> rows{{fmt::format("觉醒至{}", levelText(info->cur_level))}};
	for (const auto& talent : info->talent_list)
		if (talent.level > levelBefore && talent.level <= info->cur_level)
			rows.push_back({talent.desc, ColorUtils::getRgbaColor(Palette::White)});
	tell(std::move(rows));
}

} // namespace mirevale::pet
