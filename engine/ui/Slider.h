#pragma once

#include "engine/scene/Picture.h"
#include "engine/ui/LoadingBar.h"

namespace engine {

/// A value from 0 to 100 that the player sets by dragging a knob along a bar. The bar and its filled part keep the
/// heights of their pictures, the knob its size; all stand in the middle of the area that can be touched. Anchored in
/// its middle.
class Slider : public Node {
public:
	/// The pictures of the whole bar, of its part left of the knob, and of the knob.
	explicit Slider(std::string picture = {}, std::string fill = {}, std::string knob = {});

	void setPicture(std::string path);
	void setFill(std::string path);
	void setKnob(std::string path);
	/// The edges of the bar that keep their width; the filled part, which lies a little inside, has smaller ones.
	void setSlices(Insets insets);
	void setSize(Size size) override;

	void setPercent(double percent) { fill.setPercent(percent); }
	double percent() const { return fill.percent(); }
	/// Tells whenever the player has moved the knob.
	void onChange(std::function<void(double percent)> newListener) { listener = std::move(newListener); }

	void draw(Renderer& renderer, const DrawState& state) override;

protected:
	void touched(TouchPhase phase, Touch& touch) override;

private:
	void fit();

	Picture bar, knob;
	LoadingBar fill;
	Insets slices;
	float fillHeight = 0;
	bool sized = false;
	std::function<void(double)> listener;
};

} // namespace engine
