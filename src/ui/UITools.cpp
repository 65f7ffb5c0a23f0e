/*
 * Wires touches to widgets and runs small effects on nodes. The button functions differ in whether
 * wire() lets the widget grow and darken; PressedWidgets, shared by them, remembers the look to
 * give back on release. The shake and the countdown may be started again while they run, so they
 * get their starting state from originalOf() and don't take a half-changed node for the original.
 */
#include "ui/UITools.h"

#include "core/CurrentPlayer.h"
#include "engine/files/Settings.h"
#include "engine/scene/Afterimage.h"
#include "ui/Alert.h"
#include "ui/AudioManager.h"
#include "ui/ColorUtils.h"
#include "ui/Features.h"
#include "ui/SecondTap.h"
#include "ui/uitools_lang.h"

namespace mirevale::UITools {

namespace {

/// What a node gets back from an effect that runs on it.
template <class Value>
struct Original {
	std::weak_ptr<Node> node;
	Value value;
	// The caller stores the id of its action here, by which the next originalOf() tells whether
	// the value still holds.
	ActionId effect = 0;
};

/// The original of a node: if the same effect still runs on it, what that one began with, else the value given.
template <class Value>
Original<Value>& originalOf(Node& node, Value now) {
	// One list for each type of value. The reference returned lasts until the next call for that
	// type, which may erase or add entries.
	auto& all = the<std::vector<Original<Value>>>();
	std::erase_if(all, [](const auto& entry) {
		auto owner = entry.node.lock();
		return !owner || !owner->running(entry.effect);
	});
	for (auto& entry : all)
		if (entry.node.lock().get() == &node) return entry;
	return all.emplace_back(Original<Value>{node.weak_from_this(), std::move(now)});
}

/// The widgets that are pressed now, with the look that they get back.
class PressedWidgets {
public:
	void grow(Node& widget, Vec2 scale) {
		looks.push_back({widget.weak_from_this(), [scale](Node& node) { node.setScale(scale); }});
		widget.setScale(scale * 1.1f);
	}
	void darken(Node& widget) {
		constexpr Color pressed{205, 212, 220};
		if (auto* button = dynamic_cast<Button*>(&widget)) {
			// Its title stays as bright as it is. A picture of its own for the pressed button says enough.
			if (button->hasPressedPicture()) return;
			looks.push_back({widget.weak_from_this(), [tint = button->pictureTint()](Node& node) {
				                 static_cast<Button&>(node).setPictureTint(tint);
			                 }});
			return button->setPictureTint(pressed);
		}
		looks.push_back({widget.weak_from_this(), [tint = widget.tint()](Node& node) { node.setTint(tint); }});
		widget.setTint(pressed);
	}
	void release(Node& widget) {
		// A widget may have two looks here, scale and tint; both are given back, and those of
		// widgets that are gone are dropped.
		std::erase_if(looks, [&](const Look& look) {
			auto node = look.widget.lock();
			if (node.get() == &widget) look.restore(widget);
			return !node || node.get() == &widget;
		});
	}

private:
	struct Look {
		std::weak_ptr<Node> widget;
		std::function<void(Node&)> restore;
	};
	std::vector<Look> looks;
};

void wire(const Ref<Node>& widget, bool grows, bool darkens, TouchAction onEnded, TouchAction onBegan,
          TouchAction onMoved, TouchAction onCanceled) {
	// A reply may have a screen wire a button anew while the player's finger is on it.
	the<PressedWidgets>().release(*widget);
	// Read after the release, or a widget wired anew under the finger would keep the 1.1-fold
	// scale as its own.
	Vec2 own = widget->scale();
	widget->onTouch([=](Node& sender, TouchPhase phase, Touch& touch) {
		auto& pressed = the<PressedWidgets>();
		switch (phase) {
		case TouchPhase::Began:
			// A second Began without an end between them would otherwise remember the pressed tint
			// as the original.
			pressed.release(sender);
			// A widget that was wired while it was folded up has found its size since.
			if (grows) pressed.grow(sender, own.x != 0 && own.y != 0 ? own : sender.scale());
			if (darkens) pressed.darken(sender);
			return onBegan(sender, touch);
		case TouchPhase::Moved:
			return onMoved(sender, touch);
		case TouchPhase::Ended:
			pressed.release(sender);
			// Comes before onEnded, so a handler that closes a pop-up can have SecondTap guard
			// this very place.
			the<SecondTap>().pressed(touch.position);
			the<AudioManager>().playEffect("sounds/buttoneffect.wav");
			return onEnded(sender, touch);
		case TouchPhase::Cancelled:
			pressed.release(sender);
			return onCanceled(sender, touch);
		}
	});
}

} // namespace

void initButton(const Ref<Node>& widget, TouchAction onEnded, TouchAction onBegan, TouchAction onMoved,
                TouchAction onCanceled) {
	wire(widget, true, true, std::move(onEnded), std::move(onBegan), std::move(onMoved), std::move(onCanceled));
}

void initPanelButton(const Ref<Node>& widget, TouchAction onEnded, TouchAction onBegan, TouchAction onMoved,
                     TouchAction onCanceled) {
	wire(widget, false, true, std::move(onEnded), std::move(onBegan), std::move(onMoved), std::move(onCanceled));
}

void initClick(const Ref<Node>& widget, TouchAction onEnded, TouchAction onBegan, TouchAction onMoved,
               TouchAction onCanceled) {
	wire(widget, false, false, std::move(onEnded), std::move(onBegan), std::move(onMoved), std::move(onCanceled));
}

void initListTap(const Ref<Node>& row, const Ref<Node>& list, TouchAction onTap) {
	// The weak pointer keeps the row from owning its list. Whether a tap may begin anywhere is
	// settled at wiring, so once a given list is gone its rows take no taps.
	initPanelButton(row, [=, anywhere = !list, view = std::weak_ptr(list)](Node& sender, Touch& touch) {
		auto seen = view.lock();
		if (anywhere || (seen && isInScroll(*seen, sender))) onTap(sender, touch);
	});
}

void addSpriteEvent(const Ref<Node>& node, bool swallow, TouchAction onEnded, TouchAction onBegan, TouchAction onMoved,
                    TouchAction onCanceled) {
	node->onTouch([=](Node& sender, TouchPhase phase, Touch& touch) {
		// Indexed by the number of the phase, so the order must follow that of TouchPhase.
		const TouchAction* actions[] = {&onBegan, &onMoved, &onEnded, &onCanceled};
		(*actions[static_cast<int>(phase)])(sender, touch);
	});
	node->setPassOn(!swallow);
	node->setEndsAnywhere(true);
}

Ref<Panel> addTouchArea(TouchArea area) {
	auto panel = make<Panel>(area.size, ColorUtils::getRgbaColor(Palette::Night, area.opacity));
	panel->setName(area.name);
	panel->setPosition(area.position);
	panel->setTouchable(true);
	area.parent->add(panel, area.order);
	initButton(panel, area.callback);
	return panel;
}

bool isInScroll(const Node& view, const Node& sender) { return view.covers(sender.touchStart()); }

void alignCenter(Node& node) {
	node.setAnchor({0.5f, 0.5f});
	node.setPosition(Display::default_width / 2, Display::default_height / 2);
}

void showAnimate(const Ref<Node>& node, double duration) {
	node->stopActions();
	node->setScale(0);
	node->setOpacity(50);
	// Grows to 1.2 and settles at 1, each in a third of the duration: the default of 0.36 seconds
	// is over after 0.24.
	node->run(sequence(together(scaleTo(duration / 3, 1.2f), fadeIn(duration / 3)), scaleTo(duration / 3, 1)));
}

Ref<Node> hideAnimate(const Ref<Node>& node, float scale) {
	constexpr double duration = 0.12;
	// A node that is already hidden or has no parent gets no image, so callers must expect
	// nullptr.
	if (!node->parent() || !node->visible()) return nullptr;
	node->setVisible(false);
	// The node itself keeps its scale and opacity, and can be shown again while its image still
	// fades.
	auto image = make<Afterimage>(node);
	node->parent()->add(image, node->z());
	image->run(sequence(together(scaleTo(duration, scale), fadeOut(duration)), removeSelf()));
	return image;
}

void popIn(Node& box, Node& shade) {
	shade.stopActions();
	shade.setOpacity(0);
	shade.run(fadeIn(0.1));
	box.stopActions();
	box.setScale(0);
	box.setOpacity(50);
	box.run(together(scaleTo(0.2, 1), fadeIn(0.2)));
}

Ref<FrameAnimation> createAnimate(const std::string& name, const std::string& prefix, int first, int last,
                                  FrameAnimation::Course course, bool additive) {
	std::vector<std::string> frames;
	// With the prefix "fire", 1 to 12 gives fire01.png to fire12.png; a last below the first gives
	// no frames.
	for (int i = first; i <= last; ++i) frames.push_back(fmt::format("{}{:02}.png", prefix, i));
	auto animation = make<FrameAnimation>("effect/" + name);
	if (additive && !frames.empty()) {
		animation->show(frames.back());
		animation->setAdditive(true);
	}
	animation->play(std::move(frames), std::move(course));
	return animation;
}

void menuAnimate(Node& node, Edge edge, bool open, double duration, std::function<void()> onDone) {
	bool upright = edge == Edge::Top || edge == Edge::Bottom;
	Vec2 folded = upright ? Vec2{1, 0} : Vec2{0, 1};
	// The anchor sits on the chosen edge, which therefore stays in place while the scale changes;
	// Top gives (0.5, 1).
	node.setAnchor(upright ? Vec2{0.5f, edge == Edge::Top ? 1.f : 0.f} : Vec2{edge == Edge::Right ? 1.f : 0.f, 0.5f});
	if (open) node.setScale(folded);
	node.run(sequence(scaleTo(duration, open ? Vec2{1, 1} : folded), call([onDone] {
		                  if (onDone) onDone();
	                  })));
}

void cardAnimate(Node& node, bool in, double duration, Vec2 from, Vec2 to, std::function<void()> onDone) {
	node.setPosition(from);
	if (in) node.setScale(0);
	// Four whole turns run beside the flight, while the scale passes 0.2 halfway: coming in it
	// goes from 0 to 1, going out it ends at 0.
	node.run(sequence(together(rotateTo(duration, in ? 1440 : -1440), moveTo(duration, to),
	                           sequence(scaleTo(duration / 2, 0.2f), scaleTo(duration / 2, in ? 1 : 0))),
	                  call([&node, onDone] {
		                  // Whole turns leave a trace of an angle.
		                  node.setRotation(0);
		                  if (onDone) onDone();
	                  })));
}

void shake(Node& node, float a) {
	// Must come before stopActions(): once the running shake is stopped, its entry would be
	// dropped and the shaken place taken for home.
	auto& original = originalOf(node, node.position());
	Vec2 home = original.value;
	node.stopActions();
	original.effect = node.run(
	    sequence(moveTo(0.04, home + Vec2{a / 2, a / 2}), moveTo(0.04, home - Vec2{a / 2, a / 2}), moveTo(0.03, home)));
}

void btnShowCD(Button& button, int seconds) {
	auto& original = originalOf(button, button.title().text());
	std::string title = original.value;
	button.stop(original.effect);
	// Carries its own count from call to call: 3 seconds show 3 at once, then 2, then 1, then the
	// bare title, where it ends.
	auto count = [&button, title, left = seconds]() mutable {
		button.setTitle(left > 0 ? title + std::to_string(left) : title);
		if (left-- <= 0) button.stopActions();
	};
	// With no seconds left to count, the title comes back at once, also in place of a countdown
	// that was running.
	if (seconds <= 0) return count();
	count();
	original.effect = button.every(1, std::move(count));
}

bool isFirstIn(const std::string& key) {
	// The mark joins the key and the role, so another role on the device gets a first time of its
	// own.
	std::string mark = key + the<CurrentPlayer>().uid;
	auto& settings = the<Settings>();
	if (settings.flag(mark)) return false;
	settings.setFlag(mark, true);
	settings.flush();
	return true;
}

void showLeader(int lack, const TextValue& goods) {
	auto lead = [lack] {
		auto& features = the<Features>();
		switch (lack) {
		case Pets:
			return features.open("summoning");
		case Coins:
			return features.open("shop", 3);
		case Diamonds:
			return features.open("recharge");
		case Goods:
			return features.open("shop", 1);
		case SkillBooks:
			return features.open("skill", skillStudy);
		case Materials:
			return features.open("activity", 21);
		}
	};
	// The text is picked by the number of the lack, so the list needs an entry at each place from
	// Pets, 1, to Materials, 6.
	the<Alert>().showAlert({.content = fillText(uitools_lang.list("leaderContent")[lack], {goods}),
	                        .confirm = lead,
	                        .cancelLabel = "不去",
	                        .confirmLabel = "走起"});
}

} // namespace mirevale::UITools
