/*
 * Shows the star tab for one costume and sends the request for its next star. setInfo draws the
 * answer and stores the costume's type; the button reads that type at the moment of the tap.
 * expect in the header sets it back to 0 for another costume, so a tap sends nothing until the
 * next setInfo.
 */
#include "modules/fashion/FashionNodeUpstar.h"

#include "engine/scene/Label.h"
#include "language/Texts.h"
#include "modules/fashion/FashionController.h"
#include "modules/fashion/showNeeds.h"
#include "utils/UITools.h"

namespace mirevale::fashion {

FashionNodeUpstar::FashionNodeUpstar(const Ref<Node>& newNode)
    : node(newNode) {
	UITools::initButtonEvent(node->find("upstarBtn"), [this] {
		if (type != 0) FashionController::getInstance().request61507(type);
	});
}

void FashionNodeUpstar::setInfo(const UpstarVo& info) {
	type = info.type;
	// Both cases leave no next step, so the preview, the description and the button below share
	// this flag.
	const bool last = info.full || info.unabled;
	auto stars = [](int number) { return formatText(FashionWords.list("upstar")[1], number); };
	constexpr int full = 4, most = 7;
	node->find<Label>("before")->setText(stars(info.star_lv_pre));
	node->find<Label>("after")->setText(last ? std::string(FashionWords.list("content")[full])
	                                         : stars(info.star_lv_aft));
	// With star_lv_pre at 3, star1 to star3 show and star4 to star7 hide.
	for (int i = 1; i <= most; ++i) node->find(fmt::format("star{}", i))->setVisible(i <= info.star_lv_pre);
	node->find<Label>("desc")->setText(last ? info.desc_pre : info.desc_aft);
	for (const char* part : {"node_hide", "stars", "change"}) node->find(part)->setVisible(!info.unabled);
	node->find("txt_hint")->setVisible(info.unabled);
	showNeeds(*node->find("cost"), info.coins_need, info.goods_list);
	offerStep(*node, "upstarBtn", !last);
}

} // namespace mirevale::fashion
