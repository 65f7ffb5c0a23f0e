#pragma once

#include "modules/home/guide/Guide.h"
#include "modules/home/guide/GuideShade.h"
#include "modules/home/guide/TipBubble.h"
#include "ui/BaseView.h"
#include "ui/PointingHand.h"

namespace mirevale::guide {

/// Lies over the whole game and shows the steps of all guides: what the guide says, or a hole in the dark with a hand
/// that points at what to tap. Only touches in the hole reach the game, but a question can
/// be refused, too.
class FirstPlayView : public BaseView {
public:
	FirstPlayView();
	~FirstPlayView() override;

	void show(const GuideStep& step);
	void onExit() override;

private:
	void touchBegan(Touch& touch);
	/// The step is done when the tap is: whoever slips off the widget or turns to another window still has it to do.
	void touchEnded(const Touch& touch);
	/// Whether a tap there would reach a widget if this view weren't there.
	bool hits(std::string_view widget, Vec2 place);
	/// Stays with the widget when it moves, and leaves when a tap wouldn't reach it any more.
	void follow();
	void say(const GuideStep& step);
	void fallSilent();

	const GuideStep* step = nullptr;
	/// Where the hole is, or was last.
	Vec2 hole{-1000, -1000};
	/// The widgets that the touches of each finger went on to; none for those that stayed here.
	std::map<int, std::string_view> pressed;
	int misses = 0;
	int soundID = 0;
	Ref<Node> cover;
	Ref<GuideShade> shade;
	Ref<PointingHand> hand;
	Ref<TipBubble> tip;
};

} // namespace mirevale::guide
