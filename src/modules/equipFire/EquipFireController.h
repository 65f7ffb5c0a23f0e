#pragma once

#include "base/BaseController.h"
#include "common/SeenPrices.h"
#include "modules/bag/GoodsVo.h"

namespace mirevale::equipFire {

/// What the normal forge offers: an item, what it takes, and what another offer would cost.
struct BuildInfoVo {
	int freeTimes = 0, freshNeedJewel = 0, needFireValue = 0;
	bag::GoodsVo goodsVo;
};

/// Pieces were smelted.
inline constexpr EventId<> EQUIP_SMELTED;
inline constexpr EventId<const BuildInfoVo&> BUILD_OFFER;
/// The forge has made a piece of this type.
inline constexpr EventId<int> EQUIP_FORGED;
/// The furnace's points or the prestige are others now.
inline constexpr EventId<> FIRE_VALUE_CHANGED;

/// Leads the furnace, which turns equipment into smelting points, and the forge, which makes equipment out of them. The
/// points themselves are the bag's (BagModel::fireValue).
class EquipFireController : public Controller<EquipFireController> {
public:
	EquipFireController();

	/// What the normal forge offers, and for how much another offer comes.
	SeenPrices<BuildInfoVo> offer{[this] { request16010(); }};

	/// Smelts pieces. They leave the bag with the answer.
	void request16002(const std::vector<bag::GoodsVo>& pieces);
	/// Whether pieces are being smelted.
	bool isSmelting() const { return smelted.waits(); }
	/// Asks for the normal forge's offer, makes what is offered, and asks for another offer.
	void request16010() { AskGame(16010); }
	void request16011() {
		offer.spend([this](const auto&) { return SendFmtToGame(16011); });
	}
	void request16012() {
		offer.spend([this](const auto&) { return SendFmtToGame(16012); });
	}
	/// Makes a piece of god equipment with one property (1) or two (2).
	void request16013(int typeId, int godType) { SendFmtToGame<"ic">(16013, typeId, godType); }

private:
	void response16002();
	void response16010();
	void response16011();
	void response16012();
	void response16013();

	/// What was sent into the furnace.
	Pending<std::vector<Key>> smelted;
};

} // namespace mirevale::equipFire
