#pragma once

#include "core/Runner.h"
#include "engine/graphics/Texture.h"
#include "engine/scene/Node.h"

#include <map>
#include <string>

namespace mirevale {

/// Holds pictures loaded for a while after they were asked for, so that a screen that follows soon finds them ready.
class CacheManager : public Runnable {
public:
	CacheManager();

	/// Holds a picture; asking again holds it longer.
	void addPngCache(const std::string& path);
	/// Loads the pictures of the battle effects, one after another.
	void addPngCache();
	bool holds(const std::string& path) const { return effect_png.contains(path); }

	void Update(double now, double elapsed) override;

private:
	struct Entry {
		Ref<Texture> picture;
		double end_time = 0;
	};
	std::map<std::string, Entry> effect_png;
	double last_time = 0;
	/// Carries the timer.
	Ref<Node> node = make<Node>();
};

} // namespace mirevale
