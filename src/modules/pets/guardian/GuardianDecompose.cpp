/*
 * Takes a guardian apart in two steps: a preview of what it yields, and the act itself once the
 * player agrees. Only the key of the chosen one is kept, and each step looks it up again in the
 * controller's list, so a guardian that has gone counts as none chosen. The preview goes through
 * the panel's own orders, the act through those of the guardians. Every change ends in refresh,
 * which draws either the empty place or the guardian.
 */
#include "modules/pets/guardian/GuardianDecompose.h"

#include "modules/pets/guardian/GuardianDecomposeResult.h"
#include "modules/pets/guardian/GuardianSelectView.h"
#include "pieces/GuardianFigure.h"
#include "pieces/flames.h"
#include "player/GuardianController.h"
#include "player/guardian_lang.h"
#include "ui/AudioManager.h"
#include "ui/ColorUtils.h"
#include "ui/Features.h"
#include "ui/Money.h"
#include "ui/tell.h"

namespace mirevale::guardian {

namespace {

// Both steps send the same message, and this value alone tells them apart.
enum Operation { Preview = 1, Done = 2 };

int costOf(const GuardianVo& guardian) {
	constexpr int forColour = 100;
	// The price depends on colour alone: a guardian of colour 3 costs 300, whatever its level.
	return guardian.color * forColour;
}

} // namespace

GuardianDecompose::GuardianDecompose()
    : FurnacePanel("guardian/guardianDecompose.xml", "guardianDecompose")
    , orders(guardian_lang) {
	for (auto name : {"addBtn", "figureTouch"})
		onTap(name, [] { open<GuardianSelectView>(GuardianSelectView::ToDecompose); });
	onTap("shopBtn", [] {
		constexpr int beastSouls = 4;
		the<Features>().open("shop", beastSouls);
	});
	onTap("decomposeBtn", [this] { ask(); });
	// It may have grown since, or be gone although the answer that told so was lost.
	keep(the<GuardianController>().guardians.watch([this] { return root->visibleOnScreen(); },
	                                               [this](const auto&) { refresh(); }));
}

const GuardianVo* GuardianDecompose::guardian() const {
	const auto& known = the<GuardianController>().guardians;
	// The pointer leads into the controller's list, so use it at once and don't keep it across an
	// answer.
	return known ? known->find(chosen) : nullptr;
}

void GuardianDecompose::onEnter() {
	FurnacePanel::onEnter();
	turn(*find("rolling"));
	refresh();
}

void GuardianDecompose::onExit() {
	find("rolling")->stopActions();
	FurnacePanel::onExit();
}

void GuardianDecompose::refresh() {
	const auto* now = guardian();
	find("addBtn")->setVisible(!now);
	for (const char* part : {"hint", "ground"}) find(part)->setVisible(!now);
	for (const char* part : {"figure", "figureTouch"}) find(part)->setVisible(now);
	setText("name", now ? fmt::format("Lv.{} {}", now->level, now->name) : "");
	find<Money>("cost")->setAmount(now ? costOf(*now) : 0);
	// The figure and the colour of the name need a guardian. All that is hidden or blanked without
	// one is done above.
	if (!now) return;
	find<GuardianFigure>("figure")->setInfo(*now);
	find<Label>("name")->setColor(ColorUtils::getRgbaColor(now->color));
}

void GuardianDecompose::ask() {
	if (!guardian()) return refuse(guardian_lang.list("content")[3]);
	orders.order({.message = MessageWriter(58043).write<"kc">(chosen, static_cast<int>(Preview)),
	              .done = [this, asked = chosen](MessageReader& answer, bool here) {
		              const auto rewards = answer.read<DecomposeVo>();
		              // A late answer is dropped when the panel is out of sight, or the guardian
		              // has been changed or is gone. The last also keeps costOf below from
		              // following a null pointer.
		              if (!here || asked != chosen || !guardian() || !root->visibleOnScreen()) return;
		              open<GuardianDecomposeResult>(rewards, costOf(*guardian()), [this] { decompose(); });
	              }});
}

void GuardianDecompose::decompose() {
	the<GuardianController>().guardians.order(
	    {.message = MessageWriter(58043).write<"kc">(chosen, static_cast<int>(Done)), .done = [this] {
		     tell(guardian_lang.result(1));
		     // Cleared before the panel's visibility is tested, so that even a hidden panel
		     // forgets the guardian and shows the empty place when it is next entered.
		     chosen = {};
		     if (auto& rewards = the<GuardianDecomposeResult>(); rewards.isShown()) rewards.onExit();
		     if (!root->visibleOnScreen()) return;
		     refresh();
		     burn(*find("rolling"));
		     the<AudioManager>().playEffect("sounds/equip.ogg");
	     }});
}

} // namespace mirevale::guardian
