#pragma once

#include "engine/graphics/Texture.h"
#include "engine/scene/Node.h"

namespace engine {

/// Shows a picture by its path, whole or as a nine-slice whose edges keep their width. Anchored in its middle.
class Picture : public Node {
public:
	explicit Picture(std::string path = {});

	/// Shows another picture; an empty path shows nothing. The node takes its size unless one was set.
	void setPath(std::string path);
	const std::string& path() const { return source; }
	/// Stretches only what lies between these edges.
	void setSlices(Insets insets) { slices = insets; }
	/// Fixes the size, whatever picture is shown.
	void setSize(Size size) override;
	/// Takes the picture's own size, now and for each later picture.
	void fitToPicture();

	void draw(Renderer& renderer, const DrawState& state) override;

private:
	void load();

	std::string source;
	Ref<Texture> texture;
	int loadedVersion = 0;
	Insets slices;
	bool sized = false;
};

/// Draws a texture over a rectangle so that its edges keep their width and only the middle is stretched.
void drawSliced(Renderer& renderer, const Ref<Texture>& texture, const Rect& target, const Insets& slices,
                const DrawState& state);

} // namespace engine
