#pragma once

#include "base/ScreenView.h"
#include "common/RowList.h"
#include "modules/title/TitleVo.h"

namespace mirevale::title {

/// The player's titles and badges, each on a tab: one is tried on with a tap and then worn.
class TitleView : public ScreenView {
public:
	TitleView();

	void onEnter() override;

private:
	void switchPanel(Kind kind);
	/// What is tried on, else what is worn, or nothing.
	const TitleVo* shown() const;
	void pick(int type);
	void refresh();
	void showPreview();
	void fillTitle(Node& cell, const TitleVo& title);
	void fillBadge(Node& cell, const TitleVo& badge);

	Kind curPage = Titles;
	/// The type that is tried on, or 0.
	int picked = 0;
	RowList<> titles, badges;
};

} // namespace mirevale::title
