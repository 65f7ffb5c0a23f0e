#include "modules/social/friends/FriendView.h"

#include "modules/social/friends/FriendController.h"
#include "modules/social/friends/FriendOperateView.h"
#include "modules/social/friends/FriendSearchView.h"
#include "modules/social/friends/friends_lang.h"
#include "modules/social/marriage/CoupleController.h"
#include "modules/social/marriage/CoupleSendView.h"
#include "modules/social/marriage/marriage_lang.h"
#include "ui/Alert.h"
#include "ui/ColorUtils.h"
#include "ui/Marks.h"
#include "ui/tell.h"

namespace mirevale::friends {

namespace {

constexpr int recommending = 61000;

std::string stateOf(const FriendVo& who) { return who.isOnline() ? "在线" : "挂机"; }

auto& couples() { return the<marriage::CoupleController>().couples; }

} // namespace

FriendView::FriendView()
    : ScreenView("friends/friendView.xml", {.tab = 1})
    , questions(friends_lang)
    , rows(find<ScrollView>("rows"), "friends/friendItem.xml", {.gap = {0, 6}}) {
	auto& known = the<FriendController>();
	auto tabs = find<CustomTabbar>("tabs");
	tabs->setCallback([this](int chosen) { choose(chosen); });
	showMark(*tabs->tab_list()[Gifts - 1], "friends.gifts", {.scale = 0.8f});
	showMark(*tabs->tab_list()[Invitations - 1], "friends.invitations", {.scale = 0.8f});

	onTap("friendsBtn", [this, &known] {
		showsOthers = false;
		known.friends.ask();
		refresh();
	});
	for (const char* name : {"searchBtn", "searchAgainBtn"}) onTap(name, [] { open<FriendSearchView>(); });
	for (const char* name : {"recommendBtn", "refreshBtn"}) onTap(name, [this] { meet(MessageWriter(recommending)); });
	onTap("collectBtn", [this, &known] {
		if (known.gifts.orEmpty().empty()) return refuse("没有可以领取的探险次数");
		act(known.gifts, MessageWriter(61013));
	});
	onTap("invitationsBtn", [&known] { known.invitations.ask(); });
	onTap("ignoreBtn", [&known] {
		if (known.invitations.orEmpty().empty()) return refuse("没有新的好友请求");
		known.invitations.order(
		    {.message = MessageWriter(61006), .answered = [&known](MessageReader&) { known.waiting.ask(); }});
	});
	onTap("couplesBtn", [] { couples().ask(); });

	shows(known.friends, [this](const auto&) { refresh(); });
	auto looks = [this] { return isShown(); };
	keep(known.gifts.watch(looks, [this](const auto&) { refresh(); }));
	keep(known.invitations.watch(looks, [this](const auto&) { refresh(); }));
	keep(couples().watch(looks, [this](const auto&) { refresh(); }));
	choose(Friends);
}

void FriendView::onEnter() {
	showsOthers = false;
	ScreenView::onEnter();
	if (tab == Couples) couples().ask();
}

void FriendView::choose(int chosen) {
	tab = chosen;
	showsOthers = false;
	for (int each = Friends; each <= Couples; ++each) find(fmt::format("pane{}", each))->setVisible(each == tab);
	setText("value", tab == Couples ? "情缘值" : "战 力");
	refresh();
	find<ScrollView>("rows")->scrollToStart();
	if (!isShown()) return;
	auto& known = the<FriendController>();
	if (tab == Friends) known.friends.ask();
	if (tab == Gifts) known.gifts.ask();
	if (tab == Invitations) known.invitations.ask();
	if (tab == Couples) couples().ask();
}

void FriendView::search(const std::string& text) { meet(MessageWriter(61003).write<"s">(text)); }

void FriendView::meet(const MessageWriter& question) {
	questions.order({.message = question, .answered = [this, id = question.id()](MessageReader& answer) {
		                 const int code = answer.read<"c">();
		                 // A refusal may be nothing but its code.
		                 auto people = answer.atEnd() ? std::vector<FriendVo>() : answer.list<FriendVo>();
		                 if (id == recommending) sortFriends(people);
		                 tellResult(code);
		                 showOthers(std::move(people));
	                 }});
}

void FriendView::tellResult(int code) const {
	code == success ? tell(friends_lang.result(code)) : questions.refuse(code);
}

void FriendView::showOthers(std::vector<FriendVo> people) {
	others = std::move(people);
	invited.clear();
	if (!isShown() || tab != Friends) return;
	showsOthers = true;
	refresh();
	find<ScrollView>("rows")->scrollToStart();
}

template <class State>
void FriendView::act(Known<State>& list, MessageWriter message) {
	list.order({.message = std::move(message), .answered = [this](MessageReader& answer) {
		            tellResult(answer.read<"c">());
		            // Something else may wait behind it.
		            the<FriendController>().waiting.ask();
	            }});
}

void FriendView::refresh() {
	auto& known = the<FriendController>();
	find("ownButtons")->setVisible(!showsOthers);
	find("othersButtons")->setVisible(showsOthers);
	const auto love = couples().orEmpty();
	setText("loveNote", couples() ? formatText(marriage::marriage_lang.list("message")[5], love.threshold) : "");
	constexpr size_t atOnce = 12;
	if (tab == Friends && showsOthers) {
		showPeople(others, "添 加", [this, &known](const Key& key) {
			the<Alert>().showAlert({.content = "确定添加为好友？", .confirm = [this, &known, key] {
				                        known.invite(key, [this, key] {
					                        invited.insert(key);
					                        if (isShown()) refresh();
				                        });
			                        }});
		});
	} else if (tab == Friends) {
		const auto friends = known.friends.orEmpty().all;
		rows.show(
		    friends.size(), [this, friends](Node& row, size_t i) { fillFriend(row, friends[i]); }, atOnce);
	} else if (tab == Gifts) {
		showPeople(known.gifts.orEmpty(), "领 取",
		           [this, &known](const Key& key) { act(known.gifts, MessageWriter(61012).write<"k">(key)); });
	} else if (tab == Invitations) {
		showPeople(known.invitations.orEmpty(), "同 意",
		           [this, &known](const Key& key) { act(known.invitations, MessageWriter(61005).write<"k">(key)); });
	} else {
		rows.show(
		    love.all.size(), [this, all = love.all](Node& row, size_t i) { fillCouple(row, all[i]); }, atOnce);
	}
	constexpr const char* nobody[] = {"", "还没有好友，点“推荐”认识新朋友吧", "还没有好友送来探险次数",
	                                  "暂时没有新的好友请求", "加了好友，才能送花哦"};
	const bool isKnown = tab == Friends       ? showsOthers || known.friends
	                     : tab == Gifts       ? bool(known.gifts)
	                     : tab == Invitations ? bool(known.invitations)
	                                          : bool(couples());
	find("empty")->setVisible(isKnown && rows.count() == 0);
	setText("emptyText", showsOthers && tab == Friends ? "没有找到合适的玩家" : nobody[tab]);
}

void FriendView::showPeople(const std::vector<FriendVo>& people, std::string_view title,
                            std::function<void(const Key&)> press) {
	rows.show(people.size(), [&](Node& row, size_t i) {
		const auto& who = people[i];
		const char* done = !showsOthers                                ? ""
		                   : the<FriendController>().isFriend(who.key) ? "已添加"
		                   : invited.contains(who.key)                 ? "已邀请"
		                                                               : "";
		fill(row, who, who.fight_num, stateOf(who), {std::string(title), [press, key = who.key] { press(key); }, done});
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
	stateLabel->setColor(ColorUtils::getRgbaColor(who.isOnline() ? Palette::Green : Palette::Grey));
	auto button = row.find<Button>("button");
	button->setTitle(act.title);
	button->setVisible(act.done.empty());
	row.find<Label>("done")->setText(act.done);
	UITools::initListTap(button, find("rows"), std::move(act.run));
}

void FriendView::fillFriend(Node& row, const MyFriendVo& who) {
	fill(row, who, who.fight_num, stateOf(who),
	     {"赠 送",
	      [this, key = who.key] { act(the<FriendController>().friends, MessageWriter(61011).write<"k">(key)); },
	      who.give_state == 1 ? "已赠送" : ""});
	openOperations(row, who);
}

void FriendView::fillCouple(Node& row, const marriage::CoupleVo& who) {
	const bool mayPropose = who.marry_id == marriage::CoupleVo::Open;
	fill(row, who, who.love_point,
	     stateOf(who) + "/" + std::string(marriage::marriage_lang.list("state")[who.marry_id]),
	     {mayPropose ? "求 婚" : "送 花", [who, mayPropose] {
		      if (mayPropose) return the<marriage::CoupleController>().propose(who);
		      if (!who.isOnline()) return refuse(marriage::marriage_lang.list("message")[0]);
		      open<marriage::CoupleSendView>(marriage::Admirer{who.key, who.name, who.job});
	      }});
	openOperations(row, who);
}

void FriendView::openOperations(Node& row, const MyFriendVo& who) {
	UITools::initListTap(row.shared_from_this(), find("rows"), [who] { open<FriendOperateView>(who); });
}

} // namespace mirevale::friends
