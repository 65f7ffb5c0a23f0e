#pragma once

#include "modules/social/treasureShips/SeaVo.h"
#include "ui/ScreenView.h"

namespace mirevale::treasureShips {

/// The sea on which the treasure ships sail, and everything that can be done there.
class EscortGoodsView : public ScreenView {
public:
	EscortGoodsView();

	void onEnter() override;

private:
	void wireButtons();
	void launch(ShipKind kind);
	/// Shows how things stand.
	void showState(const SeaVo& state);
	void showTimes(const SeaVo& state);
	void showVoyage(const SeaVo& state);
	void showCard(const char* badge, const char* label, double seconds);
	/// Shows up to ten ships where they are now, and has them sail on.
	void showShips(const std::vector<ShipVo>& ships);
	void addShip(const ShipVo& ship, float lane);
	/// The lane in which a new ship is furthest from all others.
	size_t freeLane(const ShipVo& ship, const std::vector<ShipVo>& others) const;

	Ref<Node> sea;
	/// By the ships' owners, so that each keeps its lane.
	std::map<Key, size_t> laneOf;
};

} // namespace mirevale::treasureShips
