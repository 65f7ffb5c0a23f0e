#pragma once

#include "engine/scene/Node.h"

namespace engine {

class TextLayout;

enum class Align { Start, Center, End };

/// Shows a text in one style. Its size is known at once; anchored in its middle.
class Label : public Node {
public:
	explicit Label(std::string text = {}, float fontSize = 24, Color color = {});
	~Label() override;

	void setText(std::string text);
	const std::string& text() const { return content; }
	void setFontSize(float size);
	float fontSize() const { return letterSize; }
	/// The colour of the letters alone; the outline keeps its own.
	void setColor(Color color);
	Color textColor() const { return letterColor; }
	/// A fancy style by its name ("fonts/fight_1.fnt"): colours, outline and weight of numbers and shouts.
	void setFont(std::string name);
	/// The area that the text is laid out in: it wraps at the width and, with a height, stands in it as aligned.
	/// Zero means free: the label is then as large as its text.
	void setBox(Size box);
	void setAlign(Align horizontal, Align vertical = Align::Center);
	void setOutline(float width, Color color);
	/// A soft light of this colour around the letters.
	void setGlow(Color color);

	void draw(Renderer& renderer, const DrawState& state) override;

private:
	void layOut();

	std::string content, fontName;
	float letterSize;
	Color letterColor;
	Size box;
	Align horizontalAlign = Align::Center, verticalAlign = Align::Center;
	float outlineWidth = 0;
	Color outlineColor, glowColor{0, 0, 0, 0};
	Ref<const TextLayout> layout;
};

} // namespace engine
