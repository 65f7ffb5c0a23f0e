#include "modules/activities/activity/ActivityPages.h"

namespace mirevale::activity {

ActivityPage* ActivityPages::find(int type) {
	auto found = kinds.find(type);
	if (found == kinds.end()) return nullptr;
	auto& kind = found->second;
	if (!kind.page && kind.make) kind.page = kind.make();
	return kind.page.get();
}

bool ActivityPages::openLink(int type) const {
	if (!isLink(type)) return false;
	kinds.at(type).open();
	return true;
}

} // namespace mirevale::activity
