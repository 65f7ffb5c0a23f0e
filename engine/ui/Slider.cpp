#include "engine/ui/Slider.h"

#include "engine/graphics/Pictures.h"
#include "engine/graphics/Renderer.h"
#include "engine/ui/Notify.h"

namespace engine {

namespace {
DrawState moved(const DrawState& state, float x, float y) {
	DrawState result = state;
	result.transform = state.transform.after({1, 0, 0, 1, x, y});
	return result;
}
} // namespace

Slider::Slider(std::string barPath, std::string fillPath, std::string knobPath) {
	setAnchor({0.5f, 0.5f});
	setTouchable(true);
	setEndsAnywhere(true);
	setPicture(std::move(barPath));
	setFill(std::move(fillPath));
	setKnob(std::move(knobPath));
	setPercent(0);
}

void Slider::setPicture(std::string path) {
	bar.fitToPicture();
	bar.setPath(std::move(path));
	fit();
}

void Slider::setFill(std::string path) {
	fillHeight = path.empty() ? 0 : the<Pictures>().get(path)->size().height;
	fill.setPicture(std::move(path));
	fit();
}

void Slider::setKnob(std::string path) {
	knob.setPath(std::move(path));
	fit();
}

void Slider::setSlices(Insets insets) {
	slices = insets;
	bar.setSlices(insets);
	fit();
}

void Slider::setSize(Size newSize) {
	sized = true;
	Node::setSize(newSize);
	fit();
}

void Slider::fit() {
	float thickness = bar.size().height;
	if (!sized) Node::setSize({bar.size().width, std::max(thickness, knob.size().height)});
	bar.setSize({size().width, thickness});
	float rim = (thickness - fillHeight) / 2;
	fill.setSize({size().width - 2 * rim, fillHeight});
	auto inner = [rim](float edge) { return std::max(0.f, edge - rim); };
	fill.setSlices({inner(slices.left), inner(slices.top), inner(slices.right), inner(slices.bottom)});
}

void Slider::draw(Renderer& renderer, const DrawState& state) {
	auto middle = [&](const Node& part) {
		return moved(state, (size().width - part.size().width) / 2, (size().height - part.size().height) / 2);
	};
	bar.draw(renderer, middle(bar));
	fill.draw(renderer, middle(fill));
	float x = size().width * static_cast<float>(percent() / 100);
	knob.draw(renderer, moved(state, x - knob.size().width / 2, (size().height - knob.size().height) / 2));
}

void Slider::touched(TouchPhase phase, Touch& touch) {
	if (size().width > 0 && phase != TouchPhase::Cancelled) {
		double before = percent();
		setPercent(100.0 * fromScreen(touch.position).x / size().width);
		if (percent() != before) notify(listener, percent());
	}
	Node::touched(phase, touch);
}

} // namespace engine
