#pragma once

#include "engine/base/Color.h"
#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Texture.h"

#include <span>

namespace engine {

/// How something is drawn: where its own space lies on the screen, and the colour that everything is multiplied by.
struct DrawState {
	Transform transform;
	Color color;
	bool grey = false;
	bool additive = false;
};

/// One piece of a texture and the place it is drawn at, in the drawer's own space.
struct Quad {
	Rect target;
	/// In design units from the texture's lower left corner.
	Rect source;
	/// Multiplied with the state's colour.
	Color color;
};

/// Draws textured and plain rectangles in design units, y up. Back ends derive from it.
/// Reached as the<Renderer>(): the one that the window has put in, or else one that draws into memory.
class Renderer {
public:
	static std::unique_ptr<Renderer> create();
	virtual ~Renderer() = default;

	/// Makes a texture of an image, shown at the image's size.
	virtual Ref<Texture> upload(const Image& image) = 0;

	/// Starts a picture on a ground of one colour.
	virtual void begin(Color ground) = 0;
	virtual void draw(const Ref<Texture>& texture, std::span<const Quad> quads, const DrawState& state) = 0;
	virtual void fill(const Rect& target, Color color, const DrawState& state) = 0;
	/// Draws only inside this rectangle of the screen (and the ones around it) until popClip.
	virtual void pushClip(const Rect& screenRect) = 0;
	virtual void popClip() = 0;
	/// Finishes the picture and shows it where there is a window.
	virtual void end() = 0;

	/// How many pixels of the output a design unit covers; texts are made at this sharpness.
	virtual float pixelsPerUnit() const = 0;
	/// The picture as it was finished last, at the output's pixels. Only for a renderer that draws into memory.
	virtual Image capture() = 0;

	/// Draws a texture whole, stretched to the target.
	void draw(const Ref<Texture>& texture, const Rect& target, const DrawState& state) {
		Quad quad{target, {0, 0, texture->size().width, texture->size().height}, {}};
		draw(texture, {&quad, 1}, state);
	}
};

} // namespace engine
