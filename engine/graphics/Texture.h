#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"

namespace engine {

/// A picture that can be drawn. Back ends derive from it.
class Texture {
public:
	virtual ~Texture() = default;

	/// The size in design units.
	virtual Size size() const = 0;
	/// The same picture without its colours; made on first use and kept.
	virtual Ref<Texture> grey() = 0;
	/// What a renderer draws, one of its own textures: a picture gets its pixels when this is first asked for.
	virtual Texture& pixels() { return *this; }
};

} // namespace engine
