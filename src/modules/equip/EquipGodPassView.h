#pragma once

#include "base/ScreenView.h"
#include "modules/bag/GoodsVo.h"

#include <optional>

namespace mirevale::equip {

/// A plain piece inherits the properties of god equipment of the same slot. open<EquipGodPassView>(piece)
class EquipGodPassView : public ScreenView {
public:
	EquipGodPassView();

	void setInfo(const bag::GoodsVo& piece);
	void onEnter() override;

private:
	void setReceiver(std::optional<bag::GoodsVo> piece);
	void choose();
	void pass();
	/// The properties were passed on: nothing more can be done here.
	void finish(const bag::GoodsVo& gave, const std::optional<bag::GoodsVo>& received);

	bag::GoodsVo giver;
	std::optional<bag::GoodsVo> receiver;
	int64_t price = 0;
	bool done = false;
};

} // namespace mirevale::equip
