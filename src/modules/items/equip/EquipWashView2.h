#pragma once

#include "modules/items/equip/WashView.h"

namespace mirevale::equip {

/// Washes a piece of equipment five times at once, to keep the best of the results. open<EquipWashView2>(piece)
class EquipWashView2 : public WashView {
public:
	EquipWashView2();

private:
	/// Not to the single results, which lead here.
	void close() override;
	void celebrate() override;
};

} // namespace mirevale::equip
