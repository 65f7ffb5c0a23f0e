#include "modules/activity/play/PackController.h"

#include "core/Edition.h"
#include "language/Texts.h"
#include "modules/activity/play/PackView.h"
#include "modules/activity/play/PlayPage.h"
#include "modules/mainUI/HomeEvents.h"
#include "modules/mainUI/HomeIcons.h"

namespace mirevale::activity {

PackController::PackController() {
	RegisterProtocal(30000, &PackController::response30000);
	RegisterProtocal(30001, &PackController::response30001);
	RegisterProtocal(30370, &PackController::response30370);
	RegisterProtocal(30371, &PackController::response30371);
	// While the store reviews the game there is nothing to buy so.
	if (the<Edition>().MIREVALE_EXAMINE) return;
	listen(HOME_OPENED, [this](bool) {
		request(PackShop::New);
		request(PackShop::Merged);
	});
}

void PackController::response30000() {
	auto& message = the<GameNet>().message();
	newPacks = message.list([&] {
		auto pack = message.read<PackVo>();
		pack.random = message.read<"c">() == 1;
		return pack;
	});
	showIcons();
	fire(PACKS_CHANGED, PackShop::New);
}

void PackController::response30370() {
	constexpr int blindBoxes[] = {330'016, 330'093};
	mergedPacks = ReadList<PackVo>();
	for (auto& pack : mergedPacks)
		pack.random = std::ranges::find(blindBoxes, pack.gift_typeId) != std::end(blindBoxes);
	showIcons();
	fire(PACKS_CHANGED, PackShop::Merged);
}

void PackController::showIcons() {
	using mainUI::HomeIcon;
	auto& icons = the<mainUI::HomeIcons>();
	// The merged servers' shop takes the other one's place.
	mergedPacks.empty() ? icons.hide(HomeIcon::MergedShop) : icons.show(HomeIcon::MergedShop);
	newPacks.empty() ? icons.hide(HomeIcon::Packs) : icons.show(HomeIcon::Packs);
}

void PackController::bought(PackShop shop) {
	if (!succeeded(activity_lang)) return;
	setDiamonds(ReadFmt<"i">());
	request(shop);
}

} // namespace mirevale::activity
