#include "modules/friends/FriendController.h"

#include "base/ModulesManager.h"
#include "common/Features.h"
#include "common/Marks.h"
#include "common/tell.h"
#include "modules/couple/CoupleController.h"
#include "modules/fight/FightUtils.h"
#include "modules/figure/OthersController.h"
#include "modules/friends/FriendEvents.h"
#include "modules/friends/FriendView.h"
#include "modules/mainUI/HomeEvents.h"
#include "modules/role/levels.h"

namespace mirevale::friends {

namespace {

constexpr int firstLevel = 20, done = 1;

void tellResult(int code) {
	if (auto text = friend_lang.result(code); !text.empty()) tell(text);
}

} // namespace

FriendController::FriendController() {
	RegisterProtocal(61000, &FriendController::response61000);
	RegisterProtocal(61001, &FriendController::response61001);
	RegisterProtocal(61002, &FriendController::response61002);
	RegisterProtocal(61003, &FriendController::response61003);
	RegisterProtocal(61004, &FriendController::response61004);
	RegisterProtocal(61005, &FriendController::response61005);
	RegisterProtocal(61006, &FriendController::response61006);
	RegisterProtocal(61007, &FriendController::response61007);
	RegisterProtocal(61009, &FriendController::response61009);
	RegisterProtocal(61010, &FriendController::response61010);
	RegisterProtocal(61011, &FriendController::response61011);
	RegisterProtocal(61012, &FriendController::response61012);
	RegisterProtocal(61013, &FriendController::response61013);
	RegisterProtocal(61020, &FriendController::response61020);
	the<Features>().announce("friends", [this](int) { onEnter(); });
	// The player whose card is open.
	the<Features>().announce("othersFriend", [this](int) { request61004(the<figure::OthersController>().player.key); });
	listen(HOME_OPENED, [this](bool first) {
		if (first) request61009();
	});
}

void FriendController::onEnter() {
	if (!role::hasReached(firstLevel)) return;
	open<FriendView>();
}

bool FriendController::act(int id, const Key& player) {
	if (auto same = underWay.find(id); same != underWay.end() && same->second == player) return false;
	if (!SendFmtToGame<"k">(id, player)) return false;
	underWay[id] = player;
	return true;
}

int FriendController::readResult(int id) {
	underWay.erase(id);
	return ReadFmt<"c">();
}

void FriendController::mark() {
	the<Marks>().light("explorePhysical2", !model.gifts.empty());
	the<Marks>().light("explorePhysical3", !model.invitations.empty());
	fire(FRIEND_LISTS);
}

void FriendController::response61000() {
	tellResult(ReadFmt<"c">());
	auto people = ReadList<FriendVo>();
	sortFriends(people);
	model.others = std::move(people);
	model.invited.clear();
	fire(FRIENDS_FOUND);
}

void FriendController::response61001() {
	auto friends = ReadList<MyFriendVo>();
	sortFriends(friends);
	model.friends = std::move(friends);
	model.keys.clear();
	for (const auto& each : model.friends) model.keys.insert(each.key);
	request61010();
	request61002();
	fire(FRIEND_LISTS);
}

void FriendController::response61002() {
	model.invitations = ReadList<FriendVo>();
	mark();
}

void FriendController::response61003() {
	tellResult(ReadFmt<"c">());
	model.others = ReadList<FriendVo>();
	model.invited.clear();
	fire(FRIENDS_FOUND);
}

void FriendController::response61004() {
	enum { InvitedAlready = 7 };
	const auto asked = underWay.find(61004);
	const Key player = asked == underWay.end() ? Key() : asked->second;
	const int code = readResult(61004);
	code == done ? tell(friend_lang["addWord"]) : tellResult(code);
	if (!player || (code != done && code != InvitedAlready)) return;
	model.invited.insert(player);
	fire(FRIEND_LISTS);
}

void FriendController::response61005() {
	tellResult(readResult(61005));
	request61002();
}

void FriendController::response61006() { request61002(); }

void FriendController::response61007() {
	enum { Married = 13 };
	const int code = readResult(61007);
	if (code == Married) tellResult(code);
	if (code != done) return;
	request61001();
	the<couple::CoupleController>().getCouplesList();
}

void FriendController::response61009() {
	the<Marks>().light("friendSign", ReadFmt<"c">() > 0 && role::ownLevel() >= firstLevel);
	fire(FRIEND_WAITS);
}

void FriendController::response61010() {
	model.gifts = ReadList<FriendVo>();
	mark();
}

void FriendController::response61011() {
	const int code = readResult(61011);
	tellResult(code);
	if (code == done) request61001();
}

void FriendController::response61012() {
	const int code = readResult(61012);
	tellResult(code);
	if (code == done) request61010();
}

void FriendController::response61013() { response61012(); }

void FriendController::request61020(const Key& player) {
	if (act(61020, player)) duel.ask(true);
}

void FriendController::response61020() {
	if (readResult(61020) <= 0) return;
	auto report = fight::FightUtils::analysisReport();
	auto [attackers, defenders] = ReadFmt<"ss">();
	duel.play({.report = std::move(report),
	           .attackers = attackers,
	           .defenders = defenders,
	           .title = "友谊切磋",
	           .skip = fight::skipNever,
	           .onLeave = [] {}});
}

} // namespace mirevale::friends
