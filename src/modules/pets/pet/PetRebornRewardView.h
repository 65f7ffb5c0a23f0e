#pragma once

#include "pieces/GoodsItem.h"
#include "player/BaseGoods.h"
#include "player/PetEvents.h"
#include "player/PetUtils.h"
#include "player/PetVo.h"
#include "ui/PopupView.h"
#include "ui/RowList.h"

namespace mirevale::pet {

/// Shows what a pet's rebirth gives back, and asks for the last word. open<PetRebornRewardView>(pet, rewards, [this] {
/// go(); })
class PetRebornRewardView : public PopupView {
public:
	PetRebornRewardView()
	    : PopupView("pet/petRebornRewardView.xml")
	    , rows(find<ScrollView>("list"), "pet/petRebornReward.xml", {.columns = 4}) {
		onTap("btn_sure", [this] {
			onExit();
			confirmed();
		});
		listen(GlobalEventType::PET_LIST_NEW, [this] {
			const auto pets = PetUtils::getRebornSelectList();
			if (isShown() && std::ranges::find(pets, pet.key, &PetVo::key) == pets.end()) onExit();
		});
	}

	void setInfo(const PetVo& newPet, const std::vector<BaseGoods>& rewards, std::function<void()> newConfirmed) {
		pet = newPet;
		confirmed = std::move(newConfirmed);
		setText("question", fmt::format("{}将回到1级、未觉醒的样子，并返还：", pet.title()));
		rows.show(rewards.size(), [&](Node& row, size_t i) {
			auto cell = row.find<GoodsItem>("cell");
			cell->setBaseGoodsInfo(rewards[i].goods_type);
			cell->setInfo(true);
			row.find<Label>("name")->setText(rewards[i].goods_name);
			row.find<Label>("count")->setText(fmt::format("x{}", rewards[i].num));
		});
		find<ScrollView>("list")->scrollToStart();
	}

private:
	PetVo pet;
	std::function<void()> confirmed;
	RowList<> rows;
};

} // namespace mirevale::pet
