#include "modules/pets/pet/PetView.h"

#include "config/Feature.h"
#include "engine/scene/Particles.h"
#include "modules/items/treasure/MagicJewelController.h"
#include "modules/pets/pet/PetTalentView.h"
#include "modules/trainer/figure/FigurePropInfo.h"
#include "pieces/PetChangePosView.h"
#include "pieces/PetInfo.h"
#include "pieces/PetSelectView.h"
#include "pieces/showGate.h"
#include "player/BagEvents.h"
#include "player/GuardianController.h"
#include "player/PetEvents.h"
#include "player/PetUtils.h"
#include "player/RoleController.h"
#include "player/RoleEvents.h"
#include "player/levels.h"
#include "player/petGates.h"
#include "ui/ColorUtils.h"
#include "ui/Features.h"
#include "ui/Marks.h"
#include "ui/PowerCounter.h"
#include "ui/tell.h"

namespace mirevale::pet {

namespace {

/// Little lights that rise around a pet, in the colour of its element.
Ref<Particles> motesOf(int element) {
	constexpr Color colors[] = {{255, 232, 120}, {255, 150, 70}, {120, 210, 255}, {230, 190, 110}, {200, 140, 255}};
	Color color = colors[std::clamp(element, 1, 5) - 1];
	return make<Particles>(ParticleStyle{.rate = 7,
	                                     .life = {3.2f, 0.8f},
	                                     .area = {150, 26},
	                                     .angle = {90, 8},
	                                     .speed = {80, 30},
	                                     .startSize = {26, 10},
	                                     .endSize = {6, 4},
	                                     .startColor = color.withAlpha(230),
	                                     .endColor = color.withAlpha(0),
	                                     .additive = true});
}

} // namespace

PetView::PetView()
    : ScreenView("pet/petView.xml", {.tab = 3, .bar = ScreenFrame::None})
    , bar(find<PetBar>("bar"))
    , pages(find<PageView>("pages"))
    , loadout(*root)
    , gear(*root)
    , rolePart(*root) {
	bar->onChoose([this](int entry) { choose(entry); });
	pages->onTurned([this](int page) {
		if (page + 1 != select) choose(page + 1);
	});

	onTap("roleTouchPanel", [this] {
		role = true;
		showTab();
	});
	onTap("guardian", [this] { the<Features>().open("guardian", select); });
	onTap("switchBtn", [this] {
		loadout.toggle();
		showPet();
	});
	onTap("oneTapBtn", [this] { role ? rolePart.takeBest() : gear.takeBest(); });
	onTap("stoneBtn", [this] { role ? the<Features>().open("talent") : gear.toggle(); });
	onTap("stageBtn", [this] {
		if (mayOpen("stage.button")) the<Features>().open("stage", select);
	});
	onTap("starBtn", [this] { the<Features>().open("starMap", select); });
	onTap("Button_1", [] { open<PetChangePosView>(nullptr); });
	onTap("talentBtn", [] { open<PetTalentView>(); });
	auto tellMore = [this] {
		if (role && mainRole())
			open<figure::FigurePropInfo>(*mainRole());
		else if (const auto* chosen = pet(); chosen && !role)
			open<PetInfo>(*chosen);
	};
	UITools::initClick(find("props"), tellMore);
	UITools::initClick(find("role"), tellMore);
	onTap("auraBtn", tellMore);

	onPet("Button_0", [this](const PetVo&) { the<Features>().open("petAwaken", select); });
	onPet("Button_2", [this](const PetVo&) { the<Features>().open("petUplevel", select); });
	onPet("Button_3", [this](const PetVo& chosen) {
		if (chosen.pet_star < starsToEvolve) return refuse(fmt::format("{}星以上精灵才能进化", starsToEvolve));
		the<Features>().open("petEvolve", select);
	});
	onPet("Button_4", [](const PetVo& chosen) { open<PetSelectView>(&chosen, 0); });
	for (auto [button, feature] :
	     {std::pair("Button_fashion", "fashion"), {"Button_gem", "badge"}, {"Button_mj", "treasure"}})
		onTap(button, [feature] { the<Features>().open(feature); });
	showMark(*find("Button_gem"), "trainer.badge", {.picture = "bag/res/up.png", .scale = 0.8f});
	showMark(*find("Button_mj"), "trainer.treasure", {.scale = 0.8f});

	auto update = [this] {
		if (isShown()) refresh();
	};
	bar->onScroll([this] { isNew = false; });
	listen(GlobalEventType::PET_LIST_NEW, [this, update] {
		update();
		if (!isShown()) return;
		if (std::exchange(isNew, false)) revealMarked(*bar);
		ask();
	});
	listen(GlobalEventType::ROLE_UP_LEVEL, update);
	keep(
	    the<GuardianController>().guardians.watch([this] { return isShown(); }, [this](const auto&) { showHeader(); }));
	listen(GlobalEventType::FIGURE_UPDATE, [this] {
		if (isShown() && role) showTab();
	});
}

void PetView::onPet(const char* button, std::function<void(const PetVo&)> action) {
	onTap(button, [this, action = std::move(action)] {
		if (const auto* chosen = pet()) action(*chosen);
	});
}

const PetVo* PetView::pet() const {
	const auto& team = the<PetController>().model.pet_fight_list;
	return select >= 1 && select <= std::ssize(team) ? &team[static_cast<size_t>(select - 1)] : nullptr;
}

void PetView::setInfo(int place) {
	isNew = place == 0;
	if (place == Role) role = true;
	if (place < 1 || place > 6) return;
	role = false;
	select = place;
	// The bar goes there again, wherever it was left.
	bar->select(0);
}

void PetView::onEnter() {
	ScreenView::onEnter();
	refresh();
	pages->turnTo(select - 1, 0);
	if (isNew) revealMarked(*bar);
	the<PetController>().pets.ask();
	the<treasure::MagicJewelController>().jewel.ask();
}

void PetView::refresh() {
	find("stageBtn")->setVisible(isFeatureOpen("stage"));
	bool awakens = isFeatureOpen("petAwaken");
	find("Button_0")->setVisible(awakens);
	// Three wide buttons make room for a fourth.
	constexpr std::pair<const char*, std::pair<float, float>> places[] = {
	    {"Button_2", {120, 86}}, {"Button_3", {320, 242}}, {"Button_0", {400, 398}}, {"Button_4", {520, 554}}};
	for (auto [name, place] : places) {
		auto button = find<Button>(name);
		button->setSize({awakens ? 150.f : 184.f, 70});
		button->setPosition(awakens ? place.second : place.first, button->position().y);
	}

	const bool isGone = !pet();
	if (isGone) select = 1;
	showPages();
	if (isGone) pages->turnTo(0, 0);
	showPet();
	find<PowerCounter>("total")->show(the<PetController>().teamPower());
}

void PetView::showPages() {
	const auto& team = the<PetController>().model.pet_fight_list;
	// While nobody fights an empty platform waits.
	size_t count = std::max<size_t>(1, team.size());
	while (figures.size() > count) {
		figures.back()->parent()->remove();
		figures.pop_back();
	}
	while (figures.size() < count) {
		constexpr float large = 1.85f;
		auto page = make<Node>();
		page->setSize(pages->size());
		auto figure = make<PetFigure>();
		figure->setLabelled(false);
		figure->setScale(large);
		figure->setPosition(pages->size().width / 2, 208);
		page->add(figure);
		pages->add(page);
		UITools::initListTap(page, pages, [this] {
			const auto* chosen = pet();
			chosen ? void(open<PetInfo>(*chosen)) : void(open<PetSelectView>(nullptr, 1));
		});
		figures.push_back(figure);
	}
	for (size_t i = 0; i < count; ++i) figures[i]->setPetInfo(i < team.size() ? &team[i] : nullptr);
}

void PetView::choose(int entry) {
	role = false;
	bool other = std::exchange(select, entry) != entry;
	pages->turnTo(select - 1, other ? 0.25 : 0);
	if (other && pet()) figures[static_cast<size_t>(select - 1)]->hop();
	ask();
	showPet();
}

void PetView::ask() {
	const auto* chosen = pet();
	if (!chosen) return;
	the<PetController>().askForSkills(chosen->key);
	the<PetController>().askForRunes(chosen->key);
}

void PetView::showPet() {
	showHeader();
	loadout.show(pet());
	gear.show(pet());
	showTab();
}

void PetView::showHeader() {
	const auto* chosen = pet();
	find("header")->setVisible(chosen);
	showMark(*find("Button_2"), fmt::format("pet.{}.level", select), {.scale = 0.8f});
	auto cell = find<PetItem>("guardian");
	if (!isFeatureOpen("guardian"))
		cell->setOpenLv(Config::levelOf("guardian"));
	else if (const auto all = the<GuardianController>().guardians.orEmpty(); all.protector(select))
		cell->setPet(all.protector(select)->type_id);
	else
		cell->setEmpty();
	if (!chosen) return;
	if (std::exchange(element, chosen->pet_type) != chosen->pet_type) {
		find("motes")->removeChildren();
		find("motes")->add(motesOf(element));
	}
	find<Picture>("element")->setPath(fmt::format("commonUI/newres/prop_{}.png", chosen->pet_type));
	setText("name", fmt::format("Lv.{} {}", chosen->pet_lv, chosen->title()));
	find<Label>("name")->setColor(ColorUtils::getRgbaColor(PetUtils::starColor(chosen->pet_star)));
	PetUtils::showStars(*find("header"), *chosen);
}

void PetView::showTab() {
	find("petPart")->setVisible(!role);
	find("petButtons")->setVisible(!role);
	find("cells")->setVisible(!role);
	find("roleSelect")->setVisible(role);
	bar->select(role ? 0 : select);
	rolePart.setVisible(role);
	find("switchBtn")->setVisible(!role);
	find("auraBtn")->setVisible(role);
	if (role) showMark(*find("stoneBtn"), "trainer.talent", {.scale = 0.8f});
	find<Button>("switchBtn")->setTitle(loadout.showsSkills() ? "查看属性" : "查看技能");
	find("talentBtn")->setVisible(!role);
	showGate(*find("stoneBtn"), role ? Config::levelOf("talent") : runeGate(1));
	showGate(*find("starBtn"), "starMap");
	showGate(*find("stageBtn"), "stage.button");
	showGate(*find("Button_mj"), "treasure");
	const auto* own = mainRole();
	if (!role || !own) return;
	find<Button>("stoneBtn")->setPicture("pet/newres/gift_btn.png");
	find<Button>("oneTapBtn")->setTitle("一键换装");
	loadout.showAura(*own);
}

} // namespace mirevale::pet
