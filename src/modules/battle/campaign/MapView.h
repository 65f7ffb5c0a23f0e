#pragma once

#include "engine/scene/Picture.h"
#include "modules/battle/campaign/CopyVo.h"
#include "ui/ScreenView.h"

#include <optional>

namespace mirevale::campaign {

/// The world map: each region leads to the list of its towns.
class MapView : public ScreenView {
public:
	MapView();

	/// What the player's win rate is, if it is known; the list of towns wants it.
	void setInfo(std::optional<int> rate) { winRate = rate; }
	void onEnter() override;
	void onExit() override;

private:
	/// Ends what floats; nobody sees it.
	void rest();
	void show(const CopyVo& now);
	void btnHandler(int region);
	/// Stands a light and the player's head on the region where the idle battle runs.
	void showEffect(int region);

	std::optional<int> winRate;
	/// The last region that the player may enter; 0 before the server has told.
	int maxCapture = 0;
	Ref<Node> light = make<Node>();
	Ref<Picture> head = make<Picture>("commonUI/res/role1.png");
};

} // namespace mirevale::campaign
