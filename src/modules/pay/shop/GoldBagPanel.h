#pragma once

#include "modules/pay/shop/MittyItem.h"
#include "ui/Known.h"
#include "ui/RowList.h"

#include <optional>

namespace mirevale::shop {

/// The shop's tab where coins are put into banks and taken out again.
class GoldBagPanel {
public:
	GoldBagPanel(Node& panel, Known<std::vector<GoldBagVo>>& newBanks);
	/// Shows the banks, the same one chosen as before.
	void show(const std::vector<GoldBagVo>& now);

private:
	/// Chooses a bank, or asks whether to activate one that is still locked.
	void tapped(const GoldBagVo& bank);
	void refreshMittyView(const GoldBagVo& bank);
	/// Has coins fly into the chosen bank, or out of it.
	void showMove(int64_t more);
	/// The most that can be put into the chosen bank, and taken out of it.
	int64_t mostIn() const;
	int64_t mostOut() const;
	/// Moves as much as was typed.
	void move(bool in);

	Node& node;
	Known<std::vector<GoldBagVo>>& banks;
	RowList<MittyItem> items;
	std::optional<GoldBagVo> curMittyInfo;
};

} // namespace mirevale::shop
