#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"
#include "modules/guild/guild/GuildTeamVo.h"

#include <optional>

namespace mirevale::guild {

/// Somebody who fights in a match of the tournament: a head that bobs at its place, with its name and its strength.
class GuildTeamAvatar : public Node {
public:
	GuildTeamAvatar(int newSide, Vec2 newHome);

	/// Shows somebody unhurt; nobody empties the place.
	void setVo(const GuildTeamInfoVo* newWho);
	const std::optional<GuildTeamInfoVo>& who() const { return shown; }
	/// The strength that is left, in per cent.
	void setBarValue(double percent);
	/// Beaten, it stands there without colours.
	void playDeadEff();
	/// Goes back to its place at once.
	void goHome();

	const Vec2 home;

private:
	const int side;
	Ref<Node> content;
	/// Where its body stands, around which it moves.
	Vec2 bodyPlace;
	std::optional<GuildTeamInfoVo> shown;
};

} // namespace mirevale::guild
