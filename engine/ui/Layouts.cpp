#include "engine/ui/Layouts.h"

#include "engine/base/Log.h"
#include "engine/base/Singletons.h"
#include "engine/scene/Stage.h"
#include "engine/ui/LayoutReader.h"

namespace engine {

Layouts::Layouts() = default;
Layouts::~Layouts() = default;

Ref<Node> Layouts::build(std::string_view name) {
	std::string full(name);
	if (!full.ends_with(".xml")) full += ".xml";
	auto blueprint = blueprints.find(full);
	if (blueprint == blueprints.end()) {
		if (!reader) {
			reader = std::make_unique<LayoutReader>([this](std::string problem) {
				// A fault in a style shows in every layout that uses it.
				if (std::find(found.begin(), found.end(), problem) != found.end()) return;
				logLine(problem);
				found.push_back(std::move(problem));
			});
		}
		blueprint = blueprints.emplace(full, reader->read(full)).first;
	}
	return blueprint->second.build(Stage::designSize);
}

void Layouts::clear() {
	found.clear();
	blueprints.clear();
	reader = nullptr;
}

Ref<Node> loadLayout(std::string_view name) { return the<Layouts>().build(name); }

} // namespace engine
