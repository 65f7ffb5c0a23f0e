#pragma once

#include "base/BaseController.h"

#include <optional>

namespace mirevale::exploration {

/// The voyages between islands: so many tries, which come back with time or for diamonds, and what each of them brings.
class ExplorationController : public Controller<ExplorationController> {
public:
	static constexpr int openLevel = 20;

	ExplorationController();
	/// A try whose answer was lost with the link doesn't keep the next one waiting.
	void onReconnect() override;
	/// Opens the screen to trainers who are ready for it.
	void onEnter();

	/// What a try brings.
	struct Gains {
		/// 0 without an item.
		int goodsID = 0, goodsnum = 0;
		int money = 0, exp = 0;
		/// How many times as much as usual.
		int crit = 1;
	};
	struct Model {
		int times = 0, alltimes = 0;
		/// Seconds until more tries come by themselves; 0 when none will.
		int refreshtime = 0;
		/// What more tries cost; unknown after each purchase until the server has told it.
		std::optional<int> diamond;
		Gains gains;
	} model;

	void request60010() { AskGame(60010); }
	/// Spends a try, unless the last one is still on its way.
	void request60011();
	/// Whether a try is on its way. An answer is awaited for some seconds only.
	bool isUnderway() const;
	void request60020();

private:
	void response60010();
	void response60011();
	void response60020();
	void tellTries();

	/// When the last try went out; nothing once its answer has come.
	std::optional<double> sent;
	/// Whether the last try was refused.
	bool refused = false;
};

} // namespace mirevale::exploration
