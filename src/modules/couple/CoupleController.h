#pragma once

#include "base/BaseController.h"
#include "modules/couple/CoupleVo.h"

namespace mirevale::couple {

/// Leads love and marriage: flowers, the proposal, and its answer.
class CoupleController : public Controller<CoupleController> {
public:
	CoupleController();

	struct Model {
		std::vector<CoupleVo> couples;
		/// The love that it takes to marry, and what the ring costs.
		int threshold = 0, needGold = 0;
		std::vector<FlowerVo> flowers;
		/// Whether the player waits for the answer to a proposal, and whose.
		bool isProposing = false;
		CoupleVo proposeTarget;
	} model;

	/// Asks for the friends as lovers.
	void getCouplesList() { AskGame(61100); }
	void getFlowersList() { AskGame(61101); }
	void sendFlower(const Key& friendKey, int type, const std::string& words) {
		SendFmtToGame<"kcs">(61102, friendKey, type, words);
	}
	bool startPropose(const Key& friendKey) { return SendFmtToGame<"k">(61104, friendKey); }
	/// Says yes, once.
	void proposeAgree(const Key& proposer) {
		if (!agreed.waits()) agreed.ask<"k">(proposer, 61107, proposer);
	}
	/// Whether a yes is on its way.
	bool isAgreeing() const { return agreed.waits(); }
	void proposeReject(const Key& proposer) { SendFmtToGame<"k">(61108, proposer); }

	/// Lets the player choose flowers for a friend.
	void openSendView(const Admirer& target);
	void openSendView(const CoupleVo& target) { openSendView(Admirer{target.key, target.name, target.job}); }
	/// Lets the player propose to a friend, if both are free.
	void openRingView(const CoupleVo& target);

private:
	void response61100();
	void response61101();
	void response61102();
	void response61103();
	void response61104();
	void response61106();
	void response61107();
	void response61108();
	void response61109();
	void response61110();

	/// To whom the player has said yes.
	Pending<Key> agreed;
};

} // namespace mirevale::couple
