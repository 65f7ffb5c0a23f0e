/*
 * Runs the furnace screen, whose first tab smelts up to six pieces while other tabs embed a
 * FurnacePanel. The member pieces holds what lies in the cells, and selectBack decides what a bag
 * change does to it: when false the cells are refilled automatically, when true the pieces stay
 * and only those gone from the bag drop out. smelt() checks and may ask, send() orders, and a
 * successful answer runs smelted() before the bag is changed. setEquipByInfoList() clears
 * selectBack, so a caller that wants the pieces kept sets it afterwards.
 */
#include "modules/equipFire/EquipFireView.h"

#include "common/Alert.h"
#include "common/AudioManager.h"
#include "common/ColorUtils.h"
#include "common/CustomTabbar.h"
#include "common/HelpView.h"
#include "common/flyInto.h"
#include "common/tell.h"
#include "core/info.h"
#include "language/Texts.h"
#include "modules/bag/BagUtils.h"
#include "modules/equipFire/EquipFireSelectView.h"
#include "modules/equipFire/EquipFireUtils.h"
#include "modules/equipFire/flames.h"
#include "modules/guardian/GuardianDecompose.h"
#include "modules/pet/PetRebornView.h"

namespace mirevale::equipFire {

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
    : ScreenView("equipFire/equipFire.xml", {.tab = 1}) {
	for (size_t i = 0; i < places; ++i) {
		// The layout counts places from 1: cells[0] is place1 and cells[5] is place6.
		cells[i] = find<bag::GoodsItem>(fmt::format("place{}", i + 1));
		cells[i]->setClickFun([this] { choose(); });
	}
	onTap("helpBtn", [this] { HelpView::getInstance().initInfo(panel ? panel->help : std::string("equipFire")); });
	onTap("autoBtn", [this] { autoSelect(); });
	onTap("smeltBtn", [this] { smelt(); });
	find<CustomTabbar>("tabs")->setCallback([this](int chosen) {
		tab = chosen;
		showTab();
	});
	shows(the<bag::BagController>().items, [this](const bag::BagModel&) { bagChanged(); });
}

void EquipFireView::onEnter() {
	// A choice from an earlier visit isn't kept; the next bag change fills the cells
	// automatically.
	selectBack = false;
	ScreenView::onEnter();
	turn(*find("rolling"));
	showTab();
}

void EquipFireView::onExit() {
	if (panel) panel->onExit();
	// smelted() leaves its delayed refill on root, so that is stopped together with the screen.
	root->stopActions();
	find("rolling")->stopActions();
	ScreenView::onExit();
}

void EquipFireView::showTab() {
	// The panel being left has to exit before the pointer to it is overwritten on the next line.
	if (panel) panel->onExit();
	panel = panelOf(tab);
	// A tab without a panel falls back to the furnace: tab 4 is refused and becomes 1 before the
	// tab bar and the title are set.
	if (!panel && tab > 1) {
		refuse("敬请期待");
		tab = 1;
	}
	find<CustomTabbar>("tabs")->changeState(tab);
	setText("title", std::string(equipFire_lang.list("title")[tab]));
	find("furnace")->setVisible(!panel);
	if (!panel) return;
	// A panel's node is added and centred on its first visit only; nothing here takes it out of
	// the holder again.
	if (!panel->node()->parent()) {
		auto holder = find("holder");
		holder->add(panel->node());
		panel->node()->setPosition(holder->size().width / 2, holder->size().height / 2);
	}
	panel->onEnter();
}

void EquipFireView::showPoints() { setText("points", formatText(equipFire_lang["content1"], bag::owned().fireValue)); }

void EquipFireView::autoSelect() {
	auto candidates = EquipFireUtils::getBagEquip();
	EquipFireUtils::sortFireEquip(candidates);
	setEquipByInfoList(std::move(candidates));
}

void EquipFireView::bagChanged() {
	if (!selectBack) return autoSelect();
	auto left = pieces;
	std::erase_if(left, [](const bag::GoodsVo& piece) { return !bag::BagController::getInstance().holds(piece); });
	// This is also the way taken right after smelted(), when both lists are empty: only the points
	// are redrawn, and the refill waits for its timer.
	if (left.size() == pieces.size()) return showPoints();
	setEquipByInfoList(std::move(left));
	selectBack = true;
}

void EquipFireView::setEquipByInfoList(std::vector<bag::GoodsVo> newPieces) {
	showPoints();
	selectBack = false;
	pieces = std::move(newPieces);
	// A longer list is cut to its first six, so the caller's order decides what is shown. With
	// four pieces, the last two cells get null.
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
	// Keeps a second tap from sending the same pieces while the first order is still unanswered.
	if (Orders::isOrdering(smelting)) return refuse(equipFire_lang["isFireContent"]);
	// Only what is shown goes into the fire.
	if (pieces.empty()) return;
	constexpr int orange = 4;
	std::string_view question;
	// If both conditions hold, only the question about the colour is asked.
	if (std::ranges::any_of(pieces, [](const auto& piece) { return piece.color >= orange; }))
		question = equipFire_lang["isFireContent2"];
	else if (bag::BagUtils::getNewEquipPosArr(pieces))
		question = equipFire_lang["newContent"];
	if (question.empty()) return send(pieces);
	// The pieces are copied, so a bag change while the question is open doesn't alter what is
	// sent.
	Alert::getInstance().showAlert(
	    {.content = std::string(question), .confirm = [this, chosen = pieces] { send(chosen); }});
}

void EquipFireView::send(const std::vector<bag::GoodsVo>& chosen) {
	MessageWriter message(smelting);
	message.list(chosen, [&](const auto& piece) { message.write<"k">(piece.key); });
	the<bag::BagController>().items.order(
	    {.message = message, .answered = [this, chosen](MessageReader& answer, bool here) {
		     constexpr int success = 1;
		     // Declarators run from left to right, so result is read before gained, and both
		     // before the list, as they lie in the message.
		     const int result = answer.read<"c">(), gained = answer.read<"i">();
		     std::vector<MessageRow> rows{{std::string(equipFire_lang.result(result))}};
		     if (result == success) rows.push_back({fmt::format("{}{}", equipFire_lang["content1_2"], gained)});
		     for (auto [type, server, platform, level, colour] : answer.list<"ihhcc">()) {
			     const auto& row = Config::Goods[type];
			     rows.push_back({fmt::format("{}Lv.{}{}", equipFire_lang["content1_1"], row.lv, row.goods_name),
			                     ColorUtils::getRgbaColor(colour + 1)});
		     }
		     if (result != success) return refuse(equipFire_lang.result(result));
		     tell(std::move(rows));
		     the<AudioManager>().playEffect("sounds/ui_equip_rankup.wav");
		     // Has to come before the bag change. That change calls bagChanged(), which would drop
		     // or replace the burnt pieces and leave smelted() the wrong ones to animate.
		     if (here) smelted();
		     the<bag::BagController>().items.change([&](bag::BagModel& now) {
			     std::vector<Key> burnt;
			     for (const auto& piece : chosen) burnt.push_back(piece.key);
			     now.remove(burnt);
			     now.fireValue += gained;
		     });
	     }});
}

void EquipFireView::smelted() {
	// The pictures are taken from the cells before these are emptied below.
	for (size_t i = 0; i < pieces.size(); ++i)
		flyInto(*find("furnace"), cells[i]->picture(), cells[i]->position(), find("rolling")->position());
	burn(*find("rolling"));
	// The next ones come when these have burnt.
	setEquipByInfoList({});
	// Keeps the bag change that follows from refilling the cells at once; the timer does it after
	// 0.2 seconds.
	selectBack = true;
	root->after(0.2, [this] { autoSelect(); });
}

} // namespace mirevale::equipFire
