/*
 * Runs a client step by step on a clock of its own, feeds it touches and keys, and judges the
 * screen by walking the scene tree. Whatever takes time goes through step(), which moves the
 * clock, turns the program and looks for newly reported errors. Looking starts from
 * everythingSeen(), whose list is in drawing order: texts() and the searches by name read it, and
 * tapping a widget checks in it what lies on top. Failures are noted without ending the test.
 */
#include "tests/support/Driver.h"

#include "engine/base/Errors.h"
#include "engine/base/Loop.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Renderer.h"
#include "engine/scene/Label.h"
#include "engine/scene/RichText.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"

#include <chrono>
#include <fmt/format.h>
#include <gtest/gtest.h>
#include <thread>

using namespace engine;
namespace fs = std::filesystem;

namespace {

std::string testName() {
	auto* test = testing::UnitTest::GetInstance()->current_test_info();
	std::string name = test ? fmt::format("{}.{}", test->test_suite_name(), test->name()) : "no test";
	std::replace(name.begin(), name.end(), '/', '_');
	return name;
}

/// The next place for a picture of the running test. Its first one clears away those of an earlier run.
fs::path nextPicture(std::string_view name) {
	// Both outlive a single driver, so a second client in the same test goes on counting instead
	// of clearing the first one's pictures.
	static std::string test;
	static int number;
	fs::path folder = fs::read_symlink("/proc/self/exe").parent_path() / "pictures";
	fs::create_directories(folder);
	if (std::string current = testName(); current != test) {
		test = current;
		number = 0;
		// Collected first, since removing files while the folder is being read may upset the
		// iteration. The hyphen in the prefix keeps Login.Fast from clearing the pictures of
		// Login.FastAgain.
		std::vector<fs::path> old;
		for (auto& entry : fs::directory_iterator(folder))
			if (entry.path().filename().string().starts_with(test + "-")) old.push_back(entry.path());
		for (auto& file : old) fs::remove(file);
	}
	return folder / fmt::format("{}-{:02}-{}.png", test, ++number, name);
}

struct Shown {
	std::string text;
	float size = 0;
	Color color;
};

// The text as the node holds it, before scale and tint. The runs of a rich text may differ in
// style, so the first speaks for the whole; without runs it counts as having no text.
std::optional<Shown> textOf(const Node& node) {
	if (auto* label = dynamic_cast<const Label*>(&node))
		return Shown{label->text(), label->fontSize(), label->textColor()};
	auto* rich = dynamic_cast<const RichText*>(&node);
	if (!rich || rich->runs().empty()) return std::nullopt;
	return Shown{rich->text(), rich->runs().front().size, rich->runs().front().color};
}

bool standsIn(const Node* node, const Node* outer) {
	while (node && node != outer) node = node->parent();
	return node != nullptr;
}

Vec2 middle(const Rect& place) { return {place.x + place.width / 2, place.y + place.height / 2}; }

} // namespace

Driver::Driver(const std::function<void()>& start, const Options& options)
    : now(options.clock) {
	Program::Options settings;
	settings.headless = true;
	settings.writableFolder = options.folder.empty() ? fresh.path() : options.folder;
	// Reads the member on each call, so the program sees every advance that step() makes. Being
	// declared before program, now and fresh exist before it and outlast it.
	settings.clock = [this] { return now; };
	settings.seed = options.seed;
	program.emplace(settings);
	the<Errors>().guard(start);
	step();
}

void Driver::step() {
	// The clock goes first, so that what runs in this turn already sees the new time.
	now += Stage::stepLength;
	program->turn(Stage::stepLength);
	if (the<Loop>().awaiting()) std::this_thread::sleep_for(std::chrono::milliseconds(1));
	// The new count is stored before fail() is called, so a rise is told once. Several errors in
	// one step give one failure, with the text of the last.
	if (int count = the<Errors>().count(); std::exchange(errors, count) != count)
		fail("The client reported an error: " + the<Errors>().last());
}

void Driver::pass(double seconds) {
	for (auto left = std::lround(seconds / Stage::stepLength); left > 0; --left) step();
}

void Driver::play(double seconds) {
	auto next = std::chrono::steady_clock::now();
	for (auto left = std::lround(seconds / Stage::stepLength); left > 0; --left) {
		step();
		program->draw();
		// When a step and its drawing took too long, the plan starts again from the present, so
		// lost time isn't made up by a rush of steps.
		next = std::max(next + std::chrono::duration_cast<std::chrono::nanoseconds>(
		                           std::chrono::duration<double>(Stage::stepLength)),
		                std::chrono::steady_clock::now());
		std::this_thread::sleep_until(next);
	}
}

bool Driver::waitFor(const std::function<bool()>& condition, std::string_view what, double limit) {
	// Counts the client's seconds, not real ones. The condition is asked before each step and once
	// more when the time is up: one that holds already costs no step, and a limit of 0 asks just
	// once.
	for (double end = now + limit; !condition(); step()) {
		if (now < end) continue;
		fail(fmt::format("Waited {} seconds in vain for: {}", limit, what));
		return false;
	}
	return true;
}

bool Driver::waitForText(std::string_view text, double limit) {
	return waitFor([&] { return shows(text); }, text, limit);
}

void Driver::fail(const std::string& reason) {
	std::string seen;
	for (auto& text : texts()) seen += fmt::format("\n  {:4.0f} {:4.0f}  {}", text.place.x, text.place.y, text.text);
	ADD_FAILURE() << reason << "\nOn the screen:" << seen;
	savePicture("failed");
}

std::vector<Driver::Seen> Driver::everythingSeen(bool scrolled) const {
	std::vector<Seen> result;
	std::function<void(const Node&, const Rect&, Color)> walk = [&](const Node& node, const Rect& window,
	                                                                Color around) {
		Color color = around.times(node.tint().withAlpha(node.opacity()));
		if (!node.visible() || color.a == 0) return;
		Rect place = node.toScreen().bounds({0, 0, node.size().width, node.size().height}).common(window);
		// A clipping node narrows the window for its children. With scrolled set, clipping is
		// ignored, so that rows outside a list's frame are found too.
		const Rect& inside = node.clips() && !scrolled ? place : window;
		auto& children = node.children();
		size_t i = 0;
		// Children with a z below zero come before their parent, the others after it. Stopping at
		// the first that isn't below zero relies on their being sorted by z. A node without
		// visible area isn't listed, but its children are still looked at.
		for (; i < children.size() && children[i]->z() < 0; ++i) walk(*children[i], inside, color);
		if (place.width > 0 && place.height > 0) result.push_back({&node, place, color});
		for (; i < children.size(); ++i) walk(*children[i], inside, color);
	};
	constexpr float far = 100'000;
	walk(the<Stage>().root(),
	     scrolled ? Rect{-far, -far, 2 * far, 2 * far} : Rect{0, 0, designSize.width, designSize.height}, {});
	return result;
}

std::vector<Driver::Text> Driver::texts() const {
	std::vector<Text> result;
	for (auto& seen : everythingSeen()) {
		auto shown = textOf(*seen.node);
		if (!shown || shown->text.empty()) continue;
		// The determinant tells how areas grow, so its root is the factor for lengths: a node
		// scaled by 2 both ways has 4, and size 20 becomes 40. Mirroring makes it negative, hence
		// the absolute value.
		float scale = std::sqrt(std::abs(seen.node->toScreen().determinant()));
		result.push_back({shown->text, seen.place, shown->size * scale, shown->color.times(seen.color)});
	}
	return result;
}

bool Driver::shows(std::string_view text) const {
	auto all = texts();
	return std::any_of(all.begin(), all.end(), [&](const Text& t) { return t.text.find(text) != std::string::npos; });
}

Ref<Node> Driver::find(std::string_view nameOrText) const { return findAmong(everythingSeen(), nameOrText); }

Ref<Node> Driver::findAmong(const std::vector<Seen>& all, std::string_view nameOrText) {
	auto topmost = [&](auto&& fits) -> Ref<Node> {
		auto found = std::find_if(all.rbegin(), all.rend(), [&](const Seen& seen) { return fits(*seen.node); });
		return found == all.rend() ? nullptr : std::const_pointer_cast<Node>(found->node->shared_from_this());
	};
	auto text = [](const Node& node) { return textOf(node).value_or(Shown()).text; };
	// A full match wins over a part, even one lying higher: asked for "OK", it takes that label
	// although "OK, later" is drawn above it.
	if (auto node = topmost([&](const Node& n) { return n.name() == nameOrText || text(n) == nameOrText; }))
		return node;
	return topmost([&](const Node& n) { return text(n).find(nameOrText) != std::string::npos; });
}

void Driver::savePicture(std::string_view name) {
	program->draw();
	the<Renderer>().capture().savePng(nextPicture(name));
}

void Driver::tap(std::string_view nameOrText) {
	// As players do, it waits a little for what the server has still to tell.
	for (double end = now + 2; !find(nameOrText) && now < end;) step();
	if (!find(nameOrText)) scrollTo(nameOrText);
	if (auto node = find(nameOrText))
		tap(*node);
	else
		fail(fmt::format("There is nothing to tap on: {}", nameOrText));
}

void Driver::scrollTo(std::string_view nameOrText) {
	const auto node = findAmong(everythingSeen(true), nameOrText);
	// Goes from the innermost list outwards, as lists can lie in each other. When nothing was
	// found, just a step passes, and tap() reports the failure.
	for (Node* around = node ? node->parent() : nullptr; around; around = around->parent())
		if (auto* list = dynamic_cast<ScrollView*>(around)) list->reveal(*node);
	step();
}

void Driver::tap(const Node& widget) {
	auto all = everythingSeen();
	auto target = std::find_if(all.begin(), all.end(), [&](const Seen& seen) { return seen.node == &widget; });
	if (target == all.end()) return fail(fmt::format("Can't be seen: {}", widget.name()));
	Vec2 point = middle(target->place);
	// The first to be asked, from the top, must be the widget itself, something in it, or what it stands in.
	auto taker = std::find_if(all.rbegin(), all.rend(), [&](const Seen& seen) {
		return seen.node->touchable() && !seen.node->passesOn() && seen.place.contains(point) &&
		       seen.node->covers(point);
	});
	// A button may keep taps from itself for a moment.
	const bool isItsButton = taker != all.rend() && dynamic_cast<const Button*>(taker->node->parent()) &&
	                         standsIn(&widget, taker->node->parent());
	// Allowed are a button around the tapped label and a child inside the tapped panel. When
	// nothing takes touches at this point, the tap is sent all the same.
	if (taker != all.rend() && !isItsButton && !standsIn(taker->node, &widget) && !standsIn(&widget, taker->node))
		return fail(fmt::format("\"{}\" lies over \"{}\"", taker->node->name(), widget.name()));
	tap(point);
}

void Driver::tap(Vec2 point) { drag(point, point, 0.04); }

void Driver::drag(Vec2 from, Vec2 to, double seconds) {
	auto& stage = the<Stage>();
	auto& errorHandler = the<Errors>();
	errorHandler.guard([&] { stage.touchDown(0, from); });
	auto steps = std::max(1l, std::lround(seconds / Stage::stepLength));
	for (long i = 1; i <= steps; ++i) {
		step();
		// The last point is the goal itself: in four steps from 0 to 100 the finger comes to 25,
		// 50, 75 and 100. A tap has no distance and sends no moves.
		Vec2 point = from + (to - from) * (static_cast<float>(i) / static_cast<float>(steps));
		if (from != to) errorHandler.guard([&] { stage.touchMove(0, point); });
	}
	if (from != to) pass(0.1);
	errorHandler.guard([&] { stage.touchUp(0, to); });
	step();
}

void Driver::type(std::string_view text) {
	if (!the<Stage>().focus()) return fail("No field takes what is typed.");
	the<Errors>().guard([&] { the<Stage>().type(text); });
	step();
}

void Driver::press(PressedKey key) {
	the<Errors>().guard([&] { the<Stage>().pressKey(key); });
	step();
}
