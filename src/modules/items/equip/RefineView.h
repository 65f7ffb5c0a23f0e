#pragma once

#include "player/GoodsVo.h"
#include "ui/PopupView.h"

namespace mirevale::equip {

/// What the next refinement of a piece changes and takes.
struct RefineNeed {
	void read(MessageReader& answer);
	/// Whether the server has told it.
	bool isTold = false;
	int frontLv = 0, frontAddtion = 0, nextLv = 0, nextAddtion = 0;
	/// Item types and counts; money among them.
	std::vector<std::pair<int, int>> consumeItems;
};

/// Refines a piece of equipment up to level 15, which adds to its main properties. open<RefineView>(piece)
class RefineView : public PopupView {
public:
	RefineView();

	void setInfo(const GoodsVo& newPiece);
	void onEnter() override;

private:
	bool isComplete() const;
	void update();
	void showNeed();
	void showLevel(const char* side, int level, int addition);
	void refine();

	GoodsVo piece;
	Known<RefineNeed> need;
};

} // namespace mirevale::equip
