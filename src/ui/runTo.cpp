#include "ui/runTo.h"

#include "engine/scene/Action.h"

#include <cmath>

namespace mirevale {

void runTo(Label& label, int64_t from, int64_t to) {
	label.stopActions();
	label.setText(std::to_string(from));
	if (from == to) return;
	label.run(gradual(0.6, [from, to](Node& node) -> Change {
		return [&number = static_cast<Label&>(node), from, to](float share) {
			number.setText(std::to_string(from + std::llround(static_cast<double>(to - from) * share)));
		};
	}));
}

void runTo(LoadingBar& bar, double percent) {
	bar.stopActions();
	bar.run(eased(Ease::SineOut, gradual(0.4, [percent](Node& node) -> Change {
		              auto& moving = static_cast<LoadingBar&>(node);
		              return [&moving, from = moving.percent(), percent](float share) {
			              moving.setPercent(from + (percent - from) * share);
		              };
	              })));
}

} // namespace mirevale
