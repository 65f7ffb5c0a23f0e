#pragma once

#include "base/PopupView.h"
#include "modules/guild/GuildVo.h"

namespace mirevale::guild {

/// A member, and what the player may decide about it.
class GuildOperateView : public PopupView {
public:
	GuildOperateView();

	void setInfo(const GuildPeopleVo& newWho);

private:
	/// Asks first; a confirmed operation closes the pop-up.
	void ask(std::string question, std::function<void()> operation);

	GuildPeopleVo who;
};

} // namespace mirevale::guild
