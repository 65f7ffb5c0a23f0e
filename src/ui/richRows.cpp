#include "ui/richRows.h"

#include "core/Edition.h"
#include "ui/ColorUtils.h"
#include "ui/withOpenings.h"

namespace mirevale {

namespace {

std::string withEditionTitle(std::string text) {
	const auto& edition = the<Edition>();
	const auto& [title, ownTitle] = edition.MIREVALE_SPECIAL_NAME;
	if (edition.MIREVALE_IS_SPECIAL != 2 || title.empty()) return text;
	for (size_t at = text.find(title); at != text.npos; at = text.find(title, at + ownTitle.size()))
		text.replace(at, title.size(), ownTitle);
	return text;
}

} // namespace

std::vector<std::string> richRows(const std::vector<TextRow>& page) {
	std::vector<std::string> rows;
	for (const TextRow& runs : page) {
		std::string& row = rows.emplace_back();
		// Large green lines are headings.
		bool heading = runs.size() == 1 && runs.front().colour == 2 && runs.front().size > 24;
		// An empty text makes a blank line.
		for (const TextRun& run : runs)
			row += ColorUtils::formatRichText(
			    run.colour, run.text.empty() ? " " : withEditionTitle(withOpenings(run.text)), run.size, heading);
	}
	return rows;
}

} // namespace mirevale
