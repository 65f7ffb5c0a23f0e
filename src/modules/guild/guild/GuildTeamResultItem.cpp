#include "modules/guild/guild/GuildTeamResultItem.h"

#include "engine/base/Random.h"
#include "engine/ui/Layouts.h"
#include "modules/guild/guild/GuildController.h"
#include "modules/guild/guild/GuildTeamFighting.h"
#include "modules/guild/guild/GuildTeamList.h"
#include "modules/guild/guild/guild_lang.h"
#include "ui/ColorUtils.h"
#include "ui/fillWith.h"
#include "ui/tell.h"

namespace mirevale::guild {

namespace {

std::string_view word(int number) { return guild_lang.list("guildTeamFightContent5")[number]; }

/// Where the names stand, apart and close to each other.
constexpr float outer[] = {136, 330}, inner[] = {146, 320};

} // namespace

std::vector<BracketRow> rowsOf(const Bracket& bracket) {
	std::vector<BracketRow> rows;
	for (const auto& [stage, matches] : bracket) {
		rows.push_back({stage});
		for (const auto& match : matches) rows.push_back({stage, &match});
	}
	if (const auto* champion = championOf(bracket)) rows.push_back({.stage = rows.back().stage, .champion = champion});
	return rows;
}

GuildTeamResultItem::GuildTeamResultItem(const Ref<Node>& newList)
    : list(newList)
    , content(loadLayout("guild/guildTeamResultItem.xml")) {
	fillWith(*this, content);
}

void GuildTeamResultItem::setRow(const BracketRow& row, int type) {
	if (row.champion)
		setChampion(row.champion->guild_name);
	else if (row.match)
		setMatch(*row.match, type, row.stage);
	else
		setStage(row.stage);
}

void GuildTeamResultItem::showKind(const char* kind) {
	stopActions();
	for (std::string_view each : {"stage", "match", "champion"}) content->find(each)->setVisible(each == kind);
}

void GuildTeamResultItem::setStage(int stage) {
	showKind("stage");
	content->find<Label>("stageName")->setText(std::string(guild_lang.list("guildTeamFightContent1_1")[stage]));
}

void GuildTeamResultItem::setChampion(const std::string& name) {
	showKind("champion");
	content->find<Label>("winner")->setText(name);
	auto shine = content->find("shine");
	shine->stopActions();
	shine->run(forever(rotateBy(3, 120)));
}

void GuildTeamResultItem::moveNames(bool apart) {
	const char* names[] = {"left", "right"};
	for (size_t side = 0; side < 2; ++side) {
		auto name = content->find(names[side]);
		name->stopActions();
		name->run(moveTo(0.15, {apart ? outer[side] : inner[side], name->position().y}));
	}
}

void GuildTeamResultItem::showButton(std::string_view title, std::function<void()> watch) {
	auto button = content->find<Button>("watchBtn");
	button->setVisible(true);
	button->setTitle(std::string(title));
	UITools::initListTap(button, list.lock(), std::move(watch));
}

void GuildTeamResultItem::showEnd(const std::string& left, const std::string& right, bool leftWon) {
	showKind("match");
	content->find("waiting")->setVisible(false);
	content->find("swords")->setVisible(false);
	for (auto name : {"leftMark", "rightMark", "versus"}) content->find(name)->setVisible(true);
	auto show = [&](const char* name, const char* mark, const std::string& text, bool won) {
		auto label = content->find<Label>(name);
		label->setText(text);
		label->setColor(ColorUtils::getRgbaColor(won ? Palette::Green : Palette::Red));
		content->find<Picture>(mark)->setPath(won ? "teambattle/res/win.png" : "teambattle/res/lose.png");
	};
	show("left", "leftMark", left, leftWon);
	show("right", "rightMark", right, !leftWon);
	moveNames(true);
}

void GuildTeamResultItem::setMatch(const GuildTeamFightVo& match, int type, int stage) {
	constexpr int won = 1;
	const auto& [left, right] = match.sides;
	auto nameOf = [](const GuildTeamFightVo::Side& side) { return side.guild ? side.guild_name : "轮空"; };
	showEnd(nameOf(left), nameOf(right), left.sign == won);
	content->find<Picture>("match")->setPath(isOwnMatch(match) ? "commonUI/panel/row_selected.png"
	                                                           : "commonUI/panel/row.png");
	const char* names[] = {"left", "right"};
	for (size_t side = 0; side < 2; ++side)
		UITools::initListTap(content->find(fmt::format("{}Half", names[side])), list.lock(),
		                     [type, stage, guild = match.sides[side]] {
			                     if (guild.guild) open<GuildTeamList>(GuildTeamList::Query{type, stage, guild});
		                     });

	const bool fighting = match.isFighting(), ahead = match.isAhead();
	auto watch = [match, type] {
		if (match.isBye()) return refuse(word(8));
		GuildTeamFighting::watch(type, match);
	};
	showButton(word(fighting ? 4 : 5), watch);
	if (!fighting && !ahead) return;
	for (auto name : {"leftMark", "rightMark", "versus"}) content->find(name)->setVisible(false);
	for (auto name : names) content->find<Label>(name)->setColor(ColorUtils::getRgbaColor(Palette::White));
	moveNames(false);
	content->find("watchBtn")->setVisible(fighting);
	content->find("waiting")->setVisible(ahead);
	auto swords = content->find("swords");
	swords->setVisible(fighting);
	swords->stopActions();
	if (!fighting) return;
	swords->setScale(1);
	swords->run(forever(sequence(scaleTo(0.12, 1.3f), scaleTo(0.18, 1), delay(0.7))));
	// The names bump into each other.
	every(1, [this, names] {
		const auto far = static_cast<float>(the<Random>().between(4, 16));
		for (size_t side = 0; side < 2; ++side) {
			auto name = content->find(names[side]);
			const float way = side == 0 ? -far : far;
			name->run(sequence(moveBy(0.15, {way, 0}), moveBy(0.15, {-way, 0})));
		}
	});
}

void GuildTeamResultItem::setDuel(const RoleDuel& duel, std::function<void()> watch) {
	showEnd(duel.one.name, duel.two.name, duel.firstWon);
	showButton("查看", std::move(watch));
}

} // namespace mirevale::guild
