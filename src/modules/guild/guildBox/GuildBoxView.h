#pragma once

#include "modules/guild/guildBox/GuildBoxItem.h"
#include "ui/ScreenView.h"

namespace mirevale::guildBox {

/// The treasure boxes: those that were found, one's own, and those of friends who ask for help.
class GuildBoxView : public ScreenView {
public:
	GuildBoxView();
	void onEnter() override;

private:
	void updateTab(int page);
	void setFindInfo(const GuildBoxFindInfo& info);
	void setMyInfo(const GuildBoxMyInfo& info);
	void setHelpInfo(const GuildBoxHelpInfo& info);
	void refreshOffer();
	void unlock(const GuildBoxFindEntry& box);
	/// A box flies to the player's own.
	void playBoxEff(const GuildBoxFindEntry& box);

	int curPage = 1;
	RowList<GuildBoxItem> found, own, asked;
	bool isPlaying = false;
	/// Who has helped with which of the own boxes, as far as the player knows.
	std::map<Key, std::string> helpers;
};

} // namespace mirevale::guildBox
