/*
 * Shows what the player has collected and tries a piece on before it is worn. A tap changes only
 * the local choice and redraws; saving sends it, and the controller's new list redraws the view
 * again. Grid and preview are drawn from the controller's model, so the view keeps no copy that
 * could grow old.
 */
#include "modules/title/TitleView.h"

#include "common/CustomTabbar.h"
#include "common/Marks.h"
#include "engine/ui/CheckBox.h"
#include "language/Texts.h"
#include "modules/fashion/FashionUtils.h"
#include "modules/role/RoleController.h"
#include "modules/title/BadgeDescView.h"
#include "modules/title/TitleController.h"
#include "modules/title/titleTexts.h"

namespace mirevale::title {

TitleView::TitleView()
    : ScreenView("title/titleView.xml")
    , titles(find<ScrollView>("titles"), "title/titleItem.xml", {.columns = 3, .gap = {8, 8}})
    , badges(find<ScrollView>("badges"), "title/badgeItem.xml", {.columns = 5, .gap = {7, 8}}) {
	// The tab's number is taken as the Kind, so the tabs must be numbered 1 for titles and 2 for
	// badges.
	find<CustomTabbar>("tabs")->setCallback([this](int tab) { switchPanel(Kind(tab)); });
	onTap("saveBtn", [this] {
		auto& controller = TitleController::getInstance();
		// Nothing is sent when nothing is tried on or when the choice is worn already.
		if (picked != 0 && picked != controller.model.of(curPage).dress) controller.request33001(curPage, picked);
	});
	onTap("btnDown", [this] {
		// Dropping the choice first makes the preview fall back to what is worn until the answer
		// comes.
		pick(0);
		TitleController::getInstance().request33001(curPage, 0);
	});
	listen(TITLE_LIST, [this](Kind) {
		if (isShown()) refresh();
	});
}

void TitleView::onEnter() {
	ScreenView::onEnter();
	the<Marks>().putOut("title_new");
	if (const auto* role = role::mainRole())
		find<Picture>("head")->setPath(fashion::FashionUtils::getIconByType(role->fashion_type, role->job));
	find<CustomTabbar>("tabs")->changeState(Titles);
	switchPanel(Titles);
	// The panel already shows the lists known so far; the answers to these two requests redraw it.
	for (Kind kind : {Titles, Badges}) TitleController::getInstance().request33000(kind);
}

void TitleView::switchPanel(Kind kind) {
	curPage = kind;
	// Both kinds count from 1, so a choice of title 3 carried over would point at badge 3.
	picked = 0;
	find("titles")->setVisible(kind == Titles);
	find("badges")->setVisible(kind == Badges);
	refresh();
}

const TitleVo* TitleView::shown() const {
	const auto& all = TitleController::getInstance().model.of(curPage);
	// With nothing tried on and nothing worn this looks for 0, which no entry has, and gives null.
	// The pointer leads into the controller's list and must not be kept, since the next answer
	// replaces that list.
	return all.find(picked != 0 ? picked : all.dress);
}

void TitleView::pick(int type) {
	picked = type;
	refresh();
}

void TitleView::refresh() {
	const auto& all = TitleController::getInstance().model.of(curPage);
	setText("count", fmt::format("已获得：{} / {}", all.opennum, all.list.size()));
	if (curPage == Titles)
		titles.show(all.list.size(), [&](Node& cell, size_t i) { fillTitle(cell, all.list[i]); });
	else
		badges.show(all.list.size(), [&](Node& cell, size_t i) { fillBadge(cell, all.list[i]); });
	showPreview();
}

void TitleView::showPreview() {
	const auto& model = TitleController::getInstance().model;
	const auto* chosen = shown();
	// The open tab's picture follows the choice, the other one what is worn. With title 4 tried on
	// and badge 2 worn, the preview shows 4 and 2.
	auto put = [&](const char* widget, Kind kind, const char* path) {
		int type = kind == curPage ? (chosen ? chosen->type : 0) : model.of(kind).dress;
		find(widget)->setVisible(type > 0);
		if (type > 0) find<Picture>(widget)->setPath(fmt::format("{}{}.png", path, type));
	};
	put("wornTitle", Titles, titlePicture);
	put("wornBadge", Badges, badgePicture);
	find("hint")->setVisible(!chosen);
	setText("name", chosen ? chosen->name : "");
	setText("bonus", chosen ? bonusText(*chosen) : "");
	// Hundredths become per cent here: 1250 shows as 12.5%.
	setText("percent", chosen && curPage == Badges ? fmt::format("佩戴加成：{:g}%", chosen->percent / 100.0) : "");
	setText("desc", chosen ? std::string(title_lang["content1"]) + chosen->desc : "");
}

void TitleView::fillTitle(Node& cell, const TitleVo& title) {
	// Looked up for each cell, so the frame marks the worn title as long as none is tried on.
	const auto* chosen = shown();
	auto button = cell.find<Button>("btn");
	button->setPicture(chosen && chosen->type == title.type ? "title/newres/btn2.png" : "title/newres/btn1.png");
	cell.find<Picture>("picture")->setPath(fmt::format("{}{}.png", titlePicture, title.type));
	cell.find("isDress")->setVisible(title.is_dress);
	UITools::setGray(*button, !title.is_open);
	// The tap keeps the number, not the entry, which the next list would replace.
	UITools::initListTap(button, find("titles"), [this, type = title.type] { pick(type); });
}

void TitleView::fillBadge(Node& cell, const TitleVo& badge) {
	auto button = cell.find<Button>("btn");
	cell.find<Picture>("picture")->setPath(fmt::format("{}{}.png", badgePicture, badge.type));
	cell.find("isDress")->setVisible(badge.is_dress);
	UITools::setGray(*button, !badge.is_open);
	// The badge is copied, so its description can still open after the list has been replaced.
	UITools::initListTap(button, find("badges"), [badge] { open<BadgeDescView>(badge); });
	auto box = cell.find<CheckBox>("CheckBox_1");
	// Only a badge that is tried on is ticked; the worn one has its own sign.
	box->setChecked(picked == badge.type);
	// Unticking goes back to the worn badge. Either way all cells are redrawn, which clears the
	// tick of an earlier choice.
	box->onChange([this, type = badge.type](bool ticked) { pick(ticked ? type : 0); });
}

} // namespace mirevale::title
