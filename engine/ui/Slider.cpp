#include "engine/ui/Slider.h"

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

void Slider::setKnob(std::string path) {
	knob.setPath(std::move(path));
	fit();
}

void Slider::setSlices(Insets insets) {
	bar.setSlices(insets);
	fill.setSlices(insets);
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
	fill.setSize({size().width, thickness});
}

void Slider::draw(Renderer& renderer, const DrawState& state) {
	DrawState line = moved(state, 0, (size().height - bar.size().height) / 2);
	bar.draw(renderer, line);
	fill.draw(renderer, line);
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
