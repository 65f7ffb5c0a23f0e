#pragma once

#include "base/BaseController.h"
#include "modules/guardian/GuardianEvents.h"

namespace mirevale::guardian {

/// The player's guardians as the server told of them last.
struct GuardianModel {
	/// The one that fights first, then those that protect, then the others, the strongest first.
	std::vector<GuardianVo> guardian_list;
	std::vector<ChipVo> chip_list;
	/// The power of all that fight or protect; -1 before it was known.
	int64_t guardian_total_fight_num = -1;

	/// The guardian that fights, or nothing.
	const GuardianVo* guardian_on_fight() const;
	/// The one that protects an entry of the pet bar, 1 to 6, or nothing.
	const GuardianVo* protector(int entry) const;
};

/// Leads the guardian beasts: one fights beside the pets, others each protect one. They eat, win stars and are refined,
/// are made of chips and taken apart.
class GuardianController : public Controller<GuardianController> {
public:
	GuardianController();
	void onReconnect() override { request58001(); }

	GuardianModel model;

	/// Opens the screen of the guardian that fights, or the choice of one.
	void onEnter();
	/// Opens the guardian that protects an entry of the pet bar, or the choice of one.
	void onEnter(int entry);

	/// Asks for all guardians.
	void request58001() { AskGame(58001); }
	/// Has a guardian protect an entry of the pet bar; 0 ends it.
	void request58002(const GuardianVo& guardian, int entry);
	/// Has a guardian fight.
	void request58003(const GuardianVo& guardian);
	/// Feeds a guardian, and asks what that would bring; with onekey the server chooses the food.
	bool request58010(const GuardianVo& guardian, const std::vector<Portion>& food);
	bool request58011(const GuardianVo& guardian, const std::vector<Portion>& food = {}, bool onekey = false);
	/// Gives a guardian another star, and asks what that takes. Who makes a step also asks about the next one, so that
	/// the button waits until its price is there.
	void request58021(const GuardianVo& guardian);
	void request58022(const GuardianVo& guardian);
	/// Asks how far a guardian is refined, and refines it.
	void request58030(const GuardianVo& guardian);
	bool request58031(const GuardianVo& guardian, const std::vector<Portion>& stones);
	/// Asks for the chips, and makes a guardian of them.
	void request58040() { AskGame(58040); }
	void request58041(const ChipVo& chip) { SendFmtToGame<"i">(58041, chip.chip_id); }
	/// Asks what comes out of a guardian (1), and takes it apart (2).
	enum Decompose { Preview = 1, Done = 2 };
	void request58043(const Key& guardian, Decompose opration);

private:
	void response58001();
	/// Handles the answers about who fights and who protects.
	void changed();
	/// Handles the answers to whatever raises a guardian, and brings up to date all that follows from it.
	void grown();
	void response58011();
	void response58022();
	void response58030();
	void response58040();
	void response58041();
	void response58043();
	bool send(int messageId, const GuardianVo& guardian, const std::vector<Portion>& goods);
};

} // namespace mirevale::guardian
