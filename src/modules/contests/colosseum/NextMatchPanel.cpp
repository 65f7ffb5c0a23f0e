#include "modules/contests/colosseum/NextMatchPanel.h"

#include "language/formatText.h"
#include "modules/contests/colosseum/AlertView.h"
#include "modules/contests/colosseum/ColosseumController.h"
#include "modules/contests/colosseum/TeamView.h"
#include "modules/contests/colosseum/colosseum_lang.h"
#include "pieces/PetFigure.h"
#include "player/FashionUtils.h"
#include "ui/AudioManager.h"
#include "ui/ColorUtils.h"
#include "ui/ModulesManager.h"
#include "ui/Money.h"
#include "ui/countDown.h"
#include "ui/lightBurst.h"
#include "ui/tell.h"

namespace mirevale::colosseum {

using FashionUtils::getElement;
using FashionUtils::getHeadByType;
using FashionUtils::getScale;

NextMatchPanel::NextMatchPanel(const Ref<Node>& newRoot)
    : root(newRoot) {
	for (const char* name : {"match", "champion", "early"}) root->find(name)->setVisible(false);
	root->find<Money>("coins")->setPicture(coinPicture);
	for (size_t i : {0u, 1u}) {
		auto card = root->find(fmt::format("player{}", i + 1));
		card->find<Money>("staked")->setPicture(coinPicture);
		UITools::initButton(card->find("supportBtn"), [this, i] {
			if (i < match.player_list.size())
				open<AlertView>(Stake{.match = match.fight_id,
				                      .who = match.player_list[i].who,
				                      .name = match.player_list[i].name,
				                      .coins = match.coins_remain,
				                      .rate = match.player_list[i].rate});
		});
		UITools::initButton(card->find("detailBtn"), [this, i] {
			if (i < match.player_list.size()) open<TeamView>(match.player_list[i].who);
		});
	}
}

bool NextMatchPanel::updateNextBattle(const NextMatch& newMatch) {
	const bool hasEnded = match.fight_id >= 1 && newMatch.fight_id > match.fight_id;
	if (hasEnded) ended = match;
	match = newMatch;
	const bool isOn = match.fight_id >= 1 && match.fight_id <= finalMatch;
	root->find("match")->setVisible(isOn);
	root->find("champion")->setVisible(match.fight_id > finalMatch);
	root->find("early")->setVisible(match.fight_id <= 0);
	root->find<Money>("coins")->setAmount(match.coins_remain);
	showTime();
	if (match.fight_id > finalMatch) showChampion();
	if (!isOn) return hasEnded;
	const auto words = colosseum_lang.list("content");
	root->find<Label>("title")->setText(
	    match.fight_id == finalMatch ? std::string(words[2])
	                                 : formatText(words[1], match.fight_id <= quarterFinals ? 8 : 4, match.fight_id));
	for (size_t i : {0u, 1u}) showPlayer(i);
	return hasEnded;
}

void NextMatchPanel::showTime() {
	auto label = root->find<Label>("time");
	stopCountDown(*label);
	label->stopActions();
	if (match.fight_id < 1 || match.fight_id > finalMatch) return;
	auto begin = [this, label = label.get()] {
		label->setText(std::string(colosseum_lang.list("content")[3]));
		// Soon the match is over and the next one known.
		constexpr double patience = 3;
		label->after(patience, [this] {
			if (root->visibleOnScreen()) the<ColosseumController>().next.ask();
		});
	};
	if (match.time <= 0) return begin();
	countDown(*label, match.time, {.format = formatDownTime3, .onEnd = begin});
}

void NextMatchPanel::tellBet(const Bets& bets) {
	const auto last = std::exchange(ended, std::nullopt);
	if (!last || last->player_list.size() < 2) return;
	int64_t gain = 0;
	bool lost = false;
	auto count = [&](const auto& bet) {
		if (bet.result == Bets::Won) gain += bet.coins_won;
		if (bet.result == Bets::Lost) lost = true;
	};
	for (const auto& bet : bets.bet_list)
		if (bet.sides[0].name == last->player_list[0].name && bet.sides[1].name == last->player_list[1].name)
			count(bet);
	if (match.fight_id > finalMatch)
		for (const auto& bet : bets.cp_list) count(bet);
	if (gain > 0) {
		tell({{"猜中了！"}, {formatText("竞猜币 +%s", gain), ColorUtils::getRgbaColor(Palette::Gold), 26}});
		auto coins = root->find("coins");
		if (root->visibleOnScreen()) lightBurst(*coins->parent(), coins->position(), 1.6f);
		the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
	} else if (lost) {
		refuse("这次没有猜中，下一场再看准一点");
	}
}

void NextMatchPanel::showPlayer(size_t i) {
	auto card = root->find(fmt::format("player{}", i + 1));
	card->setVisible(i < match.player_list.size());
	if (!card->visible()) return;
	const auto& player = match.player_list[i];
	card->find<Label>("name")->setText(player.name);
	card->find<Label>("power")->setText(formatText("战力：%s", player.fight_num));
	card->find<Money>("staked")->setAmount(player.coins);
	card->find<Label>("rate")->setText("赔率 " + oddsText(player.rate));
	auto figure = card->find<PetFigure>("figure");
	figure->setLabelled(false);
	figure->setPicture(getHeadByType(player.fashion_type, player.job), getElement(player.fashion_type),
	                   getScale(player.fashion_type));
	auto button = card->find<Button>("supportBtn");
	button->setBright(player.supported == 0);
	button->setTouchable(player.supported == 0);
	button->setTitle(player.supported == 0 ? "支 持" : "已支持");
}

void NextMatchPanel::showChampion() {
	root->find("champion")->setVisible(!match.player_list.empty());
	if (match.player_list.empty()) return;
	const auto& champion = match.player_list[0];
	auto figure = root->find<PetFigure>("championFigure");
	figure->setLabelled(false);
	figure->setPicture(getHeadByType(champion.fashion_type, champion.job), getElement(champion.fashion_type),
	                   getScale(champion.fashion_type));
	const auto words = colosseum_lang.list("content");
	root->find<Label>("championName")->setText(formatText(words[10], champion.name));
	root->find<Label>("championText")->setText(std::string(words[13]));
	auto shine = root->find("shine");
	shine->stopActions();
	shine->run(forever(rotateBy(3, 90)));
}

} // namespace mirevale::colosseum
