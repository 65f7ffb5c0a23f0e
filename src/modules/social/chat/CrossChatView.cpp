#include "modules/social/chat/CrossChatView.h"

#include "modules/social/chat/ChatController.h"
#include "modules/social/chat/ChatEvents.h"
#include "modules/social/chat/ChatFormat.h"
#include "player/RoleController.h"
#include "player/levels.h"
#include "ui/Alert.h"
#include "ui/Marks.h"
#include "ui/tell.h"

namespace mirevale::chat {

CrossChatView::CrossChatView()
    : PopupView("chat/crossChatView.xml")
    , lines(find<ScrollView>("lines"), the<ChatController>().model.cross, ChatFormat::formatCrossLine)
    , bar(find<SendBar>("sendBar")) {
	// A tap beside it closes it too.
	find("surround")->onTouch([this](Node&, TouchPhase phase, Touch& touch) {
		if (phase == TouchPhase::Ended && !find("frame")->covers(touch.start)) onExit();
	});
	bar->onSend([this](const std::string& text) { ask(text); });
	listen(GlobalEventType::NEW_CROSS_CHAT, [this] {
		if (isShown()) the<Marks>().putOut("crossChat");
	});
	find("lines")->onTouch([this](Node&, TouchPhase, Touch&) { bar->closePicker(); });
}

void CrossChatView::onEnter() {
	PopupView::onEnter();
	if (!std::exchange(asked, true)) the<ChatController>().askForFarLines();
	find("lines")->stopActions();
	find("lines")->every(
	    0,
	    [this] {
		    bar->showPause(the<ChatController>().pause());
		    if (lines.update()) find("empty")->setVisible(lines.isEmpty());
	    },
	    true);
}

void CrossChatView::onExit() {
	find("lines")->stopActions();
	bar->closePicker();
	PopupView::onExit();
}

void CrossChatView::ask(const std::string& text) {
	if (text.empty()) return refuse("请先输入聊天内容");
	if (!mayOpen("chat.cross") || !the<ChatController>().maySpeak()) return;
	bar->closePicker();
	the<Alert>().showAlert({.content = "发送跨服聊天需要10钻石，确定发送吗？",
	                        .confirm = [this, text] { send(text); },
	                        .tickKey = "cross_not_tips"});
}

void CrossChatView::send(const std::string& text) {
	constexpr int price = 10;
	const auto* role = mainRole();
	if (!role || role->golds < price) return refuse("钻石不足");
	if (the<ChatController>().say(Cross, text)) bar->clear();
}

} // namespace mirevale::chat
