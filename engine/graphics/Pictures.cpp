#include "engine/graphics/Pictures.h"

#include "engine/base/Log.h"
#include "engine/base/Singletons.h"
#include "engine/files/Files.h"
#include "engine/graphics/Renderer.h"

namespace engine {

namespace {

/// Pictures that nobody holds are let go when all together have more pixels than this.
constexpr double mostPixels = 24e6;

std::optional<Image> read(const std::string& name, float pixelsPerUnit) {
	auto content = the<Files>().read(name);
	if (!content) return std::nullopt;
	auto image = Image::decode(*content, pixelsPerUnit);
	if (!image) log("\"{}\" is no picture that can be read.", name);
	return image;
}

/// A faint tile with a lighter edge.
Image drawPlaceholder() {
	Image image(80, 80);
	for (int y = 0; y < 80; ++y) {
		for (int x = 0; x < 80; ++x) {
			// Distance from the edge of a tile with round corners.
			float dx = std::max(0.f, std::abs(static_cast<float>(x) - 39.5f) - 27);
			float dy = std::max(0.f, std::abs(static_cast<float>(y) - 39.5f) - 27);
			float inside = 12 - std::hypot(dx, dy);
			float share = std::clamp(inside, 0.f, 1.f);
			image.at(x, y) =
			    inside < 2.5f ? Color{190, 200, 225, static_cast<uint8_t>(150 * share)} : Color{95, 105, 135, 110};
		}
	}
	return image;
}

} // namespace

std::optional<Image> Pictures::image(std::string_view path, float pixelsPerUnit) const {
	std::string name(path);
	if (auto image = read(name, pixelsPerUnit)) return image;
	if (path.ends_with(".png") || path.ends_with(".jpg"))
		if (auto image = read(name.substr(0, name.size() - 4) + ".svg", pixelsPerUnit)) return image;
	for (auto painter = painters.rbegin(); painter != painters.rend(); ++painter)
		if (auto image = (*painter)(path, pixelsPerUnit)) return image;
	return std::nullopt;
}

Pictures::Entry& Pictures::entry(std::string_view path) {
	auto found = entries.find(path);
	if (found != entries.end()) return found->second;
	if (weight > mostPixels) forgetUnused();

	auto& renderer = the<Renderer>();
	if (sharpness == 0) sharpness = renderer.pixelsPerUnit();
	Entry made{nullptr, false};
	if (auto picture = image(path, sharpness)) {
		made = {renderer.upload(*picture), true};
		weight += static_cast<double>(picture->width()) * picture->height();
	} else {
		if (!placeholder) placeholder = renderer.upload(drawPlaceholder());
		made.texture = placeholder;
	}
	return entries.emplace(path, std::move(made)).first->second;
}

Ref<Texture> Pictures::get(std::string_view path) {
	Entry& asked = entry(path);
	if (!asked.found && !std::exchange(asked.reported, true)) log("There is no picture \"{}\".", path);
	return asked.texture;
}

bool Pictures::has(std::string_view path) { return entry(path).found; }

void Pictures::addPainter(Painter painter) { painters.push_back(std::move(painter)); }

void Pictures::forgetUnused() {
	// Missing pictures stay noted, so that they are reported once.
	std::erase_if(entries, [](const auto& item) { return item.second.found && item.second.texture.use_count() == 1; });
	weight = 0;
	for (auto& [path, item] : entries) {
		Size size = item.texture->size() * sharpness;
		if (item.found) weight += static_cast<double>(size.width) * size.height;
	}
}

void Pictures::clear() {
	entries.clear();
	weight = 0;
	sharpness = 0;
	++clears;
}

void Pictures::matchSharpness() {
	if (sharpness != 0 && sharpness != the<Renderer>().pixelsPerUnit()) clear();
}

} // namespace engine
