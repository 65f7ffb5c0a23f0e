#include "modules/equipFire/EquipFireView.h"

#include "common/Alert.h"
#include "common/CustomTabbar.h"
#include "common/HelpView.h"
#include "common/flyInto.h"
#include "common/tell.h"
#include "core/info.h"
#include "language/Texts.h"
#include "modules/bag/BagUtils.h"
#include "modules/equipFire/EquipFireController.h"
#include "modules/equipFire/EquipFireSelectView.h"
#include "modules/equipFire/EquipFireUtils.h"
#include "modules/equipFire/flames.h"
#include "modules/guardian/GuardianDecompose.h"
#include "modules/pet/PetRebornView.h"
#include "utils/whileWaiting.h"

namespace mirevale::equipFire {

namespace {

/// What the tabs after the first show; nothing while a feature is still to be built.
FurnacePanel* panelOf(int tab) {
	constexpr int guardians = 2, reborn = 3;
	if (tab == guardians) return &the<guardian::GuardianDecompose>();
	return tab == reborn ? &the<pet::PetRebornView>() : nullptr;
}

void tellBusy() { refuse(equipFire_lang["isFireContent"]); }

} // namespace

EquipFireView::EquipFireView()
    : ScreenView("equipFire/equipFire.xml", {.tab = 1}) {
	for (size_t i = 0; i < places; ++i) {
		cells[i] = find<bag::GoodsItem>(fmt::format("place{}", i + 1));
		cells[i]->setClickFun([this] { choose(); });
	}
	onTap("helpBtn", [this] { HelpView::getInstance().initInfo(panel ? panel->help : std::string("equipFire")); });
	onTap("autoBtn", [this] { autoSelect(); });
	onTap("smeltBtn", [this] { smelt(); });
	UITools::whileWaiting(find("smeltBtn"), tellBusy);
	find<CustomTabbar>("tabs")->setCallback([this](int chosen) {
		tab = chosen;
		showTab();
	});
	listen(EQUIP_SMELTED, [this] {
		if (!isShown()) return;
		showPoints();
		for (size_t i = 0; i < pieces.size(); ++i)
			flyInto(*find("furnace"), cells[i]->picture(), cells[i]->position(), find("rolling")->position());
		burn(*find("rolling"));
		// What has burnt can't be sent again.
		setEquipByInfoList({});
		root->after(0.2, [this] { autoSelect(); });
	});
	listen(GlobalEventType::GOODS_UPDATE, [this](int location) {
		if (isShown() && location == LOCATION_BAG) bagChanged();
	});
	listen(FIRE_VALUE_CHANGED, [this] { showPoints(); });
}

void EquipFireView::onEnter() {
	ScreenView::onEnter();
	autoSelect();
	turn(*find("rolling"));
	showTab();
}

void EquipFireView::onExit() {
	if (panel) panel->onExit();
	root->stopActions();
	find("rolling")->stopActions();
	ScreenView::onExit();
}

void EquipFireView::showTab() {
	if (panel) panel->onExit();
	panel = panelOf(tab);
	if (!panel && tab > 1) {
		refuse("敬请期待");
		tab = 1;
	}
	find<CustomTabbar>("tabs")->changeState(tab);
	setText("title", std::string(equipFire_lang.list("title")[tab]));
	find("furnace")->setVisible(!panel);
	if (!panel) return;
	if (!panel->node()->parent()) {
		auto holder = find("holder");
		holder->add(panel->node());
		panel->node()->setPosition(holder->size().width / 2, holder->size().height / 2);
	}
	panel->onEnter();
}

void EquipFireView::showPoints() {
	setText("points", formatText(equipFire_lang["content1"], bag::BagController::getInstance().model.fireValue));
}

void EquipFireView::autoSelect() {
	auto candidates = EquipFireUtils::getBagEquip();
	EquipFireUtils::sortFireEquip(candidates);
	setEquipByInfoList(std::move(candidates));
}

void EquipFireView::bagChanged() {
	if (!selectBack) return autoSelect();
	auto left = pieces;
	std::erase_if(left, [](const bag::GoodsVo& piece) { return !bag::BagController::getInstance().holds(piece); });
	if (left.size() == pieces.size()) return showPoints();
	setEquipByInfoList(std::move(left));
	selectBack = true;
}

void EquipFireView::setEquipByInfoList(std::vector<bag::GoodsVo> newPieces) {
	showPoints();
	selectBack = false;
	pieces = std::move(newPieces);
	pieces.resize(std::min(pieces.size(), places));
	for (size_t i = 0; i < places; ++i) cells[i]->setGoodsInfo(i < pieces.size() ? &pieces[i] : nullptr);
	find("hint")->setVisible(pieces.empty());
}

void EquipFireView::choose() {
	auto candidates = EquipFireUtils::getBagEquip();
	EquipFireUtils::sortFireEquip(candidates);
	open<EquipFireSelectView>(EquipSelection{
	    .candidates = std::move(candidates),
	    .selected = pieces,
	    .most = places,
	    .chosen =
	        [this](std::vector<bag::GoodsVo> chosen) {
		        setEquipByInfoList(std::move(chosen));
		        selectBack = true;
	        },
	});
}

void EquipFireView::smelt() {
	if (EquipFireController::getInstance().isSmelting()) return tellBusy();
	// Only what is shown goes into the fire.
	if (!pieces.empty()) send();
}

void EquipFireView::send() {
	constexpr int orange = 4;
	std::string_view question;
	if (std::ranges::any_of(pieces, [](const auto& piece) { return piece.color >= orange; }))
		question = equipFire_lang["isFireContent2"];
	else if (bag::BagUtils::getNewEquipPosArr(pieces))
		question = equipFire_lang["newContent"];
	auto confirm = [chosen = pieces] { EquipFireController::getInstance().request16002(chosen); };
	if (question.empty()) return confirm();
	Alert::getInstance().showAlert({.content = std::string(question), .confirm = confirm});
}

} // namespace mirevale::equipFire
