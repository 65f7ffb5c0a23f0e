/*
 * Plays frames of a sheet by choosing a rectangle of its picture over time. play() turns the frame
 * names into rectangles and runs an action that writes them to shown; draw() reads shown and
 * fetches the picture when it is first needed. An empty rectangle means that nothing is drawn.
 */
#include "engine/scene/FrameAnimation.h"

#include "engine/base/Singletons.h"
#include "engine/graphics/Pictures.h"
#include "engine/graphics/Renderer.h"
#include "engine/scene/Stage.h"

namespace engine {

FrameAnimation::FrameAnimation(const std::string& sheetName)
    : sheet(the<FrameSheets>().get(sheetName)) {
	setAnchor({0.5f, 0.5f});
	setSize(sheet->frameSize);
}

// A name that the sheet doesn't have empties the rectangle, which hides the animation.
void FrameAnimation::show(std::string_view frame) {
	auto found = sheet->frames.find(frame);
	shown = found == sheet->frames.end() ? Rect{} : found->second;
}

ActionId FrameAnimation::play(std::vector<std::string> frames, Course course) {
	stop(playing);
	std::vector<Rect> places;
	for (const std::string& frame : frames)
		if (auto found = sheet->frames.find(frame); found != sheet->frames.end()) places.push_back(found->second);
	// Taken before places is moved into the function below.
	size_t count = places.size();
	Action round = sequence(gradual(course.delay * static_cast<double>(count),
	                                [this, places = std::move(places)](Node&) -> Change {
		                                // The reference holds because the action keeps the outer
		                                // function, and places in it, as long as the change.
		                                return [this, &places](float t) {
			                                if (places.empty()) return;
			                                // Sums of steps miss whole frames by less than this.
			                                auto at =
			                                    static_cast<size_t>(t * static_cast<float>(places.size()) + 1e-3f);
			                                // With 4 frames, t = 0.5 picks index 2; t = 1 gives 4,
			                                // which is held at the last index, 3.
			                                shown = places[std::min(at, places.size() - 1)];
		                                };
	                                }),
	                        call(course.onEnd ? std::move(course.onEnd) : [] {}), delay(course.pause));
	// Those that change seldom do so all at once, with whatever else is slow.
	const uint64_t pace = course.delay < 4 * Stage::stepLength ? 2 : 4;
	playing = run(course.forever ? forever(std::move(round), pace) : std::move(round));
	return playing;
}

void FrameAnimation::draw(Renderer& renderer, const DrawState& state) {
	if (shown.width <= 0) return;
	auto& pictures = the<Pictures>();
	// The picture is looked up again only when the version has changed, also after it was found
	// missing.
	if (loadedVersion != pictures.version()) {
		// An effect without its picture plays unseen.
		texture = pictures.has(sheet->picture) ? pictures.get(sheet->picture) : nullptr;
		loadedVersion = pictures.version();
	}
	Quad quad{{0, 0, size().width, size().height}, shown, {}};
	if (!pictures.ready(texture, quad.target, state.transform)) return;
	renderer.draw(texture, {&quad, 1}, state);
}

} // namespace engine
