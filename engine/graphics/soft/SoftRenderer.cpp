/*
 * Gathers a picture as a list of pieces and draws only where it differs from the last one. Between
 * begin() and end(), draw() and fill() turn their rectangles into pieces through add(), cut by the
 * innermost clip. end() then compares the list with the former one, redraws the changed areas in
 * the kept pixels and hands them to the Show. Positions come in with y up and are turned to y down
 * on the way.
 */
#include "engine/graphics/soft/SoftRenderer.h"

namespace engine {

namespace {

// The weights add up to 256, so white stays 255 and a pure red of 255 becomes 76.
Color withoutColour(Color color) {
	auto light = static_cast<uint8_t>((color.r * 77 + color.g * 151 + color.b * 28) >> 8);
	return {light, light, light, color.a};
}

/// Just under a half goes up: many things lie exactly on a half, and all of their parts must go the same way.
float wholePixel(float value) { return std::floor(value + 0.51f); }

} // namespace

// There is no Show here, so end() leaves the picture in memory, where capture() can read it.
std::unique_ptr<Renderer> Renderer::create() {
	return std::make_unique<SoftRenderer>(static_cast<int>(designSize.width), static_cast<int>(designSize.height));
}

SoftRenderer::SoftRenderer(int width, int height, Show newShow)
    : show(std::move(newShow)) {
	setSize(width, height);
}

void SoftRenderer::setSize(int width, int height) {
	width = std::max(1, width);
	height = std::max(1, height);
	pixels.assign(static_cast<size_t>(width) * static_cast<size_t>(height), 0xff000000);
	// Has to follow the assignment, which may move the pixels to other memory.
	picture = {pixels.data(), width, height};
	scale = {static_cast<float>(width) / designSize.width, static_cast<float>(height) / designSize.height};
	// Drops the clips pushed so far; the lowest one is the whole picture.
	clips.assign(1, {0, 0, width, height});
	forgetLast();
}

Ref<Texture> SoftRenderer::upload(const Image& image) { return make<SoftTexture>(image); }

// The ground is made opaque because mixing takes what lies below as opaque. Clips that were left
// from the last picture are dropped.
void SoftRenderer::begin(Color ground) {
	current.ground = ground.withAlpha(255);
	current.pieces.clear();
	clips.resize(1);
}

void SoftRenderer::add(Ref<const SoftTexture> texture, const Rect& source, const Rect& target, Color color,
                       const DrawState& state) {
	// Piece divides by the size of the source when it is turned, so an empty one must not get
	// there.
	if (source.width <= 0 || source.height <= 0) return;
	auto place = [&](float x, float y) {
		const Vec2 point = state.transform.apply({x, y});
		// Turns y around: in a picture 720 pixels high with a scale of 1, a y of 100 becomes 620.
		return Vec2{point.x * scale.x, static_cast<float>(picture.height) - point.y * scale.y};
	};
	Piece::Corners corners{place(target.x, target.top()), place(target.right(), target.top()),
	                       place(target.x, target.y)};
	// What isn't turned lies on whole pixels, so that texts and edges are sharp.
	if (corners.right.y == corners.first.y && corners.below.x == corners.first.x)
		for (Vec2* corner : {&corners.first, &corners.right, &corners.below})
			*corner = {wholePixel(corner->x), wholePixel(corner->y)};
	Piece piece(std::move(texture), source, corners, clips.back(), color, state.additive);
	if (!piece.bounds().empty()) current.pieces.push_back(std::move(piece));
}

void SoftRenderer::draw(const Ref<Texture>& texture, std::span<const Quad> quads, const DrawState& state) {
	if (!texture) return;
	for (const Quad& quad : quads) {
		Color color = state.color.times(quad.color);
		// Only what is seen, so that nothing is decoded before.
		const Rect place = state.transform.bounds(quad.target);
		const PixelRect& clip = clips.back();
		// Compared in pixels with y up, so the clip's top and bottom are turned around. The spare
		// pixel on each side is for the rounding in add(), which may still move an edge into the
		// clip.
		if (color.a == 0 || clip.empty() || place.right() * scale.x < static_cast<float>(clip.left) - 1 ||
		    place.x * scale.x > static_cast<float>(clip.right) + 1 ||
		    place.top() * scale.y < static_cast<float>(picture.height - clip.bottom) - 1 ||
		    place.y * scale.y > static_cast<float>(picture.height - clip.top) + 1)
			continue;
		// The tint loses its colour too, or it would colour the grey texture again.
		if (state.grey) color = withoutColour(color);
		Texture& pixelsOf = (state.grey ? *texture->grey() : *texture).pixels();
		// The cast needs a texture that came from upload(). The piece shares its ownership, so the
		// texture lives on as long as the current or the former picture shows it.
		auto source =
		    std::static_pointer_cast<const SoftTexture>(static_cast<SoftTexture&>(pixelsOf).shared_from_this());
		// A texture's size may differ from its count of pixels: with a size of 100 and 50 pixels,
		// a source that begins at 40 begins at pixel 20.
		const float across = static_cast<float>(source->width()) / source->size().width;
		const float down = static_cast<float>(source->height()) / source->size().height;
		const Rect all{0, 0, static_cast<float>(source->width()), static_cast<float>(source->height())};
		// The source has y up, its pixels y down: in a height of 100, one from 10 to 40 begins 60
		// below the top. What reaches beyond the texture is cut off, and if nothing is left, add()
		// drops it.
		const Rect part = all.common({quad.source.x * across, (source->size().height - quad.source.top()) * down,
		                              quad.source.width * across, quad.source.height * down});
		add(std::move(source), part, quad.target, color, state);
	}
}

void SoftRenderer::fill(const Rect& target, Color color, const DrawState& state) {
	Color mixed = state.color.times(color);
	if (mixed.a == 0) return;
	if (state.grey) mixed = withoutColour(mixed);
	// A plain colour still needs a source with a size, since add() turns away empty ones.
	add(nullptr, {0, 0, 1, 1}, target, mixed, state);
}

void SoftRenderer::pushClip(const Rect& r) {
	auto pixel = [](float value) { return static_cast<int>(wholePixel(value)); };
	const auto height = static_cast<float>(picture.height);
	// Cut by the clip around it, so an inner one never shows more. An empty result is pushed as
	// well, to keep each popClip() matched. The rounding is that of add(), so that pieces and
	// clips with the same edge end at the same pixel.
	clips.push_back(clips.back().common({pixel(r.x * scale.x), pixel(height - r.top() * scale.y),
	                                     pixel(r.right() * scale.x), pixel(height - r.y * scale.y)}));
}

void SoftRenderer::popClip() {
	// The lowest clip stays, as clips.back() is read without a check.
	if (clips.size() > 1) clips.pop_back();
}

void SoftRenderer::compare() {
	changes.reset(picture.width, picture.height);
	if (!former || former->ground != current.ground) return changes.add(clips.front());
	// Both lists are walked side by side. Where they differ, a piece that appeared or vanished is looked for a little
	// ahead. Whatever finds no partner has changed; the partners lie over each other in the same order in both
	// pictures.
	const auto &before = former->pieces, &now = current.pieces;
	constexpr size_t ahead = 24;
	size_t i = 0, j = 0;
	// Gives the size of the list if the piece isn't among the next 24. A match that lies further
	// off is missed, which only means that more is drawn.
	auto found = [](const std::vector<Piece>& pieces, size_t from, const Piece& wanted) {
		const size_t end = std::min(pieces.size(), from + ahead);
		for (size_t place = from; place < end; ++place)
			if (pieces[place] == wanted) return place;
		return pieces.size();
	};
	while (i < before.size() && j < now.size()) {
		if (before[i] == now[j]) {
			++i;
			++j;
			continue;
		}
		const size_t oldPlace = found(before, i + 1, now[j]), newPlace = found(now, j + 1, before[i]);
		const bool vanished = oldPlace < before.size(), appeared = newPlace < now.size();
		// From A B C to A C, the C is found one ahead in the old list, so only B has changed. If
		// both are found, the nearer one wins: when A B becomes B A, A counts as vanished and is
		// added again at the end.
		if (vanished && (!appeared || oldPlace - i <= newPlace - j)) {
			while (i < oldPlace) changes.add(before[i++].bounds());
		} else if (appeared) {
			while (j < newPlace) changes.add(now[j++].bounds());
		} else {
			// Neither has a partner nearby, as when a piece changed its place or colour, so both
			// its old and its new pixels are drawn again.
			changes.add(before[i++].bounds());
			changes.add(now[j++].bounds());
		}
	}
	while (i < before.size()) changes.add(before[i++].bounds());
	while (j < now.size()) changes.add(now[j++].bounds());
}

void SoftRenderer::drawArea(const PixelRect& area) {
	// What lies below something opaque needn't be drawn.
	size_t lowest = current.pieces.size();
	while (lowest > 0 && !current.pieces[lowest - 1].hides(area)) --lowest;
	// The search ended without an opaque piece over the whole area, so the ground shows and is
	// filled in first. Otherwise lowest is one past the piece that hides the rest, and drawing
	// begins with that piece.
	if (lowest == 0) {
		const Color ground = current.ground;
		const uint32_t color = 0xff000000 | uint32_t{ground.r} << 16 | uint32_t{ground.g} << 8 | ground.b;
		for (int y = area.top; y < area.bottom; ++y)
			std::fill_n(picture.row(y) + area.left, area.right - area.left, color);
	} else {
		--lowest;
	}
	for (size_t i = lowest; i < current.pieces.size(); ++i) current.pieces[i].draw(picture, area, copies);
}

void SoftRenderer::end() {
	copies.pictureDone();
	compare();
	areas = changes.rects();
	// Nothing differs, so the pixels already hold this picture and the former list stays right for
	// the next comparison. The Show isn't called.
	if (areas.empty()) return;
	for (const PixelRect& area : areas) drawArea(area);
	if (!former) former.emplace();
	// Only after drawing, which reads the current list. The older list is handed back, and the
	// next begin() empties it.
	std::swap(current, *former);
	// Last, since a window may find that it has got another size.
	if (show) show(picture, areas);
}

// Reads what the last end() drew, not pieces gathered since. After setSize() it is black until the
// next end().
Image SoftRenderer::capture() {
	Image image(picture.width, picture.height);
	for (int y = 0; y < picture.height; ++y) {
		const uint32_t* row = picture.row(y);
		for (int x = 0; x < picture.width; ++x)
			image.at(x, y) = {static_cast<uint8_t>(row[x] >> 16), static_cast<uint8_t>(row[x] >> 8),
			                  static_cast<uint8_t>(row[x])};
	}
	return image;
}

} // namespace engine
