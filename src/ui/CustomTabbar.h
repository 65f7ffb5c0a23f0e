#pragma once

#include "core/engine.h"
#include "engine/ui/Button.h"

#include <functional>
#include <optional>
#include <string>
#include <vector>

namespace mirevale {

/// A row or column of tabs of which one is chosen. Tabs are numbered from 1; a new bar is on tab 1. The middle of its
/// first tab (of the last one in a column) stands at the bar's position. A bar that is given a size spreads its tabs
/// over that and stands by its own middle, as in layouts: <Tabs name="tabs" titles="道具,装备" size="600x60"/>.
class CustomTabbar : public Node {
public:
	struct Params {
		std::vector<std::string> titles;
		/// Called with the number of a tab that was changed to.
		std::function<void(int tab)> callback;
		float width = 132, height = 54;
		/// The space between two tabs; below 0 they overlap.
		float gap = 0;
		bool vertical = false;
		/// Puts tab 1 of a column at its bottom.
		bool downtop = false;
		std::string normal_skin = "commonUI/button/btn2.png", select_skin = "commonUI/button/btn1.png";
		/// What the skins keep of their edges.
		Insets slices{24, 24, 24, 24};
		/// Moves the titles.
		Vec2 point{};
		/// The size of the chosen tab, when it differs.
		std::optional<Size> selectSize{};
	};

	CustomTabbar()
	    : CustomTabbar(Params{}) {}
	explicit CustomTabbar(Params params);
	static Ref<CustomTabbar> create(Params params) { return make<CustomTabbar>(std::move(params)); }

	/// Puts other tabs in place of all there are.
	void setTitles(const std::vector<std::string>& titles);
	void setGap(float gap);
	void setSize(Size size) override;

	/// Changes to a tab as a tap on it does; usually nothing happens when it is the current one.
	void changeIndex(int tab);
	/// Shows a tab as chosen without changing to it, as after a refused change.
	void changeState(int tab);
	int tabtype() const { return current; }

	/// Colours of the titles.
	void setFontColor(Color normal, Color selected);
	void setFontSize(float size);
	void setCallback(std::function<void(int)> callback) { params.callback = std::move(callback); }
	/// From now on a tap on the current tab calls the callback, too.
	void tellAgain() { tellsAgain = true; }

	/// The tabs in order, to hang marks on.
	const std::vector<Ref<Button>>& tab_list() const { return tabs; }

private:
	void arrange();
	void style();

	Params params;
	std::vector<Ref<Button>> tabs;
	int current = 1, marked = 1;
	Color normal_color, select_color;
	float fontSize = 24;
	bool sized = false, tellsAgain = false;
};

} // namespace mirevale
