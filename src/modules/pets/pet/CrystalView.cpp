#include "modules/pets/pet/CrystalView.h"

#include "config/ElvesExp.h"
#include "core/utils.h"
#include "engine/scene/Action.h"
#include "pieces/GoodsItem.h"
#include "player/BagController.h"
#include "player/BagEvents.h"
#include "player/ItemLocation.h"
#include "player/PetEvents.h"
#include "player/RoleController.h"
#include "player/levels.h"
#include "ui/AudioManager.h"
#include "ui/ColorUtils.h"
#include "ui/Message.h"
#include "ui/RichLabel.h"
#include "ui/flyInto.h"

#include <ranges>

namespace mirevale::pet {

namespace {

constexpr int cells = 6;

/// The crystals of a plan in their colours, as what a press takes: two a line. What they are all called is only said
/// once.
std::string costOf(const std::vector<PetUtils::Crystals>& plan) {
	constexpr std::string_view crystal = "能量水晶";
	std::string text;
	for (const auto& crystals : plan) {
		const auto& row = Config::Goods[crystals.type_id];
		std::string_view name = row.goods_name;
		if (&crystals != &plan.back() && name.ends_with(crystal)) name.remove_suffix(crystal.size());
		const bool endsLine = (&crystals - plan.data()) % 2 == 1 && &crystals != &plan.back();
		text += ColorUtils::formatRichText(row.color + 1,
		                                   fmt::format("{}x{}{}", name, crystals.num, endsLine ? "\n" : " "));
	}
	return text;
}

} // namespace

CrystalView::CrystalView(std::string_view layout)
    : ScreenView(layout, {.tab = 3})
    , pages(find<PageView>("pages"))
    , bar(find<LoadingBar>("exp")) {
	onTap("backBtn", [] { back(); });
	for (const char* cost : {"cost1", "cost10"}) find<RichLabel>(cost)->setAlign(Align::Center);
	onTap("Button_2", [this] { upLevel(1); });
	onTap("Button_3", [this] { upLevel(10); });
	pages->onTurned([this](int page) {
		if (page + 1 == select) return;
		select = page + 1;
		refresh();
	});
	// After a lost link a pet may have grown more than this screen has seen.
	listen(GlobalEventType::PET_LIST_NEW, [this] {
		if (isShown()) refresh();
	});
	listen(GlobalEventType::GOODS_UPDATE, [this](int location) {
		if (isShown() && location == LOCATION_BAG) showCrystals();
	});
}

const PetVo* CrystalView::pet() const {
	const auto& all = pets();
	return select >= 1 && select <= std::ssize(all) ? &all[static_cast<size_t>(select - 1)] : nullptr;
}

void CrystalView::onEnter() {
	ScreenView::onEnter();
	if (!pet()) select = 1;
	shownPet = {};
	refresh();
	pages->turnTo(select - 1, 0);
}

void CrystalView::onExit() {
	ScreenView::onExit();
	find("flying")->removeChildren();
}

void CrystalView::refresh() {
	showPages();
	const auto* chosen = pet();
	for (const char* part : {"header", "growth", "details"}) find(part)->setVisible(chosen);
	if (!chosen) return;
	showHeader(*chosen);
	const auto growth = growthOf(*chosen);
	const bool same = std::exchange(shownPet, chosen->key) == chosen->key;
	const bool higher = growth.level > shown.level;
	if (same && (higher || (growth.level == shown.level && growth.exp > shown.exp))) celebrate(higher);
	// A bar that still runs isn't stopped.
	if (!same || growth != shown) showExp(growth, same);
	shown = growth;
	showCrystals();
}

void CrystalView::showHeader(const PetVo& chosen) {
	auto header = find("header");
	header->find<Label>("name")->setText(chosen.title());
	header->find<Label>("name")->setColor(ColorUtils::getRgbaColor(PetUtils::starColor(chosen.pet_star)));
	PetUtils::showStars(*header, chosen);
	// The row is as long as seven stars.
	auto stars = header->find("stars");
	const float missing = static_cast<float>(7 - chosen.pet_star) / 7;
	stars->setPosition((header->size().width + missing * stars->size().width) / 2, stars->position().y);
}

bool CrystalView::isHeldBack(const Growth& growth) {
	const auto* role = mainRole();
	return role && growth.level >= role->level;
}

void CrystalView::showPages() {
	const auto& all = pets();
	for (size_t i = 0; i < std::max(figures.size(), all.size()); ++i) {
		if (i == figures.size()) {
			auto figure = make<PetFigure>();
			figure->setLabelled(false);
			figure->setScale(1.6f);
			figure->setPosition(pages->size().width / 2, 174);
			auto page = make<Node>();
			page->setSize(pages->size());
			page->add(figure);
			pages->add(page);
			figures.push_back(figure);
		}
		figures[i]->parent()->setVisible(i < all.size());
		if (i < all.size()) figures[i]->setPetInfo(&all[i]);
	}
	pages->arrange();
}

void CrystalView::showCrystals() {
	const auto owned = PetUtils::getStoneNeed();
	for (int i = 0; i < cells; ++i) {
		auto cell = find<GoodsItem>(fmt::format("cell{}", i + 1));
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
	for (auto [name, levels] : {std::pair{"cost1", 1}, {"cost10", 10}}) {
		std::vector<PetUtils::Crystals> plan;
		if (shown.need > 0 && !isHeldBack(shown)) plan = planFor(shown, levels).value_or(plan);
		find<RichLabel>(name)->setLabelString(costOf(plan));
		if (levels == 1) showNext(*chosen, plan);
	}
}

void CrystalView::showExp(const Growth& growth, bool same) {
	std::string missing = "已满级";
	if (growth.need > 0) {
		const auto rest = std::max<int64_t>(0, growth.need - growth.exp);
		missing = formatText(pet_lang.list("content")[5], rest);
		if (isHeldBack(growth))
			missing = (rest > 0 ? missing : "经验已满") + "，先提升训练师等级";
		else if (rest == 0)
			missing = "经验已满，再喂一颗就升级";
	}
	setText("expText", missing);
	const double target =
	    growth.need > 0 ? percentOf(static_cast<double>(growth.exp), static_cast<double>(growth.need)) : 100;
	bar->stopActions();
	if (!same) return bar->setPercent(target);
	// A new level fills the bar first.
	const double from = bar->percent(), whole = growth.level > shown.level ? 100 + target : target;
	bar->run(gradual(0.6, [this, from, whole](Node&) {
		return [this, from, whole](float share) {
			const double percent = from + (whole - from) * share;
			bar->setPercent(percent > 100 ? percent - 100 : percent);
		};
	}));
}

std::optional<std::vector<PetUtils::Crystals>> CrystalView::planFor(const Growth& growth, int levels) {
	const int level = std::max(1, growth.level), most = ownLevel() - level;
	if (most <= 0 || levels < most) return PetUtils::getStoneNeedByLv(level, levels);
	auto plan = PetUtils::getStoneNeedByLv(level, most);
	if (!plan) return plan;
	int64_t spare = growth.exp;
	for (int each = level; each < level + most; ++each) spare -= Config::ElvesExp[each].exp;
	for (const auto& crystals : *plan) spare += crystals.num * crystals.stone_exp;
	for (auto& crystals : *plan | std::views::reverse) {
		const int64_t left = std::clamp<int64_t>(spare / crystals.stone_exp, 0, crystals.num);
		crystals.num -= left;
		spare -= left * crystals.stone_exp;
	}
	// Who is full needs one more crystal to see it.
	if (std::ranges::all_of(*plan, [](const auto& crystals) { return crystals.num == 0; }) && !plan->empty())
		plan->front().num = 1;
	std::erase_if(*plan, [](const auto& crystals) { return crystals.num == 0; });
	return plan;
}

void CrystalView::upLevel(int levels) {
	const auto* chosen = pet();
	if (!chosen) return;
	auto plan = planFor(growthOf(*chosen), levels);
	if (!plan) return;
	if (plan->empty()) return UITools::showLeader(UITools::Goods, "水晶");
	// Afterwards the last one of a kind is gone from its cell.
	eaten.clear();
	const auto owned = PetUtils::getStoneNeed();
	for (const auto& crystals : *plan) {
		auto cell = std::ranges::find(owned, crystals.type_id, &PetUtils::Crystals::type_id) - owned.begin();
		eaten.push_back({crystals.type_id, static_cast<int>(cell) + 1});
	}
	feed(*chosen, PetUtils::getStoneGoodsList(*plan));
	// However soon the next press comes, it takes what is left.
	the<BagController>().items.ask();
}

void CrystalView::celebrate(bool newLevel) {
	auto flying = find("flying");
	flying->removeChildren();
	const Vec2 heart = pages->position();
	for (auto [type, cell] : eaten) {
		if (cell > cells) break;
		flyInto(*flying, fmt::format("icon/goods/{}.png", type), find(fmt::format("cell{}", cell))->position(), heart,
		        0.04 * cell);
	}
	the<AudioManager>().playEffect(newLevel ? "sounds/ui_equip_rankup.ogg" : "sounds/equip.ogg");
	if (!newLevel) return;
	the<Message>().pause(0.8);
	figures[static_cast<size_t>(select - 1)]->hop();
	auto light = UITools::createAnimate("levelUp", "levelUp_", 1, 10,
	                                    {.onEnd = [flying = flying.get()] { flying->removeChildren(); }});
	light->setScale(1.8f);
	light->setPosition(heart);
	flying->add(light, 1);
}

} // namespace mirevale::pet
