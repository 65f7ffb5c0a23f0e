#pragma once

#include "base/BaseController.h"
#include "modules/fashion/FashionVo.h"

namespace mirevale::fashion {

/// Leads the costumes in which the trainer is seen: which there are, the one that is worn, and how they are
/// strengthened. It keeps nothing; what the server tells goes on to the screen.
class FashionController : public Controller<FashionController> {
public:
	FashionController();
	/// What was done before the link broke shows in the list.
	void onReconnect() override { request61501(); }

	/// Asks for all costumes, and for the suits that they belong to.
	void request61501() { AskGame(61501); }
	void request61504() { AskGame(61504); }
	/// Puts on a costume.
	void request61502(int type) { SendFmtToGame<"c">(61502, type); }
	/// Strengthens a costume; gives it a star. Both ask at once what the next step takes: the button waits for that
	/// too.
	void request61503(int type);
	void request61507(int type);
	/// Asks what that would take and bring.
	void request61505(int type);
	void request61506(int type);

private:
	void response61501();
	void response61502();
	void response61503() { improved(); }
	void response61504();
	void response61505();
	void response61506();
	void response61507() { improved(); }
	void response61508();
	/// Reads whether a costume has grown.
	void improved();
	/// The trainer's power has changed, and with it that of its pets.
	void askPower();

	/// The costumes that were asked about.
	Pending<int> strengths, stars;
};

} // namespace mirevale::fashion
