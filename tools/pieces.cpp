// Opens a window with a button for every piece that the game's screens share, to try them by hand.
//
//   pieces

#include "core/display.h"
#include "engine/files/Files.h"
#include "engine/platform/CommandLine.h"
#include "engine/ui/ScrollView.h"
#include "launch/GameContrl.h"
#include "launch/MainScene.h"
#include "modules/battle/fight/FailView.h"
#include "modules/start/login/loginFight/LoginFightUtils.h"
#include "modules/widgets.h"
#include "painting/PicturePainter.h"
#include "pieces/ChestBar.h"
#include "pieces/CustomGoodsView.h"
#include "pieces/GoodsUseView.h"
#include "pieces/OfferGrid.h"
#include "pieces/PrizeList.h"
#include "pieces/PrizeWheel.h"
#include "pieces/SeasonView.h"
#include "playback/ReplayView.h"
#include "ui/Alert.h"
#include "ui/AlertView.h"
#include "ui/ColorUtils.h"
#include "ui/CustomTabbar.h"
#include "ui/Features.h"
#include "ui/GameSettings.h"
#include "ui/HelpView.h"
#include "ui/ListView.h"
#include "ui/LoadingTip.h"
#include "ui/Notice.h"
#include "ui/PopMenu.h"
#include "ui/UITools.h"
#include "ui/layoutWidgets.h"
#include "ui/tell.h"

using namespace mirevale;
using ColorUtils::formatRichText;

namespace {

void showGroups(const Ref<ScrollView>& view) {
	std::vector<ListView::Group> groups;
	for (int group = 5; group > 0; --group) {
		groups.push_back({fmt::format("{}-{}服", group * 5 - 4, group * 5), {}});
		for (int server = group * 5; server > group * 5 - 5; --server)
			groups.back().values.push_back({fmt::format("S{} 云岚", server), server});
	}
	auto fit = [view](Node& list, float height) {
		view->setInnerSize({view->size().width, height});
		list.setPosition(view->size().width / 2, view->innerSize().height - 30);
	};
	auto list = ListView::create({.groups = groups, .width = 410, .height = 56});
	list->setCallbacks([](const ListView::Entry& entry, int) { tell(entry.title); },
	                   [=, shown = list.get()](int) { fit(*shown, shown->getContainSize().height); });
	view->add(list);
	fit(*list, list->getContainSize().height);
}

void start() {
	the<Files>().addSearchPath("src");
	the<Files>().addSearchPath("res");
	PicturePainter::install();
	addLayoutWidgets();
	addFeatureWidgets();
	the<MainScene>().changeScene("scene1");
	the<GameContrl>();
	// Screens lead back to the pieces.
	the<Features>().announce("town", [](int) { the<ModulesManager>().closeAllView(); });

	const std::pair<const char*, std::function<void()>> pieces[] = {
	    {"询问", [] { the<Alert>().showAlert({.content = "花费100钻石购买一次？", .tickKey = "buy"}); }},
	    {"倒计时", [] { the<Alert>().showAlert({.content = "服务器爆满，请耐心等待", .countdown = 15}); }},
	    {"提示", [] { tell("领取成功"); }},
	    {"多行提示",
	     [] {
		     tell(std::vector<MessageRow>{{"攻击 +120"}, {"防御 +80"}, {"生命 +2000"}});
	     }},
	    {"公告", [] { the<Notice>().showMsg(formatRichText(2, "[系统公告]") + formatRichText(1, "今晚八点开服")); }},
	    {"等待", [] { the<LoadingTip>().onEnter(2); }},
	    {"帮助", [] { the<HelpView>().initInfo("main"); }},
	    {"声音设置", [] { the<GameSettings>().onEnter(); }},
	    {"战斗失败", [] { the<fight::FailView>().setInfo(); }},
	    {"获得物品",
	     [] {
		     the<CustomGoodsView>().setInfo({{1000, 1200}, {1001, 30}, {600001, 1}, {2011, 2}});
	     }},
	    {"物品",
	     [] {
		     the<GoodsUseView>().updateReadOnlyView({1008, 20});
	     }},
	    {"购买", [] { the<GoodsUseView>().updateView({.goods = {1008}, .price = 20, .limit = 5}); }},
	    {"宝箱",
	     [] {
		     auto bar = make<ChestBar>();
		     bar->setPosition(320, 700);
		     bar->run(sequence(delay(4), removeSelf()));
		     the<Display>().UI_UP_GROUP->add(bar);
		     using enum Chest::State;
		     bar->show(55, {{20, Taken}, {50, Ready}, {100, Closed, 10203}}, nullptr);
	     }},
	    {"奖励",
	     [] {
		     auto view = make<ScrollView>(Size{588, 590});
		     view->setPosition(320, 568);
		     auto list = std::make_shared<PrizeList>(view);
		     view->run(sequence(delay(5), call([list] {}), removeSelf()));
		     the<Display>().UI_UP_GROUP->add(view);
		     using enum Prize::State;
		     list->show({{"充值600钻石", {{1001, 30}, {1005, 2}}, Taken},
		                 {"充值3000钻石", {{61003, 5}, {63001, 20}}, Ready},
		                 {"充值6800钻石", {{64001, 3}, {1022, 4}, {391011}}, NotYet}});
	     }},
	    {"转盘",
	     [] {
		     auto wheel = make<PrizeWheel>();
		     wheel->setPosition(320, 568);
		     the<Display>().UI_UP_GROUP->add(wheel);
		     wheel->show({{1000, 500}, {1001, 30}, {1005, 2}, {61003, 5}, {63001}, {64001, 3}, {1022}, {391011}});
		     wheel->spinTo(5, [shown = wheel.get()] { shown->run(sequence(delay(2), removeSelf())); });
	     }},
	    {"商店",
	     [] {
		     auto view = make<ScrollView>(Size{604, 420});
		     view->setPosition(320, 568);
		     auto grid = std::make_shared<OfferGrid>(view);
		     view->run(sequence(delay(5), call([grid] {}), removeSelf()));
		     the<Display>().UI_UP_GROUP->add(view);
		     grid->show({{.goods = {1005, 10}, .price = {50}, .left = 3, .buy = [] { tell("购买成功"); }},
		                 {.goods = {61003, 1}, .price = {2000, Money::Kind::Coins}, .buy = nullptr, .percent = 80},
		                 {.goods = {64001, 1}, .price = {300}, .left = 0, .buy = nullptr}});
	     }},
	    {"赛季",
	     [] {
		     open<SeasonView>(Season{
		         .title = "云岚杯",
		         .ranking = {{.who = {7, 1, 1}, .place = 1, .job = 1, .level = 80, .name = "云小舟", .guild = "晚风社"},
		                     {.who = {8, 1, 1}, .place = 2, .job = 3, .turn = 1, .level = 20, .name = "苏小满"}}});
	     }},
	    {"回放",
	     [] {
		     auto report = login::LoginFightUtils::analysisReport();
		     report.rewards.result = 1;
		     open<ReplayView>(Replay{.report = std::move(report),
		                             .attackers = "云小舟",
		                             .defenders = "苏小满",
		                             .title = "擂台",
		                             .skip = skipAlways});
	     }},
	    {"对话", [] { the<AlertView>().showAlertView({formatRichText(1, "欢迎来到云岚！")}); }},
	    {"充值", [] { UITools::showLeader(UITools::Diamonds); }},
	    {"菜单",
	     [] {
		     auto row = loadLayout("commonUI/tickRow.xml");
		     row->setPosition(0, 0);
		     auto menu = make<PopMenu>(UITools::Edge::Bottom, false, row);
		     menu->setPosition(320, 568);
		     the<Display>().UI_UP_GROUP->add(menu);
		     menu->onEnter();
		     menu->after(3, [shown = menu.get()] { shown->onExit(0.2, [shown] { shown->remove(); }); });
	     }},
	};
	auto& screen = *the<Display>().UI_GROUP;
	int number = 0;
	for (const auto& [title, open] : pieces) {
		auto button = make<Button>("commonUI/button/calm.png", title);
		button->setPosition(120 + 200 * static_cast<float>(number % 3), 1050 - 72 * static_cast<float>(number / 3));
		button->title().setBold(true);
		button->title().setOutline(2, {11, 51, 72});
		UITools::initButton(button, open);
		screen.add(button);
		++number;
	}
	auto tabs = CustomTabbar::create({.titles = {"道具", "装备", "精灵"}, .width = 180, .height = 60, .gap = 8});
	tabs->setPosition(132, 548);
	screen.add(tabs);
	auto view = make<ScrollView>(Size{440, 440});
	view->setPosition(320, 280);
	screen.add(view);
	showGroups(view);
}

} // namespace

int main(int argc, char** argv) {
	engine::Program::Options options;
	options.window.title = "Pieces";
	return engine::runFromCommandLine(argc, argv, std::move(options), start);
}
