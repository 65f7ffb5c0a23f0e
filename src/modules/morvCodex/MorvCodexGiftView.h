#pragma once

#include "base/PopupView.h"
#include "common/RowList.h"
#include "modules/morvCodex/MorvCodexVo.h"

namespace mirevale::morvCodex {

/// The prizes that a catalogue pays as its value grows.
class MorvCodexGiftView : public PopupView {
public:
	MorvCodexGiftView();

	void setInfo(Kind newKind);
	void onEnter() override;

private:
	void refresh();
	void fill(Node& row, const CodexPrize& prize, int valueOwned);

	Kind kind = Pets;
	/// Where the chest stood on the screen whose prize was asked for.
	Vec2 pressed;
	RowList<> rows;
};

} // namespace mirevale::morvCodex
