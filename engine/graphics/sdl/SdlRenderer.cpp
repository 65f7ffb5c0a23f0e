/*
 * Gathers textured quads and plain rectangles into a recording and plays it through SDL. Drawing
 * appends vertices, and a new call begins where page, blend mode or clip changes. When a picture
 * ends, its recording is compared with the former one: an equal one is dropped, otherwise it is
 * played, presented and swapped into the former's place. Images become regions of pages that
 * textures and recorded calls share, so a page lives until the last of them lets go. An upload
 * into a page that waiting calls still use plays those calls first. begin() must come before the
 * drawing of a picture, because it resets clips, recording and the count of played calls.
 */
#include "engine/graphics/sdl/SdlRenderer.h"

#include "engine/base/Log.h"
#include "engine/graphics/Shelves.h"

#include <SDL.h>
#include <array>

namespace engine {

namespace {

/// The first one is small, so that the first picture is there soon.
constexpr int firstPageSize = 512, sharedPageSize = 1024;
/// Larger pictures get a texture of their own.
constexpr int mostSharedPixels = 256 * 256;

// The weights add up to 256, so the shift by 8 keeps white at 255, while pure red gives 255 * 77
// >> 8 = 76.
Color withoutColour(Color color) {
	auto light = static_cast<uint8_t>((color.r * 77 + color.g * 151 + color.b * 28) >> 8);
	return {light, light, light, color.a};
}

/// Gives wholly transparent pixels the colour of their neighbours, or edges would darken when the picture is scaled.
void spreadColours(Image& image) {
	// Most transparent pixels lie far from all others: each column's three pixels tell that together.
	std::vector<uint8_t> covered(static_cast<size_t>(image.width()) + 2);
	// The covered array has a spare zero at either end, so that the first and last column need no
	// check of their own: around[0] to around[2] stand for the columns x - 1 to x + 1.
	for (int y = 0; y < image.height(); ++y) {
		const Color* above = &image.at(0, std::max(0, y - 1));
		const Color* row = &image.at(0, y);
		const Color* below = &image.at(0, std::min(image.height() - 1, y + 1));
		for (size_t x = 0; x + 2 < covered.size(); ++x) covered[x + 1] = above[x].a | row[x].a | below[x].a;
		for (int x = 0; x < image.width(); ++x) {
			const uint8_t* around = &covered[static_cast<size_t>(x)];
			if (row[x].a != 0 || (around[0] | around[1] | around[2]) == 0) continue;
			int r = 0, g = 0, b = 0, count = 0;
			for (int ny = std::max(0, y - 1); ny <= std::min(image.height() - 1, y + 1); ++ny) {
				for (int nx = std::max(0, x - 1); nx <= std::min(image.width() - 1, x + 1); ++nx) {
					Color near = image.at(nx, ny);
					if (near.a == 0) continue;
					r += near.r;
					g += near.g;
					b += near.b;
					++count;
				}
			}
			// The alpha stays 0, so a pixel filled here is no source for the next ones, and the
			// colour spreads by one pixel only.
			if (count > 0)
				image.at(x, y) = {static_cast<uint8_t>(r / count), static_cast<uint8_t>(g / count),
				                  static_cast<uint8_t>(b / count), 0};
		}
	}
}

/// The same piece in four.
std::array<Quad, 4> quarters(const Quad& quad) {
	// Target and source both have y up, so halving them alike keeps each part of the picture in
	// its place. The colour is passed on unmixed, because draw() mixes in the state's colour
	// itself.
	std::array<Quad, 4> result;
	for (int i = 0; i < 4; ++i) {
		auto part = [right = static_cast<float>(i % 2), up = static_cast<float>(i / 2)](const Rect& whole) {
			float width = whole.width / 2, height = whole.height / 2;
			return Rect{whole.x + right * width, whole.y + up * height, width, height};
		};
		result[static_cast<size_t>(i)] = {part(quad.target), part(quad.source), quad.color};
	}
	return result;
}

} // namespace

/// One texture of SDL's, of which pictures take the whole or a part.
struct SdlRenderer::Page {
	// Weak, because textures may keep a page beyond the renderer's end.
	std::weak_ptr<SDL_Renderer> output;
	SDL_Texture* handle = nullptr;
	int width, height;
	/// Needs no blending.
	bool opaque = false;
	/// Rises with everything that is written.
	int writes = 0;
	// Which parts are taken, borders included. A page made for a single picture doesn't use it.
	Shelves room;

	Page(const std::shared_ptr<SDL_Renderer>& renderer, int newWidth, int newHeight)
	    : output(renderer)
	    , handle(SDL_CreateTexture(renderer.get(), SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC, newWidth,
	                               newHeight))
	    , width(newWidth)
	    , height(newHeight)
	    , room(newWidth, newHeight) {
		if (!handle) log("Cannot make a texture of {} x {}: {}", width, height, SDL_GetError());
		SDL_SetTextureScaleMode(handle, SDL_ScaleModeLinear);
	}
	~Page() {
		// The renderer's end already destroyed its textures.
		if (handle && !output.expired()) SDL_DestroyTexture(handle);
	}
	Page(const Page&) = delete;
	Page& operator=(const Page&) = delete;

	/// Writes an image; with a border its edge is repeated once around it, so that neighbours never shine in.
	void write(const Image& image, int x, int y, int border) {
		// The given place is that of the image itself; the border lies outside it, so x and y must
		// be at least as large as the border. An image of 3 x 2 with a border of 1 writes 5 x 4
		// pixels.
		int columns = image.width() + 2 * border, rows = image.height() + 2 * border;
		std::vector<uint32_t> pixels(static_cast<size_t>(columns) * static_cast<size_t>(rows));
		uint32_t* next = pixels.data();
		// Packs a colour as the ARGB8888 that the page was created with.
		auto write = [&next](Color c) {
			*next++ = static_cast<uint32_t>(c.a) << 24 | static_cast<uint32_t>(c.r) << 16 |
			          static_cast<uint32_t>(c.g) << 8 | c.b;
		};
		for (int row = 0; row < rows; ++row) {
			const Color* line = &image.at(0, std::clamp(row - border, 0, image.height() - 1));
			for (int i = 0; i < border; ++i) write(line[0]);
			for (int i = 0; i < image.width(); ++i) write(line[i]);
			for (int i = 0; i < border; ++i) write(line[image.width() - 1]);
		}
		SDL_Rect area{x - border, y - border, columns, rows};
		SDL_UpdateTexture(handle, &area, pixels.data(), columns * 4);
		// Makes a recording that used the page's former content differ from a new one, even if all
		// its vertices are equal.
		++writes;
	}
};

// One picture's region of a page. It shares ownership of the page, and its end frees the region
// for other pictures.
class SdlRenderer::PageTexture final : public Texture, public std::enable_shared_from_this<PageTexture> {
public:
	PageTexture(SdlRenderer& newOwner, std::shared_ptr<Page> newPage, const Image& image, Shelves::Spot newSpot,
	            int newBorder, bool isColourless)
	    : owner(newOwner)
	    , page(std::move(newPage))
	    , spot(newSpot)
	    , border(newBorder)
	    , width(image.width())
	    , height(image.height())
	    , shown(image.size())
	    , colourless(isColourless) {}
	~PageTexture() override {
		// The spot was moved inward by the border at upload, so the corner and width that were
		// taken are restored here. This touches no SDL object and works after the renderer's end
		// too.
		if (border > 0) page->room.giveBack({spot.x - border, spot.y - border}, width + 2 * border);
	}

	Size size() const override { return shown; }
	Ref<Texture> grey() override {
		// Once the page's output is gone the owner may be gone as well, so it must not be asked
		// for a copy; the picture then stays as it is. A grey copy is itself colourless and
		// returns itself.
		if (colourless || page->output.expired()) return shared_from_this();
		if (!greyed) greyed = owner.greyCopy(*this);
		return greyed;
	}

	SdlRenderer& owner;
	std::shared_ptr<Page> page;
	// The upper left pixel of the picture in the page, inside its border.
	Shelves::Spot spot;
	// The border is 1 on a shared page and 0 on a page of its own; width and height are pixels
	// without it.
	int border, width, height;
	// The size in design units, by which quads address the picture.
	Size shown;
	bool colourless;
	Ref<Texture> greyed;
};

// Draws into memory with one pixel for each design unit.
std::unique_ptr<Renderer> Renderer::create() {
	return std::make_unique<SdlRenderer>(static_cast<int>(designSize.width), static_cast<int>(designSize.height));
}

SdlRenderer::SdlRenderer(int width, int height)
    : memory(SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGB888))
    , output(SDL_CreateSoftwareRenderer(memory), SDL_DestroyRenderer)
    , wholePixels(true) {
	measureOutput();
}

SdlRenderer::SdlRenderer(SDL_Renderer* window)
    : output(window, SDL_DestroyRenderer) {
	SDL_RendererInfo info;
	// If SDL can't tell, info isn't read and fractions of pixels are kept.
	wholePixels = SDL_GetRendererInfo(window, &info) == 0 && (info.flags & SDL_RENDERER_SOFTWARE) != 0;
	measureOutput();
}

SdlRenderer::~SdlRenderer() {
	// The order matters: the recordings release their pages while the renderer still lives, then
	// the renderer goes, and last the surface it draws into. Pages that textures still hold see
	// the expired output and leave their handles alone.
	current = former = {};
	output.reset();
	if (memory) SDL_FreeSurface(memory);
}

// The first clip is the whole output, and its bottom is the height by which y is turned over.
// Clips left from before are dropped. If the output has no size, the former scale stays.
void SdlRenderer::measureOutput() {
	int width = 0, height = 0;
	SDL_GetRendererOutputSize(output.get(), &width, &height);
	if (width > 0 && height > 0)
		scale = {static_cast<float>(width) / designSize.width, static_cast<float>(height) / designSize.height};
	clips.assign(1, {0, 0, width, height});
}

float SdlRenderer::pixelsPerUnit() const { return std::max(scale.x, scale.y); }

Ref<Texture> SdlRenderer::upload(const Image& source) {
	// A copy, since spreading colours changes it. An empty image becomes a single pixel, so that
	// there is always something to write.
	Image image = source.width() > 0 && source.height() > 0 ? source : Image(1, 1);
	const Color* first = image.data();
	const Color* last = first + static_cast<size_t>(image.width()) * static_cast<size_t>(image.height());
	bool opaque = std::all_of(first, last, [](Color c) { return c.a == 255; });
	// Transparent pixels don't count, whatever colour they hold. This is found before their
	// colours are spread.
	bool colourless = std::all_of(first, last, [](Color c) { return c.a == 0 || (c.r == c.g && c.g == c.b); });
	if (!opaque) spreadColours(image);

	// Two pixels are left for the border, so that a shared picture fits even the small page: 510 +
	// 2 = 512. A picture of 256 x 256 still shares; one of 520 x 10 has few pixels but is too
	// long.
	if (image.width() * image.height() > mostSharedPixels ||
	    std::max(image.width(), image.height()) > firstPageSize - 2) {
		auto own = std::make_shared<Page>(output, image.width(), image.height());
		own->opaque = opaque;
		own->write(image, 0, 0, 0);
		return make<PageTexture>(*this, own, image, Shelves::Spot{0, 0}, 0, colourless);
	}
	// The list doesn't keep pages alive. Once it is empty, the next shared page is a small one
	// again.
	std::erase_if(sharedPages, [](const auto& shared) { return shared.expired(); });
	std::shared_ptr<Page> home;
	std::optional<Shelves::Spot> spot;
	for (size_t i = 0; i < sharedPages.size() && !spot; ++i) {
		home = sharedPages[i].lock();
		spot = home->room.take(image.width() + 2, image.height() + 2);
	}
	if (!spot) {
		int side = sharedPages.empty() ? firstPageSize : sharedPageSize;
		home = std::make_shared<Page>(output, side, side);
		sharedPages.push_back(home);
		spot = home->room.take(image.width() + 2, image.height() + 2);
	}
	// What is gathered may still show the picture that lay here before.
	auto uses = [&](const Call& call) { return call.page == home; };
	// Calls before the played ones are done and don't matter. Playing early also means that end()
	// can't skip this picture any more.
	if (std::any_of(current.calls.begin() + static_cast<std::ptrdiff_t>(played), current.calls.end(), uses)) play();
	// The spot includes the border, so the picture itself begins one pixel further in.
	home->write(image, spot->x + 1, spot->y + 1, 1);
	return make<PageTexture>(*this, home, image, Shelves::Spot{spot->x + 1, spot->y + 1}, 1, colourless);
}

// Copies the region into a target of the same size, reads it back, takes the colours out and
// uploads the result as a new texture.
Ref<Texture> SdlRenderer::greyCopy(const PageTexture& texture) {
	SDL_Renderer* renderer = output.get();
	SDL_Texture* target =
	    SDL_CreateTexture(renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_TARGET, texture.width, texture.height);
	SDL_Rect source{texture.spot.x, texture.spot.y, texture.width, texture.height};
	Image image(texture.width, texture.height);
	SDL_SetRenderTarget(renderer, target);
	// Without blending and with full colour and alpha the pixels arrive unchanged, transparency
	// included. play() sets the blend mode anew for its calls.
	SDL_SetTextureBlendMode(texture.page->handle, SDL_BLENDMODE_NONE);
	SDL_SetTextureColorMod(texture.page->handle, 255, 255, 255);
	SDL_SetTextureAlphaMod(texture.page->handle, 255);
	SDL_RenderCopy(renderer, texture.page->handle, &source, nullptr);
	SDL_RenderReadPixels(renderer, nullptr, SDL_PIXELFORMAT_RGBA32, image.data(), texture.width * 4);
	SDL_SetRenderTarget(renderer, nullptr);
	SDL_DestroyTexture(target);
	for (int y = 0; y < image.height(); ++y)
		for (int x = 0; x < image.width(); ++x) image.at(x, y) = withoutColour(image.at(x, y));
	// The image was made from pixel counts, so the size in design units has to be carried over.
	image.setSize(texture.shown);
	return upload(image);
}

void SdlRenderer::begin(Color ground) {
	measureOutput();
	current.ground = ground;
	// Part of the comparison, so that a picture for another output size never equals the last one.
	current.area = clips.front();
	current.calls.clear();
	current.vertices.clear();
	played = 0;
}

// The caller must add its vertices right after this, as a new call's first vertex is the next one
// added. A running call goes on if page, blend mode and clip agree. One that is already played
// can't grow, and an upright rectangle stays alone. Writes needn't be compared here, because
// upload() plays waiting calls before it changes their page.
void SdlRenderer::gather(const std::shared_ptr<Page>& page, int blend, bool upright) {
	const PixelRect& clip = clips.back();
	if (current.calls.size() > played && !upright) {
		const Call& running = current.calls.back();
		if (running.page == page && running.blend == blend && running.clip == clip && !running.upright) return;
	}
	current.calls.push_back({page, page ? page->writes : 0, blend, clip, upright, current.vertices.size()});
}

bool SdlRenderer::place(const Rect& target, const Transform& transform, Vec2 (&corners)[4]) const {
	// What isn't turned or scaled lies on whole pixels, so that texts and edges are sharp. Just under a half goes up:
	// many things lie exactly on a half, and all of their parts must go the same way.
	auto unscaled = [](float factor) { return std::abs(std::abs(factor) - 1) < 1e-4f; };
	bool upright = transform.b == 0 && transform.c == 0;
	bool sharp = upright && (wholePixels || (unscaled(transform.a) && unscaled(transform.d)));
	// Design units have y up and pixels y down: at a height of 720 and a scale of 1, y = 10
	// becomes 710.
	float height = static_cast<float>(clips.front().bottom);
	Vec2 low{1e9f, 1e9f}, high{-1e9f, -1e9f};
	corners[0] = {target.x, target.top()};
	corners[1] = {target.right(), target.top()};
	corners[2] = {target.right(), target.y};
	corners[3] = {target.x, target.y};
	for (Vec2& corner : corners) {
		corner = transform.apply(corner);
		corner = {corner.x * scale.x, height - corner.y * scale.y};
		// 10.4 becomes 10 and 10.5 becomes 11.
		if (sharp) corner = {std::floor(corner.x + 0.51f), std::floor(corner.y + 0.51f)};
		low = {std::min(low.x, corner.x), std::min(low.y, corner.y)};
		high = {std::max(high.x, corner.x), std::max(high.y, corner.y)};
	}
	const PixelRect& clip = clips.back();
	// This tests the box around the corners, so a turned piece may pass though none of it shows.
	// One that just touches the clip's edge doesn't pass.
	return high.x > static_cast<float>(clip.left) && low.x < static_cast<float>(clip.right) &&
	       high.y > static_cast<float>(clip.top) && low.y < static_cast<float>(clip.bottom);
}

bool SdlRenderer::isTooMuch(const Vec2 (&corners)[4], const Page& source) const {
	Vec2 across = corners[1] - corners[0], down = corners[3] - corners[0];
	if (!wholePixels || (across.y == 0 && down.x == 0)) return false;
	// It keeps the area, in half pixels, times the place in the texture in 32 bits.
	float area = std::abs(across.x * down.y - across.y * down.x) * 4;
	// The limit lies a little below 2^31. For a page of 1024 pixels it is reached at about 488,000
	// pixels of area, some 699 x 699.
	return area * static_cast<float>(std::max(source.width, source.height)) > 2e9f;
}

void SdlRenderer::draw(const Ref<Texture>& texture, std::span<const Quad> quads, const DrawState& state) {
	if (!texture) return;
	for (const Quad& quad : quads) {
		Color color = state.color.times(quad.color);
		Vec2 corners[4];
		if (color.a == 0 || !place(quad.target, state.transform, corners)) continue;
		// Only now, so that nothing is decoded before it is seen.
		const auto& source = static_cast<const PageTexture&>((state.grey ? *texture->grey() : *texture).pixels());
		const Page& page = *source.page;
		// Each quarter has a fourth of the area, so the splitting comes to an end.
		if (isTooMuch(corners, page)) {
			draw(texture, quarters(quad), state);
			continue;
		}
		if (state.grey) color = withoutColour(color);
		// Adding light goes before all else. An opaque page can do without blending only while the
		// tint is opaque too; shared pages are never marked so.
		gather(source.page, state.additive                  ? SDL_BLENDMODE_ADD
		                    : page.opaque && color.a == 255 ? SDL_BLENDMODE_NONE
		                                                    : SDL_BLENDMODE_BLEND);

		// A touch inside the pixels, so that back ends that cut off fractions land on them.
		constexpr float inside = 1 / 64.f;
		// Pixels of the picture for each design unit: 100 pixels shown as 50 units give 2.
		float across = static_cast<float>(source.width) / source.shown.width;
		float down = static_cast<float>(source.height) / source.shown.height;
		auto width = static_cast<float>(page.width), height = static_cast<float>(page.height);
		float x = static_cast<float>(source.spot.x) + quad.source.x * across + inside;
		// The source has y up, the page y down. With 50 units on 100 pixels, a source from 10 to
		// 30 begins (50 - 30) * 2 = 40 pixels below the picture's top and ends at 80.
		float y = static_cast<float>(source.spot.y) + (source.shown.height - quad.source.top()) * down + inside;
		// The small shift would carry the far edge of a picture that fills its page beyond 1,
		// hence the limit.
		float left = x / width, right = std::min(1.f, (x + quad.source.width * across) / width);
		float top = y / height, bottom = std::min(1.f, (y + quad.source.height * down) / height);
		// The order is that of place(), clockwise from the upper left, and the triangles in play()
		// rely on it.
		current.vertices.push_back({corners[0], color, {left, top}});
		current.vertices.push_back({corners[1], color, {right, top}});
		current.vertices.push_back({corners[2], color, {right, bottom}});
		current.vertices.push_back({corners[3], color, {left, bottom}});
	}
}

void SdlRenderer::fill(const Rect& target, Color color, const DrawState& state) {
	Color mixed = state.color.times(color);
	Vec2 corners[4];
	if (mixed.a == 0 || !place(target, state.transform, corners)) return;
	if (state.grey) mixed = withoutColour(mixed);
	// An upright rectangle becomes a call of its own; turned ones are gathered as triangles
	// without a page.
	gather(nullptr, state.additive ? SDL_BLENDMODE_ADD : SDL_BLENDMODE_BLEND,
	       state.transform.b == 0 && state.transform.c == 0);
	for (Vec2 corner : corners) current.vertices.push_back({corner, mixed, {}});
}

void SdlRenderer::play() {
	SDL_Renderer* renderer = output.get();
	// Only the first play of a picture clears the ground. A later one has to go on over what is
	// drawn already.
	if (played == 0) {
		SDL_RenderSetClipRect(renderer, nullptr);
		SDL_SetRenderDrawColor(renderer, current.ground.r, current.ground.g, current.ground.b, current.ground.a);
		SDL_RenderClear(renderer);
	}
	for (; played < current.calls.size(); ++played) {
		const Call& call = current.calls[played];
		bool isLast = played + 1 == current.calls.size();
		// A call stores no count: its vertices reach to the next call's first, or to the end of
		// the list.
		size_t end = isLast ? current.vertices.size() : current.calls[played + 1].first;
		SDL_Rect clip{call.clip.left, call.clip.top, call.clip.right - call.clip.left,
		              call.clip.bottom - call.clip.top};
		SDL_RenderSetClipRect(renderer, call.clip == current.area ? nullptr : &clip);
		play(call, end - call.first);
	}
}

void SdlRenderer::play(const Call& call, size_t count) {
	SDL_Renderer* renderer = output.get();
	const Vertex* vertices = &current.vertices[call.first];
	auto blend = static_cast<SDL_BlendMode>(call.blend);
	SDL_Texture* texture = call.page ? call.page->handle : nullptr;
	if (texture)
		SDL_SetTextureBlendMode(texture, blend);
	else
		SDL_SetRenderDrawBlendMode(renderer, blend);
	if (call.upright) {
		// SDL's software renderer adds light only this way.
		Vec2 one = vertices[0].position, other = vertices[2].position;
		// Such a call has four vertices of one colour from fill(). Corners 0 and 2 lie opposite
		// each other, and a mirroring transform may swap them, hence the minimum and the absolute
		// values.
		Color color = vertices[0].color;
		SDL_FRect area{std::min(one.x, other.x), std::min(one.y, other.y), std::abs(other.x - one.x),
		               std::abs(other.y - one.y)};
		SDL_SetRenderDrawColor(renderer, color.r, color.g, color.b, color.a);
		SDL_RenderFillRectF(renderer, &area);
		return;
	}
	// Two triangles for each four corners.
	for (auto first = static_cast<int>(indices.size() / 6 * 4); indices.size() < count / 4 * 6; first += 4)
		for (int corner : {0, 1, 2, 0, 2, 3}) indices.push_back(first + corner);
	// SDL reads the colours in place through the cast below.
	static_assert(sizeof(Color) == sizeof(SDL_Color));
	// The stride of a whole vertex lets SDL pick position, colour and source from one array.
	// Indices count from the call's own first vertex, so one list, which only grows, serves all
	// calls; 8 vertices use its first 12 entries.
	SDL_RenderGeometryRaw(renderer, texture, &vertices->position.x, sizeof(Vertex),
	                      reinterpret_cast<const SDL_Color*>(&vertices->color), sizeof(Vertex), &vertices->source.x,
	                      sizeof(Vertex), static_cast<int>(count), indices.data(), static_cast<int>(count / 4 * 6),
	                      sizeof(int));
}

// Cuts the new clip to the one around it. Edges are rounded as in place(), so that they meet those
// of sharp pieces.
void SdlRenderer::pushClip(const Rect& r) {
	const PixelRect& around = clips.back();
	float height = static_cast<float>(clips.front().bottom);
	auto pixel = [](float value) { return static_cast<int>(std::floor(value + 0.51f)); };
	PixelRect clip{std::max(around.left, pixel(r.x * scale.x)), std::max(around.top, pixel(height - r.top() * scale.y)),
	               std::min(around.right, pixel(r.right() * scale.x)),
	               std::min(around.bottom, pixel(height - r.y * scale.y))};
	// Without an overlap the sides would cross: 150 to 200 within 0 to 100 gives left 150 and
	// right 100. Right then becomes 150, and the clip is empty instead of negative.
	clip.right = std::max(clip.left, clip.right);
	clip.bottom = std::max(clip.top, clip.bottom);
	clips.push_back(clip);
}

void SdlRenderer::popClip() {
	// The whole output stays at the bottom, since place() and capture() need it.
	if (clips.size() > 1) clips.pop_back();
}

void SdlRenderer::end() {
	// A picture that is partly played has already changed the output and must be finished. The
	// former recording keeps its pages alive, so an equal pointer does mean the same page.
	skipped = played == 0 && current == former;
	if (skipped) return;
	play();
	SDL_RenderPresent(output.get());
	// The older recording becomes the current one, and begin() empties it.
	std::swap(current, former);
}

// Takes the size from the first clip, as last measured. If reading fails, this is logged and the
// image is returned all the same.
Image SdlRenderer::capture() {
	Image image(clips.front().right, clips.front().bottom);
	if (SDL_RenderReadPixels(output.get(), nullptr, SDL_PIXELFORMAT_RGBA32, image.data(), image.width() * 4) != 0)
		log("Cannot read the picture: {}", SDL_GetError());
	return image;
}

} // namespace engine
