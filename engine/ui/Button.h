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
	bool hasPressedPicture() const { return !pressed.path().empty(); }
	void setDimPicture(std::string path) { dim.setPath(std::move(path)); }
	/// Stretches only what lies between these edges of the pictures.
	void setSlices(Insets insets);
	void setSize(Size size) override;

	/// Has a title that is too long for the button become smaller.
	void setFit(bool fit);
	void setTitle(std::string text) { title().setText(std::move(text)); }
	/// Colours the picture alone; the title keeps its own colour.
	void setPictureTint(Color tint) { ownPictureTint = tint; }
	Color pictureTint() const { return ownPictureTint; }
	/// The text on the button, to read it and to set its size, colour, outline and place.
	Label& title();

	/// A button that isn't bright looks disabled, whether or not it can be touched.
	void setBright(bool newBright) { shines = newBright; }
	bool bright() const { return shines; }

	void draw(Renderer& renderer, const DrawState& state) override;

protected:
	void touched(TouchPhase phase, Touch& touch) override;

private:
	void fitTitle();

	Picture normal, pressed, dim;
	Ref<Label> caption;
	Color ownPictureTint;
	bool sized = false, shines = true, down = false, fits = false;
};

} // namespace engine
