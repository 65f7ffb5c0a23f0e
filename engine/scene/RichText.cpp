#include "engine/scene/RichText.h"

namespace engine {

void RichText::setRuns(std::vector<Run> runs) {
	if (runs == content) return;
	content = std::move(runs);
	layOut();
}

std::string RichText::text() const {
	std::string result;
	for (const Run& run : content) result += run.text;
	return result;
}

void RichText::setWrapWidth(float width) {
	if (width == wrapWidth) return;
	wrapWidth = width;
	layOut();
}

void RichText::setAlign(Align newAlign) {
	if (newAlign == align) return;
	align = newAlign;
	layOut();
}

void RichText::setOutline(float width, Color newColor) {
	if (width == outline && newColor == outlineColor) return;
	outline = width;
	outlineColor = newColor;
	layOut();
}

void RichText::setSize(Size size) {
	sized = true;
	Node::setSize(size);
}

void RichText::layOut() {
	std::vector<TextLayout::Run> runs;
	for (const Run& run : content) {
		TextStyle style;
		style.size = run.size;
		style.color = run.color;
		style.bold = run.bold;
		style.outline = outline;
		style.outlineColor = outlineColor;
		runs.push_back({run.text, style, run.picture});
	}
	layout = TextLayout(std::move(runs), wrapWidth, align);
	if (!sized) Node::setSize(layout.size());
}

void RichText::draw(Renderer& renderer, const DrawState& state) { layout.draw(renderer, state, {0, size().height}); }

} // namespace engine
