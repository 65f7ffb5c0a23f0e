#pragma once

#include "base/ScreenView.h"
#include "common/RowList.h"
#include "modules/tianGong/TianGongFightResultItem.h"

namespace mirevale::tianGong {

/// The player's own duels of the evening.
class TianGongFightResultView : public ScreenView {
public:
	TianGongFightResultView();

private:
	Known<std::vector<DuelVo>> duels;
	RowList<TianGongFightResultItem> rows;
};

} // namespace mirevale::tianGong
