#pragma once

#include "base/BaseController.h"
#include "modules/pet/PetVo.h"
#include "modules/stage/StageVo.h"

#include <map>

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
	void request61200() { AskGame(61200); }
	// Each pair asks what the next step on a track takes and brings, and makes that step. The latter asks at once about
	// the one behind it: the button waits for that too.
	void request61210(int point) { send(61210, point); }
	void request61211(int point) { send(61211, point); }
	void request61220(int point) { send(61220, point); }
	void request61221(int point) {
		if (send(61221, point)) request61220(point);
	}
	void request61230(int point) { send(61230, point); }
	void request61231(int point) {
		if (send(61231, point)) request61230(point);
	}
	void request61240(int point) { send(61240, point); }
	/// Strengthening takes pets.
	void request61241(int point, const std::vector<pet::PetVo>& pets);

private:
	void response61200();
	void response61210();
	void response61220() { showGrowth(Track::Level, answered(61220)); }
	void response61230() { showGrowth(Track::Star, answered(61230)); }
	void response61240() { showGrowth(Track::Strength, answered(61240)); }
	void response61211() { finishStep(Track::Activation, answered(61211)); }
	void response61221() { finishStep(Track::Level, answered(61221)); }
	void response61231() { finishStep(Track::Star, answered(61231)); }
	void response61241() { finishStep(Track::Strength, answered(61241)); }

	bool send(int messageId, int point);
	/// The platform that the present reply is about, or 0 when nobody has asked.
	int answered(int messageId);
	/// Shows what the next step of an activated platform takes and brings.
	void showGrowth(Track track, int point);
	/// Tells the player what has become of a step.
	void finishStep(Track track, int point);
	std::vector<StageStep::Need> readNeeds();

	/// The platforms that were asked about, by the id of the message: replies don't say which one they mean.
	std::map<int, Pending<int>> questions;
};

} // namespace mirevale::stage
