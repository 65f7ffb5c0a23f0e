#pragma once

#include "modules/trainer/title/TitleVo.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

namespace mirevale::title {

/// The hall of those who hold the titles of all servers.
class CrossTitleView : public ScreenView {
public:
	CrossTitleView();

private:
	void fill(Node& row, const CrossTitleVo& title);

	Known<std::vector<CrossTitleVo>> holders;
	RowList<> rows;
};

} // namespace mirevale::title
