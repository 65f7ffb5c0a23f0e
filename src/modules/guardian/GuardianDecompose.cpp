/*
 * Runs the furnace panel on which a guardian is chosen and taken apart. The choice comes as an
 * event from the select screen and is kept as a copy. The button asks only for a preview, and its
 * answer sets the price and opens the result popup. New guardian lists and a success change the
 * copy even while the panel is hidden, but are drawn only when it is on screen; onEnter draws the
 * rest.
 */
#include "modules/guardian/GuardianDecompose.h"

#include "common/AudioManager.h"
#include "common/ColorUtils.h"
#include "common/Features.h"
#include "common/Money.h"
#include "common/tell.h"
#include "language/Texts.h"
#include "modules/equipFire/flames.h"
#include "modules/guardian/GuardianController.h"
#include "modules/guardian/GuardianDecomposeResult.h"
#include "modules/guardian/GuardianFigure.h"
#include "modules/guardian/GuardianSelectView.h"

namespace mirevale::guardian {

GuardianDecompose::GuardianDecompose()
    : FurnacePanel("guardian/guardianDecompose.xml", "god_beast_decompose") {
	for (auto name : {"addBtn", "figureTouch"})
		onTap(name, [] { open<GuardianSelectView>(GuardianSelectView::ToDecompose); });
	onTap("shopBtn", [] {
		constexpr int beastSouls = 4;
		the<Features>().open("shop", beastSouls);
	});
	onTap("decomposeBtn", [this] {
		if (!chosen) return refuse(GuardianWords.list("content")[3]);
		GuardianController::getInstance().request58043(chosen->key, GuardianController::Preview);
	});
	listen(GuardianEventType::AFTER_SELETE_DECOMPOSE, [this](const GuardianVo& guardian) {
		constexpr int forColour = 100;
		chosen = guardian;
		// A first price, 300 for colour 3, which stands until the preview brings the server's own.
		cost = guardian.color * forColour;
	});
	listen(GuardianEventType::DEFAULT_UPDATE, [this] {
		if (!chosen) return;
		// It may have grown since, or be gone although the answer that told so was lost.
		const auto& all = GuardianController::getInstance().model.guardian_list;
		auto now = std::ranges::find(all, chosen->key, &GuardianVo::key);
		if (now != all.end())
			chosen = *now;
		else
			forget();
		if (root->visibleOnScreen()) refresh();
	});
	listen(GuardianEventType::DECOMPOSE_REWARDS, [this](const DecomposeVo& preview) {
		// The player may have chosen another guardian or left while the answer was on its way; it
		// is then dropped.
		if (!chosen || preview.guardian != chosen->key || !root->visibleOnScreen()) return;
		cost = preview.cost;
		refresh();
		open<GuardianDecomposeResult>(preview);
	});
	listen(GuardianEventType::DECOMPOSE_SUCCESS, [this] {
		// Comes before the test for visibility, so that a hidden panel doesn't keep a guardian
		// that no longer exists.
		forget();
		if (!root->visibleOnScreen()) return;
		refresh();
		equipFire::burn(*find("rolling"));
		the<AudioManager>().playEffect("sounds/equip.ogg");
	});
}

void GuardianDecompose::onEnter() {
	FurnacePanel::onEnter();
	equipFire::turn(*find("rolling"));
	refresh();
}

void GuardianDecompose::onExit() {
	find("rolling")->stopActions();
	FurnacePanel::onExit();
}

void GuardianDecompose::forget() {
	chosen.reset();
	// Has to go along with the guardian, because refresh shows the cost even when nothing is
	// chosen.
	cost = 0;
}

void GuardianDecompose::refresh() {
	find("addBtn")->setVisible(!chosen);
	for (const char* part : {"hint", "ground"}) find(part)->setVisible(!chosen);
	find("figure")->setVisible(chosen.has_value());
	find("figureTouch")->setVisible(chosen.has_value());
	setText("name", chosen ? fmt::format("Lv.{} {}", chosen->level, chosen->name) : "");
	if (chosen) {
		find<GuardianFigure>("figure")->setInfo(*chosen);
		find<Label>("name")->setColor(ColorUtils::getRgbaColor(chosen->color));
	}
	find<Money>("cost")->setAmount(cost);
}

} // namespace mirevale::guardian
