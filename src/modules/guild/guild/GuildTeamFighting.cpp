#include "modules/guild/guild/GuildTeamFighting.h"

#include "engine/base/Random.h"
#include "modules/guild/guild/GuildTeamDetailFightView.h"
#include "modules/guild/guild/TournamentController.h"
#include "modules/guild/guild/guild_lang.h"
#include "ui/AudioManager.h"
#include "ui/lightBurst.h"
#include "ui/sparkBurst.h"
#include "ui/tell.h"

namespace mirevale::guild {

namespace {

constexpr float middle = 568;
constexpr float columns[] = {78, 562}, meeting[] = {290, 350}, resting[] = {200, 440};
constexpr double step = 0.2;

} // namespace

GuildTeamFighting::GuildTeamFighting()
    : ScreenView("guild/guildTeamFighting.xml", {.bar = ScreenFrame::None}) {
	onTap("backBtn", [] { the<TournamentController>().open(); });
	constexpr float highest = 896, between = 118;
	auto field = BaseView::find("field");
	for (size_t side = 0; side < 2; ++side)
		for (size_t place = 0; place < places; ++place) {
			auto& avatar = avatars[side][place];
			avatar = make<GuildTeamAvatar>(static_cast<int>(side) + 1,
			                               Vec2{columns[side], highest - between * static_cast<float>(place)});
			field->add(avatar);
			UITools::initPanelButton(avatar, [avatar = avatar.get()] {
				if (avatar->who()) open<GuildTeamDetailFightView>(*avatar->who());
			});
		}
}

void GuildTeamFighting::watch(int type, const GuildTeamFightVo& match) {
	constexpr int notYet = 9;
	the<TournamentController>().state.order({.message = MessageWriter(18050).write<"ci">(type, match.fight_report_id),
	                                         .alone = true,
	                                         .answered = [match](MessageReader& answer, bool here) {
		                                         auto rounds = answer.list<TeamRound>();
		                                         if (rounds.empty())
			                                         return refuse(guild_lang.list("guildTeamFightContent5")[notYet]);
		                                         if (here) open<GuildTeamFighting>(match, std::move(rounds));
	                                         }});
}

void GuildTeamFighting::setInfo(const GuildTeamFightVo& newMatch, std::vector<TeamRound> newRounds) {
	match = newMatch;
	rounds = std::move(newRounds);
}

void GuildTeamFighting::onEnter() {
	ScreenView::onEnter();
	root->stopActions();
	setText("left", match.sides[0].guild_name);
	setText("right", match.sides[1].guild_name);
	entering = Both;
	BaseView::find("victory")->setVisible(false);
	playRound(0);
}

void GuildTeamFighting::onExit() {
	ScreenView::onExit();
	root->stopActions();
	for (auto& side : avatars)
		for (auto& avatar : side) avatar->setVo(nullptr);
}

void GuildTeamFighting::load(size_t side, const TeamRound& round) {
	const auto& players = round.sides[side];
	for (size_t place = 0; place < places; ++place)
		avatars[side][place]->setVo(place < players.size() ? &players[place] : nullptr);
}

GuildTeamAvatar* GuildTeamFighting::find(size_t side, int id) const {
	for (const auto& avatar : avatars[side])
		if (avatar->who() && avatar->who()->key.id == id) return avatar.get();
	return nullptr;
}

void GuildTeamFighting::playRound(size_t number) {
	if (number >= rounds.size()) return;
	const auto& round = rounds[number];
	const char* signs[] = {"leftTeam", "rightTeam"};
	for (size_t side = 0; side < 2; ++side) {
		setText(signs[side], fmt::format("增益{}级", round.buffs[side]));
		if (entering == Both || entering == side) load(side, round);
		for (auto& avatar : avatars[side]) avatar->goHome();
	}
	setText("round", fmt::format("第{}轮", number + 1));
	later(0.6, [this, number] { playDuel(number, 0); });
}

void GuildTeamFighting::playDuel(size_t round, size_t number) {
	const auto& duels = rounds[round].duels;
	if (number < duels.size()) {
		entering = duels[number].firstWon ? 1 : 0;
		return clash(round, number, 1);
	}
	constexpr float size = 30;
	const bool last = round + 1 >= rounds.size();
	tell({{.text = std::string(guild_lang[last ? "guildTeamFightContent8_1" : "guildTeamFightContent8"]),
	       .color = Color{253, 255, 117},
	       .size = size}});
	if (!last) return later(2, [this, round] { playRound(round + 1); });
	celebrate(round);
	leaveSoon();
}

void GuildTeamFighting::leaveSoon() {
	later(3, [this] {
		// Who still looks at somebody's duels, or has asked for one, isn't hurried.
		the<GuildTeamDetailFightView>().isShown() || Orders::isOrdering(18052) ? leaveSoon()
		                                                                       : the<TournamentController>().open();
	});
}

void GuildTeamFighting::celebrate(size_t round) {
	if (rounds[round].duels.empty()) return;
	const size_t winner = rounds[round].duels.back().firstWon ? 0 : 1;
	setText("winner", match.sides[winner].guild_name);
	auto victory = BaseView::find("victory");
	victory->setVisible(true);
	victory->setScale(0);
	victory->run(sequence(eased(Ease::SineOut, scaleTo(0.25, 1.25f)), scaleTo(0.15, 1)));
	auto shine = BaseView::find("shine");
	shine->stopActions();
	shine->run(forever(rotateBy(3, 120)));
	auto sparks = sparkBurst();
	sparks->setPosition(victory->position());
	BaseView::find("field")->add(sparks);
	the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
}

void GuildTeamFighting::clash(size_t round, size_t number, int count) {
	const auto& duel = rounds[round].duels[number];
	GuildTeamAvatar* fighters[] = {find(0, duel.one), find(1, duel.two)};
	// Somebody who isn't there can't be shown.
	if (!fighters[0] || !fighters[1]) return playDuel(round, number + 1);
	constexpr int clashes = 3;
	if (count > clashes) return endDuel(round, number);
	const auto far = static_cast<float>(the<Random>().between(0, 20));
	for (size_t side = 0; side < 2; ++side) {
		fighters[side]->setZ(1);
		fighters[side]->run(sequence(moveTo(step, {meeting[side], middle}),
		                             moveTo(step, {resting[side] + (side == 0 ? -far : far), middle})));
	}
	later(step, [this] {
		lightBurst(*BaseView::find("field"), {320, middle});
		the<AudioManager>().playEffect("sounds/skill_beattack_claw.ogg");
	});
	later(2 * step, [this, round, number, count, loser = fighters[duel.firstWon ? 1 : 0]] {
		constexpr int each = 30;
		loser->setBarValue(100 - each * count);
		clash(round, number, count + 1);
	});
}

void GuildTeamFighting::endDuel(size_t round, size_t number) {
	const auto& duel = rounds[round].duels[number];
	GuildTeamAvatar* fighters[] = {find(0, duel.one), find(1, duel.two)};
	const size_t winner = duel.firstWon ? 0 : 1, loser = 1 - winner;
	fighters[winner]->run(sequence(moveTo(step, {meeting[winner], middle}), moveTo(step, {resting[winner], middle})));
	fighters[loser]->run(sequence(moveTo(step, {meeting[loser], middle}), moveTo(step, fighters[loser]->home)));
	later(2 * step, [this, round, number, beaten = fighters[loser]] {
		beaten->playDeadEff();
		beaten->setZ(0);
		playDuel(round, number + 1);
	});
}

} // namespace mirevale::guild
