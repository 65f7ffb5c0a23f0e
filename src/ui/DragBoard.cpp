#include "ui/DragBoard.h"

#include "engine/scene/Action.h"
#include "ui/AudioManager.h"

namespace mirevale {

namespace {

/// A finger that moved less than this has tapped.
constexpr float steady = 14;
constexpr int resting = 1, raised = 2;

} // namespace

DragBoard::DragBoard(std::vector<Ref<Node>> newCells, Params newParams)
    : cells(std::move(newCells))
    , params(std::move(newParams)) {
	for (const auto& cell : cells) {
		cell->setZ(resting);
		cell->setEndsAnywhere(true);
		cell->onTouch([this](Node& sender, TouchPhase phase, Touch& touch) { touched(sender, phase, touch); });
	}
	reset();
}

void DragBoard::touched(Node& sender, TouchPhase phase, Touch& touch) {
	if (phase == TouchPhase::Began) {
		if (held) return;
		held = &sender;
		finger = touch.finger;
		dragged = false;
		return;
	}
	if (held != &sender || finger != touch.finger) return;
	int place = placeOf(sender);
	if (phase == TouchPhase::Moved) {
		bool starts = !dragged && !asked && (touch.position - touch.start).length() >= steady && params.movable(place);
		if (starts) {
			dragged = true;
			sender.stopActions();
			sender.setZ(raised);
		}
		if (dragged) sender.setPosition(sender.parent()->fromScreen(touch.position));
		return;
	}
	held = nullptr;
	if (!dragged) {
		if (phase != TouchPhase::Ended || (touch.position - touch.start).length() >= steady) return;
		the<AudioManager>().playEffect("sounds/buttoneffect.ogg");
		if (params.onTap) params.onTap(place);
		return;
	}
	dragged = false;
	sender.setZ(resting);
	from = place;
	to = phase == TouchPhase::Ended ? placeAt(sender.position()) : -1;
	if (to < 0 || to == from || !params.onDrop(from, to)) return glide(from);
	asked = true;
	// An answer that never comes doesn't hold the board.
	constexpr double longest = 4;
	patience = sender.after(longest, [this] {
		finish(false);
		if (params.onSilence) params.onSilence();
	});
}

int DragBoard::placeOf(const Node& cell) const {
	return static_cast<int>(std::ranges::find(cells, &cell, &Ref<Node>::get) - cells.begin());
}

int DragBoard::placeAt(Vec2 point) const {
	for (size_t i = 0; i < params.places.size(); ++i) {
		Vec2 off = point - params.places[i];
		if (std::abs(off.x) <= params.reach && std::abs(off.y) <= params.reach) return static_cast<int>(i);
	}
	return -1;
}

void DragBoard::glide(int place) {
	auto& moving = cell(place);
	moving.stopActions();
	moving.run(eased(Ease::SineInOut, moveTo(0.3, params.places[static_cast<size_t>(place)])));
}

void DragBoard::finish(bool accepted) {
	if (!std::exchange(asked, false)) return;
	cell(from).stop(patience);
	if (accepted) {
		std::swap(cells[static_cast<size_t>(from)], cells[static_cast<size_t>(to)]);
		glide(to);
	}
	glide(from);
}

void DragBoard::reset() {
	asked = dragged = false;
	held = nullptr;
	for (size_t i = 0; i < cells.size(); ++i) {
		cells[i]->stopActions();
		cells[i]->setPosition(params.places[i]);
		cells[i]->setZ(resting);
	}
}

} // namespace mirevale
