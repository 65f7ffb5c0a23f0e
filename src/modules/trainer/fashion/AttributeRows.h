#pragma once

#include "modules/trainer/fashion/FashionVo.h"
#include "ui/RowList.h"

namespace mirevale::fashion {

/// Attributes in rows, by name and value, in a list that scrolls when there are many.
class AttributeRows {
public:
	/// Rows stand side by side in so many columns.
	explicit AttributeRows(const Ref<ScrollView>& list, int columns = 1)
	    : rows(list, "fashion/attribute.xml", {.columns = columns, .gap = {24, 0}}) {}

	void show(const Attributes& attributes);

private:
	RowList<> rows;
};

/// The same with what each attribute will become.
class AttributeChanges {
public:
	explicit AttributeChanges(const Ref<ScrollView>& list)
	    : rows(list, "fashion/change.xml") {}

	/// Without later values only the present ones stand there.
	void show(const Attributes& before, const Attributes& after);

private:
	RowList<> rows;
};

} // namespace mirevale::fashion
