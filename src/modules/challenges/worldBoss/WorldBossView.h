#pragma once

#include "engine/ui/CheckBox.h"
#include "modules/challenges/worldBoss/WorldBossVo.h"
#include "ui/ScreenView.h"

namespace mirevale::worldBoss {

/// The fight against the world boss: everybody strikes it once a round, and who is in a hurry strikes in between.
class WorldBossView : public ScreenView {
public:
	WorldBossView();

	void onEnter() override;
	void onExit() override;

private:
	/// The two ways to attack.
	enum Attack { None, Immediate, Strong };

	void show(const WorldBossVo& now);
	/// Has the latest hit rise from the boss, once.
	void showHit(const WorldBossVo& now);
	/// Whether the player has just attacked, or has it done by itself.
	bool rests() const;
	/// Shows the time, and whether the player can attack.
	void showRound();
	void tick();

	/// Asks the player if it costs something, and then attacks.
	void choose(Attack kind);
	void attack(Attack kind, bool asks);
	void attacked(Attack kind);
	/// Starts or ends the attacks that go on by themselves.
	void chooseAuto(Attack kind, bool checked);
	void setAutoFight(Attack kind);
	void autoAttack();

	void playEffect(Attack kind);
	void playHit(Vec2 place, float size, double frame);
	void flyLabel(const std::string& text);

	Known<WorldBossVo>& boss;
	Ref<Node> picture;
	Ref<CheckBox> boxes[3];
	Attack automatic = None;
	TimeLeft restTime;
	/// The player's place on the ranking, 0 for none.
	int myPlace = 0;
	/// When something of the boss was told last, and when a hit was shown.
	double toldAt = 0, hitAt = 0;
	/// Carries the ticks, and the automatic attacks.
	Ref<Node> ticker = make<Node>(), loop = make<Node>();
};

} // namespace mirevale::worldBoss
