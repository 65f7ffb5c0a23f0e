/*
 * Shows the ten badges on two pages, the chosen one on its ring, the cost of its next level and a
 * panel of stage awards that folds out. Everything is drawn from the controller's data: refresh()
 * draws all of it, showCost() only the part that depends on the stones. A press on the button
 * sends an order, and its answer changes the badges, on which the view redraws itself. If the gem
 * on show was raised, that redraw waits until the flying stones have reached it, and the ring
 * turns to the next gem later still.
 */
#include "modules/items/badge/GemView.h"

#include "config/Gemstone.h"
#include "core/utils.h"
#include "engine/ui/LoadingBar.h"
#include "modules/items/badge/GemController.h"
#include "modules/items/badge/badge_lang.h"
#include "pieces/tellGains.h"
#include "player/BagUtils.h"
#include "player/PetUtils.h"
#include "ui/ColorUtils.h"
#include "ui/Marks.h"
#include "ui/RichLabel.h"
#include "ui/runTo.h"
#include "ui/tell.h"

namespace mirevale::badge {

namespace {

/// What a badge can be seen to have reached: a light for the fifth colour, another for the sixth.
void showLights(Node& cell, int tier) {
	constexpr struct {
		int tier;
		const char *name, *frames;
		int count;
		double delay;
	} lights[] = {{5, "equip_effect1", "equipeff_0", 16, 0.08}, {6, "equip_effect3", "eff_edge_effect00_", 8, 0.12}};
	for (const auto& light : lights) {
		bool there = cell.has(light.name), wanted = tier >= light.tier;
		if (there == wanted) continue;
		if (there) {
			cell.find(light.name)->remove();
			continue;
		}
		auto effect = UITools::createAnimate(light.name, light.frames, 1, light.count,
		                                     {.delay = light.delay, .forever = true}, true);
		effect->setName(light.name);
		effect->setOpacity(200);
		effect->setPosition(cell.size().width / 2, cell.size().height / 2);
		cell.add(effect, 1);
	}
}

} // namespace

GemView::GemView()
    : ScreenView("badge/gem.xml", {.tab = 3})
    , pages(find<PageView>("pages"))
    , ring(find("ring")) {
	for (int badge = 1; badge <= badgeCount; ++badge) {
		auto& cell = cells[static_cast<size_t>(badge - 1)];
		cell = find<GoodsItem>(fmt::format("badge{}", badge));
		showMark(*cell, markOf(badge), {.picture = "bag/res/up.png", .scale = 0.8f});
		UITools::initListTap(cell, pages, [this, badge] { selectPart(badge); });
	}
	for (auto [button, way] : {std::pair("leftBtn", "trainer.badge.page1"), {"rightBtn", "trainer.badge.page2"}})
		showMark(*find(button), way, {.picture = "bag/res/up.png", .scale = 0.6f});
	pages->onTurned([this](int page) {
		setText("page", fmt::format("{}/2", page + 1));
		find("leftBtn")->setVisible(page > 0);
		find("rightBtn")->setVisible(page == 0);
	});
	onTap("leftBtn", [this] { pages->turnTo(0); });
	onTap("rightBtn", [this] { pages->turnTo(1); });
	onTap("awardBtn", [this] { unfoldAwards(!awardsOpen); });
	UITools::initClick(find("awards"), [this] { unfoldAwards(false); });
	// Folded means no width at full height; unfoldAwards() changes the width only.
	find("awards")->setScale({0, 1});
	onTap("upgradeBtn", [this] {
		unfoldAwards(false);
		raise();
	});

	shows(the<GemController>().badges, [this](const Badges& now) {
		// The stones are still on their way, and raised() has already planned the refresh for
		// their arrival. Drawing now would show the new level too early.
		if (root->running(arrival)) return;
		refresh();
		ring.turnTo(now[selected].next(), false);
	});
	shows(the<BagController>().items, [this](const BagModel&) { showCost(); });
}

void GemView::onEnter() {
	refresh();
	// Comes after refresh(), so that the gems that fly out already show the selected badge.
	ring.turnTo(the<GemController>().badge(selected).next(), true);
	ScreenView::onEnter();
}

// Slot and level are kept from the moment of the press, since by the time of the answer next() may
// give another slot. A gem at level 0 is opened with 17001, a higher one raised with 17002. The
// message counts slots from 1.
void GemView::raise() {
	auto& badges = the<GemController>().badges;
	const BadgeVo& badge = the<GemController>().badge(selected);
	const size_t slot = badge.next();
	const int before = badge.gems[slot].level;
	badges.order({.message = MessageWriter(before == 0 ? 17001 : 17002).write<"cc">(selected, slot + 1),
	              .answered = [=, this, &badges](MessageReader& answer, bool here) {
		              // The reads must keep this order: result, badge, gems, gains.
		              const int result = answer.read<"c">(), number = answer.read<"c">();
		              const auto gems = answer.list<"cci">();
		              std::vector<std::pair<int, int>> gains;
		              for (auto [property, amount] : answer.list<"ci">()) gains.emplace_back(property, amount);
		              // A refusal doesn't end the handling: the gems in the answer are taken over
		              // all the same.
		              if (result != success) badges.refuse(result);
		              // Number 0 would otherwise be clamped to badge 1 and overwrite it.
		              if (number < 1 || number > badgeCount) return;
		              // Works on a copy, so the followers of the badges hear of one change with
		              // all gems in it.
		              BadgeVo now = the<GemController>().badge(number);
		              for (auto [place, level, exp] : gems) now.take(place, level, exp);
		              // The player may have chosen another badge since the press, and the ring
		              // then shows the wrong gems for this light.
		              const bool shines = here && result == success && number == selected;
		              // Has to come before the change below: it sets arrival, by which the view
		              // knows to put off its redraw.
		              if (shines) raised(number, slot, now.gems[slot].level > before);
		              badges.change([&](Badges& all) { all[number] = now; });
		              // The view skipped its redraw, so the new cost is shown here, after the
		              // change has stored the new values.
		              if (shines) showCost();
		              // Where the gem shines, the player looks at that first.
		              constexpr double shining = 1.2;
		              root->after(shines ? shining : 0, [gains] { tellGains(gains); });
	              }});
}

void GemView::raised(int number, size_t slot, bool newLevel) {
	// What the next press takes is seen at once, the gem when the stones have reached it.
	ring.feed(slot, find("cost")->toScreen({}), newLevel);
	arrival = root->after(GemRing::flying, [this] { refresh(); });
	constexpr double admiring = 0.9;
	// Only a new level can move the lowest place. With levels 2, 2, 2 the first gem rises to 3 and
	// slot 1 is next. The badge is compared again when the time comes, as the player may have
	// moved on.
	if (newLevel)
		root->after(admiring, [this, number] {
			if (number == selected) ring.turnTo(the<GemController>().badge(number).next(), false);
		});
}

void GemView::refresh() {
	showBadges();
	initInfo();
}

void GemView::showBadges() {
	const auto& gems = the<GemController>();
	for (int badge = 1; badge <= badgeCount; ++badge) {
		auto& cell = *cells[static_cast<size_t>(badge - 1)];
		// Tiers run from 1 to 6 here, the colours of the cells from 0 to 5.
		int tier = std::clamp(gems.badge(badge).tier(), 1, 6);
		bool isOpen = gems.isOpen(badge);
		if (isOpen) {
			// Until now it may have said which level opens it.
			cell.setEmpty();
			cell.setPicture(fmt::format("gem/res/part{}.png", badge));
			cell.setGoodsColor(tier - 1);
		} else {
			cell.setOpenLv(badgeKind(badge).openLevel);
		}
		cell.setGoodsName(badgeKind(badge).name, isOpen ? tier - 1 : 0);
		cell.setGlow(badge == selected);
		// A closed badge passes tier 0, which also takes away lights it had before.
		showLights(cell, isOpen ? tier : 0);
	}
}

void GemView::selectPart(int badge) {
	if (badge == selected) return;
	if (!the<GemController>().isOpen(badge))
		return refuse(fmt::format("{}级开放{}", badgeKind(badge).openLevel, badgeKind(badge).name));
	// The old glow must go before selected is overwritten. Only these two cells change, so the
	// others need no redraw.
	cells[static_cast<size_t>(selected - 1)]->setGlow(false);
	cells[static_cast<size_t>(badge - 1)]->setGlow(true);
	selected = badge;
	initInfo();
	// Flies in even if the slot stays the same, since these are the gems of another badge.
	ring.turnTo(the<GemController>().badge(selected).next(), true);
}

void GemView::initInfo() {
	ring.show(selected, the<GemController>().badge(selected));
	showCost();
	setGemAward();
}

void GemView::showCost() {
	const auto& badge = the<GemController>().badge(selected);
	const auto& gem = badge.gems[badge.next()];
	auto cost = find<RichLabel>("cost"), gain = find<RichLabel>("gain");
	auto exp = find<LoadingBar>("exp");
	// The gem is the lowest of the three, so once it is at the top all are: 10, 10, 9 is not
	// complete yet. The return below also keeps level + 1 within the tables.
	bool complete = gem.level >= highestGem;
	find("upgradeBtn")->setVisible(!complete);
	gain->setVisible(!complete);
	find("change")->setVisible(!complete);
	if (complete) {
		setText("expText", "max");
		exp->setPercent(100);
		return cost->setLabelString(ColorUtils::formatRichText(Palette::Cream, badge_lang["content4"], 32));
	}
	find<Button>("upgradeBtn")->setTitle(std::string(badge_lang[gem.level == 0 ? "content2" : "content3"]));
	const auto& values = Config::GemstoneData[selected];
	setText("property", std::string(PetUtils::PetPropArr[size_t(badgeKind(selected).property - 1)]));
	setText("valueNow", fmt::format("+{}", gem.level == 0 ? 0 : values[gem.level]));
	setText("valueNext", fmt::format("+{}", values[gem.level + 1]));
	// With a need of 100, 30 gained and 50 stones held, the rest is 70. The cost reads 70/50 in
	// red and the gain is 50, the smaller of the two.
	int need = BadgeVo::needOf(gem, selected), rest = std::max(0, need - gem.exp);
	int64_t held = BagUtils::getBagGoodsNumByTypeId(BagUtils::GEM_STONE_TYPEID);
	int color = rest <= held ? Palette::Gold : Palette::Red;
	setText("expText", fmt::format("{}/{}", gem.exp, need));
	runTo(*exp, percentOf(gem.exp, need));
	cost->setLabelString(ColorUtils::formatRichText(Palette::Cream, badge_lang["content5"]) +
	                     ColorUtils::formatRichText(color, fmt::format("{}/{}", rest, held)));
	gain->setLabelString(ColorUtils::formatRichText(Palette::Cream, badge_lang["content6"]) +
	                     ColorUtils::formatRichText(color, std::min<int64_t>(rest, held)));
}

void GemView::setGemAward() {
	const auto& stage = the<GemController>().badge(selected).stage;
	if (!stage) return;
	auto run = [](int color, const TextValue& text, int size = 22) {
		return ColorUtils::formatRichText(color, text, size);
	};
	std::vector<std::string> lines{run(Palette::Blue, badgeKind(selected).name, 24)};
	auto add = [&](const char* title, int level, int color, const std::vector<std::pair<int, int>>& bonus) {
		lines.push_back(run(Palette::White, title) + run(color, level));
		lines.push_back(run(Palette::Pink, " 总属性加成", 20));
		// Numbers without a name in the table are passed over, as they would index outside it.
		for (auto [property, amount] : bonus)
			if (property >= 1 && property <= std::ssize(PetUtils::PetPropArr))
				lines.push_back(run(Palette::White, "    " + std::string(PetUtils::PetPropArr[size_t(property - 1)])) +
				                run(Palette::Green, fmt::format("＋{}", amount)));
	};
	if (stage->current.empty())
		lines.push_back(run(Palette::Gold, "徽章升级开启阶段奖励", 20));
	else
		add("当前等级  ", stage->level, Palette::Gold, stage->current);
	if (stage->next.empty())
		lines.push_back(run(Palette::Gold, "徽章已达到最高等级", 20));
	else
		add("下一等级  ", stage->next_level, Palette::Orange, stage->next);

	auto panel = find("awards");
	// The panel is built anew each time, and its height follows the lines: nine of them make 9 *
	// 32 + 2 * 20 = 328.
	panel->removeChildren();
	constexpr float lineHeight = 32, margin = 20;
	float height = lineHeight * static_cast<float>(lines.size()) + 2 * margin;
	panel->setSize({250, height});
	// Labels hang from their top left corner. With nine lines the first hangs at 308 and the last
	// ends at 20, the lower margin.
	float y = height - margin;
	for (const auto& line : lines) {
		auto label = RichLabel::create({.text = line, .autoExtend = true});
		label->setAnchor({0, 1});
		label->setPosition(margin, y);
		panel->add(label);
		y -= lineHeight;
	}
}

void GemView::unfoldAwards(bool open) {
	// Stores the new state and compares the old one, so folding a folded panel does nothing.
	// Callers can therefore fold it without asking.
	if (std::exchange(awardsOpen, open) == open) return;
	auto panel = find("awards");
	// A quick second tap would otherwise leave two actions pulling at the same scale; the new one
	// starts from the width reached so far.
	panel->stopActions();
	panel->run(scaleTo(0.25, Vec2{open ? 1.f : 0.f, 1}));
}

} // namespace mirevale::badge
