#pragma once

#include "engine/scene/Picture.h"

namespace engine {

/// A box that the player ticks and unticks. Its pictures keep their size in the middle of the area that can be touched,
/// which is as large as the box unless a size is set. Anchored in its middle.
class CheckBox : public Node {
public:
	explicit CheckBox(std::string box = {}, std::string mark = {});

	void setPicture(std::string path);
	/// The picture that lies over the box while it is ticked.
	void setMark(std::string path) { mark.setPath(std::move(path)); }
	void setSize(Size size) override;

	bool checked() const { return ticked; }
	void setChecked(bool checked) { ticked = checked; }
	/// Tells when the player has ticked or unticked the box; the listener may set it back.
	void onChange(std::function<void(bool checked)> newListener) { listener = std::move(newListener); }

	void draw(Renderer& renderer, const DrawState& state) override;

protected:
	void touched(TouchPhase phase, Touch& touch) override;

private:
	Picture box, mark;
	bool sized = false, ticked = false;
	std::function<void(bool)> listener;
};

} // namespace engine
