#pragma once

#include "base/ScreenView.h"
#include "common/RowList.h"
#include "modules/title/TitleVo.h"

namespace mirevale::title {

/// The hall of those who hold the titles of all servers.
class CrossTitleView : public ScreenView {
public:
	CrossTitleView();

	void onEnter() override;

private:
	void refresh();
	void fill(Node& row, const CrossTitleVo& title);

	RowList<> rows;
};

} // namespace mirevale::title
