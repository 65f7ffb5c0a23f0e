#pragma once

#include "player/GoodsVo.h"
#include "ui/ScreenView.h"

#include <optional>

namespace mirevale::equip {

/// A plain piece inherits the properties of god equipment of the same slot. open<EquipGodPassView>(piece)
class EquipGodPassView : public ScreenView {
public:
	EquipGodPassView();

	void setInfo(const GoodsVo& piece);
	void onEnter() override;

private:
	void setReceiver(std::optional<GoodsVo> piece);
	void choose();
	void pass();
	/// The properties were passed on: nothing more can be done here.
	void finish(const GoodsVo& gave, const std::optional<GoodsVo>& received);

	GoodsVo giver;
	std::optional<GoodsVo> receiver;
	int64_t price = 0;
	bool done = false;
};

} // namespace mirevale::equip
