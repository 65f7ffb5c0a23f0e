#pragma once

#include "engine/platform/Program.h"
#include "engine/scene/Node.h"
#include "engine/scene/PressedKey.h"
#include "tests/support/TempFolder.h"

#include <optional>

/// Plays a whole client in the test's own process as a player would, without a window and much faster than real time:
///
///     Driver client([] { startGame(); });
///     client.waitForText("进入游戏");
///     client.savePicture("start screen");
///     client.tap("进入游戏");
///     client.pass(60);
///
/// A widget is told by its name or by the text that it shows; of several, the topmost that can be seen is meant. What
/// can't be done, and every error that the client reports, fails the test and saves a picture. Pictures lie in the
/// folder "pictures" beside the test program, by test and in their order.
///
/// The clock goes with the client's steps. While the client waits for an answer from outside, each step takes a
/// little real time, so that servers on this machine can answer.
class Driver {
public:
	struct Options {
		/// Where the client keeps its settings; give two clients, one after another, the same for a restart.
		std::filesystem::path folder = {};
		/// The first second of the client's calendar, and the course of its chance.
		double clock = 1'700'000'000;
		uint64_t seed = 1;
	};

	/// Starts a client by a function that does what its main function would.
	explicit Driver(const std::function<void()>& start)
	    : Driver(start, {}) {}
	Driver(const std::function<void()>& start, const Options& options);

	// ---- Time ----
	void pass(double seconds);
	/// Lets time pass as fast as it does, and draws every step as a window does: to measure, not to test.
	void play(double seconds);
	/// Lets time pass until the condition holds; fails the test when it doesn't within so many seconds.
	bool waitFor(const std::function<bool()>& condition, std::string_view what, double limit = 10);
	bool waitForText(std::string_view text, double limit = 10);

	// ---- Seeing ----
	struct Text {
		std::string text;
		/// What can be seen of it, on the screen.
		engine::Rect place;
		float size = 0;
		engine::Color color;
	};
	/// All texts that can be seen, in drawing order.
	std::vector<Text> texts() const;
	/// Whether a text can be seen, alone or as a part of a longer one.
	bool shows(std::string_view text) const;
	/// The widget of this name or text; nothing when none can be seen.
	engine::Ref<engine::Node> find(std::string_view nameOrText) const;
	/// Draws the screen and saves it.
	void savePicture(std::string_view name);

	// ---- Doing ----
	/// Taps a widget, once the lists in which it lies were scrolled to it.
	void tap(std::string_view nameOrText);
	/// Taps the middle of what can be seen of a widget; fails the test when another one lies over it.
	void tap(const engine::Node& widget);
	void tap(engine::Vec2 point);
	/// Drags over some time and holds still before the finger is lifted, so that nothing rolls on.
	void drag(engine::Vec2 from, engine::Vec2 to, double seconds = 0.3);
	/// Types into the field that was tapped last.
	void type(std::string_view text);
	void press(engine::PressedKey key);

private:
	/// Something that can be seen, and where.
	struct Seen {
		const engine::Node* node;
		engine::Rect place;
		engine::Color color;
	};

	void step();
	void fail(const std::string& reason);
	/// Everything that can be seen; or also what could be, if lists were scrolled.
	std::vector<Seen> everythingSeen(bool scrolled = false) const;
	static engine::Ref<engine::Node> findAmong(const std::vector<Seen>& all, std::string_view nameOrText);
	/// Scrolls the lists in which a widget lies.
	void scrollTo(std::string_view nameOrText);

	TempFolder fresh;
	double now;
	int errors = 0;
	std::optional<engine::Program> program;
};
