#include "modules/home/menu/MenuView.h"

#include "ui/Features.h"
#include "ui/Marks.h"

#include <fmt/format.h>

namespace mirevale::menu {

namespace {

constexpr int fightTab = 2;
/// Lit until a new player has looked at the idle battle.
constexpr auto firstFight = "fight_first";

struct Tab {
	const char* feature;
	/// The marks that the tab shows.
	const char* news = "";
};
constexpr Tab tabs[] = {{"town"}, {"fight", firstFight}, {"pet", "pet,trainer"}, {"campaign", "campaign"}, {"bag"},
                        {"shop"}};

} // namespace

MenuView::MenuView()
    : BaseView("menu/menu.xml") {
	addToMenuGroup(root);
	int number = 0;
	for (const Tab& tab : tabs) {
		auto button = find(fmt::format("Button_{}", ++number));
		UITools::initButton(button, [tab] { the<Features>().open(tab.feature); });
		const Vec2 corner{button->size().width - 14, button->size().height - 2};
		showMark(*button, tab.news, {.scale = 0.85f, .place = corner});
		if (tab.feature == std::string_view("bag"))
			showMark(*button, "fullBag", {.picture = "bag/res/full.png", .scale = 0.85f, .place = corner});
	}
	choose(1);
	if (UITools::isFirstIn(firstFight)) the<Marks>().light(firstFight);
	listen(SCREEN_CHANGED, [this](const ScreenView* screen) {
		if (screen) follow(screen->screenFrame);
	});
}

void MenuView::follow(const ScreenFrame& frame) {
	root->setVisible(frame.tabs);
	if (frame.tab != 0) choose(frame.tab);
	if (frame.tab == fightTab) the<Marks>().putOut(firstFight);
}

void MenuView::choose(int tab) {
	if (tab == last) return;
	auto light = find("light");
	const bool first = last == 0;
	last = tab;
	auto button = find(fmt::format("Button_{}", tab));
	const Vec2 place{button->position().x, light->position().y};
	light->stopActions();
	if (first)
		light->setPosition(place);
	else
		light->run(eased(Ease::SineOut, moveTo(0.15, place)));
}

} // namespace mirevale::menu
