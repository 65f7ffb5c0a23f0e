#pragma once

#include "common/RowList.h"
#include "modules/shop/MittyItem.h"

#include <optional>

namespace mirevale::shop {

/// The shop's tab where coins are put into banks and taken out again.
class GoldBagPanel {
public:
	explicit GoldBagPanel(Node& panel);
	/// Shows the banks as the server told them last, the same one chosen as before.
	void setGoldBagInfo();

private:
	void refreshMittyView(const GoldBagVo& bank);
	/// Has coins fly into the chosen bank, or out of it.
	void showMove(int64_t more);
	/// The most that can be put into the chosen bank, and taken out of it.
	int64_t mostIn() const;
	int64_t mostOut() const;
	/// Moves as much as was typed.
	void move(bool in);

	Node& node;
	RowList<MittyItem> items;
	std::optional<GoldBagVo> curMittyInfo;
};

} // namespace mirevale::shop
