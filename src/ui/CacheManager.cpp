#include "ui/CacheManager.h"

#include "core/display.h"
#include "core/info.h"
#include "engine/graphics/Pictures.h"

namespace mirevale {

namespace {

/// Seconds that a picture is held, and between two looks at what can go.
constexpr double holding = 45, sweep = 5;

std::vector<std::string> battleEffects() {
	std::vector<std::string> paths;
	for (const char* kind : {"att", "def"})
		for (int i = 1; i <= 5; ++i)
			for (int part = 1; part <= 2; ++part) paths.push_back(fmt::format("effect/eff_{}{}_{}.png", kind, i, part));
	for (int i = 1; i <= 5; ++i) paths.push_back(fmt::format("effect/eff_shoot{}_1.png", i));
	paths.push_back("effect/eff_shoot5_2.png");
	return paths;
}

} // namespace

CacheManager::CacheManager() {
	the<Display>().UI_GROUP->add(node);
	the<Runner>().AddRunObj(*this, 3);
}

void CacheManager::addPngCache(const std::string& path) {
	Entry& entry = effect_png[path];
	if (!entry.picture) entry.picture = the<Pictures>().get(path);
	entry.end_time = the<Info>().now_time + holding;
}

void CacheManager::addPngCache() {
	node->stopActions();
	node->every(0.1, [this, paths = battleEffects(), next = 0u]() mutable {
		if (next < paths.size())
			addPngCache(paths[next++]);
		else
			node->stopActions();
	});
}

void CacheManager::Update(double now, double) {
	if (now - last_time <= sweep) return;
	last_time = now;
	std::erase_if(effect_png, [now](const auto& each) { return each.second.end_time < now; });
}

} // namespace mirevale
