#pragma once

#include "modules/trainer/title/TitleVo.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

#include <array>

namespace mirevale::title {

/// The player's titles and badges, each on a tab: one is tried on with a tap and then worn.
class TitleView : public ScreenView {
public:
	TitleView();

	void onEnter() override;

private:
	void switchPanel(Kind kind);
	const TitleList& all(Kind kind) const { return lists[kind - 1]; }
	/// What is tried on, else what is worn, or nothing.
	const TitleVo* shown() const;
	void pick(int type);
	/// Wears what is picked, if there is anything new.
	void save();
	/// Wears a title or a badge; 0 takes off the one that is worn.
	void wear(int type);
	void refresh();
	void showPreview();
	void fillTitle(Node& cell, const TitleVo& title);
	void fillBadge(Node& cell, const TitleVo& badge);

	Kind curPage = Titles;
	std::array<TitleList, 2> lists;
	/// The type that is tried on, or 0.
	int picked = 0;
	RowList<> titles, badges;
};

} // namespace mirevale::title
