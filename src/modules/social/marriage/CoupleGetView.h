#pragma once

#include "modules/social/marriage/ComesBack.h"
#include "modules/social/marriage/CoupleVo.h"

namespace mirevale::marriage {

/// Flowers that the player got. Before fine ones a rose blooms. It stays until the player has seen them.
class CoupleGetView : public PopupView {
public:
	CoupleGetView();

	void setInfo(const Admirer& newSender, int newKind, const std::string& words);
	void onEnter() override;
	void onExit() override;

private:
	/// The player has seen them.
	void close();
	void showPanel();

	ComesBack comesBack{*this};
	Admirer sender;
	int kind = 1;
	Ref<Node> rose;
};

} // namespace mirevale::marriage
