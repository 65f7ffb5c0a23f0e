#include "ui/Features.h"

namespace mirevale {

void Features::open(std::string_view name, int place) {
	if (auto found = known.find(name); found != known.end()) {
		if (mayOpen && !mayOpen(name)) return;
		auto feature = found->second;
		return feature(place);
	}
	log("There is no feature \"{}\".", name);
}

} // namespace mirevale
