#include "engine/graphics/Pictures.h"

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/base/Singletons.h"
#include "engine/base/StepWatch.h"
#include "engine/files/Files.h"
#include "engine/graphics/ImageHeader.h"
#include "engine/graphics/Renderer.h"
#include "engine/graphics/soft/SoftRenderer.h"

#include <chrono>

namespace engine {

namespace {

/// Pictures that nobody holds or sees are let go when all together have more pixels than so many screens.
constexpr double mostKeptScreens = 5.5;

/// So many frames is a picture kept after it was seen last.
constexpr int keptFrames = 125;

/// A frame waits at most so many seconds for pictures, and begins to only if they cover so much of the screen.
constexpr double longestWait = 0.5;
constexpr float worthAWait = 0.12f * designSize.width * designSize.height;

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

class Pictures::Named final : public Texture, public std::enable_shared_from_this<Named> {
public:
	Named(Pictures& newOwner, std::string newPath, Size newSize, Ref<PictureMaker::Job> newJob)
	    : owner(newOwner)
	    , path(std::move(newPath))
	    , shown(newSize)
	    , job(std::move(newJob))
	    , lastSeen(owner.frame) {}

	Size size() const override { return shown; }
	Ref<Texture> grey() override { return pixels().grey(); }
	Texture& pixels() override {
		if (!texture || (job && job->done())) load();
		return *texture;
	}
	bool ready(const Rect& target, const Transform& toScreen) {
		lastSeen = owner.frame;
		if (texture || !owner.worksBeside()) return true;
		Rect seen = toScreen.bounds(target).common({0, 0, designSize.width, designSize.height});
		if (seen.width <= 0 || seen.height <= 0) return false;
		owner.lacking += seen.width * seen.height;
		if (!std::exchange(awaited, true)) {
			if (!job) job = owner.begin(path, shown);
			owner.beside->hurry(job);
			owner.awaited.push_back(weak_from_this());
		}
		return false;
	}
	/// Whether its newest pixels can be had without waiting.
	bool made() const { return !job || job->done(); }
	/// Its pixels in memory.
	double weight() const { return taken; }
	int seenAt() const { return lastSeen; }
	/// Lets go of the pixels, also of those that nobody came to see; they are made again when they are seen.
	void forget() {
		texture = nullptr;
		if (!awaited) job = nullptr;
		taken = 0;
	}
	/// Has the pixels made anew. Those that are seen just now stay until then.
	void renew() {
		if (!awaited && (!owner.worksBeside() || lastSeen < owner.frame)) return forget();
		taken = 0;
		job = owner.begin(path, shown);
		if (!std::exchange(awaited, true)) owner.awaited.push_back(weak_from_this());
	}

private:
	void load() {
		{
			StepWatch::Work work("wait for picture", path);
			if (!job) job = make<PictureMaker::Job>(path, shown, the<Renderer>().pixelsPerUnit());
			texture = job->take();
		}
		taken = job->weight();
		job = nullptr;
		awaited = false;
		if (!texture) {
			Image tile = drawPlaceholder();
			tile.setSize(shown);
			texture = the<Renderer>().upload(tile);
		}
		owner.weight += taken;
	}

	Pictures& owner;
	std::string path;
	Size shown;
	Ref<PictureMaker::Job> job;
	bool awaited = false;
	int lastSeen;
	Ref<Texture> texture;
	double taken = 0;
};

Pictures::Pictures() = default;
Pictures::~Pictures() = default;

std::optional<Image> Pictures::image(std::string_view path, float pixelsPerUnit) const {
	for (const std::string& file : filesOf(std::string(path))) {
		auto content = the<Files>().read(file);
		if (!content) continue;
		StepWatch::Work work("decode", file);
		if (auto image = Image::decode(*content, pixelsPerUnit)) return image;
		reportUnreadable(file);
	}
	StepWatch::Work work("paint", path);
	for (auto painter = painters.rbegin(); painter != painters.rend(); ++painter)
		if (auto image = (*painter)->paint(path, pixelsPerUnit)) return image;
	return std::nullopt;
}

Ref<Pictures::Named> Pictures::name(const std::string& path) {
	StepWatch::Work work("name", path);
	for (const std::string& file : filesOf(path)) {
		auto content = the<Files>().read(file);
		if (!content) continue;
		auto header = ImageHeader::read(*content);
		if (!header) {
			reportUnreadable(file);
			continue;
		}
		Size pixels = header->size * sharpness;
		bool ahead = beside && pixels.width * pixels.height >= largePicture;
		return make<Named>(*this, path, header->size, ahead ? begin(path, header->size) : nullptr);
	}
	for (auto painter = painters.rbegin(); painter != painters.rend(); ++painter)
		if (auto size = (*painter)->size(path)) return make<Named>(*this, path, *size, nullptr);
	return nullptr;
}

Pictures::Entry& Pictures::entry(std::string_view path) {
	auto found = entries.find(path);
	if (found != entries.end()) return found->second;
	if (isHeavy()) forgetUnused();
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

void Pictures::addPainter(std::function<std::unique_ptr<Painter>()> makePainter) {
	painters.push_back(makePainter());
	makers.push_back(std::move(makePainter));
}

void Pictures::workBeside() {
	if (!beside) beside = std::make_unique<PictureMaker>();
}

Ref<PictureMaker::Job> Pictures::begin(const std::string& path, Size shown) {
	auto& files = the<Files>();
	std::tuple known(files.root(), files.searchPaths(), makers.size());
	if (furnished != known) {
		furnished = std::move(known);
		beside->furnish([root = files.root(), paths = files.searchPaths(), makers = makers] {
			the<Files>().setRoot(root);
			the<Files>().setSearchPaths(paths);
			for (const auto& makePainter : makers) the<Pictures>().addPainter(makePainter);
			// Its textures lie in memory, where the main thread's renderer finds them.
			Singletons::current().put<Renderer>(std::make_unique<SoftRenderer>(1, 1));
		});
	}
	auto job = make<PictureMaker::Job>(path, shown, the<Renderer>().pixelsPerUnit());
	beside->begin(job);
	return job;
}

bool Pictures::ready(const Ref<Texture>& texture, const Rect& target, const Transform& toScreen) {
	auto* picture = dynamic_cast<Named*>(texture.get());
	return !picture || picture->ready(target, toScreen);
}

void Pictures::update() {
	if (!beside) return;
	++frame;
	lacking = 0;
	std::erase_if(awaited, [](const auto& each) {
		Ref<Named> picture = each.lock();
		if (picture && !picture->made()) return false;
		if (picture) picture->pixels();
		return true;
	});
	if (frame % (keptFrames / 5) == 0 && isHeavy()) forgetUnseen();
}

bool Pictures::worthWaiting() {
	if (lacking == 0) waitingSince = 0;
	// Whoever waits for the ground also waits for the rest.
	if (lacking < (waitingSince == 0 ? worthAWait : 1)) return false;
	double now = std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
	if (waitingSince == 0) waitingSince = now;
	return now - waitingSince < longestWait;
}

bool Pictures::isHeavy() const {
	return weight > mostKeptScreens * designSize.width * designSize.height * sharpness * sharpness;
}

void Pictures::forgetUnused() {
	// Missing pictures stay noted, so that they are reported once. What asks for its picture in every frame, as a bar
	// does, never holds it, and has it as long as it is seen.
	std::erase_if(entries, [this](const auto& item) {
		const auto& picture = item.second.picture;
		return picture.use_count() == 1 && !(beside && frame - picture->seenAt() < keptFrames / 5);
	});
	weight = 0;
	for (auto& [path, item] : entries)
		if (item.picture) weight += item.picture->weight();
}

void Pictures::forgetUnseen() {
	forgetUnused();
	std::vector<Ref<Named>> unseen;
	for (auto& [path, item] : entries)
		if (item.picture && frame - item.picture->seenAt() >= keptFrames) unseen.push_back(item.picture);
	std::ranges::sort(unseen, {}, &Named::seenAt);
	for (const auto& picture : unseen) {
		if (!isHeavy()) return;
		weight -= picture->weight();
		picture->forget();
	}
}

void Pictures::clear() {
	entries.clear();
	furnished = {};
	weight = 0;
	sharpness = 0;
	++clears;
}

void Pictures::matchSharpness() {
	const float now = the<Renderer>().pixelsPerUnit();
	if (sharpness == 0 || std::exchange(sharpness, now) == now) return;
	for (auto& [path, item] : entries)
		if (item.picture) item.picture->renew();
	forgetUnused();
}

} // namespace engine
