/*
 * Keeps the player's tree as the server last told it, and handles the answers to filling, pouring
 * and harvesting. None of these answers changes the model: they ask for the tree again, and 30110
 * replaces it and tells the view.
 */
#include "modules/activity/play/FruitTreeController.h"

#include "common/Features.h"
#include "common/tell.h"
#include "language/Texts.h"
#include "modules/activity/ActivityController.h"
#include "modules/activity/play/FruitTreeView.h"
#include "modules/activity/play/playWords.h"

namespace mirevale::activity {

void TreeVo::read(engine::MessageReader& message) {
	std::tie(surplusTime, curGrowValue, fullSurplusTime, fullNeedGold) = message.read<"ihii">();
	// A status other than harvested or ripe counts as growing. The gift is read but not kept.
	for (auto [value, gift, status] : message.list<"hic">())
		fruitList.push_back({value, status == FruitVo::Harvested ? FruitVo::Harvested
		                            : status == FruitVo::Ripe    ? FruitVo::Ripe
		                                                         : FruitVo::Growing});
}

FruitTreeController::FruitTreeController() {
	RegisterProtocal(30110, &FruitTreeController::response30110);
	RegisterProtocal(30111, &FruitTreeController::response30111);
	RegisterProtocal(30112, &FruitTreeController::response30112);
	RegisterProtocal(30113, &FruitTreeController::response30113);
}

void FruitTreeController::response30110() {
	// Reading appends fruits, so it starts from an empty tree; with the old one the list would
	// grow at every answer.
	TreeVo told;
	told.read(the<GameNet>().message());
	model = std::move(told);
	// The bucket is marked as known before the event, so that listeners can already use it.
	seen.told({});
	fire(TREE_CHANGED);
}

void FruitTreeController::changed() {
	getFruitTreeData();
	// The marks of the hub may have to go.
	the<ActivityController>().request30090();
}

void FruitTreeController::response30111() {
	if (succeeded(activity_lang)) changed();
}

void FruitTreeController::response30112() {
	const bool filled = succeeded(activity_lang);
	// Also whoever was refused may try again with the next press.
	getFruitTreeData();
	// The pouring starts from this answer, without waiting for the tree to be told again.
	if (filled) the<FruitTreeView>().startAction();
}

void FruitTreeController::response30113() {
	// A refusal changes nothing for the hub, so just the tree is asked for.
	if (!succeeded(activity_lang)) return getFruitTreeData();
	tell(playWords["watered"]);
	changed();
}

} // namespace mirevale::activity
