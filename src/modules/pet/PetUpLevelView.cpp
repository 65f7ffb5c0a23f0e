#include "modules/pet/PetUpLevelView.h"

#include "common/AudioManager.h"
#include "common/ColorUtils.h"
#include "common/RichLabel.h"
#include "config/ElvesExp.h"
#include "engine/scene/Action.h"
#include "language/Texts.h"
#include "modules/bag/BagEvents.h"
#include "modules/bag/GoodsItem.h"
#include "modules/bag/ItemLocation.h"
#include "modules/pet/PetEvents.h"
#include "modules/pet/PetUplevel.h"
#include "utils/utils.h"

namespace mirevale::pet {

namespace {

constexpr int cells = 6;
constexpr PetUtils::Prop props[] = {PetUtils::Attack, PetUtils::Life, PetUtils::Defence, PetUtils::Speed};

/// The crystals of a plan in their colours, as what a press takes.
std::string costOf(const std::vector<PetUtils::Crystals>& plan) {
	std::string text;
	for (const auto& crystals : plan) {
		const auto& row = Config::Goods[crystals.type_id];
		text += ColorUtils::formatRichText(row.color + 1, fmt::format("{}x{} ", row.goods_name, crystals.num));
	}
	return text;
}

/// What a pet's level needs, and 0 for the last one.
int64_t needOf(const PetVo& pet) {
	const auto* row = Config::ElvesExp.find(pet.pet_lv);
	return row && pet.pet_lv < static_cast<int>(Config::ElvesExp.size()) ? row->exp : 0;
}

} // namespace

PetUpLevelView::PetUpLevelView()
    : ScreenView("pet/petUpLevelView.xml", {.tab = 3})
    , pages(find<PageView>("pages"))
    , bar(find<LoadingBar>("exp")) {
	onTap("backBtn", [] { back(); });
	onTap("Button_2", [this] { upLevel(1); });
	onTap("Button_3", [this] { upLevel(10); });
	pages->onTurned([this](int page) {
		if (page + 1 == select) return;
		select = page + 1;
		refresh();
	});
	listen(PetEventType::PET_EAT_REVIEW, [this](const PetVo& next) {
		if (isShown() && pet() && pet()->uid == next.uid) refreshText(next);
	});
	listen(PetEventType::PET_VO_UPDATE, [this](const PetVo& fed) {
		if (!isShown() || !pet() || pet()->uid != fed.uid) return;
		const bool grown = fed.pet_lv > shown.pet_lv;
		if (grown || fed.pet_exp != shown.pet_exp) celebrate(grown);
		refresh();
	});
	listen(GlobalEventType::GOODS_UPDATE, [this](int location) {
		if (isShown() && location == LOCATION_BAG) showCrystals();
	});
}

const PetVo* PetUpLevelView::pet() const {
	const auto& team = PetController::getInstance().model.pet_fight_list;
	return select >= 1 && select <= std::ssize(team) ? &team[static_cast<size_t>(select - 1)] : nullptr;
}

void PetUpLevelView::onEnter() {
	ScreenView::onEnter();
	if (!pet()) select = 1;
	refresh();
	pages->turnTo(select - 1, 0);
}

void PetUpLevelView::onExit() {
	ScreenView::onExit();
	find("flying")->removeChildren();
}

void PetUpLevelView::refresh() {
	showPages();
	const auto* chosen = pet();
	find("growth")->setVisible(chosen);
	if (!chosen) return;
	auto header = find("header");
	header->find<Label>("name")->setText(chosen->title());
	header->find<Label>("name")->setColor(ColorUtils::getRgbaColor(PetUtils::starColor(chosen->pet_star)));
	PetUtils::showStars(*header, *chosen);
	// The row is as long as seven stars.
	auto stars = header->find("stars");
	const float missing = static_cast<float>(7 - chosen->pet_star) / 7;
	stars->setPosition((header->size().width + missing * stars->size().width) / 2, stars->position().y);
	refreshText(*chosen);
	showExp();
	shown = *chosen;
	showCrystals();
}

void PetUpLevelView::showPages() {
	const auto& team = PetController::getInstance().model.pet_fight_list;
	for (size_t i = 0; i < std::max(figures.size(), team.size()); ++i) {
		if (i == figures.size()) {
			auto figure = make<PetFigure>();
			figure->setLabelled(false);
			figure->setScale(1.6f);
			figure->setPosition(pages->size().width / 2, 160);
			auto page = make<Node>();
			page->setSize(pages->size());
			page->add(figure);
			pages->add(page);
			figures.push_back(figure);
		}
		figures[i]->parent()->setVisible(i < team.size());
		if (i < team.size()) figures[i]->setPetInfo(&team[i]);
	}
	pages->arrange();
}

void PetUpLevelView::showCrystals() {
	const auto owned = PetUtils::getStoneNeed();
	for (int i = 0; i < cells; ++i) {
		auto cell = find<bag::GoodsItem>(fmt::format("cell{}", i + 1));
		if (i < std::ssize(owned)) {
			const auto& crystals = owned[static_cast<size_t>(i)];
			cell->setBaseGoodsInfo({crystals.type_id, static_cast<int>(crystals.num)});
			cell->setInfo(true);
		} else {
			cell->setEmpty();
		}
	}
	const auto* chosen = pet();
	if (!chosen) return;
	const bool highest = needOf(*chosen) == 0;
	for (auto [name, levels] : {std::pair{"cost1", 1}, {"cost10", 10}}) {
		auto plan = highest ? std::nullopt : PetUtils::getStoneNeedByLv(*chosen, levels);
		find<RichLabel>(name)->setLabelString(plan ? costOf(*plan) : "");
		if (levels > 1) continue;
		if (plan && !plan->empty())
			PetController::getInstance().request50021(*chosen, PetUtils::getStoneGoodsList(*plan));
		else
			refreshText(*chosen);
	}
}

void PetUpLevelView::refreshText(const PetVo& next) {
	const auto* chosen = pet();
	auto show = [this](const std::string& line, int before, int after) {
		setText(line + "Now", std::to_string(before));
		setText(line + "Next", std::to_string(after));
		find<Label>(line + "Next")->setColor(ColorUtils::getRgbaColor(after > before ? 2 : 1));
	};
	show("level", chosen->pet_lv, next.pet_lv);
	for (auto prop : props) show(fmt::format("prop{}", static_cast<int>(prop)), chosen->prop(prop), next.prop(prop));
}

void PetUpLevelView::showExp() {
	const auto* chosen = pet();
	const int64_t need = needOf(*chosen);
	setText("expText", need > 0 ? formatText(pet_lang.list("content")[5], std::max<int64_t>(0, need - chosen->pet_exp))
	                            : "已满级");
	const double target = need > 0 ? percentOf(chosen->pet_exp, static_cast<double>(need)) : 100;
	bar->stopActions();
	if (shown.uid != chosen->uid) return bar->setPercent(target);
	// A new level fills the bar first.
	const double from = bar->percent(), whole = chosen->pet_lv > shown.pet_lv ? 100 + target : target;
	bar->run(gradual(0.6, [this, from, whole](Node&) {
		return [this, from, whole](float share) {
			const double percent = from + (whole - from) * share;
			bar->setPercent(percent > 100 ? percent - 100 : percent);
		};
	}));
}

void PetUpLevelView::upLevel(int levels) {
	const auto* chosen = pet();
	if (!chosen) return;
	auto plan = PetUtils::getStoneNeedByLv(*chosen, levels);
	if (!plan) return;
	if (plan->empty()) return UITools::showLeader(UITools::Goods, "水晶");
	PetController::getInstance().request50020(*chosen, PetUtils::getStoneGoodsList(*plan));
}

void PetUpLevelView::celebrate(bool newLevel) {
	auto flying = find("flying");
	flying->removeChildren();
	const Vec2 heart = pages->position();
	const auto owned = PetUtils::getStoneNeed();
	for (int i = 0; i < cells && i < std::ssize(owned); ++i) {
		auto crystal = make<Picture>(fmt::format("icon/goods/{}.png", owned[static_cast<size_t>(i)].type_id));
		crystal->setPosition(find(fmt::format("cell{}", i + 1))->position());
		crystal->run(sequence(delay(0.04 * i), eased(Ease::SineIn, together(moveTo(0.3, heart), scaleTo(0.3, 0.4f))),
		                      removeSelf()));
		flying->add(crystal);
	}
	the<AudioManager>().playEffect(newLevel ? "sounds/ui_equip_rankup.ogg" : "sounds/equip.ogg");
	if (!newLevel) return;
	figures[static_cast<size_t>(select - 1)]->hop();
	auto light =
	    UITools::createAnimate("levelUp", "levelUp_", 1, 10, {.onEnd = [flying] { flying->removeChildren(); }});
	light->setScale(1.8f);
	light->setPosition(heart);
	flying->add(light, 1);
}

} // namespace mirevale::pet
