#include "config/NameParts.h"

#include <nlohmann/json.hpp>
#include <sstream>

namespace mirevale::Config {

void NamePartRow::expand(Rows<NamePartRow>& rows, const nlohmann::json& rules) {
	for (const std::string& line : rules.get<std::vector<std::string>>()) {
		std::istringstream words(line);
		for (NamePartRow row; words >> row.text;) rows.put(row);
	}
}

} // namespace mirevale::Config
