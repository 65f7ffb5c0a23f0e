#pragma once

#include "engine/scene/Label.h"
#include "engine/scene/Picture.h"
#include "modules/social/chat/ChatController.h"
#include "player/RoleController.h"
#include "player/RoleUtils.h"
#include "ui/PopupView.h"
#include "ui/RowList.h"

namespace mirevale::chat {

/// Who spoke lately. A tap on a head shows the player, and the way back leads here.
class OtherList : public PopupView {
public:
	OtherList()
	    : PopupView("chat/otherList.xml")
	    , heads(find<ScrollView>("heads"), "chat/otherHead.xml", {.columns = 4}) {}

	void onEnter() override {
		PopupView::onEnter();
		const auto& known = the<ChatController>().model.other_list;
		const std::vector<std::pair<Key, ChatController::Talker>> talkers(known.begin(), known.end());
		constexpr size_t atOnce = 20;
		heads.show(
		    talkers.size(),
		    [this, talkers](Node& head, size_t i) {
			    const auto& [who, talker] = talkers[i];
			    head.find<Picture>("head")->setPath(RoleUtils::headOf(talker.job));
			    head.find<Label>("name")->setText(talker.name);
			    UITools::initListTap(head.shared_from_this(), find("heads"),
			                         [key = who] { the<RoleController>().showPlayer(key); });
		    },
		    atOnce);
	}

private:
	RowList<> heads;
};

} // namespace mirevale::chat
