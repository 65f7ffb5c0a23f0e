#include "engine/graphics/Pictures.h"

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/base/Singletons.h"
#include "engine/files/Files.h"
#include "engine/graphics/ImageHeader.h"
#include "engine/graphics/PictureDecoder.h"
#include "engine/graphics/Renderer.h"

namespace engine {

namespace {

/// Pictures that nobody holds are let go when all together have more pixels than this.
constexpr double mostPixels = 24e6;

/// Files that take longer to decode than a frame may last have at least so many pixels.
constexpr float largePicture = 256 * 256;

/// The files that can hold the picture of a path, the best first.
std::vector<std::string> filesOf(const std::string& path) {
	std::vector<std::string> names{path};
	if (path.ends_with(".png") || path.ends_with(".jpg")) names.push_back(path.substr(0, path.size() - 4) + ".svg");
	return names;
}

void reportUnreadable(const std::string& file) { log("\"{}\" is no picture that can be read.", file); }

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

class Pictures::Named final : public Texture {
public:
	Named(std::string newPath, Size newSize, Ref<PictureDecoder::Job> newJob)
	    : path(std::move(newPath))
	    , shown(newSize)
	    , job(std::move(newJob)) {}

	Size size() const override { return shown; }
	Ref<Texture> grey() override { return pixels().grey(); }
	Texture& pixels() override {
		if (!texture) load();
		return *texture;
	}
	/// Its pixels in memory.
	double weight() const { return taken; }

private:
	void load() {
		auto& pictures = the<Pictures>();
		auto& renderer = the<Renderer>();
		std::optional<Image> image;
		// An error spoils only this picture, and no later frame.
		the<Errors>().guard([&] {
			if (job) image = job->take();
			if (!image) image = pictures.image(path, renderer.pixelsPerUnit());
		});
		job = nullptr;
		if (!image) image = drawPlaceholder();
		// Whoever named it counts on this size.
		image->setSize(shown);
		texture = renderer.upload(*image);
		taken = static_cast<double>(image->width()) * image->height();
		pictures.weight += taken;
	}

	std::string path;
	Size shown;
	Ref<PictureDecoder::Job> job;
	Ref<Texture> texture;
	double taken = 0;
};

Pictures::Pictures() = default;
Pictures::~Pictures() = default;

std::optional<Image> Pictures::image(std::string_view path, float pixelsPerUnit) const {
	for (const std::string& file : filesOf(std::string(path))) {
		auto content = the<Files>().read(file);
		if (!content) continue;
		if (auto image = Image::decode(*content, pixelsPerUnit)) return image;
		reportUnreadable(file);
	}
	for (auto painter = painters.rbegin(); painter != painters.rend(); ++painter)
		if (auto image = (*painter)->paint(path, pixelsPerUnit)) return image;
	return std::nullopt;
}

Ref<Pictures::Named> Pictures::name(const std::string& path) {
	for (const std::string& file : filesOf(path)) {
		auto content = the<Files>().read(file);
		if (!content) continue;
		auto header = ImageHeader::read(*content);
		if (!header) {
			reportUnreadable(file);
			continue;
		}
		Size pixels = header->size * sharpness;
		bool ahead = decoder && pixels.width * pixels.height >= largePicture;
		return make<Named>(path, header->size, ahead ? decoder->begin(std::move(*content), sharpness) : nullptr);
	}
	for (auto painter = painters.rbegin(); painter != painters.rend(); ++painter)
		if (auto size = (*painter)->size(path)) return make<Named>(path, *size, nullptr);
	return nullptr;
}

Pictures::Entry& Pictures::entry(std::string_view path) {
	auto found = entries.find(path);
	if (found != entries.end()) return found->second;
	if (weight > mostPixels) forgetUnused();
	if (sharpness == 0) sharpness = the<Renderer>().pixelsPerUnit();
	std::string key(path);
	Entry made{name(key)};
	return entries.emplace(std::move(key), std::move(made)).first->second;
}

Ref<Texture> Pictures::get(std::string_view path) {
	Entry& asked = entry(path);
	if (asked.picture) return asked.picture;
	if (!std::exchange(asked.reported, true)) log("There is no picture \"{}\".", path);
	if (!placeholder) placeholder = the<Renderer>().upload(drawPlaceholder());
	return placeholder;
}

bool Pictures::has(std::string_view path) { return entry(path).picture != nullptr; }

void Pictures::addPainter(std::unique_ptr<Painter> painter) { painters.push_back(std::move(painter)); }

void Pictures::decodeAhead() {
	if (!decoder) decoder = std::make_unique<PictureDecoder>();
}

void Pictures::forgetUnused() {
	// Missing pictures stay noted, so that they are reported once.
	std::erase_if(entries, [](const auto& item) { return item.second.picture.use_count() == 1; });
	weight = 0;
	for (auto& [path, item] : entries)
		if (item.picture) weight += item.picture->weight();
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
