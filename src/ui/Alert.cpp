#include "ui/Alert.h"

#include "core/CoreEvents.h"
#include "core/display.h"
#include "engine/audio/Audio.h"
#include "engine/base/Clock.h"
#include "engine/base/Errors.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Button.h"
#include "engine/ui/Layouts.h"
#include "engine/ui/ScrollView.h"
#include "ui/ColorUtils.h"
#include "ui/RichLabel.h"
#include "ui/SecondTap.h"
#include "ui/UITools.h"
#include "ui/tickRow.h"

#include <deque>
#include <optional>
#include <set>

namespace mirevale {

struct Alert::Box {
	/// What a button does.
	using Choice = std::function<void()> AlertRequest::*;

	const AlertLook look;
	AlertRequest request;
	bool shown = false;
	/// The urgent ones behind the one that is shown, then the latest ordinary question that was asked meanwhile.
	std::deque<AlertRequest> urgent;
	std::optional<AlertRequest> waiting;
	/// The questions that the player has switched off.
	std::set<std::string> ticked;
	int secondsLeft = 0;
	/// A press that began before the player could see the question is about another one, or about nothing.
	double readyAt = 0;
	bool meant = false;

	/// Everything; it keeps touches from what lies below from the first moment.
	Ref<Node> root = loadLayout("commonUI/alert.xml");
	Ref<Node> shade = root->find("shade"), box = root->find("box"), panel = root->find("panel");
	Ref<Node> top = root->find("top"), tickRow = root->find("tickRow");
	Ref<ScrollView> text = root->find<ScrollView>("text");
	Ref<CheckBox> tick = wireTickRow(tickRow);
	Ref<Button> cancelBtn = root->find<Button>("cancelBtn"), confirmBtn = root->find<Button>("confirmBtn"),
	            moreBtn = root->find<Button>("moreBtn");

	explicit Box(AlertLook newLook)
	    : look(newLook) {
		if (look.titleColor) root->find<Label>("title")->setColor(*look.titleColor);
		UITools::alignCenter(*root);
		root->setTouchable(true);
		root->setVisible(false);
		wire(*cancelBtn, &AlertRequest::cancel);
		wire(*confirmBtn, &AlertRequest::confirm);
		wire(*moreBtn, &AlertRequest::more);
	}

	/// The click is heard also with effects switched off.
	void wire(Button& button, Choice choice) {
		button.onTouch([this, choice](Node& sender, TouchPhase phase, Touch& touch) {
			if (phase == TouchPhase::Began) meant = the<Clock>().steady() >= readyAt;
			auto hook = tick->checked() ? request.touchHook : nullptr;
			bool pressed = phase == TouchPhase::Began || phase == TouchPhase::Moved;
			sender.setScale(pressed ? 1.1f : 1);
			if (phase == TouchPhase::Ended) {
				the<Audio>().playEffect("sounds/buttoneffect.wav");
				the<SecondTap>().pressed(touch.position);
				if (meant) close(choice);
			}
			if (hook) hook();
		});
	}

	void show(AlertRequest newRequest) {
		request = std::move(newRequest);
		shown = true;
		meant = false;
		constexpr double moment = 0.2;
		readyAt = the<Clock>().steady() + moment;
		// Nobody types into what lies below.
		the<Stage>().setFocus(nullptr);
		// During the start there are no layers yet.
		if (auto* display = Singletons::current().find<Display>())
			(display->*look.layer)->add(root, 1);
		else
			the<Stage>().root().add(root, 9);

		root->find<Label>("title")->setText(request.title.empty() ? "提 示" : request.title);
		cancelBtn->setTitle(request.cancelLabel);
		cancelBtn->setVisible(!request.single);
		confirmBtn->setTitle(request.confirmLabel);
		const bool three = !request.moreLabel.empty();
		moreBtn->setVisible(three);
		moreBtn->setTitle(request.moreLabel);
		cancelBtn->setPosition(three ? 103 : 183, cancelBtn->position().y);
		confirmBtn->setPosition(three || request.single ? 283 : 383, confirmBtn->position().y);
		tick->setChecked(false);
		tickRow->setVisible(!request.tickKey.empty());
		showContent("");

		root->stopActions();
		root->setVisible(true);
		UITools::popIn(*box, *shade);
		text->scrollToStart();

		secondsLeft = request.countdown;
		if (secondsLeft <= 0) return;
		countDown();
		root->every(1, [this] { countDown(); });
	}

	void countDown() {
		if (secondsLeft > 0)
			showContent(fmt::format("({})", secondsLeft--));
		else
			close(&AlertRequest::confirm);
	}

	void showContent(const std::string& suffix) {
		text->removeChildren();
		std::vector<Ref<Node>> lines;
		if (request.rich || !request.lines.empty()) {
			auto texts = request.lines.empty() ? std::vector{request.content} : request.lines;
			if (!suffix.empty()) texts.back() += ColorUtils::formatRichText(Palette::Gold, suffix);
			for (auto& line : texts)
				lines.push_back(RichLabel::create({.text = line, .dimensions = {475, 0}, .align = Align::Center}));
		} else {
			auto label = make<Label>(request.content + suffix, 22);
			label->setBox({475, 0});
			lines.push_back(label);
		}
		constexpr float gap = 4;
		float height = -gap;
		for (auto& line : lines) height += line->size().height + gap;
		fit(height);
		auto [width, y] = text->innerSize();
		for (auto& line : lines) {
			line->setAnchor({0.5f, 1});
			line->setPosition(width / 2, y);
			y -= line->size().height + gap;
			text->add(line);
		}
	}

	/// Makes the box higher when the text needs it, as far as the screen has room.
	void fit(float height) {
		constexpr float panelBottom = 141, panelHeight = 168, boxHeight = 381, margin = 14, tickHeight = 50;
		constexpr float highest = 740;
		text->setSize({text->size().width, std::min(height, highest)});
		text->setInnerSize({0, height});
		height = text->size().height;
		float bottom = panelBottom + (tickRow->visible() ? tickHeight : margin);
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
		UITools::hideAnimate(root, 1);
		if (auto* layer = root->parent()) the<SecondTap>().keepFrom(*layer);
	}

	/// Shows what has waited longest, first of the urgent ones.
	void showNext() {
		while (!shown && !urgent.empty()) {
			AlertRequest next = std::move(urgent.front());
			urgent.pop_front();
			if (!next.needed || next.needed()) show(std::move(next));
		}
		if (!shown && waiting) show(*std::exchange(waiting, std::nullopt));
	}

	void close(Choice choice) {
		AlertRequest done = std::exchange(request, {});
		if (choice != &AlertRequest::cancel && tick->checked()) ticked.insert(done.tickKey);
		hide();
		// The action may ask the next question.
		auto& action = done.*choice;
		if (action) the<Errors>().guard(action);
		showNext();
	}
};

Alert::Alert(AlertLook look)
    : box(std::make_unique<Box>(look)) {
	listen(LOGIN_ENDED, [this] { endLogin(); });
}
Alert::~Alert() = default;

void Alert::showAlert(AlertRequest request) {
	if (box->ticked.contains(request.tickKey)) {
		if (request.confirm) request.confirm();
		return;
	}
	bool urgentShown = box->shown && box->request.urgent;
	if (request.urgent && urgentShown && request.content != box->request.content) {
		// The same one twice needs one answer.
		std::erase_if(box->urgent, [&](const AlertRequest& other) { return other.content == request.content; });
		box->urgent.push_back(std::move(request));
	} else if (!request.urgent && (urgentShown || !box->urgent.empty())) {
		box->waiting = std::move(request);
	} else {
		// An ordinary question that an urgent one pushes aside comes back after it.
		if (!request.urgent)
			box->waiting.reset();
		else if (box->shown && !urgentShown)
			box->waiting = std::move(box->request);
		box->show(std::move(request));
	}
}

bool Alert::isShown() const { return box->shown; }

void Alert::endLogin() {
	box->ticked.clear();
	box->waiting.reset();
	box->urgent.clear();
	if (box->shown) box->hide();
	// What it would call may be gone.
	box->request = {};
}

} // namespace mirevale
