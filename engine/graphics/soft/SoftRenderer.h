#pragma once

#include "engine/graphics/Renderer.h"
#include "engine/graphics/soft/ChangedAreas.h"
#include "engine/graphics/soft/Piece.h"
#include "engine/graphics/soft/StretchedCopies.h"

#include <functional>
#include <vector>

namespace engine {

/// Draws into memory, without a graphics card. A picture is first gathered as a whole and compared with the last one:
/// only the areas in which they differ are drawn, so that a game that runs all day costs next to nothing.
class SoftRenderer final : public Renderer {
public:
	/// Shows the changed areas of a finished picture.
	using Show = std::function<void(const PixelArea& picture, const std::vector<PixelRect>& changed)>;

	/// Draws pictures of so many pixels.
	SoftRenderer(int width, int height, Show show = nullptr);

	/// Gives the next pictures another size.
	void setSize(int width, int height);
	/// Draws and shows the next picture as a whole.
	void forgetLast() { former.reset(); }
	/// Where the last finished picture differed from the one before.
	const std::vector<PixelRect>& changed() const { return areas; }

	Ref<Texture> upload(const Image& image) override;
	void begin(Color ground) override;
	using Renderer::draw;
	void draw(const Ref<Texture>& texture, std::span<const Quad> quads, const DrawState& state) override;
	void fill(const Rect& target, Color color, const DrawState& state) override;
	void pushClip(const Rect& screenRect) override;
	void popClip() override;
	void end() override;
	float pixelsPerUnit() const override { return std::max(scale.x, scale.y); }
	Image capture() override;

private:
	struct Recording {
		Color ground;
		/// The lowest first.
		std::vector<Piece> pieces;
	};

	/// Adds a piece unless it lies outside of what is drawn. The source is given as Piece wants it.
	void add(Ref<const SoftTexture> texture, const Rect& source, const Rect& target, Color color,
	         const DrawState& state);
	/// Notes where the gathered picture differs from the former one.
	void compare();
	void drawArea(const PixelRect& area);

	Show show;
	std::vector<uint32_t> pixels;
	PixelArea picture{};
	Vec2 scale;
	std::vector<PixelRect> clips;
	Recording current;
	std::optional<Recording> former;
	ChangedAreas changes;
	StretchedCopies copies;
	std::vector<PixelRect> areas;
};

} // namespace engine
