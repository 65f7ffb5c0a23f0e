#include "modules/daily/heroReturn/pages.h"

#include "modules/activities/activity/ActivityPages.h"
#include "modules/daily/heroReturn/FeastPage.h"

namespace mirevale::heroReturn {

void addPages() {
	constexpr int returning = 36, merger = 37;
	auto& pages = the<activity::ActivityPages>();
	pages.add<HeroReturnPage>(returning);
	pages.add<JieriPage>(merger);
}

} // namespace mirevale::heroReturn
