/*
 * Fills rows with attributes, either as they are or beside what they will become. Both forms take
 * names from one table by the attribute's code.
 */
#include "modules/trainer/fashion/AttributeRows.h"

#include "engine/scene/Label.h"
#include "player/GoodsUtils.h"

namespace mirevale::fashion {

namespace {

void name(Node& row, int code) { row.find<Label>("name")->setText(std::string(GoodsUtils::GoodsPropMenuArr[code])); }

} // namespace

void AttributeRows::show(const Attributes& attributes) {
	rows.show(attributes.size(), [&](Node& row, size_t i) {
		name(row, attributes[i].code);
		row.find<Label>("value")->setText(fmt::format("{:+}", attributes[i].num));
	});
}

void AttributeChanges::show(const Attributes& before, const Attributes& after) {
	// The lists are paired by place, not by code. With two values before and three after, the
	// third row takes its name from the later list and starts at 0.
	rows.show(std::max(before.size(), after.size()), [&](Node& row, size_t i) {
		name(row, i < before.size() ? before[i].code : after[i].code);
		row.find<Label>("value")->setText(std::to_string(i < before.size() ? before[i].num : 0));
		row.find<Label>("next")->setText(i < after.size() ? std::to_string(after[i].num) : "");
		row.find("arrow")->setVisible(i < after.size());
	});
}

} // namespace mirevale::fashion
