/*
 * Shows one question at a time in a box with one or two buttons, an optional tick to switch the
 * question off, and an optional countdown that confirms by itself. showAlert decides whether a
 * request is confirmed at once, has to wait or is shown; Box::show fills and animates the box, and
 * Box::close runs the chosen action and then brings up a waiting question. An urgent question is
 * not displaced by an ordinary one.
 */
#include "common/Alert.h"

#include "common/ColorUtils.h"
#include "common/RichLabel.h"
#include "common/tickRow.h"
#include "core/display.h"
#include "engine/audio/Audio.h"
#include "engine/base/Errors.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Button.h"
#include "engine/ui/Layouts.h"
#include "utils/UITools.h"

#include <optional>
#include <set>

namespace mirevale {

struct Alert::Box {
	AlertRequest request;
	bool shown = false;
	/// The latest ordinary question that was asked while an urgent one stood there.
	std::optional<AlertRequest> waiting;
	/// The questions that the player has switched off.
	std::set<std::string> ticked;
	int secondsLeft = 0;

	/// Everything; it keeps touches from what lies below from the first moment.
	Ref<Node> root = loadLayout("commonUI/alert.xml");
	// Members are made in the order of their declaration, so root has to come before the nodes
	// found in it, and tickRow before tick.
	Ref<Node> shade = root->find("shade"), box = root->find("box"), panel = root->find("panel");
	Ref<Node> top = root->find("top"), text = root->find("text"), tickRow = root->find("tickRow");
	Ref<CheckBox> tick = wireTickRow(tickRow);
	Ref<Button> cancelBtn = root->find<Button>("cancelBtn"), confirmBtn = root->find<Button>("confirmBtn");

	Box() {
		UITools::alignCenter(*root);
		root->setTouchable(true);
		root->setVisible(false);
		wire(*cancelBtn, false);
		wire(*confirmBtn, true);
	}

	/// The click is heard also with effects switched off.
	void wire(Button& button, bool confirms) {
		button.onTouch([this, confirms](Node& sender, TouchPhase phase, Touch&) {
			// Copied before close empties the request. While the tick is set it runs in every
			// touch phase, after the button's own work.
			auto hook = tick->checked() ? request.touchHook : nullptr;
			bool pressed = phase == TouchPhase::Began || phase == TouchPhase::Moved;
			sender.setScale(pressed ? 1.1f : 1);
			if (phase == TouchPhase::Ended) {
				the<Audio>().playEffect("sounds/buttoneffect.wav");
				close(confirms);
			}
			if (hook) hook();
		});
	}

	void show(AlertRequest newRequest) {
		// A question that still stands is replaced here without either of its actions being run.
		request = std::move(newRequest);
		shown = true;
		// During the start there are no layers yet.
		if (auto* display = Singletons::current().find<Display>())
			display->TOP_GROUP->add(root, 1);
		else
			the<Stage>().root().add(root, 9);

		root->find<Label>("title")->setText(request.title.empty() ? "提 示" : request.title);
		cancelBtn->setTitle(request.cancelLabel);
		cancelBtn->setVisible(!request.single);
		confirmBtn->setTitle(request.confirmLabel);
		confirmBtn->setPosition(request.single ? 283 : 383, confirmBtn->position().y);
		tick->setChecked(false);
		// Set before showContent, because fit leaves room for the row only when it is visible.
		tickRow->setVisible(!request.tickKey.empty());
		showContent("");

		// Stops what a former question left running on the root, such as its countdown.
		root->stopActions();
		root->setVisible(true);
		shade->setVisible(false);
		box->stopActions();
		box->setScale(0);
		box->setOpacity(50);
		box->run(sequence(together(scaleTo(0.2, 1), fadeIn(0.2)), call([this] { shade->setVisible(true); })));

		secondsLeft = request.countdown;
		if (secondsLeft <= 0) return;
		countDown();
		root->every(1, [this] { countDown(); });
	}

	// A countdown of 3 shows (3), (2) and (1), and the fourth call confirms.
	void countDown() {
		if (secondsLeft > 0)
			showContent(fmt::format("({})", secondsLeft--));
		else
			close(true);
	}

	void showContent(const std::string& suffix) {
		text->removeChildren();
		std::vector<Ref<Node>> lines;
		if (request.rich || !request.lines.empty()) {
			auto texts = request.lines.empty() ? std::vector{request.content} : request.lines;
			// The countdown goes on the last line only.
			if (!suffix.empty()) texts.back() += ColorUtils::formatRichText(12, suffix);
			for (auto& line : texts)
				lines.push_back(RichLabel::create({.text = line, .dimensions = {475, 0}, .align = Align::Center}));
		} else {
			auto label = make<Label>(request.content + suffix, 22);
			label->setBox({475, 0});
			lines.push_back(label);
		}
		constexpr float gap = 4;
		// Begins at minus one gap, as there is one gap fewer than lines. Two lines of 30 make 64;
		// they hang from 32 and -2 and so lie centred on the text node.
		float height = -gap;
		for (auto& line : lines) height += line->size().height + gap;
		float y = height / 2;
		for (auto& line : lines) {
			line->setAnchor({0.5f, 1});
			line->setPosition(0, y);
			y -= line->size().height + gap;
			text->add(line);
		}
		fit(height);
	}

	/// Makes the box higher when the text needs it.
	void fit(float height) {
		constexpr float panelBottom = 141, panelHeight = 168, boxHeight = 381, margin = 14, tickHeight = 50;
		float bottom = panelBottom + (tickRow->visible() ? tickHeight : margin);
		// Without a tick row, text up to 140 high fits the usual panel. A height of 200 puts the
		// panel's top at 369 instead of 309, so box and panel both grow by 60.
		float panelTop = std::max(panelBottom + panelHeight, bottom + height + margin);
		float more = panelTop - panelBottom - panelHeight;
		box->setSize({566, boxHeight + more});
		panel->setSize({506, panelHeight + more});
		panel->setPosition(283, panelBottom + (panelHeight + more) / 2);
		top->setPosition(283, boxHeight + more);
		text->setPosition(283, (bottom + panelTop - margin) / 2);
	}

	void hide() {
		shown = false;
		root->stopActions();
		root->setVisible(false);
	}

	void close(bool confirmed) {
		// Emptied before the action runs, so that a question asked by the action is not
		// overwritten afterwards.
		AlertRequest done = std::exchange(request, {});
		// Only confirming remembers the tick; cancelling with it set changes nothing.
		if (confirmed && tick->checked()) ticked.insert(done.tickKey);
		hide();
		// The action may ask the next question.
		auto& action = confirmed ? done.confirm : done.cancel;
		if (action) the<Errors>().guard(action);
		// If the action has asked something itself, the waiting question stays back until that is
		// closed.
		if (!shown && waiting) show(*std::exchange(waiting, std::nullopt));
	}
};

Alert::Alert()
    : box(std::make_unique<Box>()) {}
Alert::~Alert() = default;

void Alert::showAlert(AlertRequest request) {
	// A question switched off counts as confirmed, and its action runs at once.
	if (box->ticked.contains(request.tickKey)) {
		if (request.confirm) request.confirm();
		return;
	}
	// Only one question waits, so a later one takes the place of an earlier one.
	if (box->shown && box->request.urgent && !request.urgent) {
		box->waiting = std::move(request);
		return;
	}
	// A newer ordinary question makes the waiting one void; an urgent one leaves it waiting.
	if (!request.urgent) box->waiting.reset();
	box->show(std::move(request));
}

bool Alert::isShown() const { return box->shown; }

void Alert::onLoginEnd() {
	box->ticked.clear();
	box->waiting.reset();
	// An urgent question stays on the screen beyond the login.
	if (box->shown && !box->request.urgent) box->hide();
}

} // namespace mirevale
