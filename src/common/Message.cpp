#include "common/Message.h"

#include "common/ColorUtils.h"
#include "core/display.h"
#include "engine/base/Clock.h"
#include "engine/scene/Label.h"
#include "engine/scene/Picture.h"

#include <deque>

namespace mirevale {

namespace {

/// When this many groups wait, only the newest stay.
constexpr size_t tooMany = 12, kept = 6;
/// Seconds between two lines, and from the last one to the next group.
constexpr double lineGap = 0.1, groupGap = 0.6;
constexpr float lineHeight = 36;
/// More lines than this stand side by side and smaller, so that they don't cover the whole screen.
constexpr size_t mostBelowEachOther = 6;
constexpr float smaller = 0.8f, width = 620, betweenColumns = 20;

} // namespace

struct Message::Inside {
	std::deque<std::vector<MessageRow>> str_list;
	/// Whether the next group may start.
	bool show_sign = true;
	/// Until when they wait.
	double quietUntil = 0;
	/// The ground of the lines, the lines, and a node for the time between groups.
	Ref<Picture> spriteBg = make<Picture>("commonUI/res/textBg2.png");
	Ref<Node> node = make<Node>(), node1 = make<Node>();
	/// The lines on the screen, and those to be used again.
	std::vector<Ref<Label>> label_list, lable_stack;
	/// How the lines of the present group stand.
	size_t columns = 1;
	float scale = 1;

	Inside() {
		auto& layer = the<Display>().TOP_GROUP;
		spriteBg->setSlices({0, 12, 0, 12});
		spriteBg->setPosition(320, 588);
		spriteBg->setVisible(false);
		spriteBg->setName("toast");
		node->setPosition(320, 568);
		// Toasts lie above alerts.
		for (const Ref<Node>& each : {Ref<Node>(spriteBg), node, node1}) layer->add(each, 2);
	}

	/// As many columns as the longest line leaves room for.
	void arrange(const std::vector<MessageRow>& rows) {
		columns = 1;
		scale = rows.size() > mostBelowEachOther ? smaller : 1;
		if (rows.size() <= mostBelowEachOther) return;
		float longest = 0;
		for (const auto& row : rows)
			longest = std::max(longest, make<Label>(row.text, row.size)->textSize().width * scale);
		columns = std::clamp<size_t>(static_cast<size_t>(width / (longest + betweenColumns)), 1, 3);
	}

	void start(std::vector<MessageRow> rows) {
		node->stopActions();
		arrange(rows);
		// Whatever lies below, the lines can be read.
		size_t lines = (rows.size() + columns - 1) / columns;
		spriteBg->setSize({640, 50 + lineHeight * scale * static_cast<float>(lines - 1)});
		spriteBg->setVisible(true);
		for (auto& label : std::exchange(label_list, {})) {
			label->stopActions();
			label->run(sequence(fadeOut(0.5), call([this, line = label.get()] { putAway(*line); })));
		}
		node->every(lineGap, [this, rows = std::move(rows), index = 0u]() mutable {
			if (index < rows.size()) {
				put(rows[index], rows.size(), index);
				++index;
				return;
			}
			node->stopActions();
			node1->after(groupGap, [this] { show_sign = true; });
		});
	}

	void put(const MessageRow& row, size_t count, size_t index) {
		auto label = lable_stack.empty() ? make<Label>() : lable_stack.back();
		if (!lable_stack.empty()) lable_stack.pop_back();
		label->setText(row.text);
		label->setFontSize(row.size);
		label->setColor(row.color.value_or(ColorUtils::getRgbaColor(2)));
		label->setOutline(2, ColorUtils::getRgbaColor(7, 135));
		label->setOpacity(255);
		// It comes in from the sides, unless others stand there.
		label->setScale({columns == 1 ? 2.8f : scale, 0.2f});
		size_t line = index / columns, lines = (count + columns - 1) / columns;
		size_t beside = std::min(columns, count - line * columns);
		float column = static_cast<float>(index % columns) - static_cast<float>(beside - 1) / 2;
		label->setPosition(column * width / static_cast<float>(columns),
		                   lineHeight * scale * (static_cast<float>(lines) / 2 - static_cast<float>(line)));
		node->add(label);
		label_list.push_back(label);
		// A long line is smaller, so that none of it is cut off.
		float fit = std::min(scale, width / std::max(1.f, label->textSize().width));
		label->run(sequence(scaleTo(0.25, fit), delay(1.2), fadeOut(0.5), call([this, line = label.get()] {
			                    std::erase_if(label_list, [line](const auto& other) { return other.get() == line; });
			                    if (label_list.empty()) spriteBg->setVisible(false);
			                    putAway(*line);
		                    })));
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

void Message::showMsgs(std::vector<MessageRow> rows) {
	if (rows.empty()) return;
	auto& waiting = inside->str_list;
	waiting.push_back(std::move(rows));
	if (waiting.size() >= tooMany) waiting.erase(waiting.begin(), waiting.end() - kept);
	the<Runner>().AddRunObj(*this, 3);
}

void Message::pause(double seconds) { inside->quietUntil = the<Clock>().steady() + seconds; }

void Message::Update(double, double) {
	auto& waiting = inside->str_list;
	if (waiting.empty()) return the<Runner>().RemoveRunObj(*this);
	if (the<Clock>().steady() < inside->quietUntil) return;
	if (!std::exchange(inside->show_sign, false)) return;
	auto rows = std::move(waiting.front());
	waiting.pop_front();
	inside->start(std::move(rows));
}

} // namespace mirevale
