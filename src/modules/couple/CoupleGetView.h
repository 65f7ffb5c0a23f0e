#pragma once

#include "base/PopupView.h"
#include "modules/couple/CoupleVo.h"

namespace mirevale::couple {

/// Flowers that the player got. Before fine ones a rose blooms.
class CoupleGetView : public PopupView {
public:
	CoupleGetView();

	void setInfo(const Admirer& newSender, int newKind, const std::string& words);
	void onEnter() override;
	void onExit() override;

private:
	void showPanel();

	Admirer sender;
	int kind = 1;
	Ref<Node> rose;
};

} // namespace mirevale::couple
