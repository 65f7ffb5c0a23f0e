#pragma once

namespace localserver {

/// What the activities answer to a purchase, a draw or a claim.
enum class Play {
	Failed = 0,
	Done = 1,
	NoDiamonds = 2,
	SoldOut = 3,
	LimitReached = 4,
	NotYet = 5,
	HadIt = 6,
	Over = 7,
	NoSpins = 8,
	BucketFull = 11,
	BucketEmpty = 12,
	NoTries = 14,
	Unripe = 15,
	AllHarvested = 16,
	NoRebates = 19,
	NoMore = 31,
	NoVip = 35,
};

} // namespace localserver
