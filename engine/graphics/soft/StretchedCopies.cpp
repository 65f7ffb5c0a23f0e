#include "engine/graphics/soft/StretchedCopies.h"

#include "engine/graphics/soft/Piece.h"

namespace engine {

size_t StretchedCopies::Hash::operator()(const Wanted& wanted) const {
	size_t result = std::hash<const void*>()(wanted.texture);
	for (float value : {wanted.scale.x, wanted.scale.y, wanted.source.x, wanted.source.y})
		result = result * 0x9e3779b97f4a7c15 + std::hash<float>()(value);
	return result ^ result >> 32;
}

const uint32_t* StretchedCopies::find(const Piece& piece, int64_t drawn) {
	/// In pixels: six megabytes.
	constexpr size_t most = 1'500'000;
	const int width = piece.whole.right - piece.whole.left, height = piece.whole.bottom - piece.whole.top;
	Copy& copy = copies[{piece.texture.get(), piece.source, {piece.perColumn.x, piece.perRow.y}, width, height}];
	if (copy.texture.expired()) {
		forget(copy);
		copy.texture = piece.texture;
	}
	copy.recent = true;
	if (!copy.pixels.empty()) return copy.pixels.data();

	copy.drawn += drawn;
	const auto size = static_cast<size_t>(piece.whole.area());
	if (copy.drawn < 4 * piece.whole.area() || kept + size > most) return nullptr;
	kept += size;
	copy.pixels.resize(size);
	const pixels::Samples samples = piece.samples();
	for (int y = 0; y < height; ++y) pixels::sample(copy.pixels.data() + ptrdiff_t{y} * width, width, samples, 0, y);
	return copy.pixels.data();
}

void StretchedCopies::forget(Copy& copy) {
	kept -= copy.pixels.size();
	copy = {};
}

void StretchedCopies::pictureDone() {
	constexpr int pause = 125;
	if (++pictures % pause != 0) return;
	for (auto it = copies.begin(); it != copies.end();) {
		const bool old = !std::exchange(it->second.recent, false) || it->second.texture.expired();
		if (old) forget(it->second);
		it = old ? copies.erase(it) : std::next(it);
	}
}

} // namespace engine
