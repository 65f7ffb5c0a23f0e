#include "modules/home/town/MainUIView.h"

#include "core/Edition.h"
#include "engine/scene/Picture.h"
#include "launch/MainScene.h"
#include "modules/home/town/MainUIController.h"
#include "pieces/HomeIcons.h"
#include "pieces/showGate.h"
#include "player/RoleEvents.h"
#include "player/levels.h"
#include "ui/Features.h"
#include "ui/HomeEvents.h"
#include "ui/Marks.h"

namespace mirevale::town {

namespace {

struct Way {
	const char* button;
	const char* feature;
	int place = 0;
	bool isHouse = false;
	/// The mark that it shows; else the one of its feature.
	const char* news = "";
};
/// Where each stands, and in which order on the shelf, is told by the layout.
constexpr Way ways[] = {
    {.button = "Button_1", .feature = "arena", .isHouse = true},
    {.button = "Button_2", .feature = "tower", .isHouse = true},
    {.button = "Button_3", .feature = "summoning", .isHouse = true},
    {.button = "Button_4", .feature = "furnace", .isHouse = true},
    {.button = "Button_5", .feature = "petCompose", .isHouse = true},
    {.button = "Button_6", .feature = "challenges", .isHouse = true},
    {.button = "Button_7", .feature = "figure"},
    {.button = "Button_8", .feature = "chat"},
    {.button = "Button_9", .feature = "dailyGift"},
    {.button = "Button_10", .feature = "rank"},
    {.button = "Button_11", .feature = "recharge"},
    {.button = "Button_13", .feature = "guild"},
    {.button = "Button_14", .feature = "skill"},
    {.button = "Button_15", .feature = "exploration"},
    {.button = "Button_16", .feature = "signIn", .news = "daily"},
    {.button = "Button_17", .feature = "codex"},
    {.button = "Button_18", .feature = "colosseum", .place = 2},
    {.button = "friends", .feature = "friends"},
    {.button = "btn_fivestar", .feature = "rating"},
};

} // namespace

MainUIView::MainUIView()
    : ScreenView("town/mainUI.xml", {.tab = 1, .bar = ScreenFrame::Full, .main = true})
    , scenery(*root)
    , ticker(find("chat")) {
	wireButtons();
	auto& icons = the<HomeIcons>();
	icons.show(HomeIcon::Activeness);
	if (the<Edition>().MIREVALE_EXAMINE) {
		for (const char* name : {"Button_9", "Button_10", "Button_17", "Button_18"}) find(name)->setVisible(false);
	} else {
		icons.show(HomeIcon::Activities);
		icons.show(HomeIcon::FirstCharge);
	}
	spreadSigns();
	TownScenery::arrive(*root);
	listen(GlobalEventType::ROLE_UP_LEVEL, [this] {
		if (isShown()) showGates();
	});
}

void MainUIView::wireButtons() {
	for (const Way& way : ways) {
		auto button = find(way.button);
		const auto wire = way.isHouse ? UITools::initPanelButton : UITools::initButton;
		wire(button, [&way] { the<Features>().open(way.feature, way.place); }, {}, {}, {});
		const bool isAltar = way.feature == std::string_view("summoning");
		showMark(*button, *way.news ? way.news : way.feature, {.scale = isAltar ? 1 : 0.8f, .centred = isAltar});
	}
}

void MainUIView::spreadSigns() {
	auto shelf = find("shelf");
	std::vector<Node*> signs;
	for (const auto& sign : shelf->children())
		if (sign->visible()) signs.push_back(sign.get());
	const size_t inRow = (signs.size() + 1) / 2;
	const float pitch = shelf->size().width / static_cast<float>(std::max<size_t>(inRow, 1));
	for (size_t i = 0; i < signs.size(); ++i)
		signs[i]->setPosition(pitch * (static_cast<float>(i % inRow) + 0.5f), i < inRow ? 116 : 39);
}

void MainUIView::showGates() {
	for (const Way& way : ways) showGate(*find(way.button), way.feature, way.isHouse);
}

void MainUIView::onEnter() {
	ScreenView::onEnter();
	the<MainScene>().changeScene("scene2");
	scenery.setAwake(true);
	showGates();
	find("icons")->add(the<HomeIcons>().area);
	root->stopActions();
	root->every(300, [] { fire(HOME_SEEN); });
	the<MainUIController>().opened();
}

void MainUIView::onExit() {
	ScreenView::onExit();
	root->stopActions();
	the<HomeIcons>().area->detach();
	scenery.setAwake(false);
	the<MainScene>().changeScene("scene1");
}

void MainUIView::promise(int times) {
	constexpr int tag = 35, few = 3, many = 5;
	auto sign = find<Picture>(tag);
	sign->setVisible(times >= few);
	sign->setPath(fmt::format("activity/res/{}double.png", times >= many ? many : few));
}

void MainUIView::setAccess(std::string_view feature, Access access) {
	for (const Way& way : ways) {
		if (way.feature != feature) continue;
		auto button = find<Button>(way.button);
		button->setVisible(access != Access::Hidden);
		button->setBright(access != Access::Closed);
	}
	spreadSigns();
}

} // namespace mirevale::town
