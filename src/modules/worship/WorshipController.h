#pragma once

#include "base/BaseController.h"
#include "modules/worship/WorshipVo.h"

#include <optional>

namespace mirevale::worship {

/// Leads the hall in which the king of the server is honoured.
class WorshipController : public Controller<WorshipController> {
public:
	WorshipController();

	struct Model {
		std::optional<WorshipVo> hall;
		std::vector<BarrageVo> barrage;
		std::vector<KingGiftVo> red_gift_list;
	} model;

	void onEnter();

	void request64200() { AskGame(64200); }
	void request64201() { AskGame(64201); }
	/// Praises the king.
	void request64202() {
		if (!praising.waits() && SendFmtToGame(64202)) praising.add(true);
	}
	/// Writes a line for all to see; false when it couldn't go out.
	bool request64203(const std::string& text) { return SendFmtToGame<"s">(64203, text); }
	void request64204() { AskGame(64204); }
	/// Takes one of the king's gifts.
	void request64205(int id) { SendFmtToGame<"c">(64205, id); }

private:
	void response64200();
	void response64201();
	void response64202();
	void response64203();
	void response64204();
	void response64205();

	Pending<bool> praising;
};

} // namespace mirevale::worship
