#pragma once

#include "pieces/FurnacePanel.h"
#include "player/GuardianVo.h"

namespace mirevale::guardian {

/// The furnace's tab on which a guardian that neither fights nor protects is taken apart. It keeps the chosen one until
/// that is done.
class GuardianDecompose : public FurnacePanel {
public:
	GuardianDecompose();

	void choose(const Key& guardian) { chosen = guardian; }
	void onEnter() override;
	void onExit() override;

private:
	/// The chosen one as it is now, or nothing.
	const GuardianVo* guardian() const;
	void refresh();
	/// Asks what would come out of it, and takes it apart when the player agrees.
	void ask();
	void decompose();

	Orders orders;
	Key chosen;
};

} // namespace mirevale::guardian
