/*
 * Shows a finished match with its two players, the score and a row for each battle, up to five.
 * setInfo chooses the match, show keeps the answer in replay, and the buttons read from there by
 * index. Watching a battle goes through the pre-show first, then orders the report and hands it to
 * the playback.
 */
#include "modules/contests/colosseum/MatchReplayView.h"

#include "language/formatText.h"
#include "modules/contests/colosseum/ColosseumPreShow.h"
#include "modules/contests/colosseum/TeamView.h"
#include "modules/contests/colosseum/colosseum_lang.h"
#include "pieces/PetFigure.h"
#include "playback/playOrTell.h"
#include "player/FashionUtils.h"
#include "ui/ColorUtils.h"

namespace mirevale::colosseum {

namespace {
// The layout needs battle1 to battle5, as the constructor looks up each of them.
constexpr size_t mostBattles = 5;
} // namespace

MatchReplayView::MatchReplayView()
    : ScreenView("colosseum/replayView.xml")
    , known(
          57114, [this](MessageWriter& out) { out.write<"c">(match); }, colosseum_lang) {
	shows(known, [this](const MatchReplay& now) { show(now); });
	for (size_t i : {0u, 1u})
		UITools::initButton(find(fmt::format("node_p{}", i + 1))->find("btn_detail"), [this, i] {
			// The buttons are set up before a replay is there, so the index is checked at the tap.
			if (i < replay.player_list.size()) open<TeamView>(replay.player_list[i].who);
		});
	for (size_t i = 0; i < mostBattles; ++i)
		UITools::initButton(find(fmt::format("battle{}", i + 1))->find("watchBtn"), [this, i] { replayFight(i); });
	find("known")->setVisible(false);
}

void MatchReplayView::setInfo(int newMatch) {
	setText("txt_desc", matchName(newMatch));
	// The same match keeps what is on the screen; another one hides it, so that old results don't
	// stand under the new title.
	if (std::exchange(match, newMatch) == newMatch) return;
	find("known")->setVisible(false);
}

void MatchReplayView::show(const MatchReplay& newReplay) {
	replay = newReplay;
	// The steps below take players 0 and 1 without a check, so fewer than two leave everything
	// hidden.
	find("known")->setVisible(replay.player_list.size() >= 2);
	if (!find("known")->visible()) return;
	for (size_t i : {0u, 1u}) showPlayer(i);
	int won[2] = {0, 0};
	for (size_t i = 0; i < mostBattles; ++i) {
		find(fmt::format("battle{}", i + 1))->setVisible(i < replay.battle_list.size());
		if (i >= replay.battle_list.size()) continue;
		showBattle(i);
		// A battle that the first player didn't win counts for the second. Battles beyond the rows
		// aren't counted.
		++won[replay.battle_list[i].winner_id == replay.player_list[0].who.id ? 0 : 1];
	}
	for (size_t i : {0u, 1u}) {
		auto total = find<Label>(fmt::format("txt_won_{}", i + 1));
		total->setText(std::to_string(won[i]));
		// At 3 to 2 the comparison is true, which makes the first total green and the second red;
		// at 2 to 3 it is the other way round.
		total->setColor(ColorUtils::getRgbaColor((won[1] < won[0]) == (i == 0) ? Palette::Green : Palette::Red));
	}
}

void MatchReplayView::showPlayer(size_t i) {
	const auto& player = replay.player_list[i];
	auto panel = find(fmt::format("node_p{}", i + 1));
	panel->find<Label>("txt_name")->setText(player.name);
	panel->find<Label>("txt_fight")->setText(formatText("战力：%s", player.fight_num));
	panel->find<Picture>("img_result")
	    ->setPath(player.result == 1 ? "colosseum/res/win.png" : "colosseum/res/lose.png");
	auto figure = panel->find<PetFigure>("img_pet");
	figure->setLabelled(false);
	figure->setPicture(FashionUtils::getHeadByType(player.fashion_type, player.job),
	                   FashionUtils::getElement(player.fashion_type), FashionUtils::getScale(player.fashion_type));
}

size_t MatchReplayView::attackerOf(const MatchReplay::Battle& battle) const {
	// Whoever isn't the first player is taken for the second, so the list mustn't be empty.
	return battle.attacker_id == replay.player_list[0].who.id ? 0 : 1;
}

void MatchReplayView::showBattle(size_t i) {
	const auto& battle = replay.battle_list[i];
	auto row = find(fmt::format("battle{}", i + 1));
	const size_t attacker = attackerOf(battle);
	// The attacker always has the left name, whatever the order in player_list. If player 1
	// attacks and wins, name1 is that player's and status1 shows.
	const bool won = battle.winner_id == battle.attacker_id;
	row->find<Label>("number")->setText(formatText("第%s场", i + 1));
	row->find<Label>("name1")->setText(replay.player_list[attacker].name);
	row->find<Label>("name2")->setText(replay.player_list[1 - attacker].name);
	row->find("status1")->setVisible(won);
	row->find("status2")->setVisible(!won);
}

void MatchReplayView::replayFight(size_t i) {
	// A tap can refer to a row that the present replay doesn't have.
	if (i >= replay.battle_list.size() || replay.player_list.size() < 2) return;
	const size_t attacker = attackerOf(replay.battle_list[i]);
	const auto &first = replay.player_list[attacker], &second = replay.player_list[1 - attacker];
	// The names are copied because the replay may be replaced before the answer comes. Leaving the
	// pre-show early drops this function, and no report is ordered.
	open<ColosseumPreShow>(first, second, [this, i, one = first.name, other = second.name] {
		// The server counts battles from 1, so the first row, with i at 0, sends 1.
		known.order({.message = MessageWriter(57115).write<"cc">(match, static_cast<int>(i) + 1),
		             .alone = true,
		             .done = [one, other](MessageReader& answer, bool here) {
			             playOrTell({.report = answer.read<FightReport>(),
			                         .attackers = one,
			                         .defenders = other,
			                         .title = "斗兽场",
			                         .watched = true},
			                        here);
		             }});
	});
}

} // namespace mirevale::colosseum
