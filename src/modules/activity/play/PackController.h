#pragma once

#include "base/BaseController.h"
#include "modules/activity/play/PackVo.h"

#include <vector>

namespace mirevale::activity {

/// The two shops that sell packs: the one of a new server, and the one of merged servers.
enum class PackShop { New, Merged };

/// Knows what the two shops of packs sell, buys there, and shows their icons on the home screen.
class PackController : public Controller<PackController> {
public:
	PackController();

	/// What each sells now.
	std::vector<PackVo> newPacks, mergedPacks;
	const std::vector<PackVo>& packsOf(PackShop shop) const { return shop == PackShop::New ? newPacks : mergedPacks; }

	void request(PackShop shop) { AskGame(shop == PackShop::New ? 30000 : 30370); }
	void response30000();
	void response30370();
	void buy(PackShop shop, int number) { SendFmtToGame<"c">(shop == PackShop::New ? 30001 : 30371, number); }
	void response30001() { bought(PackShop::New); }
	void response30371() { bought(PackShop::Merged); }

private:
	void showIcons();
	void bought(PackShop shop);
};

/// The packs of a shop have changed.
inline constexpr EventId<PackShop> PACKS_CHANGED;

} // namespace mirevale::activity
