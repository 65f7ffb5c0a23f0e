#pragma once

#include "core/engine.h"
#include "engine/scene/FrameAnimation.h"
#include "engine/ui/Button.h"
#include "engine/ui/Panel.h"
#include "engine/ui/ScrollView.h"
#include "language/formatText.h"

#include <concepts>
#include <functional>
#include <string>

namespace mirevale {

/// What a wired widget does when it is touched. Any function that takes nothing, the widget, or the widget and the
/// touch is one.
class TouchAction {
public:
	TouchAction() = default;
	TouchAction(std::nullptr_t) {}
	template <class Function>
	requires(!std::same_as<std::remove_cvref_t<Function>, TouchAction>) TouchAction(Function newFunction) {
		if (isEmpty(newFunction)) return;
		if constexpr (std::invocable<Function&, Node&, Touch&>)
			function = std::move(newFunction);
		else if constexpr (std::invocable<Function&, Node&>)
			function = [inner = std::move(newFunction)](Node& sender, Touch&) mutable { inner(sender); };
		else
			function = [inner = std::move(newFunction)](Node&, Touch&) mutable { inner(); };
	}
	void operator()(Node& sender, Touch& touch) const {
		if (function) function(sender, touch);
	}

private:
	template <class Function>
	static bool isEmpty(const Function&) {
		return false;
	}
	template <class Signature>
	static bool isEmpty(const std::function<Signature>& optional) {
		return !optional;
	}

	std::function<void(Node&, Touch&)> function;
};

/// What every screen does with its widgets: buttons, taps in lists, pop-ups and small animations.
namespace UITools {

// ---- Touches ----

/// Makes a widget a button: it grows while pressed, its picture darkens a little, and it clicks when released. Takes
/// the place of whatever listened to the widget before.
void initButton(const Ref<Node>& widget, TouchAction onEnded, TouchAction onBegan = {}, TouchAction onMoved = {},
                TouchAction onCanceled = {});
/// The same without growing, for rows and panels.
void initPanelButton(const Ref<Node>& widget, TouchAction onEnded, TouchAction onBegan = {}, TouchAction onMoved = {},
                     TouchAction onCanceled = {});
/// Only clicks.
void initClick(const Ref<Node>& widget, TouchAction onEnded, TouchAction onBegan = {}, TouchAction onMoved = {},
               TouchAction onCanceled = {});
/// Wires a row of a list: a tap counts when it began in the seen part of the list, however long it takes, as long as
/// the finger doesn't drag the list. Without a list it may begin anywhere.
void initListTap(const Ref<Node>& row, const Ref<Node>& list, TouchAction onTap);
/// Has a plain picture or badge take touches, silently; one that began on it ends wherever the finger is lifted.
void addSpriteEvent(const Ref<Node>& node, bool swallow, TouchAction onEnded, TouchAction onBegan = {},
                    TouchAction onMoved = {}, TouchAction onCanceled = {});

struct TouchArea {
	Ref<Node> parent;
	std::string name;
	Size size;
	Vec2 position;
	int opacity = 0;
	int order = 1;
	TouchAction callback = {};
};
/// Adds a dark area that takes every touch; with a callback it is a button.
Ref<Panel> addTouchArea(TouchArea area);

/// Whether the last touch of a widget began inside a view; a row that is scrolled out of its list gets no taps.
bool isInScroll(const Node& view, const Node& sender);

// ---- Place and look ----

/// Puts a node into the middle of the screen.
void alignCenter(Node& node);
/// Pops a pop-up in.
void showAnimate(const Ref<Node>& node, double duration = 0.36);
/// Hides a node at once for touches and for code, while the player still sees it shrink and fade. A scale of 1 only
/// fades it, for what fills the screen.
Ref<Node> hideAnimate(const Ref<Node>& node, float scale = 0.8f);
/// Pops in a box that has a shade of its own, which fades in with it.
void popIn(Node& box, Node& shade);
/// A node that plays the frames "PREFIXnn.png", first to last, of the sheet "effect/NAME".
Ref<FrameAnimation> createAnimate(const std::string& name, const std::string& prefix, int first, int last,
                                  FrameAnimation::Course course = {}, bool additive = false);

enum class Edge { Top = 1, Bottom, Left, Right };
/// Unfolds a node from one of its edges, or folds it to there.
void menuAnimate(Node& node, Edge edge = Edge::Top, bool open = true, double duration = 0.2,
                 std::function<void()> onDone = nullptr);
/// A card that flies in or out, spinning.
void cardAnimate(Node& node, bool in = true, double duration = 0.3, Vec2 from = {320, 578}, Vec2 to = {320, 578},
                 std::function<void()> onDone = nullptr);
/// Shakes a node around its place.
void shake(Node& node, float amplitude);
/// Counts down behind a button's title for so many seconds.
void btnShowCD(Button& button, int seconds);

// ---- The player ----

/// True exactly once for each role on this device.
bool isFirstIn(const std::string& key);

/// The place of the skills where books are studied.
inline constexpr int skillStudy = 1;
/// What a player may lack.
enum Lack { Pets = 1, Coins, Diamonds, Goods, SkillBooks, Materials };
/// Tells a player what is missing and offers to go where it can be had. For Goods the text names them.
void showLeader(int lack, const TextValue& goods = "");

} // namespace UITools

} // namespace mirevale
