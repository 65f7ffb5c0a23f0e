/*
 * Fills the three tabs of the catalogue from what the controller knows, and asks for fresh data
 * whenever a tab is opened. Entering the screen and tapping a tab both go through switchTo, which
 * draws what is known at once and then asks. Answers come back through the watchers set up in the
 * constructor, which draw the tab again. Pets and guardians share one drawing method and one set
 * of labels, told apart by currIndex, so that has to be right before anything is drawn.
 */
#include "modules/pets/codex/MorvCodexView.h"

#include "config/Goods.h"
#include "engine/ui/LoadingBar.h"
#include "modules/pets/codex/MorvCodexController.h"
#include "modules/pets/codex/MorvCodexDetail.h"
#include "modules/pets/codex/MorvCodexGiftView.h"
#include "modules/pets/codex/MorvCodexUpstar.h"
#include "modules/pets/codex/TeamAttr.h"
#include "modules/pets/codex/TeamGiftView.h"
#include "modules/pets/codex/codexCells.h"
#include "modules/pets/codex/codex_lang.h"
#include "player/GoodsUtils.h"
#include "ui/ColorUtils.h"
#include "ui/CustomTabbar.h"
#include "ui/Marks.h"
#include "ui/tell.h"

namespace mirevale::codex {

namespace {

// Also the number of cells added per tick, so that the lists grow by whole rows.
constexpr int columns = 6;
constexpr float cellScale = 0.94f;

std::function<Ref<PetItem>()> makeCell() {
	return [] {
		auto cell = make<PetItem>();
		cell->setScale(cellScale);
		return cell;
	};
}

/// The marks of the tabs, in their order.
constexpr const char* marks[] = {"codex.pets", "codex.guardians", "codex.teams"};

/// Marks a button while something behind it can be taken.
void markPrizes(Node& button, const char* mark) {
	const Size size = button.size();
	showMark(button, mark, {.scale = 0.8f, .place = Vec2{size.width + 8, size.height + 12}});
}

} // namespace

MorvCodexView::MorvCodexView()
    : ScreenView("codex/morvCodexView.xml")
    , pets(find<ScrollView>("scroll"), makeCell(), {.columns = columns, .gap = {5, 5}})
    , guardians(find<ScrollView>("scroll2"), makeCell(), {.columns = columns, .gap = {5, 60}})
    , teams(find<ScrollView>("teams"), "codex/teamItem.xml", {.gap = {0, 8}}) {
	auto tabs = find<CustomTabbar>("tabs");
	tabs->setCallback([this](int tab) { switchTo(tab); });
	// Tabs count from 1, while the tab list and the marks count from 0.
	for (int tab : {PetTab, GuardianTab, TeamTab})
		showMark(*tabs->tab_list()[static_cast<size_t>(tab - 1)], marks[tab - 1], {.scale = 0.8f});
	markPrizes(*find("btn_prize"), marks[TeamTab - 1]);
	find<CustomTabbar>("teamTabs")->setCallback([this](int type) {
		teamType = type;
		find<ScrollView>("teams")->scrollToStart();
		showTeams();
	});
	onTap("btn_treasure", [this] {
		// The tabs of pets and guardians take their values from Kind, so the cast holds for these
		// two. TeamTab has no catalogue behind it.
		const auto kind = static_cast<Kind>(currIndex);
		if (the<MorvCodexController>().catalogue(kind)) open<MorvCodexGiftView>(kind);
	});
	onTap("btn_attr", [] {
		if (the<MorvCodexController>().teams) open<TeamAttr>();
	});
	onTap("btn_prize", [] { open<TeamGiftView>(); });

	// News is drawn only while its own tab is open, since showCodex goes by currIndex and not by
	// what has changed. News for another tab loses nothing: switchTo draws that tab from what is
	// known when it is opened.
	auto follow = [this](auto& known, Tab tab, std::function<void()> show) {
		keep(known.watch([this, tab] { return isShown() && currIndex == tab; },
		                 [show = std::move(show)](const auto&) { show(); }));
	};
	auto& controller = the<MorvCodexController>();
	follow(controller.pets, PetTab, [this] { showCodex(); });
	follow(controller.guardians, GuardianTab, [this] { showCodex(); });
	follow(controller.teams, TeamTab, [this] { showTeams(); });
}

void MorvCodexView::onEnter() {
	ScreenView::onEnter();
	switchTo(currIndex);
}

void MorvCodexView::switchTo(int tab) {
	// Set first, because showCodex below reads it to choose the catalogue.
	currIndex = tab;
	find("Node_Codex")->setVisible(tab != TeamTab);
	find("Node_Team")->setVisible(tab == TeamTab);
	find("scroll")->setVisible(tab == PetTab);
	find("scroll2")->setVisible(tab == GuardianTab);
	auto& controller = the<MorvCodexController>();
	if (tab != TeamTab) {
		// Both catalogues share this button, so its mark has to change with the tab.
		markPrizes(*find("btn_treasure"), marks[tab - 1]);
		showCodex();
		return controller.catalogue(static_cast<Kind>(tab)).ask();
	}
	showTeams();
	controller.teams.ask();
	// The gifts aren't drawn on this screen. They are asked for here because they stand behind
	// btn_prize.
	controller.gifts.ask();
}

void MorvCodexView::showCodex() {
	const auto kind = static_cast<Kind>(currIndex);
	const auto& known = the<MorvCodexController>().catalogue(kind);
	const Catalogue summary = known.orEmpty();
	setText("txt_value", std::to_string(summary.num_value));
	setText("txt_collected", fmt::format("{} / {}", summary.num_collected, summary.num_total()));
	// An unknown or empty catalogue has a total of 0, which the lower bound of 1 keeps out of the
	// division. With 30 of 120 collected the bar stands at 25.
	find<LoadingBar>("collected")
	    ->setPercent(100.f * static_cast<float>(summary.num_collected) /
	                 static_cast<float>(std::max<int64_t>(1, summary.num_total())));
	// The summary above is drawn even without data, but the cells need the real list.
	if (!known) return;

	// The cells come a few at a tick: their pictures are painted when they are first seen.
	const auto list = the<MorvCodexController>().getList(kind);
	// The list is captured by value because cells are still filled in later ticks, after this
	// method has returned.
	auto fill = [this, kind, list](PetItem& cell, size_t i) {
		const auto& entry = list[i];
		showKind(cell, entry.id, entry.owned);
		// There are few guardians, and room for their names.
		if (kind == Guardians && entry.id != 0)
			cell.setPetName(Config::Goods[entry.id].goods_name, entry.owned ? Palette::White : Palette::Blue);
		// The tap has to be tied to the scroll view that the cell lies in, which differs between
		// pets and guardians.
		UITools::initListTap(cell.shared_from_this(), find(kind == Pets ? "scroll" : "scroll2"),
		                     [kind, i, id = entry.id] {
			                     // Places with id 0 are the gaps that end a row of guardians, and
			                     // open nothing. The index is that of the whole list, gaps
			                     // included.
			                     if (id != 0) open<MorvCodexDetail>(kind, i);
		                     });
	};
	(kind == Pets ? pets : guardians).show(list.size(), fill, columns);
}

void MorvCodexView::showTeams() {
	constexpr size_t perTick = 3;
	auto shown = the<MorvCodexController>().teams.orEmpty().all;
	// Works on a copy, so the controller's teams stay whole for the other type.
	std::erase_if(shown, [this](const CodexTeam& team) { return team.team_type != teamType; });
	teams.show(
	    shown.size(), [this, shown](Node& row, size_t i) { fillTeam(row, shown[i]); }, perTick);
}

void MorvCodexView::fillTeam(Node& row, const CodexTeam& team) {
	// Taken from all members, before those without an id are dropped from the copy that is drawn.
	// A team with an unknown member is therefore still judged by its full list.
	const bool complete = isComplete(team.pet_arr);
	row.find<Label>("txt_level")->setText(formatText(codex_lang.list("team")[1], team.level));
	showStars(row, team.star_lv);
	// Members whom nobody knows yet have no place here.
	auto members = team.pet_arr;
	std::erase_if(members, [](const CodexMember& member) { return member.id == 0; });
	showMembers(
	    *row.find("members"), members, [](const CodexMember& member) { open<MorvCodexDetail>(member); }, find("teams"));
	constexpr size_t lines = 3;
	for (size_t i = 0; i < lines; ++i) {
		auto line = row.find<Label>(fmt::format("txt_attr{}", i + 1));
		// Lines without an attribute are hidden and skipped, so that the list isn't read past its
		// end: with two attributes, txt_attr3 disappears. Attributes after the third have no line
		// here.
		line->setVisible(i < team.attr_list.size());
		if (i >= team.attr_list.size()) continue;
		const auto [id, value] = team.attr_list[i];
		line->setText(fmt::format("{}: {}", GoodsUtils::GoodsPropMenuArr[id], value));
		// The attributes are listed for an incomplete team too. Red tells that it still lacks
		// someone.
		line->setColor(ColorUtils::getRgbaColor(complete ? Palette::Green : Palette::Red));
	}
	auto button = row.find<Button>("btn_upstar");
	// Only the look changes. A dim button still takes taps, and upstar then tells what is missing
	// instead of opening the next screen.
	button->setBright(complete);
	UITools::initListTap(button, find("teams"), [team] { upstar(team); });
}

void MorvCodexView::upstar(const CodexTeam& team) {
	if (isComplete(team.pet_arr)) {
		open<MorvCodexUpstar>(team);
		return;
	}
	const auto texts = codex_lang.list("content");
	std::vector<MessageRow> rows{{std::string(texts[4])}};
	for (const auto& member : team.pet_arr)
		if (!member.collected)
			rows.push_back(
			    {formatText(texts[9], Config::Goods[member.id].goods_name), ColorUtils::getRgbaColor(Palette::Green)});
	tell(std::move(rows));
}

} // namespace mirevale::codex
