#pragma once

#include "modules/activities/activity/ActivityPage.h"

#include <map>

namespace mirevale::activity {

/// Knows the page of every activity by its type. Each feature adds its own where its controller begins:
/// the<ActivityPages>().add<ChestPage>(13);
class ActivityPages : public Transient {
public:
	using Make = std::function<std::unique_ptr<ActivityPage>()>;

	template <class Page>
	void add(int type) {
		add(type, [] { return std::make_unique<Page>(); });
	}
	void add(int type, Make make) { kinds[type] = {.make = std::move(make)}; }
	/// Has an activity open a screen that isn't part of the hub.
	void addLink(int type, std::function<void()> open) { kinds[type] = {.open = std::move(open)}; }

	/// The page of a type; nothing when it has none.
	ActivityPage* find(int type);
	/// Whether a type has a screen of its own.
	bool isLink(int type) const {
		auto found = kinds.find(type);
		return found != kinds.end() && found->second.open;
	}
	/// Opens what has a screen of its own; false for what belongs into the hub.
	bool openLink(int type) const;

private:
	struct Kind {
		Make make;
		std::function<void()> open;
		std::unique_ptr<ActivityPage> page = nullptr;
	};
	std::map<int, Kind> kinds;
};

} // namespace mirevale::activity
