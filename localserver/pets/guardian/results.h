#pragma once

namespace localserver {

/// What the client's texts for guardians call the results.
enum class GuardianResult {
	Failed = 0,
	Done = 1,
	NoGuardian = 2,
	FightsAlready = 3,
	HighestLevel = 5,
	Twice = 6,
	NoSuchItem = 7,
	TooFewItems = 8,
	WrongKind = 9,
	MostStars = 10,
	NothingForStar = 11,
	AboveTrainer = 12,
	NoCoins = 13,
	HighestStage = 15,
	NoChip = 16,
	Protects = 17,
	Fights = 18,
	ProtectsInstead = 25,
	FightsInstead = 26
};

} // namespace localserver
