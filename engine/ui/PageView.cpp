/*
 * Keeps the current page as a number and derives the scroll offset from it as page times width.
 * Swipes and code both go through turnTo, and the listener is told in rested.
 */
#include "engine/ui/PageView.h"

#include "engine/ui/Notify.h"

namespace engine {

PageView::PageView(Size viewSize)
    : ScrollList(viewSize, Direction::Horizontal) {}

int PageView::pageCount() const {
	return static_cast<int>(
	    std::count_if(rows().begin(), rows().end(), [](const Node* page) { return page->visible(); }));
}

void PageView::turnTo(int page, double seconds) {
	arrange();
	// The inner max keeps the upper bound at 0 when there are no pages.
	current = std::clamp(page, 0, std::max(0, pageCount() - 1));
	scrollTo({static_cast<float>(current) * size().width, 0}, seconds);
	// Told through an action, so that the listener doesn't run inside this call.
	if (seconds <= 0) run(call([this] { rested(); }));
}

void PageView::setSize(Size newSize) {
	ScrollList::setSize(newSize);
	scrollTo({static_cast<float>(current) * size().width, 0});
}

void PageView::childRemoved(Node& child) {
	ScrollList::childRemoved(child);
	current = std::clamp(current, 0, std::max(0, pageCount() - 1));
}

void PageView::released(Vec2 velocity) {
	constexpr float swipe = 250;
	if (size().width <= 0) return;
	float at = offset().x / size().width;
	// At 1.3 pages a fast swipe goes to 2 or 1 by its direction; a slow one rounds to 1.
	float page = velocity.x > swipe ? std::ceil(at) : velocity.x < -swipe ? std::floor(at) : std::round(at);
	turnTo(static_cast<int>(page));
}

void PageView::rested() {
	if (told == current) return;
	// Set before telling, so a listener that turns again is compared with this page.
	told = current;
	notify(listener, current);
}

} // namespace engine
