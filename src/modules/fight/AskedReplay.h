#pragma once

#include "core/EventSystem.h"
#include "modules/fight/Replay.h"

namespace mirevale::fight {

/// A battle that the server was asked for, whose report comes a moment later. It plays only where it was asked for:
/// whoever has gone to another screen meanwhile isn't fetched back.
///
/// void request61020(const Key& player) { duel.ask(SendFmtToGame<"k">(61020, player)); }
/// void response61020() { ... duel.play({.report = std::move(report), .title = "友谊切磋"}); }
class AskedReplay : public Listener {
public:
	AskedReplay();

	/// Awaits the report on the screen that is open now, if the request went out.
	void ask(bool sent) { awaited = sent; }
	/// Whether the report is still awaited.
	bool waits() const { return awaited; }
	/// Plays the report that has come, and returns true. Without anybody who waits for it, it only tells how a battle
	/// of the player's own has ended.
	bool play(Replay replay);

private:
	bool awaited = false;
};

} // namespace mirevale::fight
