#pragma once

#include "config/FightSkill.h"
#include "core/Runner.h"
#include "playback/FightField.h"
#include "playback/FightReport.h"

#include <optional>

namespace mirevale {

/// Plays battles back on a field. The report has decided everything: each of its actions is laid out as one sequence of
/// steps when its turn comes, whose last step is the next action. So an action ends once, whatever stands in it, and
/// stopping the sequence stops the battle. A screen has one of them for all its battles:
///
///		FightField field{root};
///		FightReportUtils utils{field};
///		...
///		utils.analysisReport(FightUtils::analysisReport(), {.onEnd = [this] { showResult(); }});
///		utils.playReport();
class FightReportUtils : public Runnable {
public:
	/// What a screen wants to know. All may be left out.
	struct Calls {
		/// The battle has ended or was stopped; called once.
		std::function<void()> onEnd;
		/// A line of the battle's log in rich text.
		std::function<void(const std::string&)> showStr;
		/// The round that is played; nothing when there is none any more.
		std::function<void(std::optional<int>)> showRound;
	};

	explicit FightReportUtils(FightField& newField, const FightSettings& newSettings = {});
	~FightReportUtils() override { clock->remove(); }

	/// Puts the fighters of a report on the field, in place of a battle that still plays.
	void analysisReport(FightReport newReport, Calls newCalls);
	void playReport();
	/// How many times as fast as life the next actions are played.
	void setSpeed(double newSpeed) { speed = newSpeed; }
	/// Ends the battle at once, without a word to the screen. Movements that have begun go on.
	void stop();
	/// Does so, too, and shows everybody as the report leaves them.
	void finish();

	/// Whether the screen is shown: only then the battle is heard and critical strikes shake it.
	bool onShow = false;

	/// Moves the white bars.
	void Update(double now, double elapsed) override;

private:
	struct Fighter {
		FightAvatar* avatar = nullptr;
		std::string name;
		/// The mana that was shown last.
		int mp = 0;
		/// Where the hit points are and where the white bar still stands, in per cent.
		double reached = 0, white = 0;
		/// The round in which it fell to come back in a later one; 0 if it didn't.
		int wakesAfter = 0;
	};
	/// What an action does to one fighter.
	struct Blow {
		const FightVo* attack;
		Fighter* actor;
		const FightVo* defense;
		Fighter* target;
		/// Which hit of a combo it is; only the last one counts for the bars.
		size_t hit = 0;
		bool last = true;

		bool onItself() const { return actor == target; }
		bool dodged() const { return defense->state == FightVo::Dodged; }
		/// Whether who is struck strikes back at once.
		bool answered() const { return defense->state == FightVo::Counter && !onItself(); }
		/// Whether it is a good turn for a friend or for itself, which strikes nobody.
		bool helps() const {
			return actor->avatar->side == target->avatar->side && defense->hurts(FightVo::Damage).empty();
		}
	};

	void place(Side side, const std::vector<FighterVo>& team);
	/// Has the pictures of the battle's effects loaded one after another, not in the middle of a blow.
	void loadPictures();
	Fighter* find(const FightVo& record);
	void playNext();
	void end();

	// Laying out an action: then() adds a step, wait() the seconds before the next one.
	void then(std::function<void()> step) { steps.push_back(call(std::move(step))); }
	void wait(double seconds) { steps.push_back(delay(seconds)); }
	void layOut(const FightAction& action);
	void layOutRevivals(int round);
	void layOutAmounts(Fighter& fighter, const std::vector<int>& amounts, bool gains);
	void layOutAttack(Fighter& actor, const FightVo& attack);
	void layOutBlows(const std::vector<Blow>& blows);
	void layOutCounter(const Blow& blow);

	// What happens in the steps.
	void dimFor(const std::vector<Blow>& blows);
	void strike(Fighter& actor, const FightVo& attack, size_t hits);
	void shoot(const Blow& blow, const Config::FightSkillRow& pictures);
	void land(const std::vector<Blow>& blows);
	void hit(const Blow& blow);
	void fall(Fighter& fighter, const FightVo& record);
	void showValues(Fighter& fighter, const FightVo& record);
	/// Shows what somebody has when its turn comes, before it gets anything back for its strike.
	void showBurden(Fighter& fighter, const FightVo& record);
	void showImpact(const Blow& blow);
	void showAmount(const Blow& blow);
	void showState(FightAvatar& avatar, int state);
	void showReturned(FightAvatar& avatar, const FightVo& attack);
	void showResisted(Fighter& fighter, const FightVo& record);
	void playArea(Side side, const Config::FightSkillRow& pictures);
	void playSound(const std::string& name);
	void tell(const FightAction& action, const FightVo& target);
	/// Whether a critical strike or an execution is shown as one.
	bool isCritical(const FightVo& attack) const {
		return onShow && (attack.state == FightVo::Critical || attack.state == FightVo::Execution);
	}
	/// Something that happens beside the sequence; stopping the battle stops it too.
	void later(double seconds, std::function<void()> function) { clock->after(seconds, std::move(function)); }

	FightField& field;
	const FightSettings settings;
	double speed;
	FightReport report;
	Calls calls;
	size_t next = 0;
	std::map<Key, Fighter> fighters;

	std::vector<Action> steps;
	/// Carries the sequence and everything that happens beside it.
	Ref<Node> clock;
};

} // namespace mirevale
