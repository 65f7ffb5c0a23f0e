#pragma once

#include "base/BaseController.h"
#include "modules/bag/GoodsVo.h"
#include "modules/magicJewel/MagicJewelVo.h"

#include <optional>

namespace mirevale::magicJewel {

/// The treasure's record has come.
inline constexpr EventId<> JEWEL_UPDATE;

/// Leads the trainer's magic treasure: tries that cost stones or diamonds, and items that it devours, make it grow, and
/// with it all pets that fight.
class MagicJewelController : public Controller<MagicJewelController> {
public:
	MagicJewelController();

	/// The latest record; nothing before the first.
	const std::optional<MagicJewelVo>& jewel() const { return record; }
	/// Whether the record and the bag tell what the next try costs. Not so from a try or a meal on until both have come
	/// anew; when that lasts too long, the question asks for them again.
	bool isReady();
	/// The bag is asked for before, by the role.
	void onReconnect() override;

	void request37000() { AskGame(37000); }
	/// Has the treasure devour so many of a stack in the bag.
	void request37001(const bag::GoodsVo& food, int count);
	/// Cultivates the treasure once or ten times.
	void request37002(int times);

private:
	void response37000();
	void response37001();
	void response37002();
	/// Sends what spends something.
	void spend(const MessageWriter& message);
	/// Asks for what was changed: first the bag, so that with the record all is known.
	void reload();

	std::optional<MagicJewelVo> record;
	bool ready = false;
	/// The requests that have to be answered before that can change.
	uint64_t askedBehind = 0, askedLast = 0;
};

} // namespace mirevale::magicJewel
