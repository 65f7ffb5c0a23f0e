#include "modules/home/guide/Guide.h"

#include "core/engine.h"
#include "engine/files/Files.h"
#include "engine/files/Json.h"
#include "engine/files/Settings.h"

namespace mirevale::guide {

namespace {

struct GuideFile {
	std::vector<Guide> guides;
	FIELDS(guides);
};

} // namespace

int Guide::end() const { return chapters.empty() ? 1 : chapters.back().steps.back().step + 1; }

int Guide::following(int step) const {
	for (const auto& chapter : chapters)
		for (const auto& each : chapter.steps)
			if (each.step > step) return each.step;
	return end();
}

int Guide::resumeAt(int next) const {
	if (next >= end()) return next;
	int begin = next;
	bool reached = false;
	for (const auto& chapter : chapters) {
		int first = chapter.steps.front().step;
		// The last step that the player has answered lies in the chapter before.
		if (first >= next) return reached || first == next ? first : begin;
		begin = first;
		reached = std::ranges::any_of(chapter.steps, [&](const auto& each) { return each.key && each.step < next; });
	}
	return reached ? end() : begin;
}

const GuideStep* Guide::leadsTo(std::string_view moment, int step) const {
	auto chapter = std::ranges::find_if(chapters, [=](const auto& each) { return each.steps.back().step >= step; });
	// What comes of the last step is told in a chapter of its own.
	for (int left = 2; left > 0 && chapter != chapters.end(); --left, ++chapter)
		for (const auto& each : chapter->steps)
			if (each.step >= step && each.after == moment) return &each;
	return nullptr;
}

int Guide::skipTo(int next) const {
	for (const auto& chapter : chapters)
		for (const auto& each : chapter.steps)
			if (each.step >= next && each.skip) return each.step;
	return next;
}

Guides::Guides() {
	GuideFile file;
	if (!engine::fromJson(the<Files>().read("config/config_guide.json").value_or(""), file))
		engine::log("config_guide.json can't be read");
	for (auto& guide : file.guides) {
		std::erase_if(guide.chapters, [](const auto& chapter) { return chapter.steps.empty(); });
		guides.push_back(std::move(guide));
	}
}

const Guide& Guides::forNewPlayers() const { return *std::ranges::find(guides, true, &Guide::resumes); }

GuideProgress::GuideProgress(std::string_view uid, int id)
    : prefix(fmt::format("{}_{}_", uid, id)) {}

int GuideProgress::next(const Guide& guide) const {
	return std::max(1, static_cast<int>(the<Settings>().number(prefix + guide.key, 1)));
}

void GuideProgress::store(const Guide& guide, int next) const {
	the<Settings>().setNumber(prefix + guide.key, next);
	the<Settings>().flush();
}

void GuideProgress::finishAll() const {
	for (const auto& guide : the<Guides>().all()) store(guide, guide.end());
}

} // namespace mirevale::guide
