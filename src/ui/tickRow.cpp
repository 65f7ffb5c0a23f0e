#include "ui/tickRow.h"

namespace mirevale {

Ref<CheckBox> wireTickRow(const Ref<Node>& row, std::function<void(bool)> onChange) {
	auto box = row->find<CheckBox>("tick");
	box->setTouchable(false);
	row->onTouch([onChange, tick = box.get()](Node&, TouchPhase phase, Touch&) {
		if (phase != TouchPhase::Ended) return;
		tick->setChecked(!tick->checked());
		if (onChange) onChange(tick->checked());
	});
	return box;
}

} // namespace mirevale
