#include "common/Features.h"

#include "common/Message.h"

namespace mirevale {

namespace {

/// The features that are still to be built. Whoever builds one takes it out.
constexpr std::string_view awaited[] = {
    "offlinePush",
};

} // namespace

void Features::open(std::string_view name, int place) {
	if (auto found = known.find(name); found != known.end()) {
		auto feature = found->second;
		return feature(place);
	}
	if (std::find(std::begin(awaited), std::end(awaited), name) == std::end(awaited))
		return log("There is no feature \"{}\".", name);
	Message::getInstance().showMsg("敬请期待");
}

} // namespace mirevale
