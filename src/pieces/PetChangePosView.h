#pragma once

#include "pieces/PetFigure.h"
#include "ui/DragBoard.h"
#include "ui/ScreenView.h"

namespace mirevale {

/// The formation: who stands where. The player drags pets to other positions and puts new ones on free ones. Another
/// player's formation can only be looked at.
class PetChangePosView : public ScreenView {
public:
	PetChangePosView();

	/// Another player's pets, or nothing for the own ones.
	void setInfo(const std::vector<PetVo>* others);
	void onEnter() override;

private:
	void refresh();
	const PetVo* petAt(int place) const;
	bool move(int from, int to);

	/// Those that are shown, by their positions.
	std::map<int, PetVo> fight_list;
	bool isOtherRole = false;
	std::unique_ptr<DragBoard> board;
};

} // namespace mirevale
