#pragma once

#include "engine/scene/Label.h"
#include "engine/scene/Picture.h"

namespace engine {

/// A picture to press, with a title. Whether it is visible, touchable and bright are three separate switches.
/// Anchored in its middle; as large as its picture unless a size is set.
class Button : public Node {
public:
	explicit Button(std::string picture = {}, std::string title = {});

	/// The pictures of the button at rest, while pressed, and while not bright. Without the second it looks the same
	/// when pressed, without the third it turns grey.
	void setPicture(std::string path);
	const std::string& picture() const { return normal.path(); }
	void setPressedPicture(std::string path) { pressed.setPath(std::move(path)); }
	void setDimPicture(std::string path) { dim.setPath(std::move(path)); }
	/// Stretches only what lies between these edges of the pictures.
	void setSlices(Insets insets);
	void setSize(Size size) override;

	void setTitle(std::string text) { title().setText(std::move(text)); }
	/// The text on the button, to read it and to set its size, colour, outline and place.
	Label& title();

	/// A button that isn't bright looks disabled, whether or not it can be touched.
	void setBright(bool newBright) { shines = newBright; }
	bool bright() const { return shines; }

	void draw(Renderer& renderer, const DrawState& state) override;

protected:
	void touched(TouchPhase phase, Touch& touch) override;

private:
	Picture normal, pressed, dim;
	Ref<Label> caption;
	bool sized = false, shines = true, down = false;
};

} // namespace engine
