#include "modules/guild/guild/GuildHonourView.h"

#include "ui/AudioManager.h"
#include "ui/lightBurst.h"
#include "ui/sparkBurst.h"

namespace mirevale::guild {

GuildHonourView::GuildHonourView()
    : PopupView("guild/guildHonour.xml") {}

void GuildHonourView::setInfo(const Honour& honour) {
	setText("title", honour.title);
	setText("headline", honour.headline);
	setText("text", honour.text);
	find<Picture>("picture")->setPath(honour.picture);
}

void GuildHonourView::onEnter() {
	PopupView::onEnter();
	auto shine = find("shine");
	shine->stopActions();
	shine->run(forever(rotateBy(3, 120)));
	auto picture = find("picture");
	picture->stopActions();
	picture->setScale(0);
	picture->run(sequence(delay(0.2), eased(Ease::SineOut, scaleTo(0.25, 1.9f)), scaleTo(0.15, 1.5f), call([this] {
		                      auto around = find("picture")->parent();
		                      const Vec2 place = find("picture")->position();
		                      lightBurst(*around, place, 1.8f);
		                      auto sparks = sparkBurst();
		                      sparks->setPosition(place);
		                      around->add(sparks);
	                      })));
	the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
}

} // namespace mirevale::guild
