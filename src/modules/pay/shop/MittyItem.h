#pragma once

#include "core/engine.h"
#include "modules/pay/shop/ShopVo.h"
#include "ui/UITools.h"

namespace mirevale::shop {

/// A coin bank in the strip of all of them.
class MittyItem : public Node {
public:
	MittyItem(const Ref<Node>& strip, std::function<void(const GoldBagVo&)> tapped);

	void setInfo(const GoldBagVo& newInfo);
	void setSelected(bool selected);

private:
	GoldBagVo info;
};

} // namespace mirevale::shop
