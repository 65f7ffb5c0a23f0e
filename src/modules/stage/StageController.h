#pragma once

#include "base/BaseController.h"
#include "modules/pet/PetVo.h"
#include "modules/stage/StageVo.h"

namespace mirevale::stage {

/// Leads the battle platforms. Each belongs to a place of the team and strengthens the pet that stands there; its
/// number is that place, counted from 1. The server keeps and decides everything; the screen shows what it tells.
class StageController : public Controller<StageController> {
public:
	StageController();
	void onReconnect() override { request61200(); }

	/// Opens the platforms at one of the fighting pets.
	void onEnter(int place);

	/// Asks for all platforms.
	void request61200() { SendFmtToGame(61200); }
	// Each pair asks what the next step on a track takes and brings, and makes that step.
	void request61210(int newPoint) { send(61210, newPoint); }
	void request61211(int newPoint) { send(61211, newPoint); }
	void request61220(int newPoint) { send(61220, newPoint); }
	void request61221(int newPoint) { send(61221, newPoint); }
	void request61230(int newPoint) { send(61230, newPoint); }
	void request61231(int newPoint) { send(61231, newPoint); }
	void request61240(int newPoint) { send(61240, newPoint); }
	/// Strengthening takes pets.
	void request61241(int newPoint, const std::vector<pet::PetVo>& pets);

private:
	void response61200();
	void response61210();
	void response61220() { showGrowth(Track::Level); }
	void response61230() { showGrowth(Track::Star); }
	void response61240() { showGrowth(Track::Strength); }
	void response61211() { finishStep(Track::Activation); }
	void response61221() { finishStep(Track::Level); }
	void response61231() { finishStep(Track::Star); }
	void response61241() { finishStep(Track::Strength); }

	void send(int messageId, int newPoint);
	/// Shows what the next step of an activated platform takes and brings.
	void showGrowth(Track track);
	/// Tells the player what has become of a step.
	void finishStep(Track track);
	std::vector<StageStep::Need> readNeeds();

	/// The platform that was asked about last. Replies don't say which one they mean, and whatever they lead to is
	/// asked about this one.
	int point = 0;
};

} // namespace mirevale::stage
