#pragma once

#include "core/engine.h"
#include "engine/ui/Layouts.h"
#include "engine/ui/ScrollView.h"

#include <functional>
#include <vector>

namespace mirevale {

/// What RowList does for rows of any kind. A <Node style="empty" text="..."/> beside the list in its layout stands
/// there while it has no entries.
class RowListBase {
public:
	struct Params {
		/// Cells that stand side by side, across the way that the view scrolls.
		int columns = 1;
		/// Between two cells: across and down.
		Vec2 gap{0, 0};
		/// Seconds from one row to the next, for lists that come bit by bit; 0 for one step of time.
		double pace = 0;
	};

	/// The entries that are shown, also when some of their rows are still to come.
	size_t count() const { return entries; }
	/// Shows nothing while it isn't known yet what there is.
	void clear();
	/// Makes the view as long as its rows, for pop-ups that show all of them.
	void fitView();

protected:
	RowListBase(const Ref<ScrollView>& scrollView, std::function<Ref<Node>()> makeRow, Params newParams)
	    : view(scrollView)
	    , make(std::move(makeRow))
	    , params(newParams) {}
	~RowListBase();
	RowListBase(const RowListBase&) = delete;
	RowListBase& operator=(const RowListBase&) = delete;

	void show(size_t count, std::function<void(Node&, size_t)> newFill, size_t perTick);
	/// Makes and fills up to so many rows more.
	void go(size_t more);
	void arrange();

	Ref<ScrollView> view;
	std::function<Ref<Node>()> make;
	std::function<void(Node&, size_t)> fill;
	Params params;
	std::vector<Ref<Node>> rows;
	size_t entries = 0, filled = 0;
	float taken = 0;
	ActionId filling = 0;
};

/// The rows of a scrolling list, one an entry. It makes them when they are first needed, uses them again for other
/// entries and hides those that are too many:
///
/// RowList<MailItem> rows{root->find<ScrollView>("list"), [] { return make<MailItem>(); }};
/// rows.show(mails.size(), [&](MailItem& row, size_t i) { row.setInfo(mails[i]); });
template <class Row = Node>
class RowList : public RowListBase {
public:
	RowList(const Ref<ScrollView>& scrollView, std::function<Ref<Row>()> makeRow, Params newParams = {})
	    : RowListBase(scrollView, std::move(makeRow), newParams) {}
	/// Rows of a layout: RowList<> rows{list, "mail/row.xml"};
	RowList(const Ref<ScrollView>& scrollView, const char* layout,
	        Params newParams = {}) requires std::same_as<Row, Node>
	    : RowListBase(
	          scrollView, [layout] { return loadLayout(layout); }, newParams) {}

	/// Shows so many entries; the function fills the row of one, counted from 0. Long lists of heavy rows come a few at
	/// a tick: the function is then kept, and must only use what lasts as long.
	void show(size_t count, std::function<void(Row& row, size_t index)> newFill, size_t perTick = 0) {
		RowListBase::show(
		    count, [newFill = std::move(newFill)](Node& row, size_t index) { newFill(static_cast<Row&>(row), index); },
		    perTick);
	}
	/// The row of an entry, or nothing when it isn't shown yet.
	Row* row(size_t index) const { return index < filled ? static_cast<Row*>(rows[index].get()) : nullptr; }
};

} // namespace mirevale
