#include "modules/pets/pet/PetRefineView.h"

#include "config/Talent.h"
#include "engine/scene/Action.h"
#include "pieces/PetItem.h"
#include "player/PetController.h"
#include "player/PetEvents.h"
#include "player/RoleEvents.h"
#include "player/pet_lang.h"
#include "ui/AudioManager.h"
#include "ui/ColorUtils.h"
#include "ui/Money.h"
#include "ui/tell.h"

namespace mirevale::pet {

namespace {

/// What it was born with, then what it has won.
std::vector<int> talentsOf(const PetVo& pet) {
	std::vector<int> talents = pet.base_gift;
	talents.insert(talents.end(), pet.special_gift.begin(), pet.special_gift.end());
	std::ranges::sort(talents);
	talents.insert(talents.end(), pet.other_gift.begin(), pet.other_gift.end());
	return talents;
}

} // namespace

PetRefineView::PetRefineView()
    : ScreenView("pet/petRefineView.xml", {.tab = 3})
    , figure(find<PetFigure>("figure"))
    , rows(find<ScrollView>("ScrollView_1"), "pet/petRefineItem.xml", {.gap = {0, 4}}) {
	onTap("btnRefine", [this] { refine(); });
	listen(GlobalEventType::COIN_AND_GOLD_UPDATE, [this] { showPrice(); });
	listen(GlobalEventType::PET_LIST_NEW, [this] {
		const auto& pets = the<PetController>().model.pet_list;
		auto known = std::ranges::find(pets, info.key, &PetVo::key);
		// After a lost link it may have other talents than this screen has seen.
		if (!isShown() || known == pets.end() || talentsOf(*known) == talentsOf(info)) return;
		const auto before = talentsOf(std::exchange(info, *known));
		refresh(before);
	});
}

void PetRefineView::onEnter() {
	ScreenView::onEnter();
	find<ScrollView>("ScrollView_1")->scrollToStart();
	refresh(talentsOf(info));
	showPrice();
}

void PetRefineView::showPrice() {
	constexpr int price = 2000;
	Price(price).show(*find<Money>("golds"));
}

void PetRefineView::refresh(const std::vector<int>& before) {
	constexpr int stages = 5;
	figure->setPetInfo(&info);
	const auto talents = talentsOf(info);
	// The stages that the pet has behind it: what is missing there was forgotten.
	const int reached = 2 * ((info.pet_shape - 1) % 3) + (info.pet_evolve_lv >= 5);
	const size_t born = talents.size() - info.other_gift.size();
	rows.show(std::max(talents.size(), born + stages), [&](Node& row, size_t i) {
		auto name = row.find<Label>("name"), desc = row.find<Label>("desc");
		auto cell = row.find<PetItem>("cell");
		row.stopActions();
		row.setOpacity(255);
		const bool known = i < talents.size();
		name->setColor(ColorUtils::getRgbaColor(known ? Palette::Orange : Palette::White));
		if (!known) {
			cell->setPicture("commonUI/newres/question.png");
			cell->setSelect(false);
			const int stage = static_cast<int>(i - born) + 1;
			name->setText(std::string(pet_lang.list("infoContent")[stage]));
			desc->setText(stage <= reached ? "已遗忘，洗练时可能重新获得" : "");
			return;
		}
		const auto& talent = Config::Talent[talents[i]];
		cell->setGift(talents[i]);
		name->setText(talent.name);
		desc->setText(talent.desc);
		const bool fresh = std::ranges::find(before, talents[i]) == before.end();
		cell->setSelect(fresh);
		if (!fresh) return;
		row.setOpacity(0);
		row.run(sequence(delay(0.08 * static_cast<double>(i)), fadeIn(0.3)));
	});
}

void PetRefineView::refine() {
	auto text = [](int colour, const char* part) { return ColorUtils::formatRichText(colour, part); };
	const AlertRequest question{.content = text(Palette::White, "超进化洗练天赋每次需要消耗2000钻石,") +
	                                       text(Palette::White, "并且有几率") + text(Palette::Red, "遗忘") +
	                                       text(Palette::White, "已有天赋，是否继续？"),
	                            .rich = true,
	                            .title = "提  示",
	                            .cancelLabel = "不去",
	                            .confirmLabel = "走起",
	                            .tickKey = "petRefine"};
	the<PetController>().pets.order(
	    {.message = MessageWriter(50073).write<"k">(info.key),
	     .question = [question](const auto&) { return question; },
	     .done = [this](MessageReader& answer, bool here) { refined(answer.read<PetVo>(), here); }});
}

void PetRefineView::refined(const PetVo& pet, bool here) {
	if (here) {
		const auto before = talentsOf(std::exchange(info, pet));
		refresh(before);
		figure->hop();
		the<AudioManager>().playEffect("sounds/ui_equip_rankup.ogg");
	} else {
		tell(fmt::format("{}洗练成功", pet.title()));
	}
	the<PetController>().changed({pet});
}

} // namespace mirevale::pet
