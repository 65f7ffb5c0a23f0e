/*
 * Runs a screen of three tabs: boxes on offer, the player's own boxes, and boxes that others want
 * help with. Entering it or changing the tab requests the data; events bring the answers to the
 * setters, which fill the lists and light the mark of a tab that isn't open but has something to
 * do. An unlocked box flies to the tab of the own boxes, and new data is requested once it lands.
 */
#include "modules/guildBox/GuildBoxView.h"

#include "common/Alert.h"
#include "common/AudioManager.h"
#include "common/CustomTabbar.h"
#include "common/Marks.h"
#include "common/countDown.h"
#include "common/tell.h"
#include "modules/guild/GuildController.h"

namespace mirevale::guildBox {

namespace {

enum Page { Find = 1, Own, Help };
constexpr size_t perTick = 3;

guild::GuildController& controller() { return the<guild::GuildController>(); }
std::string markOf(int page) { return fmt::format("GUILD_BOX_{}", page); }

} // namespace

GuildBoxView::GuildBoxView()
    : ScreenView("guildBox/guildBoxView.xml", {.tab = 1})
    , found(find<ScrollView>("found"), [this] { return make<GuildBoxItem>(find("found")); }, {.gap = {0, 6}})
    , own(find<ScrollView>("own"), [this] { return make<GuildBoxItem>(find("own")); }, {.gap = {0, 6}})
    , asked(find<ScrollView>("asked"), [this] { return make<GuildBoxItem>(find("asked")); }, {.gap = {0, 6}}) {
	onTap("refreshBtn", [this] { refreshOffer(); });
	auto tabs = find<CustomTabbar>("tabs");
	tabs->setCallback([this](int page) { updateTab(page); });
	// Pages count from 1, the list of tabs from 0.
	for (int page = Find; page <= Help; ++page)
		showMark(*tabs->tab_list()[static_cast<size_t>(page - 1)], markOf(page), {.scale = 0.8f});
	listen(GuildEventType::GUILD_BOX_FIND_INFO_UPDATE, [this](const GuildBoxFindInfo& info) {
		if (isShown()) setFindInfo(info);
	});
	listen(GuildEventType::GUILD_BOX_MY_INFO_UPDATE, [this](const std::vector<GuildBoxMyEntry>& boxes) {
		if (isShown()) setMyInfo(boxes);
	});
	listen(GuildEventType::GUILD_BOX_HELP_INFO_UPDATE, [this](const GuildBoxHelpInfo& info) {
		if (isShown()) setHelpInfo(info);
	});
	listen(GuildEventType::GUILD_BOX_UNLOCKED, [this](const GuildBoxFindEntry& box) {
		if (isShown()) playBoxEff(box);
	});
}

void GuildBoxView::onEnter() {
	ScreenView::onEnter();
	// If the screen was left in mid-flight, the flag could still be set, and playBoxEff would then
	// do nothing.
	isPlaying = false;
	find("flying")->setVisible(false);
	controller().requestBoxes();
}

void GuildBoxView::updateTab(int page) {
	// The mark goes out even when the open tab is chosen again; the panels and the request are
	// left alone then.
	the<Marks>().putOut(markOf(page));
	if (page == curPage) return;
	curPage = page;
	const char* panels[] = {"findPanel", "ownPanel", "helpPanel"};
	for (int each = Find; each <= Help; ++each) find(panels[each - 1])->setVisible(each == page);
	controller().requestBoxes();
}

void GuildBoxView::setFindInfo(const GuildBoxFindInfo& info) {
	if (curPage != Find && info.time2 <= 0) the<Marks>().light(markOf(Find));
	findInfo = info;
	setText("times", fmt::format("{}/{}", info.refresh_times, info.total_refresh_times));
	auto count = [&](const char* name, int seconds) {
		auto label = find<Label>(name);
		// A new answer can come while the old countdown still runs. Stopped first, that one can't
		// go on writing to the label or ask once more at its end.
		stopCountDown(*label);
		// What is over already isn't asked for again.
		if (seconds <= 0) return label->setText(formatDownTime3(0));
		countDown(*label, seconds, {.format = formatDownTime3, .onEnd = [] { controller().request18200(); }});
	};
	count("time1", info.time);
	count("time2", info.time2);
	find("empty")->setVisible(info.list.empty());
	// The callback owns a copy of the list, so a row filled after this call has returned doesn't
	// read what is gone.
	found.show(
	    info.list.size(), [list = info.list](GuildBoxItem& row, size_t i) { row.showFound(list[i]); }, perTick);
}

void GuildBoxView::setMyInfo(const std::vector<GuildBoxMyEntry>& boxes) {
	if (curPage != Own && std::ranges::count(boxes, GuildBoxMyEntry::Ready, &GuildBoxMyEntry::state) > 0)
		the<Marks>().light(markOf(Own));
	for (const auto& box : boxes) {
		// The last known helper is kept for each box key. A box met for the first time is only
		// recorded, so help from before then isn't announced. The message comes when a known name
		// turns from empty to filled, and not again while it stays filled.
		const auto [known, isNew] = helpers.try_emplace(box.key, box.role_name);
		if (!isNew && std::exchange(known->second, box.role_name).empty() && !box.role_name.empty())
			tell(fmt::format("{}来帮忙了，宝箱只要等一半的时间！", box.role_name));
	}
	find("noneOwn")->setVisible(boxes.empty());
	own.show(
	    boxes.size(), [boxes](GuildBoxItem& row, size_t i) { row.showOwn(boxes[i]); }, perTick);
}

void GuildBoxView::setHelpInfo(const GuildBoxHelpInfo& info) {
	// Both are needed: without help left to give, the mark would call the player to a tab where
	// nothing can be done.
	if (curPage != Help && info.help_times > 0 && std::ranges::count(info.list, 0, &GuildBoxHelpEntry::state) > 0)
		the<Marks>().light(markOf(Help));
	setText("helps", fmt::format("{}/{}", info.help_times, info.total_help_times));
	find("noneAsked")->setVisible(info.list.empty());
	asked.show(
	    info.list.size(), [list = info.list](GuildBoxItem& row, size_t i) { row.showHelp(list[i]); }, perTick);
}

void GuildBoxView::refreshOffer() {
	// A free refresh is sent without a question. Once none is left, the price in diamonds must be
	// confirmed; both ways send the same request.
	if (findInfo.refresh_times > 0) return controller().request18201();
	// Nothing was told yet.
	if (findInfo.total_refresh_times == 0) return;
	Alert::getInstance().showAlert(
	    {.content = fmt::format("每日免费刷新次数不足，是否花费{}钻石进行一次刷新?", findInfo.refresh_golds),
	     .title = "提  示",
	     .confirm = [] { controller().request18201(); },
	     .cancelLabel = "取消",
	     .confirmLabel = "确定",
	     .tickKey = "true"});
}

void GuildBoxView::playBoxEff(const GuildBoxFindEntry& box) {
	// Tests and sets the flag in one step, so a second unlock during a flight starts no other one.
	if (std::exchange(isPlaying, true)) return;
	if (auto* row = found.row(static_cast<size_t>(box.index - 1))) row->takeBox();
	auto flying = find<Picture>("flying");
	flying->setPath(fmt::format("guildBox/newres/box{}.png", std::clamp(box.type, 1, 3)));
	// Index 1 starts at 686, index 2 at 512, and 3 or more at 338.
	constexpr float first = 686, between = 174;
	// Boxes further below start where the last one that is seen stands.
	flying->setPosition(94, first - between * static_cast<float>(std::clamp(box.index, 1, 3) - 1));
	// The last flight left the picture tiny, turned and hidden, so all of that is set back.
	flying->setScale(1);
	flying->setRotation(0);
	flying->setVisible(true);
	flying->stopActions();
	constexpr Vec2 ownTab{320, 802};
	// Five shakes of 0.2 seconds and a flight of 0.7 put the requests about 1.7 seconds after the
	// unlock, so they don't change the lists while the box is still on its way.
	flying->run(sequence(repeat(5, sequence(rotateTo(0.1, -20), rotateTo(0.1, 20))), rotateTo(0, 0),
	                     together(moveTo(0.7, ownTab), rotateBy(0.7, 1440), scaleTo(0.7, 0.01f)), hide(), call([this] {
		                     isPlaying = false;
		                     controller().request18200();
		                     controller().request18203();
	                     })));
	the<AudioManager>().playEffect("sounds/equip.ogg");
}

} // namespace mirevale::guildBox
