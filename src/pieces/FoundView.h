#pragma once

#include "pieces/GoodsItem.h"
#include "player/BaseGoods.h"
#include "ui/PopupView.h"

#include <functional>
#include <optional>
#include <string>

namespace mirevale {

/// Something that was come upon.
struct Found {
	/// What somebody says about it.
	std::string line;
	std::optional<BaseGoods> goods = {};
	/// What it is when it can't be put into a bag, in a few words.
	std::string gain = {};
	/// Who says it.
	std::string companion = "icon/head/pet/600067.png";
	std::function<void()> onClose = nullptr;
	/// Looks for more; without it nothing offers that.
	std::function<void()> again = nullptr;
};

/// A pop-up that shows what was come upon, in turning rays.
class FoundView : public PopupView {
public:
	FoundView();

	void setInfo(Found newFound);
	void onEnter() override;
	void onExit() override;

private:
	Found found;
};

/// Shows what an order has brought, or tells it in a toast to a player who has gone elsewhere.
void showOrTell(Found found, bool here);

} // namespace mirevale
