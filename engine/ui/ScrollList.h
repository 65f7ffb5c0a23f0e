#pragma once

#include "engine/ui/ScrollView.h"

namespace engine {

/// A scroll view that lines up what is added to it: downward, or to the right when it scrolls horizontally. Rows that
/// are removed or hidden leave no gap.
class ScrollList : public ScrollView {
public:
	explicit ScrollList(Size size = {}, Direction direction = Direction::Vertical, float gap = 0);

	/// The space between two rows.
	void setGap(float gap);
	void setSize(Size size) override;
	/// In the order they were added.
	const std::vector<Node*>& rows() const { return order; }
	/// Lines the rows up anew; needed only after one changed its size or was shown or hidden.
	void arrange();

protected:
	void childAdded(Node& child) override;
	void childRemoved(Node& child) override;
	/// The length that a row takes.
	virtual float lengthOf(const Node& row) const;

private:
	float space;
	std::vector<Node*> order;
};

} // namespace engine
