/*
 * Draws one fighter: a bobbing head with name, level and strength bar. setVo starts it afresh or,
 * given null, hides it. Actions on the avatar itself are kept apart from the bobbing of `body`
 * inside it, so each can be stopped alone.
 */
#include "modules/guild/guild/GuildTeamAvatar.h"

#include "engine/ui/Layouts.h"
#include "player/RoleController.h"
#include "player/RoleUtils.h"
#include "ui/UITools.h"
#include "ui/fillWith.h"
#include "ui/runTo.h"

namespace mirevale::guild {

GuildTeamAvatar::GuildTeamAvatar(int newSide, Vec2 newHome)
    : home(newHome)
    , side(newSide)
    , content(loadLayout("guild/guildTeamAvatar.xml")) {
	fillWith(*this, content);
	bodyPlace = content->find("body")->position();
	setAnchor({0.5f, 0.5f});
	setScale(0.9f);
	setPosition(home);
	setVisible(false);
}

void GuildTeamAvatar::setVo(const GuildTeamInfoVo* newWho) {
	stopActions();
	setVisible(newWho);
	shown = newWho ? std::optional(*newWho) : std::nullopt;
	if (!newWho) return;
	setGrey(false);
	auto figure = content->find<Picture>("figure");
	figure->setPath(RoleUtils::headOf(newWho->job));
	// This one looks to the right.
	constexpr int monkey = 2, right = 2;
	// The size is read from y, which is never mirrored. Reading x would turn an already mirrored
	// -0.8 back to 0.8 the next time.
	const float size = figure->scale().y;
	figure->setScale({newWho->job == monkey && side == right ? -size : size, size});
	auto name = content->find<Label>("name");
	name->setText(fmt::format("Lv.{}{}", newWho->level, newWho->name));
	const bool own = isOwn(newWho->key);
	name->setColor(own ? Color{253, 255, 117} : Color{255, 255, 255});
	content->find<LoadingBar>("bar")->setPercent(100);
	auto body = content->find("body");
	// A bob left from the previous fighter would go on beside the new one; one round takes 0.4 +
	// 0.35 + 0.25 = 1 second.
	body->stopActions();
	body->run(
	    forever(sequence(moveTo(0.4, bodyPlace + Vec2{0, 4}), moveTo(0.35, bodyPlace - Vec2{0, 4}), delay(0.25))));
}

void GuildTeamAvatar::setBarValue(double percent) { runTo(*content->find<LoadingBar>("bar"), percent); }

void GuildTeamAvatar::playDeadEff() {
	setBarValue(0);
	auto body = content->find("body");
	body->stopActions();
	body->setPosition(bodyPlace);
	setGrey(true);
}

void GuildTeamAvatar::goHome() {
	// Movement is stopped first, or it would carry the avatar away from home again; the body's bob
	// goes on.
	stopActions();
	setPosition(home);
}

} // namespace mirevale::guild
