#pragma once

#include "engine/scene/Label.h"
#include "engine/ui/ScrollView.h"
#include "launch/GetServerList.h"
#include "ui/PopupView.h"

#include <vector>

namespace mirevale::loginNotice {

/// The notice board: a list of titles, and one notice in full after a tap on its title.
class LoginNoticeViewNew : public PopupView {
public:
	LoginNoticeViewNew();

	void onEnter() override;

private:
	void showTitles();
	void showText(const NoticeRecord& entry);
	/// Shows the list or the text.
	void turn(bool toTitles);

	std::vector<NoticeRecord> entries;
	Ref<ScrollView> list, text;
	Ref<Node> textBg;
	Ref<Label> title;
	bool isShowingTitle = true;
};

} // namespace mirevale::loginNotice
