/*
 * Lays out a notice as one scrolling column, and builds the notice that the game brings along,
 * either from a text or from a page of coloured runs.
 */
#include "modules/unopened/LoginNoticeView.h"

#include "core/Edition.h"
#include "engine/ui/ScrollView.h"
#include "modules/unopened/loginNotice_lang.h"
#include "ui/ColorUtils.h"
#include "ui/withOpenings.h"

namespace mirevale::loginNotice {

LoginNoticeView::LoginNoticeView(const std::vector<NoticeLine>& lines)
    : PopupView("loginNotice/loginNotice.xml") {
	auto scroll = root->find<ScrollView>("text");
	auto content = make<Node>();
	float height = stackLines(*content, lines, scroll->size().width - 40, {20, -4});
	// Stacking the lines yields the height, so the inner size can only be set after it.
	scroll->setInnerSize({scroll->size().width, height});
	// The column hangs from the upper edge of the inner area.
	content->setPosition(0, scroll->innerSize().height);
	scroll->add(content);
}

std::vector<NoticeLine> LoginNoticeView::builtInText() { return readOldNotice(loginNotice_lang["content1"]); }

std::vector<NoticeLine> LoginNoticeView::builtInPage() {
	constexpr size_t communityRow = 2;
	auto rows = loginNotice_lang.page("content");
	auto communities = loginNotice_lang.list("community");
	auto own = communities.page(the<Edition>().channelId());
	// A channel without a community of its own gets the entry of 11111.
	if (own.empty()) own = communities.page(11111);
	// The third row is replaced only if both it and a community exist; otherwise the page stays as
	// written.
	if (rows.size() > communityRow && !own.empty()) rows[communityRow] = own.front();
	std::vector<NoticeLine> lines;
	for (const auto& row : rows) {
		auto& line = lines.emplace_back();
		for (const auto& run : row)
			line.push_back(
			    {withOpenings(run.text), ColorUtils::getRgbaColor(run.colour), static_cast<float>(run.size), ""});
	}
	return lines;
}

} // namespace mirevale::loginNotice
