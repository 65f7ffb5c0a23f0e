#pragma once

#include "modules/pets/codex/CodexTeam.h"
#include "ui/PopupView.h"
#include "ui/RowList.h"

namespace mirevale::codex {

/// The prizes that a catalogue pays as its value grows.
class MorvCodexGiftView : public PopupView {
public:
	MorvCodexGiftView();

	void setInfo(Kind newKind);
	void onEnter() override;

private:
	void show(const Catalogue& now);
	void fill(Node& row, const CodexPrize& prize, int valueOwned);
	/// Takes a prize, whose chest stands there on the screen.
	void take(const CodexPrize& prize, Vec2 chest);

	Kind kind = Pets;
	RowList<> rows;
};

} // namespace mirevale::codex
