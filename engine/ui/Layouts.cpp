/*
 * Builds node trees from layout files and keeps a blueprint for each name, so that later builds
 * skip the reading. The reader is made at the first name not yet known and adds its problems to
 * the found list; clear drops all of this together.
 */
#include "engine/ui/Layouts.h"

#include "engine/base/Log.h"
#include "engine/base/Singletons.h"
#include "engine/base/StepWatch.h"
#include "engine/files/Files.h"
#include "engine/scene/Stage.h"
#include "engine/ui/LayoutReader.h"

namespace engine {

// Defined here because the unique_ptr needs the complete LayoutReader to destroy it.
Layouts::Layouts() = default;
Layouts::~Layouts() = default;

Ref<Node> Layouts::build(std::string_view name) {
	std::string full(name);
	// Both spellings of a name must share one blueprint.
	if (!full.ends_with(".xml")) full += ".xml";
	StepWatch::Work work("build", full);
	auto blueprint = blueprints.find(full);
	if (blueprint == blueprints.end()) {
		StepWatch::Work read("read layout", full);
		if (!reader) {
			auto report = [this](std::string problem) {
				// A fault in a style shows in every layout that uses it.
				if (std::find(found.begin(), found.end(), problem) != found.end()) return;
				logLine(problem);
				found.push_back(std::move(problem));
			};
			// The reader takes the samples setting when it is made, so showSamples has to come
			// before the first build or be followed by clear.
			reader = std::make_unique<LayoutReader>(std::move(report), samples);
		}
		blueprint = blueprints.emplace(full, reader->read(full)).first;
	}
	return blueprint->second.build(Stage::designSize);
}

std::vector<std::string> Layouts::names() {
	std::vector<std::string> result;
	for (const std::string& path : the<Files>().searchPaths()) {
		std::error_code error;
		std::filesystem::path folder = the<Files>().root() / path / "layout";
		// With the error code, a search path without a layout folder gives an empty range instead
		// of an exception.
		for (const auto& entry : std::filesystem::recursive_directory_iterator(folder, error)) {
			std::string name = entry.path().lexically_relative(folder).generic_string();
			if (name.ends_with(".xml") && name != "styles.xml") result.push_back(std::move(name));
		}
	}
	std::sort(result.begin(), result.end());
	return result;
}

void Layouts::clear() {
	found.clear();
	blueprints.clear();
	// The reader holds opened files and styles of its own, so changes would stay hidden if it were
	// kept.
	reader = nullptr;
}

Ref<Node> loadLayout(std::string_view name) { return the<Layouts>().build(name); }

} // namespace engine
