/*
 * Draws a node once through a renderer that hands uploads and the pixel scale on to the real one
 * and drops the drawing itself, so that the textures the node asks for are made before it is
 * shown.
 */
#include "engine/scene/rehearse.h"

#include "engine/base/Singletons.h"
#include "engine/graphics/Renderer.h"
#include "engine/scene/Stage.h"

namespace engine {

namespace {

/// Draws nothing. Nodes ask for what they need all the same.
class Rehearsal : public Renderer {
public:
	explicit Rehearsal(Renderer& renderer)
	    : real(renderer) {}

	Ref<Texture> upload(const Image& image) override { return real.upload(image); }
	void begin(Color) override {}
	using Renderer::draw;
	void draw(const Ref<Texture>&, std::span<const Quad>, const DrawState&) override {}
	void fill(const Rect&, Color, const DrawState&) override {}
	void pushClip(const Rect&) override {}
	void popClip() override {}
	void end() override {}
	// The real scale is needed, as whatever a node makes to suit it must also suit the later,
	// visible drawing.
	float pixelsPerUnit() const override { return real.pixelsPerUnit(); }
	Image capture() override { return {}; }

private:
	Renderer& real;
};

} // namespace

void rehearse(Node& node) {
	Rehearsal rehearsal(the<Renderer>());
	the<Stage>().drawHidden(rehearsal, node, {}, {});
}

} // namespace engine
