#include "modules/social/chat/ChatController.h"

#include "core/CoreEvents.h"
#include "engine/base/Clock.h"
#include "modules/battle/fight/FightController.h"
#include "modules/battle/fight/FightView.h"
#include "modules/guild/guild/GuildController.h"
#include "modules/home/town/MainUIView.h"
#include "modules/social/chat/ChatEvents.h"
#include "modules/social/chat/ChatFormat.h"
#include "modules/social/chat/ChatView.h"
#include "modules/social/chat/CrossChatView.h"
#include "modules/social/chat/OtherList.h"
#include "modules/social/chat/developerCommand.h"
#include "player/RoleController.h"
#include "player/RoleEvents.h"
#include "ui/Features.h"
#include "ui/Marks.h"
#include "ui/Notice.h"
#include "ui/tell.h"

#include <cmath>

namespace mirevale::chat {

ChatController::ChatController() {
	RegisterProtocal(11000, &ChatController::hearLine);
	RegisterProtocal(11001, &ChatController::hearLines);
	RegisterProtocal(11002, &ChatController::hearFarLines);
	the<Features>().announce("chat", [this](int) { onEnter(); });
	the<Features>().announce("crossChat", [this](int) { openCrossChat(); });
	// That is also when the game starts.
	listen(GlobalEventType::FIGHT_SETTINGS, [this] { askForLines(); });
	listen(ASK_ANEW, [this] {
		if (std::exchange(link, the<GameNet>().links()) == the<GameNet>().links()) return;
		// What was said meanwhile is asked for.
		askForLines();
		if (model.cross.end() > 0) askForFarLines();
	});
	// What a guild talks about is for those who are in it.
	follows(the<guild::GuildController>().membership, [this](const guild::Membership& now) {
		const int id = now.guild ? now.guild->guildId : 0;
		if (const auto before = std::exchange(guild, id); before && before != id) askForLines();
	});
}

void ChatController::onEnter() {
	// It lies over the battle, which opens its drawer for it and then calls again.
	if (the<fight::FightView>().isShown())
		open<ChatView>();
	else
		the<fight::FightController>().openChat();
}

void ChatController::openCrossChat() {
	the<Marks>().putOut("crossChat");
	open<CrossChatView>();
}

void ChatController::openOtherList() { open<OtherList>(); }

bool ChatController::isOpen() { return the<RoleController>().is_chat_open(); }

int ChatController::pause() const {
	return std::max(0, static_cast<int>(std::ceil(pausedUntil - the<Clock>().steady())));
}

bool ChatController::maySpeak() const {
	if (pause() == 0) return true;
	refuse("聊天冷却中");
	return false;
}

bool ChatController::say(int kind, const std::string& text) {
	if (obeyDeveloper(text)) return true;
	if (!maySpeak()) return false;
	if (!SendFmtToGame<"cs">(11000, kind, text)) {
		refuse("消息没有发出去，请稍后再试");
		return false;
	}
	constexpr int betweenLines = 6;
	pausedUntil = the<Clock>().steady() + betweenLines;
	return true;
}

void ChatController::askForLines() {
	if (isOpen()) SendFmtToGame(11001);
}

void ChatController::hearLine() {
	auto line = the<GameNet>().message().read<ChatVo>();
	remember(line);
	showChatInfo(line);
	if (line.type != Cross) return;
	// Some servers tell what it has cost only when they are asked.
	if (isOwn(line.who)) the<RoleController>().record.ask();
	the<Marks>().light("crossChat");
	fire(GlobalEventType::NEW_CROSS_CHAT);
}

void ChatController::hearLines() {
	auto lines = ReadList<ChatVo>();
	std::ranges::stable_sort(lines, {}, &ChatVo::timestamp);
	model.other_list.clear();
	model.world.clear();
	model.guild.clear();
	for (const auto& line : lines) {
		remember(line);
		showChatInfo(line);
	}
}

void ChatController::hearFarLines() {
	auto lines = ReadList<ChatVo>();
	std::ranges::stable_sort(lines, {}, &ChatVo::timestamp);
	model.cross.clear();
	for (const auto& line : lines) showChatInfo(line);
}

void ChatController::remember(const ChatVo& line) {
	if ((line.type == World || line.type == Guild) && !isOwn(line.who))
		model.other_list[line.who] = {line.name, line.job};
}

void ChatController::showChatInfo(const ChatVo& line) {
	if (line.type == System) return the<Notice>().showMsg(ChatFormat::formatChat(line));
	if (line.type == Cross) return model.cross.add(line);
	if (!isOpen()) return;
	model.world.add(line);
	if (line.type == Guild) model.guild.add(line);
	if (auto* home = Singletons::current().find<town::MainUIView>()) home->showChat(ChatFormat::formatChat(line));
}

} // namespace mirevale::chat
