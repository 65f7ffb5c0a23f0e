#pragma once

#include "core/engine.h"
#include "engine/ui/Button.h"

#include <functional>
#include <string>
#include <vector>

namespace mirevale {

/// Groups that unfold into rows of entries, one group at a time. Groups are numbered from 1; a new list has group 1
/// open. It hangs down from its position, to stand in a scroll view whose area follows getContainSize.
class ListView : public Node {
public:
	struct Entry {
		std::string title;
		/// Tells the callback which entry it is.
		int id = 0;
		/// The title's palette colour; 0 is that of the list.
		int color = 0;
	};
	struct Group {
		std::string title;
		std::vector<Entry> values;
	};
	struct Params {
		std::vector<Group> groups;
		/// An entry was chosen.
		std::function<void(const Entry& entry, int group)> callback;
		/// A group was opened, or closed: then it is 0.
		std::function<void(int group)> callback2;
		float width = 132, height = 54;
		/// Of the entries; 20 narrower and 5 lower than the groups when left out.
		float innerWidth = 0, innerHeight = 0;
		float font_size = 24;
		std::string normal_skin = "commonUI/button/btn2.png", select_skin = "commonUI/button/btn1.png";
		Insets slices{24, 24, 24, 24};
	};

	explicit ListView(Params params);
	static Ref<ListView> create(Params params) { return make<ListView>(std::move(params)); }

	/// Replaces what is called when an entry is chosen and when a group is opened or closed.
	void setCallbacks(std::function<void(const Entry& entry, int group)> chosen,
	                  std::function<void(int group)> opened) {
		params.callback = std::move(chosen);
		params.callback2 = std::move(opened);
	}
	/// Shows other groups; group 1 is open then.
	void initItems(std::vector<Group> groups);
	/// What the list takes with the group that is open.
	Size getContainSize() const { return {params.width, list_height + item_height}; }
	/// Opens a group as a tap on it does; the open one closes.
	void selectGroup(int group);
	/// Chooses an entry of the open group as a tap on it does; counted from 1.
	void selectItem(int entry);
	/// The open group, 0 for none.
	int tabtype() const { return open; }

private:
	Ref<Button> makeButton(Size size);
	void unfold(int group);
	void fillRows();
	void arrange();

	Params params;
	std::vector<Ref<Button>> tab_list, item_list;
	/// Holds the entries of the open group.
	Ref<Node> rows = make<Node>();
	int open = 0;
	float list_height = 0, item_height = 0;
};

} // namespace mirevale
