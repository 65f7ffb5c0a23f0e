#pragma once

#include "modules/equipFire/FurnacePanel.h"
#include "modules/guardian/GuardianVo.h"

#include <optional>

namespace mirevale::guardian {

/// The furnace's tab on which a guardian that neither fights nor protects is taken apart. It keeps the chosen one until
/// that is done.
class GuardianDecompose : public equipFire::FurnacePanel {
public:
	GuardianDecompose();

	void onEnter() override;
	void onExit() override;

private:
	void refresh();
	void forget();

	std::optional<GuardianVo> chosen;
	/// What it costs: the server tells it with what would come out.
	int cost = 0;
};

} // namespace mirevale::guardian
