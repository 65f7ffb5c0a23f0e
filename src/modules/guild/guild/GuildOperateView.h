#pragma once

#include "modules/guild/guild/GuildVo.h"
#include "ui/PopupView.h"

namespace mirevale::guild {

/// A member, and what the player may decide about it.
class GuildOperateView : public PopupView {
public:
	GuildOperateView();

	void setInfo(const GuildPeopleVo& newWho);

private:
	/// Asks first; a confirmed order closes the pop-up.
	void ask(std::string question, MessageWriter message);
	/// Gives the member another rank; with that of the leader it takes the player's place.
	MessageWriter rise(int rank) const;

	GuildPeopleVo who;
};

} // namespace mirevale::guild
