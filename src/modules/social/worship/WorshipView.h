#pragma once

#include "modules/social/chat/SendBar.h"
#include "modules/social/worship/Barrage.h"
#include "modules/social/worship/WorshipVo.h"
#include "ui/ScreenView.h"

namespace mirevale::worship {

/// The hall of the king: everybody may praise it once a day and write a line that flies through the hall.
class WorshipView : public ScreenView {
public:
	WorshipView();

	void onEnter() override;
	void onExit() override;

private:
	void show(const WorshipVo& now);
	void showHonours(const WorshipVo& now);
	void praise();
	/// Writes a line that flies through the hall.
	void send(const std::string& text);
	/// The king has got the player's praise.
	void praised();
	/// The letters of the hint hop one after another.
	void hop();

	Known<WorshipVo>& hall;
	Known<std::vector<BarrageVo>> lines;
	Barrage barrage;
	Ref<chat::SendBar> bar;
	int letter = 0;
};

} // namespace mirevale::worship
