#include "modules/social/chat/ChatView.h"

#include "engine/base/Clock.h"
#include "modules/battle/fight/FightController.h"
#include "modules/battle/fight/FightEvents.h"
#include "modules/battle/fight/FightView.h"
#include "modules/social/chat/ChatController.h"
#include "modules/social/chat/ChatFormat.h"
#include "modules/social/chat/developerCommand.h"
#include "player/RoleController.h"
#include "player/levels.h"
#include "ui/ModulesManager.h"
#include "ui/tell.h"

#include <cmath>

namespace mirevale::chat {

namespace {
constexpr const char* switchedOff = "聊天已关闭，可在设置中打开";
} // namespace

ChatView::ChatView()
    : BaseView("chat/chatView.xml")
    , world(find<ScrollView>("world"), the<ChatController>().model.world, ChatFormat::formatLine)
    , guild(find<ScrollView>("guild"), the<ChatController>().model.guild, ChatFormat::formatLine)
    , bar(find<SendBar>("sendBar")) {
	constexpr int aboveBattle = 1;
	addToUiGroup(root, aboveBattle);
	bar->onSend([this](const std::string& text) { send(text); });
	onTap("toGuild", [this] { openChatByType(Guild); });
	onTap("toWorld", [this] { openChatByType(World); });
	onTap("setting", [this] {
		bar->closePicker();
		the<fight::FightController>().openSettings();
	});
	onTap("battle", [this] { close(); });
	listen(GlobalEventType::DRAWER_CLOSED, [this] { close(); });
	find("guild")->onTouch([this](Node&, TouchPhase, Touch&) { bar->closePicker(); });
	find("world")->onTouch([this](Node&, TouchPhase phase, Touch& touch) {
		bar->closePicker();
		constexpr double shortPress = 0.25;
		constexpr float still = 12;
		const double now = the<Clock>().steady();
		if (phase == TouchPhase::Began) pressed = now;
		const Vec2 way = touch.position - touch.start;
		if (phase == TouchPhase::Ended && now - pressed < shortPress && std::hypot(way.x, way.y) < still)
			the<ChatController>().openOtherList();
	});
	openChatByType(World);
}

void ChatView::onEnter() {
	BaseView::onEnter();
	the<fight::FightView>().setVisible(false);
	openChatByType(chat_type);
	root->stopActions();
	root->every(
	    0,
	    [this] {
		    bar->showPause(the<ChatController>().pause());
		    const bool news = world.update();
		    if (guild.update() || news) showSilence();
	    },
	    true);
}

void ChatView::onExit() {
	if (!isShown()) return;
	BaseView::onExit();
	root->stopActions();
	bar->closePicker();
	the<fight::FightView>().setVisible(true);
}

void ChatView::close() {
	the<ModulesManager>().removeOpenList(*this);
	onExit();
}

void ChatView::openChatByType(int kind) {
	chat_type = kind;
	bar->closePicker();
	for (const char* name : {"world", "toGuild"}) find(name)->setVisible(kind == World);
	for (const char* name : {"guild", "toWorld"}) find(name)->setVisible(kind == Guild);
	showSilence();
}

void ChatView::showSilence() {
	const bool alone = chat_type == Guild && mainRole() && mainRole()->guild_name.empty();
	find("empty")->setVisible(alone || (chat_type == Guild ? guild : world).isEmpty());
	setText("emptyText", alone                                  ? "加入公会，就能和伙伴们说悄悄话"
	                     : the<RoleController>().is_chat_open() ? "还没有人说话，来打个招呼吧"
	                                                            : switchedOff);
}

void ChatView::send(const std::string& text) {
	if (!isDeveloperCommand(text) && !mayOpen("chat.world")) return;
	if (text.empty()) return refuse("请先输入聊天内容");
	if (!the<RoleController>().is_chat_open()) return refuse(switchedOff);
	// Nobody would hear it.
	if (chat_type == Guild && mainRole()->guild_name.empty()) return refuse("您还没有加入公会");
	bar->closePicker();
	if (the<ChatController>().say(chat_type, text)) bar->clear();
}

} // namespace mirevale::chat
