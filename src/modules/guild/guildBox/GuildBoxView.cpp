#include "modules/guild/guildBox/GuildBoxView.h"

#include "modules/guild/guildBox/BoxController.h"
#include "ui/AudioManager.h"
#include "ui/CustomTabbar.h"
#include "ui/Marks.h"
#include "ui/countDown.h"
#include "ui/tell.h"

namespace mirevale::guildBox {

namespace {

enum Page { Find = 1, Own, Help };
constexpr size_t perTick = 3;
constexpr const char* marks[] = {"guild.boxes.found", "guild.boxes.own", "guild.boxes.asked"};

} // namespace

GuildBoxView::GuildBoxView()
    : ScreenView("guildBox/guildBoxView.xml", {.tab = 1})
    , found(find<ScrollView>("found"), [this] { return make<GuildBoxItem>(find("found")); }, {.gap = {0, 6}})
    , own(find<ScrollView>("own"), [this] { return make<GuildBoxItem>(find("own")); }, {.gap = {0, 6}})
    , asked(find<ScrollView>("asked"), [this] { return make<GuildBoxItem>(find("asked")); }, {.gap = {0, 6}}) {
	onTap("refreshBtn", [this] { refreshOffer(); });
	auto tabs = find<CustomTabbar>("tabs");
	tabs->setCallback([this](int page) { updateTab(page); });
	for (int page = Find; page <= Help; ++page)
		showMark(*tabs->tab_list()[static_cast<size_t>(page - 1)], marks[page - 1], {.scale = 0.8f});
	auto& boxes = the<BoxController>();
	shows(boxes.found, [this](const GuildBoxFindInfo& now) { setFindInfo(now); });
	shows(boxes.own, [this](const GuildBoxMyInfo& now) { setMyInfo(now); });
	shows(boxes.asked, [this](const GuildBoxHelpInfo& now) { setHelpInfo(now); });
}

void GuildBoxView::onEnter() {
	isPlaying = false;
	find("flying")->setVisible(false);
	ScreenView::onEnter();
}

void GuildBoxView::updateTab(int page) {
	if (page == curPage) return;
	curPage = page;
	const char* panels[] = {"findPanel", "ownPanel", "helpPanel"};
	for (int each = Find; each <= Help; ++each) find(panels[each - 1])->setVisible(each == page);
	the<BoxController>().ask();
}

void GuildBoxView::setFindInfo(const GuildBoxFindInfo& info) {
	setText("times", fmt::format("{}/{}", info.refresh_times, info.total_refresh_times));
	auto count = [&](const char* name, double seconds) {
		auto label = find<Label>(name);
		stopCountDown(*label);
		// What is over already isn't asked for again.
		if (seconds <= 0) return label->setText(formatDownTime3(0));
		countDown(*label, seconds, {.format = formatDownTime3, .onEnd = [] { the<BoxController>().found.ask(); }});
	};
	count("time1", info.time);
	count("time2", info.time2);
	// The box that flies away is still seen where it stood.
	if (isPlaying) return;
	found.show(
	    info.list.size(),
	    [this, list = info.list](GuildBoxItem& row, size_t i) {
		    row.showFound(list[i], [this, box = list[i]] { unlock(box); });
	    },
	    perTick);
}

void GuildBoxView::setMyInfo(const GuildBoxMyInfo& info) {
	for (const auto& box : info.list) {
		const auto [known, isNew] = helpers.try_emplace(box.key, box.role_name);
		if (!isNew && std::exchange(known->second, box.role_name).empty() && !box.role_name.empty())
			tell(fmt::format("{}来帮忙了！", box.role_name));
	}
	own.show(
	    info.list.size(), [list = info.list](GuildBoxItem& row, size_t i) { row.showOwn(list[i]); }, perTick);
}

void GuildBoxView::setHelpInfo(const GuildBoxHelpInfo& info) {
	setText("helps", fmt::format("{}/{}", info.help_times, info.total_help_times));
	asked.show(
	    info.list.size(), [list = info.list](GuildBoxItem& row, size_t i) { row.showHelp(list[i]); }, perTick);
}

void GuildBoxView::refreshOffer() {
	auto& boxes = the<BoxController>().found;
	auto price = [](const GuildBoxFindInfo& now) { return Price(now.refresh_times > 0 ? 0 : now.refresh_golds); };
	// Until the offer is known nothing is asked: it may be free.
	if (!boxes || price(*boxes).amount() == 0)
		return void(boxes.order({.message = MessageWriter(18201), .price = price}));
	boxes.order({.message = MessageWriter(18201), .price = price, .question = [](const GuildBoxFindInfo& now) {
		             return AlertRequest{
		                 .content = fmt::format("每日免费刷新次数不足，是否花费{}钻石进行一次刷新?", now.refresh_golds),
		                 .title = "提  示",
		                 .cancelLabel = "取消",
		                 .confirmLabel = "确定",
		                 .tickKey = "guild_box"};
	             }});
}

void GuildBoxView::unlock(const GuildBoxFindEntry& box) {
	the<BoxController>().found.order(
	    {.message = MessageWriter(18202).write<"c">(box.id),
	     .stands =
	         [box](const GuildBoxFindInfo& now) {
		         return std::ranges::any_of(now.list, [&](const auto& other) { return other.isSame(box); });
	         },
	     .done = [this, box](MessageReader&, bool here) { here ? playBoxEff(box) : tell("宝箱已解锁"); }});
}

void GuildBoxView::playBoxEff(const GuildBoxFindEntry& box) {
	if (std::exchange(isPlaying, true)) return;
	if (auto* row = found.row(static_cast<size_t>(box.index - 1))) row->takeBox();
	auto flying = find<Picture>("flying");
	flying->setPath(fmt::format("guildBox/newres/box{}.png", std::clamp(box.type, 1, 3)));
	constexpr float first = 686, between = 174;
	// Boxes further below start where the last one that is seen stands.
	flying->setPosition(94, first - between * static_cast<float>(std::clamp(box.index, 1, 3) - 1));
	flying->setScale(1);
	flying->setRotation(0);
	flying->setVisible(true);
	flying->stopActions();
	constexpr Vec2 ownTab{320, 802};
	flying->run(sequence(repeat(5, sequence(rotateTo(0.1, -20), rotateTo(0.1, 20))), rotateTo(0, 0),
	                     together(moveTo(0.7, ownTab), rotateBy(0.7, 1440), scaleTo(0.7, 0.01f)), hide(), call([this] {
		                     isPlaying = false;
		                     the<BoxController>().found.ask();
		                     the<BoxController>().own.ask();
	                     })));
	the<AudioManager>().playEffect("sounds/equip.ogg");
}

} // namespace mirevale::guildBox
