#pragma once

namespace localserver {

class Game;
struct Player;

/// What a day's tasks ask for.
enum class Deed {
	ChallengeBoss,
	FightIdly,
	ClimbTower,
	FightInArena,
	RaiseBadge,
	RaiseTreasure,
	SummonPet,
	FeedPet,
	ComposePet,
	EvolvePet,
	InlayRune,
	StrengthenGear,
	SmeltGear,
	SignInAtGuild,
	DonateToGuild,
	BlessBeast,
	Chat,
	BuyCoins,
	BuyFromMerchant,
	RefreshMerchant,
	GiveExploration,
	Explore,
	SetSail,
};

/// Notes that a player has done something so many times. Whatever does it says so at the very place where it is done,
/// so that neither a refusal nor a preview counts, and what happens without the player does.
void did(const Game& game, Player& player, Deed deed, int times = 1);
/// How often a player has done something today.
int doneToday(const Game& game, const Player& player, Deed deed);

} // namespace localserver
