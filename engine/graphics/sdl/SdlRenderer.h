#pragma once

#include "engine/graphics/Image.h"
#include "engine/graphics/Renderer.h"

#include <memory>
#include <vector>

struct SDL_Renderer;
struct SDL_Surface;

namespace engine {

/// Draws with SDL, into a window or into memory. A window puts its own in place before anything is drawn:
/// Singletons::current().put<Renderer>(std::make_unique<SdlRenderer>(window)).
///
/// A picture is first gathered as a whole. One that equals the last one isn't drawn again, so that a still screen costs
/// next to nothing.
class SdlRenderer final : public Renderer {
public:
	/// Draws into memory, in a picture of so many pixels.
	SdlRenderer(int width, int height);
	/// Takes over the renderer of a window, which must live longer than this object. The size may change any time.
	explicit SdlRenderer(SDL_Renderer* window);
	~SdlRenderer() override;

	Ref<Texture> upload(const Image& image) override;
	void begin(Color ground) override;
	using Renderer::draw;
	void draw(const Ref<Texture>& texture, std::span<const Quad> quads, const DrawState& state) override;
	void fill(const Rect& target, Color color, const DrawState& state) override;
	void pushClip(const Rect& screenRect) override;
	void popClip() override;
	void end() override;
	float pixelsPerUnit() const override;
	Image capture() override;

	/// Draws the next picture even when it equals the last one, which is lost.
	void forgetLast() { former = {}; }
	/// Whether the last finished picture equalled the one before.
	bool wasSame() const { return skipped; }
	/// How many calls the last finished picture took.
	size_t drawCalls() const { return former.calls.size(); }

private:
	struct Page;
	class PageTexture;
	struct Vertex {
		Vec2 position;
		Color color;
		Vec2 source;
		bool operator==(const Vertex&) const = default;
	};
	/// A rectangle of pixels of the output, y down.
	struct PixelRect {
		int left, top, right, bottom;
		bool operator==(const PixelRect&) const = default;
	};
	/// What one call of SDL's draws.
	struct Call {
		/// Nothing for plain colours.
		std::shared_ptr<Page> page;
		/// Tells whether the page was changed since.
		int writes;
		/// One of SDL's blend modes.
		int blend;
		PixelRect clip;
		/// One plain rectangle that isn't turned.
		bool upright;
		/// The first of its vertices, four for each rectangle; they end where the next call's begin.
		size_t first;
		bool operator==(const Call&) const = default;
	};
	/// All of a picture.
	struct Recording {
		PixelRect area{};
		Color ground;
		std::vector<Call> calls;
		std::vector<Vertex> vertices;
		bool operator==(const Recording&) const = default;
	};

	void measureOutput();
	/// Finds the corners' pixels, clockwise from the upper left one; tells whether any of it can be seen.
	bool place(const Rect& target, const Transform& transform, Vec2 (&corners)[4]) const;
	/// Whether SDL's software renderer would miscount a turned piece, because it is as large as this.
	bool isTooMuch(const Vec2 (&corners)[4], const Page& source) const;
	/// Makes ready to gather for this page, or for plain colours without one.
	void gather(const std::shared_ptr<Page>& page, int blend, bool upright = false);
	/// Draws what is gathered and not drawn yet.
	void play();
	void play(const Call& call, size_t count);
	Ref<Texture> greyCopy(const PageTexture& texture);

	SDL_Surface* memory = nullptr;
	std::shared_ptr<SDL_Renderer> output;
	/// SDL's software renderer cuts off fractions of pixels.
	bool wholePixels = false;
	/// Large textures that small pictures share; they live as long as one of their pictures.
	std::vector<std::weak_ptr<Page>> sharedPages;
	Vec2 scale{1, 1};
	std::vector<PixelRect> clips;
	/// The picture that is being gathered, and the last one that was shown.
	Recording current, former;
	/// How many calls of the current one are drawn already.
	size_t played = 0;
	bool skipped = false;
	std::vector<int> indices;
};

} // namespace engine
