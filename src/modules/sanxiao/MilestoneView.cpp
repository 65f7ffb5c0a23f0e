#include "modules/sanxiao/MilestoneView.h"

#include "config/Gift.h"
#include "language/formatText.h"
#include "modules/bag/GoodsItem.h"
#include "modules/sanxiao/SanXiaoController.h"
#include "modules/sanxiao/SanXiaoEvents.h"
#include "modules/sanxiao/SanXiaoWords.h"

namespace mirevale::sanxiao {

MilestoneView::MilestoneView()
    : PopupView("sanXiao/huoshengjiangli.xml")
    , rows(find<ScrollView>("list_view"), "sanXiao/jiangliItem.xml", {.gap = {0, 6}}) {
	closeWith("btn_close");
	listen(SANXIAO_MILESTONES, [this] {
		if (isShown()) refresh();
	});
}

void MilestoneView::onEnter() {
	PopupView::onEnter();
	refresh();
	SanXiaoController::getInstance().request57004();
}

void MilestoneView::refresh() {
	const auto& now = SanXiaoController::getInstance().model.jiangli;
	setText("txt_shengli", std::to_string(now.shenglishu));
	rows.show(now.list.size(), [&now](Node& row, size_t i) { fill(row, now.list[i], now.shenglishu); });
}

void MilestoneView::fill(Node& row, const Milestone& milestone, int score) {
	row.find<Label>("txt_shenglichang")->setText(formatText(SanXiaoWords["content8"], milestone.huoshengshu));
	row.find<Label>("txt_jindu")->setText(formatText(SanXiaoWords["content3"], score, milestone.huoshengshu));
	const auto* gift = Config::Gift.find(milestone.giftId);
	constexpr size_t cells = 3;
	for (size_t i = 0; i < cells; ++i) {
		auto cell = row.find<bag::GoodsItem>(fmt::format("goods{}", i + 1));
		const bool there = gift && i < gift->goods.size();
		cell->setVisible(there);
		if (!there) continue;
		cell->setBaseGoodsInfo({gift->goods[i].type_id, gift->goods[i].num});
		cell->setInfo(true);
	}
	auto take = row.find<Button>("btn_get");
	take->setVisible(milestone.status != Milestone::Claimed);
	take->setBright(milestone.status == Milestone::Waiting);
	row.find("txt_got")->setVisible(milestone.status == Milestone::Claimed);
	UITools::initButtonEvent(
	    take, [number = milestone.huoshengshu] { SanXiaoController::getInstance().request57007(number); });
	// One that is still ahead only shows itself.
	take->setTouchable(milestone.status == Milestone::Waiting);
}

} // namespace mirevale::sanxiao
