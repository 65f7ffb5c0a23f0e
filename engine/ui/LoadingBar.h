#pragma once

#include "engine/scene/Node.h"

namespace engine {

/// Shows how much of something is done: the left part of a picture. Its ground is a picture of its own behind it.
/// Anchored in its middle; as large as its picture unless a size is set.
class LoadingBar : public Node {
public:
	explicit LoadingBar(std::string picture = {});

	void setPicture(std::string path);
	/// With edges that keep their width the bar keeps its right end too: the middle becomes shorter.
	void setSlices(Insets insets) { slices = insets; }
	void setSize(Size size) override;

	/// From 0 to 100, with fractions; what lies outside counts as the nearer end.
	void setPercent(double percent);
	double percent() const { return filled; }

	void draw(Renderer& renderer, const DrawState& state) override;

private:
	std::string picture;
	Insets slices;
	bool sized = false;
	double filled = 100;
};

} // namespace engine
