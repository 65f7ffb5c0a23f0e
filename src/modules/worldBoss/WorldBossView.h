#pragma once

#include "base/ScreenView.h"
#include "engine/ui/CheckBox.h"

namespace mirevale::worldBoss {

struct WorldBossVo;

/// The fight against the world boss: everybody strikes it once a round, and who is in a hurry strikes in between.
class WorldBossView : public ScreenView {
public:
	WorldBossView();

	void onEnter() override;
	void onExit() override;

private:
	enum class State {
		/// The boss isn't up, or nothing is known of it yet.
		Waiting,
		/// The player may attack.
		Fighting,
		/// The player has attacked and rests.
		Cooling,
		/// The attacks go on by themselves.
		Automatic,
	};
	/// The two ways to attack.
	enum Attack { None, Immediate, Strong };

	void setState(State newState);
	const WorldBossVo* boss() const;

	/// Shows the record and counts anew.
	void setInfo(bool withHit);
	void showHit(const WorldBossVo& vo);
	void showPrices(const WorldBossVo& vo);
	void tick();
	void endRound();
	void showCount();

	/// Asks the player if it costs something, and then attacks.
	void choose(Attack attack);
	void attack(Attack attack);
	/// Starts or ends the attacks that go on by themselves.
	void chooseAuto(Attack attack, bool checked);
	void setAutoFight(Attack attack);
	void autoAttack();

	void playEffect(int kind);
	void playHit(Vec2 place, float size, double frame);
	void flyLabel(const std::string& text);

	Ref<Node> picture;
	Ref<CheckBox> boxes[3];
	State state = State::Waiting;
	Attack automatic = None;
	/// Seconds left in the round, and ticks until the player has rested.
	int count = 0, cooldown = 0;
	/// The player's place on the ranking, 0 for none.
	int myPlace = 0;
	/// When a hit was shown last.
	double hitAt = 0;
	/// Carries the ticks, and the automatic attacks.
	Ref<Node> ticker, loop;
};

} // namespace mirevale::worldBoss
