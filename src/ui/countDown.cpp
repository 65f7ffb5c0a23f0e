#include "ui/countDown.h"

#include "engine/base/Clock.h"

namespace mirevale {

namespace {
constexpr auto timerName = "countDown";
} // namespace

void countDown(Label& label, double seconds, CountDownText text) {
	// Servers that tell whole seconds may be up to one behind: who asks them anew sooner hears the old state again.
	const int late = text.onEnd ? 1 : 0;
	countDown(static_cast<Node&>(label), std::max(0.0, seconds) + late,
	          [&label, text = std::move(text), late](int left) {
		          const int shown = std::max(0, left - late);
		          label.setText(shown == 0 && !text.ended.empty() ? text.ended
		                                                          : text.before + text.format(shown) + text.behind);
		          if (left == 0 && text.onEnd) text.onEnd();
	          });
}

void countDown(Node& owner, double seconds, std::function<void(int)> tell) {
	stopCountDown(owner);
	double end = the<Clock>().steady() + std::max(0.0, seconds);
	auto timer = make<Node>();
	timer->setName(timerName);
	owner.add(timer);
	auto count = [&owner, end, tell = std::move(tell)] {
		int left = std::max(0, static_cast<int>(std::lround(end - the<Clock>().steady())));
		auto told = tell;
		if (left == 0) stopCountDown(owner);
		told(left);
	};
	timer->every(1, count);
	count();
}

void stopCountDown(Node& owner) {
	for (Ref<Node> child : owner.children())
		if (child->name() == timerName) return child->remove();
}

} // namespace mirevale
