#pragma once

#include "modules/home/town/ChatTicker.h"
#include "modules/home/town/TownScenery.h"
#include "ui/ScreenView.h"

namespace mirevale::town {

/// The home screen: a town whose houses and signs lead to the features, with the icons of what is going on above it.
/// Widgets show the marks that the layout names; whoever learns that something waits lights them.
class MainUIView : public ScreenView {
public:
	MainUIView();

	void onEnter() override;
	void onExit() override;

	/// Shows a line of the chat in markup.
	void showChat(std::string line) { ticker.insertChat(std::move(line)); }

	enum class Access { Open, Closed, Hidden };
	/// Closes or hides the way to a feature for the rest of the login, or shows it.
	void setAccess(std::string_view feature, Access access);
	/// Says at the way to the top-ups how many times the usual diamonds they bring at most.
	void promise(int times);

private:
	void wireButtons();
	/// Puts the signs below the town that can be seen into two even rows.
	void spreadSigns();
	/// Shows which ways are still closed, and from which level on they are open.
	void showGates();

	TownScenery scenery;
	ChatTicker ticker;
};

} // namespace mirevale::town
