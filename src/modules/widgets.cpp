#include "modules/widgets.h"

#include "engine/ui/LayoutAttributes.h"
#include "modules/bag/GoodsItem.h"

namespace mirevale {

void addFeatureWidgets() {
	addLayoutKind<bag::GoodsItem>("GoodsItem", {{"type", attribute(&bag::GoodsItem::setGoodsImg)},
	                                            {"quality", attribute(&bag::GoodsItem::setGoodsColor)},
	                                            {"count", attribute(&bag::GoodsItem::setGoodsNum)}});
}

} // namespace mirevale
