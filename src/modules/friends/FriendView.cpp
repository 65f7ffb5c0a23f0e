#include "modules/friends/FriendView.h"

#include "common/Alert.h"
#include "common/ColorUtils.h"
#include "common/Marks.h"
#include "common/tell.h"
#include "language/Texts.h"
#include "modules/couple/CoupleController.h"
#include "modules/couple/CoupleEvents.h"
#include "modules/friends/FriendController.h"
#include "modules/friends/FriendEvents.h"
#include "modules/friends/FriendOperateView.h"
#include "modules/friends/FriendSearchView.h"
#include "modules/mainUI/newDay.h"

namespace mirevale::friends {

namespace {
std::string stateOf(const FriendVo& who) { return std::string(guild_lang.list("content11")[who.state_id]); }
} // namespace

FriendView::FriendView()
    : ScreenView("friends/friendView.xml", {.tab = 1})
    , rows(find<ScrollView>("rows"), "friends/friendItem.xml", {.gap = {0, 6}}) {
	auto& friends = the<FriendController>();
	auto tabs = find<CustomTabbar>("tabs");
	tabs->setCallback([this](int chosen) { choose(chosen); });
	showMark(*tabs->tab_list()[Gifts - 1], "explorePhysical2", {.scale = 0.8f});
	showMark(*tabs->tab_list()[Invitations - 1], "explorePhysical3", {.scale = 0.8f});

	onTap("friendsBtn", [&] {
		showsOthers = false;
		friends.request61001();
		refresh();
	});
	for (const char* name : {"searchBtn", "searchAgainBtn"}) onTap(name, [] { open<FriendSearchView>(); });
	for (const char* name : {"recommendBtn", "refreshBtn"}) onTap(name, [&] { friends.request61000(); });
	onTap("collectBtn", [&] {
		if (!friends.model.gifts.empty()) friends.request61013();
	});
	onTap("invitationsBtn", [&] { friends.request61002(); });
	onTap("ignoreBtn", [&] {
		if (!friends.model.invitations.empty()) friends.request61006();
	});
	onTap("couplesBtn", [] { the<couple::CoupleController>().getCouplesList(); });

	auto update = [this] {
		if (isShown()) refresh();
	};
	listen(FRIEND_LISTS, update);
	listen(NEW_DAY, [this, &friends] {
		if (isShown()) friends.request61001();
	});
	listen(GlobalEventType::COUPLE_LIST_REFRESH, update);
	listen(FRIENDS_FOUND, [this] { showOthers(); });
	listen(FRIEND_WAITS, [this, &friends] {
		if (!isShown()) return;
		// Here the tabs tell it.
		the<Marks>().putOut("friendSign");
		friends.request61010();
		friends.request61002();
	});
	choose(Friends);
}

void FriendView::onEnter() {
	ScreenView::onEnter();
	the<Marks>().putOut("friendSign");
	showsOthers = false;
	refresh();
	the<FriendController>().request61001();
	if (tab == Couples) the<couple::CoupleController>().getCouplesList();
}

void FriendView::choose(int chosen) {
	tab = chosen;
	showsOthers = false;
	for (int each = Friends; each <= Couples; ++each) find(fmt::format("pane{}", each))->setVisible(each == tab);
	setText("value", tab == Couples ? "情缘值" : "战 力");
	refresh();
	find<ScrollView>("rows")->scrollToStart();
	if (!isShown()) return;
	auto& friends = the<FriendController>();
	if (tab == Friends) friends.request61001();
	if (tab == Gifts) friends.request61010();
	if (tab == Invitations) friends.request61002();
	if (tab == Couples) the<couple::CoupleController>().getCouplesList();
}

void FriendView::showOthers() {
	if (!isShown() || tab != Friends) return;
	showsOthers = true;
	refresh();
	find<ScrollView>("rows")->scrollToStart();
}

void FriendView::refresh() {
	auto& controller = the<FriendController>();
	const auto& model = controller.model;
	find("ownButtons")->setVisible(!showsOthers);
	find("othersButtons")->setVisible(showsOthers);
	const auto& couples = the<couple::CoupleController>().model;
	setText("loveNote", formatText(couple_lang.list("message")[5], couples.threshold));
	constexpr size_t atOnce = 12;
	if (tab == Friends && showsOthers) {
		showPeople(model.others, "添 加", [&](const Key& key) {
			Alert::getInstance().showAlert(
			    {.content = "确定添加为好友？", .confirm = [&controller, key] { controller.request61004(key); }});
		});
	} else if (tab == Friends) {
		rows.show(
		    model.friends.size(), [this, friends = model.friends](Node& row, size_t i) { fillFriend(row, friends[i]); },
		    atOnce);
	} else if (tab == Gifts) {
		showPeople(model.gifts, "领 取", [&](const Key& key) { controller.request61012(key); });
	} else if (tab == Invitations) {
		showPeople(model.invitations, "同 意", [&](const Key& key) { controller.request61005(key); });
	} else {
		rows.show(
		    couples.couples.size(), [this, list = couples.couples](Node& row, size_t i) { fillCouple(row, list[i]); },
		    atOnce);
	}
	constexpr const char* nobody[] = {"", "还没有好友，点“推荐”认识新朋友吧", "还没有好友送来探险次数",
	                                  "暂时没有新的好友请求", "加了好友，才能送花哦"};
	find("empty")->setVisible(rows.count() == 0);
	setText("emptyText", showsOthers && tab == Friends ? "没有找到合适的玩家" : nobody[tab]);
}

void FriendView::showPeople(const std::vector<FriendVo>& people, std::string_view title,
                            std::function<void(const Key&)> act) {
	rows.show(people.size(), [&](Node& row, size_t i) {
		const auto& who = people[i];
		const auto& model = the<FriendController>().model;
		const char* done = !showsOthers                      ? ""
		                   : model.keys.contains(who.key)    ? "已添加"
		                   : model.invited.contains(who.key) ? "已邀请"
		                                                     : "";
		fill(row, who, who.fight_num, stateOf(who), {std::string(title), [act, key = who.key] { act(key); }, done});
		row.setTouchable(false);
	});
}

void FriendView::fill(Node& row, const FriendVo& who, int value, const std::string& state, Act act) {
	row.find<Picture>("job")->setPath(fmt::format("icon/job/job{}.png", std::clamp(who.job, 1, 3)));
	row.find<Label>("level")->setText(std::to_string(who.level));
	row.find<Label>("name")->setText(who.name);
	row.find<Label>("value")->setText(std::to_string(value));
	auto stateLabel = row.find<Label>("state");
	stateLabel->setText(state);
	enum { Green = 2, Quiet = 8 };
	stateLabel->setColor(ColorUtils::getRgbaColor(who.isOnline() ? Green : Quiet));
	auto button = row.find<Button>("button");
	button->setTitle(act.title);
	button->setVisible(act.done.empty());
	row.find<Label>("done")->setText(act.done);
	UITools::initListTap(button, find("rows"), std::move(act.run));
}

void FriendView::fillFriend(Node& row, const MyFriendVo& who) {
	fill(
	    row, who, who.fight_num, stateOf(who),
	    {"赠 送", [key = who.key] { the<FriendController>().request61011(key); }, who.give_state == 1 ? "已赠送" : ""});
	openOperations(row, who);
}

void FriendView::fillCouple(Node& row, const couple::CoupleVo& who) {
	auto& controller = the<couple::CoupleController>();
	const bool open = who.marry_id == couple::CoupleVo::Open;
	fill(row, who, who.love_point, stateOf(who) + "/" + std::string(couple_lang.list("state")[who.marry_id]),
	     {open ? "求 婚" : "送 花", [&controller, who, open] {
		      if (open) return controller.openRingView(who);
		      if (!who.isOnline()) return tell(couple_lang.list("message")[0]);
		      controller.openSendView(who);
	      }});
	openOperations(row, who);
}

void FriendView::openOperations(Node& row, const MyFriendVo& who) {
	UITools::initListTap(row.shared_from_this(), find("rows"), [who] { open<FriendOperateView>(who); });
}

} // namespace mirevale::friends
