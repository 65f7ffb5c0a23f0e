/*
 * Turns pairs of attribute number and amount into toast rows; number 1 takes the first name, and
 * numbers outside the table are left out.
 */
#include "pieces/tellGains.h"

#include "player/PetUtils.h"
#include "ui/tell.h"

namespace mirevale {

void tellGains(const std::vector<std::pair<int, int>>& gains) {
	std::vector<MessageRow> rows;
	for (auto [attribute, amount] : gains)
		if (attribute >= 1 && attribute <= std::ssize(PetUtils::PetPropArr))
			rows.push_back({fmt::format("{}+{}", PetUtils::PetPropArr[static_cast<size_t>(attribute - 1)], amount)});
	tell(std::move(rows));
}

} // namespace mirevale
