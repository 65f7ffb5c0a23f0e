#pragma once

#include <algorithm>
#include <string_view>

/// Names the members by which a record is read and written, each once:
///
///     struct Mail {
///         int id = 0;
///         std::vector<Gift> gifts;
///         FIELDS(id, gifts);
///     };
///
/// A record whose data name a member differently, or that has to do more, writes the function itself:
/// void fields(auto&& field) { field("id", key.id); }
#define FIELDS(...)                                                                                                    \
	void fields(auto&& field) { engine::visitFields(field, #__VA_ARGS__, __VA_ARGS__); }

namespace engine {

/// Calls a function with each of these members and its name; the names stand in one text, as in "id, gifts".
void visitFields(auto& function, std::string_view names, auto&... members) {
	auto nextName = [&names] {
		const auto name = names.substr(0, names.find(','));
		names.remove_prefix(name.size());
		names.remove_prefix(std::min(names.find_first_not_of(", "), names.size()));
		return name;
	};
	(function(nextName(), members), ...);
}

} // namespace engine
