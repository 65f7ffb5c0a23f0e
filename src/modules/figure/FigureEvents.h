#pragma once

#include "core/EventSystem.h"

namespace mirevale::bag {
struct GoodsVo;
}

namespace mirevale::figure {

struct NextStrength;
struct NextForm;

/// A costume or the ring was strengthened or has its next form.
inline constexpr EventId<const bag::GoodsVo&> FASHION_NOW_UPDATE;
/// What the next step of the item with this id takes and brings.
inline constexpr EventId<const Key&, const NextStrength&> FASHION_NEXT_STR_UPDATE;
inline constexpr EventId<const Key&, const NextForm&> FASHION_NEXT_EVO_UPDATE;

} // namespace mirevale::figure
