#pragma once

#include "modules/battle/fight/FightSummary.h"
#include "ui/PopupView.h"

#include <string>
#include <vector>

namespace mirevale::fight {

/// Tells what many battles have brought together, while the player was away or at once.
class FightResult : public PopupView {
public:
	FightResult();

	void setInfo(const FightSummary& summary);
	void onEnter() override;
	void onExit() override;
	/// The report line by line, as markup.
	static std::vector<std::string> lines(const FightSummary& summary);

private:
	void close();

	bool offline = false;
};

} // namespace mirevale::fight
