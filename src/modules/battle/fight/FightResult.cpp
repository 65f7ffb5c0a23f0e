#include "modules/battle/fight/FightResult.h"

#include "config/Scene.h"
#include "engine/ui/ScrollList.h"
#include "modules/battle/fight/FightEvents.h"
#include "playback/fight_lang.h"
#include "player/GoodsUtils.h"
#include "player/RoleController.h"
#include "ui/ColorUtils.h"
#include "ui/Message.h"
#include "ui/RichLabel.h"

namespace mirevale::fight {

using ColorUtils::formatRichText;

namespace {

std::string text(const char* key) { return formatRichText(Palette::White, fight_lang[key]); }

/// "2小时5秒"; nothing for no time.
std::string duration(int seconds) {
	std::string result;
	for (auto [part, name] : {std::pair{seconds / 3600, "小时"}, {seconds % 3600 / 60, "分钟"}, {seconds % 60, "秒"}})
		if (part > 0) result += fmt::format("{}{}", part, name);
	return result;
}

/// "白色装备*12" in its colour.
std::string equipment(size_t quality, int count) {
	return formatRichText(static_cast<int>(quality) + 1,
	                      fmt::format("{}*{}", fight_lang["content" + std::to_string(64 + quality)], count));
}

std::string chestLine(const FightSummary::Chest& chest) {
	const int type = 10200 + chest.type;
	std::string line = formatRichText(Palette::White, "发现") + GoodsUtils::richName(type) +
	                   formatRichText(Palette::White, fmt::format("x{}", chest.num));
	if (chest.cost <= 0) return line;
	line += formatRichText(Palette::White, "，消耗") + GoodsUtils::richName(GoodsUtils::keyOf(type)) +
	        formatRichText(Palette::White, fmt::format("x{}，获得", chest.cost));
	if (chest.golds > 0) line += formatRichText(Palette::Blue, fmt::format("钻石x{}  ", chest.golds));
	if (chest.coins > 0) line += formatRichText(Palette::Gold, fmt::format("金币x{}", chest.coins));
	// The bag has it.
	if (chest.golds <= 0 && chest.coins <= 0) line += formatRichText(Palette::White, "物品");
	return line;
}

} // namespace

FightResult::FightResult()
    : PopupView("fight/fightResult.xml") {
	onTap(156, [this] { close(); });
}

void FightResult::onEnter() {
	PopupView::onEnter();
	// What the battles have brought besides is told when the report has been read.
	constexpr double longestReading = 60;
	the<Message>().pause(longestReading);
}

void FightResult::onExit() {
	if (isShown()) the<Message>().pause(0);
	PopupView::onExit();
}

void FightResult::close() {
	onExit();
	the<RoleController>().playLevelUp();
	if (offline) fire(GlobalEventType::OFFLINE_REPORT_READ);
}

void FightResult::setInfo(const FightSummary& summary) {
	offline = summary.type == FightSummary::offline;
	find<Label>(157)->setText(std::string(fight_lang[offline ? "content52" : "content53"]));
	const auto& scene = Config::Scene[summary.scene_id];
	find<Picture>("land")->setPath(fmt::format("icon/copy/map_{}.png", scene.icon));
	setText("place", scene.name);
	auto list = find<ScrollList>(159);
	list->removeChildren();
	for (std::string& line : lines(summary))
		list->add(make<RichLabel>(RichLabelParams{.text = std::move(line), .dimensions = {list->size().width, 0}}));
}

std::vector<std::string> FightResult::lines(const FightSummary& summary) {
	auto amount = [](const char* key, int value) { return text(key) + formatRichText(Palette::Green, value); };
	std::vector<std::string> lines{
	    text("content54"),
	    formatText(fight_lang["content55"], formatRichText(Palette::Green, duration(summary.second))),
	    formatText(fight_lang["content56"], formatRichText(Palette::Green, Config::Scene[summary.scene_id].name),
	               formatRichText(Palette::Green, summary.fight_num)),
	    amount("content57", summary.win_num), amount("content58", summary.lose_num)};
	std::string exps = amount("content59", summary.reward_exp);
	if (summary.curr_level > summary.last_level)
		exps += formatText(fight_lang["content60"], formatRichText(Palette::Green, summary.last_level),
		                   formatRichText(Palette::Green, summary.curr_level));
	lines.push_back(std::move(exps));
	lines.push_back(amount("content61", summary.reward_coin));

	std::string sales;
	int kinds = 0;
	for (size_t quality = 0; quality < summary.dropped.size(); ++quality) {
		if (summary.dropped[quality] > 0)
			lines.push_back(text("content62") + equipment(quality, summary.dropped[quality]));
		if (summary.sold[quality] <= 0) continue;
		// Two kinds fill a line.
		if (kinds > 0 && kinds % 2 == 0) sales += formatRichText(Palette::White, "\n");
		++kinds;
		sales += equipment(quality, summary.sold[quality]) + formatRichText(Palette::White, "  ");
	}
	if (!sales.empty()) {
		lines.push_back(" ");
		lines.push_back(text("content70") + sales);
		lines.push_back(text("content61") + formatRichText(Palette::Gold, summary.sell_coins));
	}
	if (!summary.chest.empty()) lines.push_back(" ");
	for (const auto& chest : summary.chest)
		if (chest.num > 0) lines.push_back(chestLine(chest));
	return lines;
}

} // namespace mirevale::fight
