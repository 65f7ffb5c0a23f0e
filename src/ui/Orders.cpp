#include "ui/Orders.h"

#include "core/CoreEvents.h"
#include "ui/ModulesManager.h"
#include "ui/tell.h"

namespace mirevale {

bool Orders::order(Order order) {
	if (isTooEarly(order.message)) return false;
	auto answered = [this, alive = lifetime(), visit = the<ModulesManager>().visit(), done = std::move(order.done),
	                 whole = std::move(order.answered), message = order.message](MessageReader* answer) {
		if (alive.expired()) return;
		// First of all, so that an answer which can't be read leaves nothing waiting.
		orderEnded(message);
		if (!answer) {
			fire(ORDER_LOST);
			if (the<GameNet>().IsGameConnected()) fire(ASK_ANEW);
			return;
		}
		fire(ORDER_ANSWERED, message.id());
		const bool here = visit == the<ModulesManager>().visit();
		if (whole) return whole(*answer, here);
		constexpr int success = 1;
		if (const int code = answer->read<"c">(); code != success) return refuse(code);
		done(*answer, here);
	};
	if (!the<GameNet>().order(order.message, std::move(answered))) return false;
	ordered();
	return true;
}

void Orders::refuse(int code) const { mirevale::refuse(texts->list(results)[code]); }

} // namespace mirevale
