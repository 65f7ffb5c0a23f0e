#include "modules/trainer/figure/NextStep.h"

namespace mirevale::figure {

Properties readProperties(engine::MessageReader& message) {
	Properties properties;
	for (auto [property, value] : message.list<"ci">()) properties[property] = value;
	return properties;
}

void NextForm::read(engine::MessageReader& message) {
	for (auto [type, count] : message.list<"ii">()) itemsNeed.push_back({type, count});
	itemID = message.read<"i">();
	prop = readProperties(message);
}

} // namespace mirevale::figure
