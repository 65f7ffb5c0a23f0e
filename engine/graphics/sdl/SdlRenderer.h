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

	/// How many calls the last finished picture took.
	int drawCalls() const { return lastCalls; }

private:
	struct Page;
	class PageTexture;
	struct Vertex {
		Vec2 position;
		Color color;
		Vec2 source;
	};
	/// A rectangle of pixels of the output, y down.
	struct PixelRect {
		int left, top, right, bottom;
	};

	void measureOutput();
	/// Finds the corners' pixels, clockwise from the upper left one; tells whether any of it can be seen.
	bool place(const Rect& target, const Transform& transform, Vec2 (&corners)[4]) const;
	/// Whether SDL's software renderer would miscount a turned piece, because it is as large as this.
	bool isTooMuch(const Vec2 (&corners)[4], const Page& source) const;
	/// Makes ready to gather for this page, or for plain colours without one.
	void gather(const std::shared_ptr<Page>& neededPage, int neededBlend);
	/// Draws what is gathered.
	void flush();
	void applyClip();
	Ref<Texture> greyCopy(const PageTexture& texture);

	SDL_Surface* memory = nullptr;
	std::shared_ptr<SDL_Renderer> output;
	/// SDL's software renderer cuts off fractions of pixels.
	bool wholePixels = false;
	/// Large textures that small pictures share; they live as long as one of their pictures.
	std::vector<std::weak_ptr<Page>> sharedPages;
	Vec2 scale{1, 1};
	std::vector<PixelRect> clips;
	/// What is gathered for the next call.
	std::vector<Vertex> vertices;
	std::vector<int> indices;
	std::shared_ptr<Page> page;
	/// One of SDL's blend modes.
	int blend = 0;
	int calls = 0, lastCalls = 0;
};

} // namespace engine
