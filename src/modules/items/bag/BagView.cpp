#include "modules/items/bag/BagView.h"

#include "modules/items/bag/FilterView.h"
#include "modules/items/bag/GoodsTips.h"
#include "modules/items/bag/WholeSaleView.h"
#include "modules/items/bag/filters.h"
#include "modules/trainer/skill/SkillController.h"
#include "pieces/GoodsUseView.h"
#include "player/BagUtils.h"
#include "player/GoodsUtils.h"
#include "player/PetController.h"
#include "player/PetEvents.h"
#include "player/PetUtils.h"
#include "player/bag_lang.h"
#include "player/ownCoins.h"
#include "ui/Alert.h"
#include "ui/CustomTabbar.h"
#include "ui/Features.h"
#include "ui/tell.h"

namespace mirevale::bag {

BagView::BagView()
    : ScreenView("bag/bag.xml", {.tab = 5})
    , cells(find<ScrollView>("ScrollView_1"), [] { return make<BagCell>(); }, {.columns = 5, .gap = {4, 0}})
    , petCells(find<ScrollView>("pets"), [this] { return make<PetSelectItem>(find("pets")); }, {.gap = {0, 8}})
    , selectType(everyEquip)
    , selectStars(everyPet) {
	find<CustomTabbar>("tabs")->setCallback([this](int tab) {
		selectType = everyEquip;
		selectStars = everyPet;
		showTab(tab);
	});
	onTap("Button_3",
	      [this] { open<WholeSaleView>(showViewPanel == PET ? WholeSaleView::Pets : WholeSaleView::Equip); });
	onTap("Button_4", [this] { chooseFilter(); });
	onTap("Button_5", [this] { the<Features>().open(showViewPanel == PET ? "petCompose" : "furnace"); });
	onTap("Button_6", [this] { expand(); });
	shows(the<BagController>().items, [this](const BagModel& now) {
		setText("Text_1", fmt::format("{}/{}", now.bagUseNum, now.bagMaxNum));
		if (showViewPanel != PET) update();
	});
	listen(GlobalEventType::PET_LIST_NEW, [this] {
		if (isShown() && showViewPanel == PET) update();
	});
}

void BagView::setInfo(int tab) {
	if (tab >= EQUIP && tab <= PET) showViewPanel = tab;
}

void BagView::onEnter() {
	find<CustomTabbar>("tabs")->changeState(showViewPanel);
	ScreenView::onEnter();
	showTab(showViewPanel);
}

void BagView::onExit() {
	ScreenView::onExit();
	the<BagController>().news.markSeen();
}

void BagView::showTab(int tab) {
	showViewPanel = tab;
	// Not every server names the pets that an egg or a prize has brought, and the sale takes them, too.
	if (tab == PET) the<PetController>().pets.refresh();
	update();
	for (const char* list : {"ScrollView_1", "pets"}) find<ScrollView>(list)->scrollToStart();
}

void BagView::update() {
	bool petTab = showViewPanel == PET;
	auto texts = bag_lang.list("content");
	// A filter in force is named on its button.
	std::string filter(texts[petTab ? 3 : 1]);
	if (petTab && selectStars != everyPet) filter = bag_lang.list("petSelectContent")[selectStars];
	if (showViewPanel == EQUIP && selectType != everyEquip) filter = bag_lang.list("equipSelectContent")[selectType];
	find<Button>("Button_4")->setTitle(filter.substr(0, filter.find('*')));
	find<Button>("Button_5")->setTitle(std::string(texts[petTab ? 4 : 2]));
	find("pets")->setVisible(petTab);
	find("ScrollView_1")->setVisible(!petTab);
	if (petTab)
		showPets();
	else
		showItems();
}

void BagView::showItems() {
	goods_list.clear();
	std::ranges::copy_if(owned().bag(), std::back_inserter(goods_list), [this](const GoodsVo& item) {
		bool word = GoodsUtils::isInscription(item.type_id).has_value();
		switch (showViewPanel) {
		case EQUIP:
			return passes(item, selectType);
		case WORD:
			return word;
		default:
			return !item.isEquip() && !word;
		}
	});
	if (showViewPanel == WORD)
		BagUtils::sortFun(goods_list);
	else
		GoodsUtils::sortEquip(goods_list);

	better.clear();
	for (const auto& piece : BagUtils::getNewEquipArrForRole()) better.insert(piece.key);
	for (const auto& pet : the<PetController>().model.pet_fight_list)
		for (const auto& piece : BagUtils::getNewPetEquipPosArr(pet.pet_pos)) better.insert(piece.key);

	showEmpty(goods_list.empty());
	// Free places fill what can be seen of the bag. More than two views of cells come bit by bit.
	constexpr size_t seen = 25, perTick = 50;
	auto fill = [this](BagCell& cell, size_t i) {
		if (i >= goods_list.size()) return cell.setFree();
		cell.setInfo(goods_list[i], signOf(goods_list[i]));
		cell.onTap([this, i, &cell] {
			if (i >= goods_list.size()) return;
			GoodsVo item = goods_list[i];
			the<BagController>().news.markSeen(item);
			cell.setInfo(item, signOf(item));
			tapped(item);
		});
	};
	cells.show(goods_list.empty() ? 0 : std::max(seen, goods_list.size()), fill, perTick);
}

void BagView::showPets() {
	const auto& resting = the<PetController>().model.pet_unfight_list;
	pets = PetUtils::sortPetList(selectStars == everyPet ? resting : PetUtils::getPetListByStar(resting, selectStars),
	                             true);
	constexpr size_t perTick = 6;
	petCells.show(
	    pets.size(), [this](PetSelectItem& row, size_t i) { row.setInfo(pets[i]); }, perTick);
	showEmpty(pets.empty());
}

void BagView::showEmpty(bool empty) {
	constexpr const char* hints[] = {"", "战斗会带回新的装备", "礼包、奖励和买来的东西都放在这里",
	                                 "在技能专精里可以抽到铭文", "不出战的精灵在这里休息"};
	find("hint")->setVisible(empty);
	setText("hint", hints[showViewPanel]);
}

Sign BagView::signOf(const GoodsVo& item) const {
	if (better.contains(item.key)) return Sign::Better;
	// Plain equipment that helps nobody comes all the time.
	constexpr int fine = 2;
	const bool plain = item.isEquip() && !item.fashion && item.color < fine;
	if (!plain && the<BagController>().news.contains(item)) return Sign::New;
	if (showViewPanel == WORD) {
		const auto& skills = the<skill::SkillController>().skills();
		return skills.isCanLearn(item.type_id)  ? Sign::Better
		       : skills.isLearned(item.type_id) ? Sign::Learned
		                                        : Sign::None;
	}
	return showViewPanel == GOODS && BagUtils::isUsable(item) ? Sign::Usable : Sign::None;
}

void BagView::tapped(const GoodsVo& item) {
	if (item.isEquip())
		open<GoodsTips>(item);
	else if (showViewPanel == WORD)
		the<skill::SkillController>().openLearnView(item.type_id);
	else
		the<GoodsUseView>().updateView(item);
}

void BagView::chooseFilter() {
	std::vector<FilterView::Choice> choices;
	if (showViewPanel == PET) {
		const auto& resting = the<PetController>().model.pet_unfight_list;
		for (int stars = 1; stars <= everyPet; ++stars) {
			auto count = stars == everyPet ? std::ssize(resting) : std::ranges::count(resting, stars, &PetVo::pet_star);
			choices.push_back({formatText(bag_lang.list("petSelectContent")[stars], count),
			                   stars == everyPet ? 1 : std::min(stars, 6)});
		}
	} else {
		const auto& items = owned().bag();
		for (int filter = 1; filter <= everyEquip; ++filter) {
			auto count = std::ranges::count_if(items, [=](const GoodsVo& item) { return passes(item, filter); });
			constexpr int firstQuality = 7, lastQuality = 11;
			bool quality = filter >= firstQuality && filter <= lastQuality;
			choices.push_back({formatText(bag_lang.list("equipSelectContent")[filter], count),
			                   quality ? filter - firstQuality + 1 : 1});
		}
	}
	open<FilterView>(std::move(choices), [this](int choice) {
		if (showViewPanel == PET) {
			selectStars = choice;
		} else {
			selectType = choice;
			showViewPanel = EQUIP;
			find<CustomTabbar>("tabs")->changeState(EQUIP);
		}
		showTab(showViewPanel);
	});
}

void BagView::expand() {
	the<BagController>().items.order({.message = MessageWriter(15003),
	                                  .price = [](const BagModel& now) { return Price(now.bagUpNeedGolds); },
	                                  .question =
	                                      [](const BagModel& now) {
		                                      return AlertRequest{
		                                          .content = formatText(bag_lang["bagMaxUp"], now.bagUpNeedGolds)};
	                                      },
	                                  .done =
	                                      [](MessageReader& answer) {
		                                      const auto [most, price, golds] = answer.read<"hii">();
		                                      setOwnDiamonds(golds);
		                                      tell(bag_lang.result(1));
		                                      the<BagController>().items.change([&](BagModel& now) {
			                                      now.bagMaxNum = most;
			                                      now.bagUpNeedGolds = price;
		                                      });
	                                      }});
}

} // namespace mirevale::bag
