#include "modules/pet/tellGains.h"

#include "common/tell.h"
#include "modules/pet/PetUtils.h"

namespace mirevale::pet {

void tellGains(const std::vector<std::pair<int, int>>& gains) {
	std::vector<MessageRow> rows;
	for (auto [attribute, amount] : gains)
		if (attribute >= 1 && attribute <= std::ssize(PetUtils::PetPropArr))
			rows.push_back({fmt::format("{}+{}", PetUtils::PetPropArr[static_cast<size_t>(attribute - 1)], amount)});
	tell(std::move(rows));
}

} // namespace mirevale::pet
