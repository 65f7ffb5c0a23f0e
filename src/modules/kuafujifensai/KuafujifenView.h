#pragma once

#include "base/ScreenView.h"
#include "modules/kuafujifensai/KuafuduishouVo.h"

namespace mirevale::kuafujifensai {

/// The points contest: three opponents, what the player has reached, and the ways to prizes, ranking and shop.
class KuafujifenView : public ScreenView {
public:
	KuafujifenView();

	void onEnter() override;

private:
	void initInfo();
	static void fill(Node& card, const ContestInfo::Opponent& opponent);
};

} // namespace mirevale::kuafujifensai
