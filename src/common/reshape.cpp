#include "common/reshape.h"

#include <cmath>
#include <numbers>

using namespace engine;

namespace mirevale {

namespace {

/// How far from the middle of a head something lay that now lies at a distance. The head keeps its shape, and its
/// surroundings make room for it softly.
struct HeadLens {
	float strength, radius;
	float reach = radius * 2.6f, edge = radius * strength;

	float before(float distance) const {
		if (distance <= edge) return distance / strength;
		float room = reach - edge, t = (distance - edge) / room, rest = 1 - t;
		// A curve from the head's edge to the unchanged body that has no corner at either end.
		return (1 + 2 * t) * rest * rest * radius + t * rest * rest * room / strength + t * t * (3 - 2 * t) * reach -
		       t * t * rest * room;
	}
};

/// The colour between four pixels; nothing lies outside the image.
Color between(const Image& image, float x, float y) {
	int left = static_cast<int>(std::floor(x)), top = static_cast<int>(std::floor(y));
	if (left < -1 || top < -1 || left >= image.width() || top >= image.height()) return {0, 0, 0, 0};
	float right = x - static_cast<float>(left), low = y - static_cast<float>(top);
	float sum[4] = {};
	for (int i = 0; i < 4; ++i) {
		int px = left + i % 2, py = top + i / 2;
		if (px < 0 || py < 0 || px >= image.width() || py >= image.height()) continue;
		Color color = image.at(px, py);
		float cover = (i % 2 ? right : 1 - right) * (i / 2 ? low : 1 - low) * color.a;
		sum[0] += cover * color.r, sum[1] += cover * color.g, sum[2] += cover * color.b, sum[3] += cover;
	}
	if (sum[3] < 0.5f) return {0, 0, 0, 0};
	auto whole = [&](float value) { return static_cast<uint8_t>(value / sum[3] + 0.5f); };
	return {whole(sum[0]), whole(sum[1]), whole(sum[2]), static_cast<uint8_t>(sum[3] + 0.5f)};
}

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
	const HeadLens lens{pose.head, creature.headSize / 2};
	// Whatever the pose, all of it finds room around the middle.
	const float larger = std::max(0.f, pose.head - 1) * creature.headSize;
	const Vec2 half{middle.x * pose.wide + larger, middle.y * pose.high + larger};
	const Vec2 room{half.x * std::abs(cosine) + half.y * std::abs(sine),
	                half.x * std::abs(sine) + half.y * std::abs(cosine)};
	Shaped result{Image(static_cast<int>(std::ceil(2 * room.x)), static_cast<int>(std::ceil(2 * room.y))),
	              {},
	              creature.headSize * pose.head * std::sqrt(pose.wide * pose.high)};
	for (int y = 0; y < result.image.height(); ++y) {
		for (int x = 0; x < result.image.width(); ++x) {
			const float dx = static_cast<float>(x) + 0.5f - room.x, dy = static_cast<float>(y) + 0.5f - room.y;
			Vec2 place = middle + Vec2{(cosine * dx + sine * dy) / pose.wide, (cosine * dy - sine * dx) / pose.high};
			const Vec2 offset = place - creature.head;
			const float square = offset.x * offset.x + offset.y * offset.y;
			if (pose.head != 1 && square > 0.01f && square < lens.reach * lens.reach) {
				const float distance = std::sqrt(square);
				place = creature.head + offset * (lens.before(distance) / distance);
			}
			result.image.at(x, y) = between(image, place.x - 0.5f, place.y - 0.5f);
		}
	}
	Vec2 head = creature.head - middle;
	head = {head.x * pose.wide, head.y * pose.high};
	result.head = room + Vec2{cosine * head.x - sine * head.y, sine * head.x + cosine * head.y};
	return trimmed(result);
}

} // namespace mirevale
