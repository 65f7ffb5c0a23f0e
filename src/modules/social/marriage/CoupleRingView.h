#pragma once

#include "modules/social/marriage/CoupleController.h"
#include "modules/social/marriage/CoupleProposeView.h"
#include "modules/social/marriage/CoupleVo.h"
#include "ui/PopupView.h"

namespace mirevale::marriage {

/// Buys the ring and proposes with it.
class CoupleRingView : public PopupView {
public:
	CoupleRingView()
	    : PopupView("marriage/coupleRingView.xml") {
		auto& couples = the<CoupleController>().couples;
		shows(couples, [this](const Couples& now) {
			setText("price", formatText(marriage_lang.list("ringMsg")[0], now.ringPrice));
		});
		onTap("confirmBtn", [this] { propose(); });
	}

	void setInfo(const CoupleVo& newTarget) {
		target = newTarget;
		setText("name", target.name);
	}

private:
	void propose() {
		onExit();
		auto& couples = the<CoupleController>().couples;
		couples.order({.message = MessageWriter(CoupleProposeView::proposing).write<"k">(target.key),
		               .price = [](const Couples& now) { return Price(now.ringPrice); },
		               .done = [whom = target](
		                           MessageReader& answer) { the<CoupleProposeView>().wait(whom, answer.read<"h">()); },
		               .refused =
		                   [&couples](int code) {
			                   couples.refuse(code);
			                   the<CoupleProposeView>().withdraw();
		                   }});
		// The price may be asked about first.
		if (Orders::isOrdering(CoupleProposeView::proposing)) open<CoupleProposeView>(target);
	}

	CoupleVo target;
};

} // namespace mirevale::marriage
