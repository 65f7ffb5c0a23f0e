#include "modules/guild/guildBox/GuildBoxItem.h"

#include "engine/base/Clock.h"
#include "modules/guild/guildBox/BoxController.h"
#include "ui/SecondTap.h"
#include "ui/countDown.h"
#include "ui/fillWith.h"
#include "ui/tell.h"

namespace mirevale::guildBox {

namespace {

struct Kind {
	const char* name;
	int colour;
};
constexpr Kind kinds[] = {{"黄金宝箱", 5}, {"白银宝箱", 1}, {"黄铜宝箱", 3}};

/// When help was asked for last, by the boxes. It belongs to the login.
struct HelpAsked : Transient {
	std::map<Key, double> times;
};
constexpr int pause = 10;

} // namespace

GuildBoxItem::GuildBoxItem(const Ref<Node>& newList)
    : list(newList)
    , content(loadLayout("guildBox/guildBoxItem.xml"))
    , cells(content->find<ScrollView>("rewards"), [] { return make<GoodsItem>(); }, {.gap = {4, 0}}) {
	fillWith(*this, content);
}

void GuildBoxItem::show(int type, const Rewards& rewards, bool open) {
	const int known = std::clamp(type, 1, int(std::size(kinds)));
	const Kind& kind = kinds[known - 1];
	content->find<Label>("name")->setText(kind.name);
	content->find<Picture>("frame")->setPath(fmt::format("commonUI/frame/color_{}.png", kind.colour));
	content->find<Picture>("box")->setPath(fmt::format("guildBox/newres/{}box{}.png", open ? "open_" : "", known));
	for (auto name : {"price", "shine"}) content->find(name)->setVisible(false);
	content->find("shine")->stopActions();
	stopCountDown(*content->find("button"));
	content->find("box")->setVisible(true);
	auto time = content->find<Label>("time");
	stopCountDown(*time);
	time->setText("");
	content->find<Label>("first")->setText("");
	content->find<Label>("second")->setText("");
	cells.show(rewards.size(), [&](GoodsItem& cell, size_t i) {
		cell.setBaseGoodsInfo(rewards[i]);
		cell.setInfo(true);
	});
}

void GuildBoxItem::showButton(std::string title, std::function<void()> action, bool bright) {
	auto button = content->find<Button>("button");
	button->setTitle(std::move(title));
	button->setBright(bright);
	UITools::initListTap(button, list.lock(), std::move(action));
}

void GuildBoxItem::showFound(const GuildBoxFindEntry& box, std::function<void()> unlock) {
	if (const auto former = std::exchange(found, box); former && !former->isSame(box))
		SecondTap::hasChanged(*content->find("button"));
	show(box.type, box.reward_list);
	auto price = content->find<Money>("price");
	price->setVisible(box.golds > 0);
	Price(box.golds).show(*price);
	showButton(box.golds > 0 ? "解 锁" : "免费解锁", std::move(unlock));
}

void GuildBoxItem::showOwn(const GuildBoxMyEntry& box) {
	show(box.type, box.reward_list, box.state == GuildBoxMyEntry::Ready);
	content->find<Label>("first")->setText(
	    fmt::format("协助解锁者：{}", box.role_name.empty() ? "暂无" : box.role_name));
	if (box.state == GuildBoxMyEntry::Unlocking || box.state == GuildBoxMyEntry::Opening)
		countDown(*content->find<Label>("time"), box.time,
		          {.format = formatDownTime3, .before = "解锁时间:", .onEnd = [] { the<BoxController>().own.ask(); }});
	switch (box.state) {
	case GuildBoxMyEntry::Unlocking:
		showButton("求助", [this, box] { askForHelp(box); });
		return showPause(box.key);
	case GuildBoxMyEntry::Ready:
		content->find("shine")->setVisible(true);
		content->find("shine")->run(forever(rotateBy(3, 180)));
		return showButton("领 取", [box] { the<BoxController>().claim(box); });
	default:
		return showButton(
		    box.state == GuildBoxMyEntry::Opening ? "开启中" : "已领取", [] {}, false);
	}
}

void GuildBoxItem::askForHelp(const GuildBoxMyEntry& box) {
	auto& times = the<HelpAsked>().times;
	const double now = the<Clock>().steady();
	if (auto last = times.find(box.key); last != times.end() && now - last->second < pause) return refuse("求助冷却中");
	times[box.key] = now;
	showPause(box.key);
	the<BoxController>().askForHelp(box);
}

void GuildBoxItem::showPause(const Key& box) {
	const auto& times = the<HelpAsked>().times;
	const auto last = times.find(box);
	const double left = last == times.end() ? 0 : last->second + pause - the<Clock>().steady();
	auto button = content->find<Button>("button");
	if (left <= 0) return;
	countDown(*button, left, [button = button.get()](int seconds) {
		button->setTitle(seconds > 0 ? fmt::format("求助{}", seconds) : "求助");
	});
}

void GuildBoxItem::showHelp(const GuildBoxHelpEntry& box) {
	show(box.type, box.reward_list);
	content->find<Label>("first")->setText(fmt::format("宝箱主人：{}", box.role_name));
	if (box.state == 0) return showButton("协助解密", [box] { the<BoxController>().help(box); });
	content->find<Label>("second")->setText(fmt::format("协助者：{}", box.help_name.empty() ? "暂无" : box.help_name));
	showButton(
	    "已协助", [] {}, false);
}

} // namespace mirevale::guildBox
