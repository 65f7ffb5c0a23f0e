#include "engine/scene/ParticleStyle.h"

#include "engine/base/Log.h"
#include "engine/base/Singletons.h"
#include "engine/files/Files.h"

#include <nlohmann/json.hpp>

namespace engine {

namespace {

void take(const nlohmann::json& value, ParticleStyle::Range& range) {
	range = value.is_array() ? ParticleStyle::Range{value.at(0), value.at(1)} : ParticleStyle::Range{value, 0};
}
void take(const nlohmann::json& value, Vec2& pair) { pair = {value.at(0), value.at(1)}; }
void take(const nlohmann::json& value, Color& color) {
	color = {value.at(0), value.at(1), value.at(2), value.size() > 3 ? value.at(3).get<uint8_t>() : uint8_t{255}};
}
template <class T>
void take(const nlohmann::json& value, T& plain) {
	value.get_to(plain);
}

} // namespace

ParticleStyle ParticleStyle::read(std::string_view name) {
	ParticleStyle style;
	auto content = the<Files>().read(name);
	if (!content) {
		log("There are no particles \"{}\".", name);
		style.rate = 0;
		return style;
	}
	try {
		auto values = nlohmann::json::parse(*content);
		auto read = [&](const char* key, auto& target) {
			if (auto found = values.find(key); found != values.end()) take(*found, target);
		};
		read("picture", style.picture);
		read("rate", style.rate);
		read("most", style.most);
		read("duration", style.duration);
		read("life", style.life);
		read("area", style.area);
		read("angle", style.angle);
		read("speed", style.speed);
		read("gravity", style.gravity);
		read("startSize", style.startSize);
		read("endSize", style.endSize);
		read("turn", style.turn);
		read("spin", style.spin);
		read("startColor", style.startColor);
		read("endColor", style.endColor);
		read("additive", style.additive);
		read("trail", style.trail);
	} catch (const nlohmann::json::exception& error) {
		log("\"{}\" tells no particles: {}", name, error.what());
		style.rate = 0;
	}
	return style;
}

} // namespace engine
