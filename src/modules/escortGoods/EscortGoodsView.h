#pragma once

#include "base/ScreenView.h"
#include "modules/escortGoods/EscortVo.h"

namespace mirevale::escortGoods {

/// The sea on which the treasure ships sail, and everything that can be done there.
class EscortGoodsView : public ScreenView {
public:
	EscortGoodsView();

	void onEnter() override;

private:
	void wireButtons();
	void launch(ShipKind kind);
	/// Shows how things stand.
	void showState();
	void showTimes(const EscortVo& state);
	void showVoyage(const EscortVo& state);
	void showCard(const char* badge, const char* label, int seconds);
	/// Shows up to ten ships where they are now, and has them sail on.
	void otherPlayer();
	Ref<Node> makeShip(const ShipVo& ship, size_t place);
	void tapShip(const ShipVo& ship);

	Ref<Node> sea;
	/// By their owners, so that each keeps its lane.
	std::map<Key, Ref<Node>> ships;
};

} // namespace mirevale::escortGoods
