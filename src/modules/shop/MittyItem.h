#pragma once

#include "core/engine.h"
#include "modules/shop/ShopVo.h"
#include "utils/UITools.h"

namespace mirevale::shop {

/// A coin bank in the strip of all of them. A tap on one that is still locked asks whether to activate it.
class MittyItem : public Node {
public:
	explicit MittyItem(const Ref<Node>& strip);

	void setInfo(const GoldBagVo& newInfo);
	/// Called with the bank that was chosen.
	void setClickFun(std::function<void(const GoldBagVo&)> newFunction) { function = std::move(newFunction); }
	void setSelected(bool selected);

private:
	void tapped();

	GoldBagVo info;
	std::function<void(const GoldBagVo&)> function;
};

} // namespace mirevale::shop
