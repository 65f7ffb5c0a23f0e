#include "modules/items/furnace/EquipFireView.h"

#include "modules/pets/guardian/GuardianDecompose.h"
#include "modules/pets/pet/PetRebornView.h"
#include "pieces/EquipFireSelectView.h"
#include "pieces/EquipFireUtils.h"
#include "pieces/flames.h"
#include "player/BagUtils.h"
#include "player/furnace_lang.h"
#include "player/workOn.h"
#include "ui/Alert.h"
#include "ui/AudioManager.h"
#include "ui/ColorUtils.h"
#include "ui/CustomTabbar.h"
#include "ui/HelpView.h"
#include "ui/flyInto.h"
#include "ui/tell.h"

namespace mirevale::furnace {

namespace {

/// What the tabs after the first show; nothing while a feature is still to be built.
FurnacePanel* panelOf(int tab) {
	constexpr int guardians = 2, reborn = 3;
	if (tab == guardians) return &the<guardian::GuardianDecompose>();
	return tab == reborn ? &the<pet::PetRebornView>() : nullptr;
}

constexpr int smelting = 16002;

} // namespace

EquipFireView::EquipFireView()
    : ScreenView("furnace/equipFire.xml", {.tab = 1}) {
	for (size_t i = 0; i < places; ++i) {
		cells[i] = find<GoodsItem>(fmt::format("place{}", i + 1));
		cells[i]->setClickFun([this] { choose(); });
	}
	onTap("helpBtn", [this] { the<HelpView>().initInfo(panel ? panel->help : std::string("furnace")); });
	onTap("autoBtn", [this] { autoSelect(); });
	onTap("smeltBtn", [this] { smelt(); });
	find<CustomTabbar>("tabs")->setCallback([this](int chosen) {
		tab = chosen;
		showTab();
	});
	shows(the<BagController>().items, [this](const BagModel&) { bagChanged(); });
}

void EquipFireView::onEnter() {
	selectBack = false;
	ScreenView::onEnter();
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
	setText("title", std::string(furnace_lang.list("title")[tab]));
	find("furnace")->setVisible(!panel);
	if (!panel) return;
	if (!panel->node()->parent()) {
		auto holder = find("holder");
		holder->add(panel->node());
		panel->node()->setPosition(holder->size().width / 2, holder->size().height / 2);
	}
	panel->onEnter();
}

void EquipFireView::showPoints() { setText("points", formatText(furnace_lang["content1"], owned().fireValue)); }

void EquipFireView::autoSelect() {
	auto candidates = EquipFireUtils::getBagEquip();
	EquipFireUtils::sortFireEquip(candidates);
	// What is dear to the player goes into the fire only by hand.
	std::erase_if(candidates, [](const GoodsVo& piece) { return workOn(piece).isDear(); });
	setEquipByInfoList(std::move(candidates));
}

void EquipFireView::bagChanged() {
	if (!selectBack) return autoSelect();
	auto left = pieces;
	std::erase_if(left, [](const GoodsVo& piece) { return !the<BagController>().holds(piece); });
	if (left.size() == pieces.size()) return showPoints();
	setEquipByInfoList(std::move(left));
	selectBack = true;
}

void EquipFireView::setEquipByInfoList(std::vector<GoodsVo> newPieces) {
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
	        [this](std::vector<GoodsVo> chosen) {
		        setEquipByInfoList(std::move(chosen));
		        selectBack = true;
	        },
	});
}

void EquipFireView::smelt() {
	if (Orders::isOrdering(smelting)) return refuse(furnace_lang["isFireContent"]);
	// Only what is shown goes into the fire.
	if (pieces.empty()) return;
	constexpr int orange = 4;
	std::string_view question;
	if (std::ranges::any_of(pieces, [](const auto& piece) { return piece.color >= orange; }))
		question = furnace_lang["isFireContent2"];
	else if (std::ranges::any_of(pieces, [](const auto& piece) { return workOn(piece).isDear(); }))
		question = "熔炼列表中有强化、精炼或洗练过的装备，确定要熔炼吗？";
	else if (BagUtils::getNewEquipPosArr(pieces))
		question = furnace_lang["newContent"];
	if (question.empty()) return send(pieces);
	the<Alert>().showAlert({.content = std::string(question), .confirm = [this, chosen = pieces] { send(chosen); }});
}

void EquipFireView::send(const std::vector<GoodsVo>& chosen) {
	MessageWriter message(smelting);
	message.list(chosen, [&](const auto& piece) { message.write<"k">(piece.key); });
	the<BagController>().items.order(
	    {.message = message,
	     .done =
	         [this, chosen](MessageReader& answer, bool here) {
		         const int gained = answer.read<"i">();
		         std::vector<MessageRow> rows{{std::string(furnace_lang.result(1))},
		                                      {fmt::format("{}{}", furnace_lang["content1_2"], gained)}};
		         for (auto [type, server, platform, level, colour] : answer.list<"ihhcc">()) {
			         const auto& row = Config::Goods[type];
			         rows.push_back({fmt::format("{}Lv.{}{}", furnace_lang["content1_1"], row.lv, row.goods_name),
			                         ColorUtils::qualityColor(colour)});
		         }
		         tell(std::move(rows));
		         the<AudioManager>().playEffect("sounds/ui_equip_rankup.wav");
		         if (here) smelted();
		         the<BagController>().items.change([&](BagModel& now) {
			         std::vector<Key> burnt;
			         for (const auto& piece : chosen) burnt.push_back(piece.key);
			         now.remove(burnt);
			         now.fireValue += gained;
		         });
	         },
	     .refused = [](int code) { refuse(furnace_lang.result(code)); }});
}

void EquipFireView::smelted() {
	for (size_t i = 0; i < pieces.size(); ++i)
		flyInto(*find("furnace"), cells[i]->picture(), cells[i]->position(), find("rolling")->position());
	burn(*find("rolling"));
	// The next ones come when these have burnt.
	setEquipByInfoList({});
	selectBack = true;
	root->after(0.2, [this] { autoSelect(); });
}

} // namespace mirevale::furnace
