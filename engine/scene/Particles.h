#pragma once

#include "engine/graphics/Texture.h"
#include "engine/scene/Node.h"
#include "engine/scene/ParticleStyle.h"

namespace engine {

/// Throws particles from its place. It may move, turn and scale meanwhile, and removes itself once it throws no more
/// and the last particle is gone. Stopping the node's actions freezes them.
class Particles : public Node {
public:
	explicit Particles(ParticleStyle newStyle);
	/// Reads the style from a file ("effect/ps/fire3.json").
	explicit Particles(std::string_view name)
	    : Particles(ParticleStyle::read(name)) {}

	/// Throws no more; what is in the air flies on.
	void finish() { finished = true; }
	size_t count() const { return particles.size(); }

	void draw(Renderer& renderer, const DrawState& state) override;

private:
	/// One that belongs to a trail is placed in the parent's space, the others in the emitter's.
	struct Particle {
		float age, life;
		Vec2 position, velocity;
		float startSize, endSize, turn, spin;
	};

	class Flight;

	void advance(float seconds);
	void emit(float share);

	ParticleStyle style;
	Ref<Texture> texture;
	std::vector<Particle> particles;
	/// Particles to throw, with the fraction that is left from step to step.
	float due = 0;
	double passed = 0;
	bool finished = false;
	Vec2 lastPosition;
};

} // namespace engine
