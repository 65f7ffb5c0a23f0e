#include "ui/Message.h"

#include "core/CoreEvents.h"
#include "core/display.h"
#include "engine/base/Clock.h"
#include "engine/scene/Label.h"
#include "engine/scene/Picture.h"
#include "ui/Alert.h"
#include "ui/ColorUtils.h"
#include "ui/ScreenView.h"

#include <deque>

namespace mirevale {

namespace {

/// When this many groups wait, only the newest stay.
constexpr size_t tooMany = 12, kept = 6;
/// For how many seconds a line comes in, can be read, and fades. The next group pushes it away earlier.
constexpr double lineComes = 0.25, lineStays = 1.2, lineFades = 0.5;
/// Seconds between two lines, and from the last one to the next group.
constexpr double lineGap = 0.1, groupGap = 0.6;
/// When more groups than this wait, they follow each other faster.
constexpr size_t mostWaiting = 2;
constexpr double hurriedGap = 0.2;
constexpr float lineHeight = 36;
/// More lines than this stand side by side and smaller, so that they don't cover the whole screen.
constexpr size_t mostBelowEachOther = 6;
constexpr float smaller = 0.8f, width = 620, betweenColumns = 20;
/// What a line tells of, and how far the text stands from it.
constexpr float pictureSize = 36, besidePicture = 6;

/// What is told, and what is refused: the red of other texts would be too dark on the strip.
constexpr Color goodColor{0, 255, 0}, badColor{255, 112, 92};

/// Whether a group answers the player's own press, which can't wait for the end of a show.
bool isRefusal(const std::vector<MessageRow>& rows) { return rows.size() == 1 && rows.front().color == badColor; }

/// Whether a line, or a whole group, says only that something has worked.
bool isBare(const MessageRow& row) {
	constexpr std::string_view bare[] = {"成功", "领取成功", "购买成功", "兑换成功"};
	return std::ranges::count(bare, row.text) > 0;
}
bool isBareGroup(const std::vector<MessageRow>& rows) { return rows.size() == 1 && isBare(rows.front()); }
/// For so long it waits whether anything comes that says what has come of it: then that is told alone.
constexpr double bareWait = 0.4;

} // namespace

struct Message::Inside {
	std::deque<std::vector<MessageRow>> str_list;
	/// Whether the next group may start, and whether the present one is a refusal.
	bool show_sign = true, refusing = false;
	/// Until when they wait, and until when a bare success does.
	double quietUntil = 0, bareUntil = 0;
	/// The ground of the lines, the lines, and a node for the time between groups.
	Ref<Picture> spriteBg = make<Picture>("commonUI/res/textBg2.png");
	Ref<Node> node = make<Node>(), node1 = make<Node>();
	/// The lines on the screen, and those to be used again.
	std::vector<Ref<Label>> label_list, lable_stack;
	/// How the lines of the present group stand.
	size_t columns = 1;
	float scale = 1, groundWidth = 640;
	/// What was held back for a player isn't told behind the end of the login; what can't be done still is.
	Binding loginEnded = the<GlobalEventSystem>().Bind(LOGIN_ENDED, [this] {
		quietUntil = 0;
		std::erase_if(str_list, [](const auto& rows) { return !isRefusal(rows); });
		if (!refusing) stop();
	});

	/// What waits behind many others would be old news on the next screen. What a show has held back isn't.
	Binding screenChanged = the<GlobalEventSystem>().Bind(SCREEN_CHANGED, [this](const ScreenView*) {
		if (str_list.size() > mostWaiting && the<Clock>().steady() >= quietUntil)
			str_list.erase(str_list.begin(), str_list.end() - mostWaiting);
	});

	Inside() {
		auto& layer = the<Display>().TOP_GROUP;
		spriteBg->setSlices({0, 12, 0, 12});
		spriteBg->setVisible(false);
		// Toasts lie above alerts.
		for (const Ref<Node>& each : {Ref<Node>(spriteBg), node, node1}) layer->add(each, 2);
	}

	static float widthOf(const MessageRow& row, Size text) {
		return text.width + (row.picture.empty() ? 0 : pictureSize + besidePicture);
	}

	/// As many columns as the longest line leaves room for.
	void arrange(const std::vector<MessageRow>& rows) {
		const bool many = rows.size() > mostBelowEachOther;
		scale = many ? smaller : 1;
		float longest = 0;
		for (const auto& row : rows)
			longest = std::max(longest, widthOf(row, make<Label>(row.text, row.size)->textSize()) * scale);
		columns = many ? std::clamp<size_t>(static_cast<size_t>(width / (longest + betweenColumns)), 1, 3) : 1;
		// The ground fades towards its ends, where nothing could be read.
		const float text = columns > 1 ? width : std::min(longest, width);
		groundWidth = std::max(640.f, 2.2f * text);
	}

	/// In the middle, or above the question that the player reads.
	void place() {
		constexpr float middle = 588, aboveQuestions = 776, belowGround = 20;
		const float height = spriteBg->size().height;
		spriteBg->setPosition(320, the<Alert>().isShown() ? aboveQuestions + height / 2 : middle);
		node->setPosition(320, spriteBg->position().y - belowGround);
	}

	void start(std::vector<MessageRow> rows) {
		node->stopActions();
		refusing = isRefusal(rows);
		arrange(rows);
		// Whatever lies below, the lines can be read.
		size_t lines = (rows.size() + columns - 1) / columns;
		spriteBg->setSize({groundWidth, 50 + lineHeight * scale * static_cast<float>(lines - 1)});
		place();
		// Many gains leave to be seen who has grown. The colours of things need the whole ground.
		constexpr int clear = 255, dimmed = 140;
		const bool things = std::ranges::any_of(rows, [](const auto& row) { return !row.picture.empty(); });
		spriteBg->setOpacity(lines > 3 && !things ? dimmed : clear);
		spriteBg->setVisible(true);
		// What was told before makes room above.
		const float room = lineHeight * scale * static_cast<float>(lines + 1) / 2 + 14;
		for (auto& label : std::exchange(label_list, {})) {
			label->stopActions();
			label->run(eased(Ease::SineOut, moveBy(0.3, {0, room})));
			label->run(sequence(fadeOut(lineFades), call([this, line = label.get()] { putAway(*line); })));
		}
		node->every(lineGap, [this, rows = std::move(rows), index = 0u]() mutable {
			if (index < rows.size()) {
				put(rows[index], rows.size(), index);
				++index;
				return;
			}
			node->stopActions();
			node1->after(str_list.size() > mostWaiting ? hurriedGap : groupGap, [this] { show_sign = true; });
		});
	}

	void put(const MessageRow& row, size_t count, size_t index) {
		auto label = lable_stack.empty() ? make<Label>() : lable_stack.back();
		if (!lable_stack.empty()) lable_stack.pop_back();
		label->removeChildren();
		label->setText(row.text);
		label->setBold(true);
		label->setFontSize(row.size);
		label->setColor(row.color.value_or(goodColor));
		label->setOutline(2, ColorUtils::getRgbaColor(Palette::Black, 135));
		label->setOpacity(255);
		// It comes in from the sides, unless others stand there.
		label->setScale({columns == 1 ? 2.8f : scale, 0.2f});
		size_t line = index / columns, lines = (count + columns - 1) / columns;
		size_t beside = std::min(columns, count - line * columns);
		float column = static_cast<float>(index % columns) - static_cast<float>(beside - 1) / 2;
		const Size text = label->textSize();
		const float full = widthOf(row, text);
		// A long line is smaller, so that none of it is cut off.
		const float fit = std::min(scale, width / std::max(1.f, full));
		label->setPosition(column * width / static_cast<float>(columns) + (full - text.width) / 2 * fit,
		                   lineHeight * scale * (static_cast<float>(lines) / 2 - static_cast<float>(line)));
		if (!row.picture.empty()) {
			auto picture = make<Picture>(row.picture);
			picture->setSize({pictureSize, pictureSize});
			picture->setPosition(-besidePicture - pictureSize / 2, text.height / 2);
			label->add(picture);
		}
		node->add(label);
		label_list.push_back(label);
		label->run(
		    sequence(scaleTo(lineComes, fit), delay(lineStays), fadeOut(lineFades), call([this, line = label.get()] {
			             std::erase_if(label_list, [line](const auto& other) { return other.get() == line; });
			             if (label_list.empty()) spriteBg->setVisible(false);
			             putAway(*line);
		             })));
	}

	/// Takes the present group off the screen.
	void stop() {
		node->stopActions();
		node1->stopActions();
		for (auto& label : std::exchange(label_list, {})) {
			label->stopActions();
			putAway(*label);
		}
		spriteBg->setVisible(false);
		show_sign = true;
	}

	void putAway(Label& line) {
		lable_stack.push_back(std::static_pointer_cast<Label>(line.shared_from_this()));
		line.remove();
	}
};

Message::Message()
    : inside(std::make_unique<Inside>()) {}
Message::~Message() = default;

void Message::showMsg(std::string text, float size, std::optional<Color> color) {
	showMsgs({{std::move(text), color, size}});
}

void Message::refuse(std::string_view text) {
	// Not every result code has a text of its own, and some stand for a pattern that only other code can fill.
	const bool says = !text.empty() && text.find("%s") == text.npos;
	showMsg(std::string(says ? text : "现在还不行，请稍后再试"), MessageRow().size, badColor);
}

void Message::showMsgs(std::vector<MessageRow> rows) {
	std::erase_if(rows, [](const auto& row) { return row.text.empty(); });
	if (rows.size() > 1) std::erase_if(rows, isBare);
	if (rows.empty()) return;
	auto& waiting = inside->str_list;
	if (isBareGroup(rows))
		inside->bareUntil = the<Clock>().steady() + bareWait;
	else if (!isRefusal(rows))
		std::erase_if(waiting, isBareGroup);
	// What already waits isn't told twice, as after many quick purchases.
	if (!waiting.empty() && std::ranges::equal(waiting.back(), rows, {}, &MessageRow::text, &MessageRow::text)) return;
	waiting.push_back(std::move(rows));
	if (waiting.size() >= tooMany) waiting.erase(waiting.begin(), waiting.end() - kept);
	the<Runner>().AddRunObj(*this, 3);
}

void Message::pause(double seconds) {
	const double until = the<Clock>().steady() + seconds;
	inside->quietUntil = seconds > 0 ? std::max(inside->quietUntil, until) : until;
}

bool Message::isPaused() const { return the<Clock>().steady() < inside->quietUntil; }

bool Message::isTelling() const { return inside->spriteBg->visible() || (!inside->str_list.empty() && !isPaused()); }

void Message::Update(double, double) {
	auto& waiting = inside->str_list;
	// A show says it too.
	if (isPaused()) std::erase_if(waiting, isBareGroup);
	// A question may open while something is told.
	if (the<Alert>().isShown()) inside->place();
	if (waiting.empty()) {
		if (!inside->spriteBg->visible()) the<Runner>().RemoveRunObj(*this);
		return;
	}
	if (isBareGroup(waiting.front()) && the<Clock>().steady() < inside->bareUntil) return;
	auto next = isPaused() ? std::ranges::find_if(waiting, isRefusal) : waiting.begin();
	if (next == waiting.end() || !std::exchange(inside->show_sign, false)) return;
	auto rows = std::move(*next);
	waiting.erase(next);
	inside->start(std::move(rows));
}

} // namespace mirevale
