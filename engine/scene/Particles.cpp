#include "engine/scene/Particles.h"

#include "engine/base/Random.h"
#include "engine/base/Singletons.h"
#include "engine/graphics/Pictures.h"
#include "engine/graphics/Renderer.h"
#include "engine/scene/Stage.h"

#include <numbers>

namespace engine {

namespace {

constexpr float radians = std::numbers::pi_v<float> / 180;

/// What particles without a picture show: a round light that fades to its edge.
struct SoftLight {
	Ref<Texture> texture;

	SoftLight() {
		constexpr int side = 64;
		Image image(side, side);
		for (int y = 0; y < side; ++y) {
			for (int x = 0; x < side; ++x) {
				float distance = std::hypot(static_cast<float>(x) - 31.5f, static_cast<float>(y) - 31.5f) / 32;
				float light = std::max(0.f, 1 - distance);
				image.at(x, y) = Color{}.withAlpha(static_cast<int>(255 * light * light * (3 - 2 * light)));
			}
		}
		texture = the<Renderer>().upload(image);
	}
};

float pick(const ParticleStyle::Range& range) {
	return range.spread == 0 ? range.middle
	                         : the<Random>().between(range.middle - range.spread, range.middle + range.spread);
}

} // namespace

class Particles::Flight : public Action::Body {
public:
	void start(Node&) override {}
	double advance(Node& node, double seconds) override {
		auto& fountain = static_cast<Particles&>(node);
		waited += seconds;
		if (fountain.style.duration == 0 && the<Stage>().offBeat(fountain.style.pace)) return -1;
		the<Stage>().showStep();
		fountain.advance(static_cast<float>(std::exchange(waited, 0)));
		return -1;
	}

private:
	double waited = 0;
};

Particles::Particles(ParticleStyle newStyle)
    : style(std::move(newStyle)) {
	setAdditive(style.additive);
	run(Action(std::make_unique<Flight>()));
}

void Particles::emit(float share) {
	auto& random = the<Random>();
	Particle particle{
	    0, pick(style.life), {}, {}, pick(style.startSize), pick(style.endSize), pick(style.turn), pick(style.spin)};
	particle.position = {random.between(-style.area.x, style.area.x), random.between(-style.area.y, style.area.y)};
	float way = pick(style.angle) * radians, speed = pick(style.speed);
	particle.velocity = {std::cos(way) * speed, std::sin(way) * speed};
	if (style.trail) {
		Transform own = toParent();
		// Thrown on the way from the last place to this one.
		Vec2 back = (lastPosition - position()) * (1 - share);
		Vec2 start = own.apply(particle.position);
		own.x = own.y = 0;
		particle.velocity = own.apply(particle.velocity);
		particle.position = start + back;
		particle.startSize *= std::abs(scale().x);
		particle.endSize *= std::abs(scale().x);
	}
	particles.push_back(particle);
}

void Particles::advance(float step) {
	for (Particle& particle : particles) {
		particle.age += step;
		particle.velocity = particle.velocity + style.gravity * step;
		particle.position = particle.position + particle.velocity * step;
		particle.turn += particle.spin * step;
	}
	std::erase_if(particles, [](const Particle& particle) { return particle.age >= particle.life; });

	if (passed == 0) lastPosition = position();
	passed += step;
	if (style.duration > 0 && passed > static_cast<double>(style.duration)) finished = true;
	if (!finished) {
		due += style.rate * step;
		auto count = static_cast<int>(due);
		due -= static_cast<float>(count);
		for (int i = 1; i <= count && static_cast<int>(particles.size()) < style.most; ++i)
			emit(static_cast<float>(i) / static_cast<float>(count));
	}
	lastPosition = position();
	if (finished && particles.empty()) remove();
}

void Particles::draw(Renderer& renderer, const DrawState& state) {
	if (particles.empty()) return;
	if (!texture) texture = style.picture.empty() ? the<SoftLight>().texture : the<Pictures>().get(style.picture);
	Size size = texture->size();
	// They may fly anywhere.
	if (!the<Pictures>().ready(texture, {0, 0, size.width, size.height}, {})) return;
	DrawState own = state;
	Transform space = style.trail ? state.transform.after(toParent().inverse()) : state.transform;
	for (const Particle& particle : particles) {
		float share = particle.age / particle.life;
		float width = particle.startSize + (particle.endSize - particle.startSize) * share;
		float factor = width / size.width;
		float sine = std::sin(particle.turn * radians) * factor, cosine = std::cos(particle.turn * radians) * factor;
		own.transform = space.after({cosine, -sine, sine, cosine, particle.position.x, particle.position.y});
		Quad quad{{-size.width / 2, -size.height / 2, size.width, size.height},
		          {0, 0, size.width, size.height},
		          style.startColor.toward(style.endColor, share)};
		renderer.draw(texture, {&quad, 1}, own);
	}
}

} // namespace engine
