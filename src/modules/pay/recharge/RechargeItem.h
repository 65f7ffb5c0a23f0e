#pragma once

#include "core/engine.h"
#include "engine/scene/Picture.h"
#include "modules/pay/recharge/RechargeVo.h"

namespace mirevale::recharge {

/// A cell of the top-up list.
class RechargeItem : public Node {
public:
	/// Each place has a picture of its own. Taps count while they begin in the seen part of the list.
	RechargeItem(const Ref<Node>& list);
	void setInfo(const RechargeVo& newEntry, int picture);

private:
	RechargeVo entry;
};

/// Shows the badge of an entry that pays out more than usual, where there is one for so many per cent.
void showBadge(Picture& badge, int per);

} // namespace mirevale::recharge
