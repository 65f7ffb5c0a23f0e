#include "ui/countDown.h"

#include "engine/base/Clock.h"

namespace mirevale {

namespace {
constexpr auto timerName = "countDown";
} // namespace

void countDown(Label& label, double seconds, CountDownText text) {
	// Who asks the server anew at the end, and hears of no time left, does so once a second at most.
	if (text.onEnd) seconds = std::max(1.0, seconds);
	countDown(static_cast<Node&>(label), seconds, [&label, text = std::move(text)](int left) {
		bool over = left <= 0;
		label.setText(over && !text.ended.empty() ? text.ended : text.before + text.format(left) + text.behind);
		if (over && text.onEnd) text.onEnd();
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
