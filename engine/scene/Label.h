#pragma once

#include "engine/graphics/TextLayout.h"
#include "engine/scene/Node.h"

namespace engine {

/// Shows a text in one style. Its size is known at once; anchored in its middle.
class Label : public Node {
public:
	explicit Label(std::string text = {}, float fontSize = 24, Color color = {});

	void setText(std::string text);
	const std::string& text() const { return content; }
	void setFontSize(float size);
	float fontSize() const { return style.size; }
	/// The colour of the letters alone; the outline keeps its own.
	void setColor(Color color);
	Color textColor() const { return style.color; }
	void setBold(bool bold);
	/// A fancy style by its name ("fonts/fight_1.fnt"): size, colours, outline and weight of numbers and shouts.
	void setFont(const std::string& name);
	/// Everything about the letters at once.
	void setStyle(const TextStyle& newStyle);
	/// The area that the text is laid out in: it wraps at the width and, with a height, stands in it as aligned.
	/// Zero means free: the label is then as large as its text.
	void setBox(Size size);
	void setAlign(Align horizontal, Align vertical = Align::Center);
	/// For texts of unknown length in a fixed place: keeps them on the lines they have and makes the letters smaller
	/// until they fit the width of the box. What would become too small to read gets dots in its middle.
	void setFit(bool newFit);
	/// An edge of this width around the letters; 0 takes it away.
	void setOutline(float width, Color color = {0, 0, 0});
	/// What the text itself takes.
	Size textSize() const { return layout.size(); }

	void draw(Renderer& renderer, const DrawState& state) override;

private:
	void layOut();
	/// The text and its look as they fit the width of the box.
	TextLayout fitted() const;

	std::string content;
	TextStyle style;
	Size box;
	bool fits = false;
	Align horizontalAlign = Align::Center, verticalAlign = Align::Center;
	TextLayout layout;
};

} // namespace engine
