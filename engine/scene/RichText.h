#pragma once

#include "engine/graphics/TextLayout.h"
#include "engine/scene/Node.h"

namespace engine {

/// Shows runs of text in different colours and sizes with pictures between them. It takes runs as data, so that no
/// text is ever read as markup. Lines run from the top of the node downward, also beyond its lower edge, and may break
/// anywhere in Chinese. The node is as large as its text unless a size was set; anchored in its middle.
class RichText : public Node {
public:
	struct Run {
		std::string text;
		Color color;
		float size = 24;
		/// The path of a picture that stands in place of a text.
		std::string picture;
		bool bold = false;
		bool operator==(const Run&) const = default;
	};

	RichText() { setAnchor({0.5f, 0.5f}); }

	/// Replaces everything that is shown.
	void setRuns(std::vector<Run> runs);
	const std::vector<Run>& runs() const { return content; }
	/// The text of all runs, one after another.
	std::string text() const;
	/// Lines break at this width; 0 never breaks.
	void setWrapWidth(float width);
	/// Where lines stand in the wrap width; they start at its left edge at first.
	void setAlign(Align newAlign);
	/// Has all letters stand out from what lies below.
	void setOutline(float width, Color newColor);
	/// What the lines take, valid right after each change.
	Size textSize() const { return layout.size(); }
	void setSize(Size size) override;

	void draw(Renderer& renderer, const DrawState& state) override;

private:
	void layOut();

	std::vector<Run> content;
	TextLayout layout;
	float wrapWidth = 0;
	Align align = Align::Start;
	float outline = 0;
	Color outlineColor;
	bool sized = false;
};

} // namespace engine
