#include "painting/reshape.h"

#include <array>
#include <cmath>
#include <numbers>

using namespace engine;

namespace mirevale {

namespace {

/// Tells for each distance from the middle of a head, as a share of how far the lens reaches, how much nearer to it lay
/// what is there now. The head keeps its shape, and its surroundings make room for it softly.
class HeadLens {
public:
	HeadLens(float strength, float radius)
	    : reach(radius * 2.6f) {
		const float edge = radius * strength, room = reach - edge;
		for (size_t i = 1; i < nearer.size(); ++i) {
			const float distance = reach * static_cast<float>(i) / static_cast<float>(steps);
			float before = distance / strength;
			if (distance > edge) {
				// A curve from the head's edge to the unchanged body that has no corner at either end.
				const float t = (distance - edge) / room, rest = 1 - t;
				before = (1 + 2 * t) * rest * rest * radius + t * rest * rest * room / strength +
				         t * t * (3 - 2 * t) * reach - t * t * rest * room;
			}
			nearer[i] = before / distance;
		}
		nearer[0] = nearer[1];
	}
	Vec2 before(Vec2 offset) const {
		const float square = offset.x * offset.x + offset.y * offset.y;
		if (square >= reach * reach) return offset;
		return offset * nearer[static_cast<size_t>(std::sqrt(square) / reach * static_cast<float>(steps))];
	}

private:
	static constexpr int steps = 256;
	float reach;
	std::array<float, steps + 1> nearer{};
};

/// Mixes colours between four pixels, in whole numbers. Around the image lies an empty edge.
class Sampler {
public:
	explicit Sampler(const Image& image)
	    : width(image.width() + 2)
	    , height(image.height() + 2)
	    , pixels(static_cast<size_t>(width) * static_cast<size_t>(height), Color{0, 0, 0, 0}) {
		for (int y = 0; y < image.height(); ++y)
			std::copy_n(&image.at(0, y), image.width(), &pixels[static_cast<size_t>((y + 1) * width + 1)]);
	}
	Color at(Vec2 place) const {
		// The middle of the first pixel is at one half.
		const float x = place.x + 0.5f, y = place.y + 0.5f;
		if (x < 0 || y < 0 || x >= static_cast<float>(width - 1) || y >= static_cast<float>(height - 1))
			return {0, 0, 0, 0};
		const int left = static_cast<int>(x), top = static_cast<int>(y);
		const Color* first = &pixels[static_cast<size_t>(top * width + left)];
		const std::array<Color, 4> four{first[0], first[1], first[width], first[width + 1]};
		if ((four[0].a | four[1].a | four[2].a | four[3].a) == 0) return {0, 0, 0, 0};
		const int across = static_cast<int>((x - static_cast<float>(left)) * 64);
		const int down = static_cast<int>((y - static_cast<float>(top)) * 64);
		const std::array<int, 4> shares{(64 - across) * (64 - down), across * (64 - down), (64 - across) * down,
		                                across * down};
		int red = 0, green = 0, blue = 0, cover = 0;
		if ((four[0].a & four[1].a & four[2].a & four[3].a) == 255) {
			for (size_t i = 0; i < 4; ++i)
				red += shares[i] * four[i].r, green += shares[i] * four[i].g, blue += shares[i] * four[i].b;
			return {static_cast<uint8_t>(red >> 12), static_cast<uint8_t>(green >> 12),
			        static_cast<uint8_t>(blue >> 12)};
		}
		for (size_t i = 0; i < 4; ++i) {
			const int weight = shares[i] * four[i].a;
			red += weight * four[i].r, green += weight * four[i].g, blue += weight * four[i].b, cover += weight;
		}
		if (cover < 2048) return {0, 0, 0, 0};
		auto whole = [&](int sum) { return static_cast<uint8_t>(sum / cover); };
		return {whole(red), whole(green), whole(blue), static_cast<uint8_t>(cover >> 12)};
	}

private:
	int width, height;
	std::vector<Color> pixels;
};

Shaped trimmed(const Shaped& creature) {
	const Image& image = creature.image;
	int left = image.width(), top = image.height(), right = -1, bottom = -1;
	for (int y = 0; y < image.height(); ++y)
		for (int x = 0; x < image.width(); ++x)
			if (image.at(x, y).a > 8)
				left = std::min(left, x), right = std::max(right, x), top = std::min(top, y),
				bottom = std::max(bottom, y);
	if (right < left) return creature;
	Shaped result{Image(right - left + 1, bottom - top + 1),
	              creature.head - Vec2{static_cast<float>(left), static_cast<float>(top)}, creature.headSize};
	for (int y = top; y <= bottom; ++y)
		std::copy_n(&image.at(left, y), result.image.width(), &result.image.at(0, y - top));
	return result;
}

} // namespace

Shaped reshape(const Shaped& creature, const Config::CreaturePose& pose) {
	if (pose.head == 1 && pose.wide == 1 && pose.high == 1 && pose.lean == 0) return creature;
	const Image& image = creature.image;
	const Vec2 middle{static_cast<float>(image.width()) / 2, static_cast<float>(image.height()) / 2};
	const float turn = pose.lean * std::numbers::pi_v<float> / 180, cosine = std::cos(turn), sine = std::sin(turn);
	const HeadLens lens(pose.head, creature.headSize / 2);
	// Whatever the pose, all of it finds room around the middle.
	const float larger = std::max(0.f, pose.head - 1) * creature.headSize;
	const Vec2 half{middle.x * pose.wide + larger, middle.y * pose.high + larger};
	const Vec2 room{half.x * std::abs(cosine) + half.y * std::abs(sine),
	                half.x * std::abs(sine) + half.y * std::abs(cosine)};
	Shaped result{Image(static_cast<int>(std::ceil(2 * room.x)), static_cast<int>(std::ceil(2 * room.y))),
	              {},
	              creature.headSize * pose.head * std::sqrt(pose.wide * pose.high)};
	const Sampler sampler(image);
	// One pixel to the right or down in the result is this way in the image.
	const Vec2 right{cosine / pose.wide, -sine / pose.high}, down{sine / pose.wide, cosine / pose.high};
	const Vec2 corner = middle + right * (0.5f - room.x) + down * (0.5f - room.y);
	for (int y = 0; y < result.image.height(); ++y) {
		const Vec2 line = corner + down * static_cast<float>(y);
		for (int x = 0; x < result.image.width(); ++x) {
			Vec2 place = line + right * static_cast<float>(x);
			if (pose.head != 1) place = creature.head + lens.before(place - creature.head);
			result.image.at(x, y) = sampler.at(place);
		}
	}
	Vec2 head = creature.head - middle;
	head = {head.x * pose.wide, head.y * pose.high};
	result.head = room + Vec2{cosine * head.x - sine * head.y, sine * head.x + cosine * head.y};
	return trimmed(result);
}

} // namespace mirevale
