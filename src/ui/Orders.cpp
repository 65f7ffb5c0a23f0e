#include "ui/Orders.h"

#include "core/CoreEvents.h"
#include "ui/ModulesManager.h"
#include "ui/tell.h"

namespace mirevale {

bool Orders::order(Order order) {
	if (order.alone && isOrdering(order.message.id())) return false;
	const MessageWriter message = order.message;
	const bool isAlone = order.alone;
	const int answerId = order.answerId;
	auto answered = [this, alive = lifetime(), visit = the<ModulesManager>().visit(),
	                 order = std::move(order)](MessageReader* answer) {
		if (alive.expired()) return;
		// First of all, so that an answer which can't be read leaves nothing waiting.
		orderEnded(answer);
		if (!answer) {
			fire(ORDER_LOST, order.message.id());
			if (!the<GameNet>().IsGameConnected()) return;
			fire(ASK_ANEW);
			// Whoever answers in another way says nothing to what is refused.
			if (order.answerId) refuse(0);
			return;
		}
		fire(ORDER_ANSWERED, order.message.id());
		const bool here = visit == the<ModulesManager>().visit();
		if (order.answered) return order.answered(*answer, here);
		if (const int code = answer->read<"c">(); code == success)
			order.done(*answer, here);
		else
			order.refused ? order.refused(code) : refuse(code);
	};
	if (!the<GameNet>().order(message, std::move(answered), answerId, shownBy())) return false;
	// It holds up all others with its id: an answer to something behind it tells soon when its own is lost.
	if (isAlone || answerId) the<GameNet>().askForTime();
	ordered();
	return true;
}

void Orders::refuse(int code) const { mirevale::refuse(texts->list(results)[code]); }

} // namespace mirevale
