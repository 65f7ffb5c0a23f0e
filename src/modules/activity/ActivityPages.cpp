/*
 * Makes each activity's page on first use and keeps it, so a later find returns the same page with
 * its state.
 */
#include "modules/activity/ActivityPages.h"

#include "modules/activity/PageScreen.h"

namespace mirevale::activity {

ActivityPage* ActivityPages::find(int type) {
	auto found = kinds.find(type);
	if (found == kinds.end()) return nullptr;
	auto& kind = found->second;
	if (!kind.page && kind.make) kind.page = kind.make();
	return kind.page.get();
}

bool ActivityPages::openAlone(int type) {
	if (!isAlone(type)) return false;
	// Without a link, the type's own page is shown in a PageScreen.
	if (auto link = kinds.at(type).open)
		link();
	else
		open<PageScreen>(type);
	return true;
}

} // namespace mirevale::activity
