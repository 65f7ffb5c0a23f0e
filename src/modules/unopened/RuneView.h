#pragma once

#include "player/GoodsVo.h"
#include "ui/PopupView.h"

namespace mirevale::rune {

/// What raising a stone takes, and the luck that it has gathered.
struct RuneNeed {
	void read(MessageReader& answer) {
		std::tie(stone, coins, material, needed, owned, luck, mostLuck) = answer.read<"kiihhhh">();
	}
	Key stone;
	int coins = 0;
	int material = 0, needed = 0, owned = 0;
	int luck = 0, mostLuck = 0;
};

/// Raises a rune stone: each try brings luck, and enough of it the next level. open<RuneView>(stone)
class RuneView : public PopupView {
public:
	RuneView();

	void setInfo(const GoodsVo& newStone);
	void onEnter() override;

private:
	bool isComplete() const;
	void showNeed(const RuneNeed& now);
	void raise();

	GoodsVo stone;
	Known<RuneNeed> need;
};

} // namespace mirevale::rune
