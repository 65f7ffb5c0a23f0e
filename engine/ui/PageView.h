#pragma once

#include "engine/ui/ScrollList.h"

namespace engine {

/// Shows one of several pages that the player turns by swiping sideways. Every node added to it is a page, centred in
/// the view; hidden ones don't count. Pages are counted from 0. A view that isn't touchable is turned by code alone.
class PageView : public ScrollList {
public:
	explicit PageView(Size size = {});

	/// Turns to a page, gliding for some seconds; one that isn't there counts as the nearest.
	void turnTo(int page, double seconds = 0.25);
	/// The page that is shown or being turned to.
	int page() const { return current; }
	int pageCount() const;
	/// Tells when the view has come to rest on another page than before, whoever turned it; never within turnTo itself.
	void onTurned(std::function<void(int page)> newListener) { listener = std::move(newListener); }
	void setSize(Size size) override;

protected:
	void childRemoved(Node& child) override;
	float lengthOf(const Node&) const override { return size().width; }
	bool wheeled(Vec2) override { return false; }
	void released(Vec2 velocity) override;
	void rested() override;

private:
	int current = 0, told = 0;
	std::function<void(int)> listener;
};

} // namespace engine
