#include "modules/trainer/title/TitleView.h"

#include "engine/ui/CheckBox.h"
#include "modules/trainer/title/BadgeDescView.h"
#include "modules/trainer/title/TitleController.h"
#include "modules/trainer/title/titleTexts.h"
#include "painting/title_lang.h"
#include "player/FashionUtils.h"
#include "player/PetController.h"
#include "player/RoleController.h"
#include "ui/AudioManager.h"
#include "ui/CustomTabbar.h"
#include "ui/Marks.h"
#include "ui/tell.h"

namespace mirevale::title {

TitleView::TitleView()
    : ScreenView("title/titleView.xml")
    , titles(find<ScrollView>("titles"), "title/titleItem.xml", {.columns = 3, .gap = {8, 8}})
    , badges(find<ScrollView>("badges"), "title/badgeItem.xml", {.columns = 5, .gap = {7, 8}}) {
	auto tabs = find<CustomTabbar>("tabs");
	tabs->setCallback([this](int tab) { switchPanel(Kind(tab)); });
	showMark(*tabs->tab_list()[Titles - 1], titleMark, {.scale = 0.8f});
	showMark(*tabs->tab_list()[Badges - 1], badgeMark, {.scale = 0.8f});
	onTap("saveBtn", [this] { save(); });
	onTap("btnDown", [this] {
		pick(0);
		if (all(curPage).dress == 0) return refuse(curPage == Titles ? "还没有佩戴称号" : "还没有佩戴徽章");
		wear(0);
	});
	auto follow = [this](auto& known, Kind kind) {
		shows(known, [this, kind](const TitleList& now) {
			lists[kind - 1] = now;
			refresh();
			if (kind == curPage) the<Marks>().putOut(kind == Titles ? titleMark : badgeMark);
		});
	};
	follow(the<TitleController>().titles, Titles);
	follow(the<TitleController>().badges, Badges);
}

void TitleView::onEnter() {
	if (const auto* role = mainRole())
		find<Picture>("head")->setPath(FashionUtils::getIconByType(role->fashion_type, role->job));
	find<CustomTabbar>("tabs")->changeState(Titles);
	switchPanel(Titles);
	ScreenView::onEnter();
}

void TitleView::switchPanel(Kind kind) {
	curPage = kind;
	picked = 0;
	find("titles")->setVisible(kind == Titles);
	find("badges")->setVisible(kind == Badges);
	if (isShown()) the<Marks>().putOut(kind == Titles ? titleMark : badgeMark);
	refresh();
}

const TitleVo* TitleView::shown() const { return all(curPage).find(picked != 0 ? picked : all(curPage).dress); }

void TitleView::pick(int type) {
	picked = type;
	refresh();
}

void TitleView::save() {
	if (picked == 0) return refuse(curPage == Titles ? "请先选择一个称号" : "请先选择一个徽章");
	if (picked == all(curPage).dress) return refuse("已经佩戴在身上了");
	wear(picked);
}

void TitleView::wear(int type) {
	auto give = [type](auto& known, int message) {
		known.order({.message = MessageWriter(message).write<"c">(type), .done = [] {
			             the<AudioManager>().playEffect("sounds/equip.ogg");
			             the<PetController>().pets.ask();
		             }});
	};
	auto& controller = the<TitleController>();
	curPage == Titles ? give(controller.titles, 33001) : give(controller.badges, 33101);
}

void TitleView::refresh() {
	const auto& [list, opennum, dress] = all(curPage);
	setText("count", list.empty() ? "" : fmt::format("已获得：{} / {}", opennum, list.size()));
	if (curPage == Titles)
		titles.show(list.size(), [&](Node& cell, size_t i) { fillTitle(cell, list[i]); });
	else
		badges.show(list.size(), [&](Node& cell, size_t i) { fillBadge(cell, list[i]); });
	showPreview();
}

void TitleView::showPreview() {
	const auto* chosen = shown();
	auto put = [&](const char* widget, Kind kind, const char* path) {
		int type = kind == curPage ? (chosen ? chosen->type : 0) : all(kind).dress;
		find(widget)->setVisible(type > 0);
		if (type > 0) find<Picture>(widget)->setPath(fmt::format("{}{}.png", path, type));
	};
	put("wornTitle", Titles, titlePicture);
	put("wornBadge", Badges, badgePicture);
	find("hint")->setVisible(!chosen);
	setText("name", chosen ? chosen->name : "");
	setText("bonus", chosen ? bonusText(*chosen) : "");
	setText("percent", chosen && curPage == Badges ? fmt::format("佩戴 +{:g}%", chosen->percent / 100.0) : "");
	setText("desc", chosen ? std::string(title_lang["content1"]) + chosen->desc : "");
}

void TitleView::fillTitle(Node& cell, const TitleVo& title) {
	const auto* chosen = shown();
	auto button = cell.find<Button>("btn");
	button->setPicture(chosen && chosen->type == title.type ? "title/newres/btn2.png" : "title/newres/btn1.png");
	cell.find<Picture>("picture")->setPath(fmt::format("{}{}.png", titlePicture, title.type));
	cell.find("isDress")->setVisible(title.is_dress);
	button->setGrey(title.is_open <= 0);
	UITools::initListTap(button, find("titles"), [this, type = title.type] { pick(type); });
}

void TitleView::fillBadge(Node& cell, const TitleVo& badge) {
	auto button = cell.find<Button>("btn");
	cell.find<Picture>("picture")->setPath(fmt::format("{}{}.png", badgePicture, badge.type));
	cell.find("isDress")->setVisible(badge.is_dress);
	button->setGrey(badge.is_open <= 0);
	UITools::initListTap(button, find("badges"), [badge] { open<BadgeDescView>(badge); });
	auto box = cell.find<CheckBox>("CheckBox_1");
	box->setChecked(picked == badge.type);
	box->onChange([this, type = badge.type](bool ticked) { pick(ticked ? type : 0); });
}

} // namespace mirevale::title
