#include "modules/social/marriage/MarryView.h"

#include "modules/social/marriage/marriage_lang.h"
#include "player/RoleUtils.h"
#include "ui/AudioManager.h"
#include "ui/countDown.h"
#include "ui/lightBurst.h"
#include "ui/sparkBurst.h"
#include "ui/tell.h"

namespace mirevale::marriage {

MarryView::MarryView()
    : PopupView("marriage/coupleMarryView.xml") {
	// Like a heart: two beats and a pause.
	find("heart")->run(forever(
	    sequence(scaleTo(0.12, 1.25f), scaleTo(0.14, 1.02f), scaleTo(0.12, 1.2f), scaleTo(0.22, 1), delay(0.4))));
}

void MarryView::showHeads(int sender, int receiver) {
	setText("title", "求 婚");
	auto show = [this](const char* name, int job) { find<Picture>(name)->setPath(RoleUtils::headOf(job)); };
	show("sender", sender);
	show("receiver", receiver);
}

void MarryView::setLines(std::string first, std::string second) {
	setText("first", std::move(first));
	setText("second", std::move(second));
}

void MarryView::startCounting(int seconds) {
	counting = true;
	countDown(*find("clock"), std::max(1, seconds), [this](int left) {
		setText("second", formatText(marriage_lang.list("proposeMsg")[1], left));
		if (left > 0) return;
		counting = false;
		timeIsUp();
	});
}

void MarryView::stopCounting() {
	stopCountDown(*find("clock"));
	counting = false;
}

void MarryView::timeIsUp() {
	refuse(marriage_lang.list("proposeMsg")[9]);
	onExit();
}

void MarryView::celebrate(std::string first, int number) {
	setText("title", "喜结连理");
	setLines(std::move(first), formatText(marriage_lang.list("proposeMsg")[5], number));
	the<AudioManager>().playEffect("sounds/ui_equip_rankup.ogg");
	auto heart = find("heart");
	lightBurst(*heart->parent(), heart->position(), 2);
	auto sparks = sparkBurst({255, 150, 180});
	sparks->setPosition(heart->position());
	heart->parent()->add(sparks, 1);
}

} // namespace mirevale::marriage
