#pragma once

#include "modules/activity/ActivityPage.h"

#include <map>

namespace mirevale::activity {

/// Knows the page of every activity by its type. Each feature adds its own where its controller begins:
/// the<ActivityPages>().add<ChestPage>(13);
class ActivityPages : public Transient {
public:
	using Make = std::function<std::unique_ptr<ActivityPage>()>;
	/// A page is a tab of the hub, or a screen of its own.
	enum Place { Tab, Alone };

	template <class Page>
	void add(int type, Place place = Tab) {
		add(
		    type, [] { return std::make_unique<Page>(); }, place);
	}
	void add(int type, Make make, Place place = Tab) { kinds[type] = {std::move(make), nullptr, place}; }
	/// Has an activity open a screen that isn't part of the hub.
	void addLink(int type, std::function<void()> open) { kinds[type] = {nullptr, std::move(open), Alone}; }

	/// The page of a type; nothing when it has none.
	ActivityPage* find(int type);
	/// Whether a type has a screen of its own.
	bool isAlone(int type) const {
		auto found = kinds.find(type);
		return found != kinds.end() && found->second.place == Alone;
	}
	/// Opens what has a screen of its own; false for what belongs into the hub.
	bool openAlone(int type);

private:
	struct Kind {
		Make make;
		std::function<void()> open;
		Place place = Tab;
		std::unique_ptr<ActivityPage> page = nullptr;
	};
	std::map<int, Kind> kinds;
};

} // namespace mirevale::activity
