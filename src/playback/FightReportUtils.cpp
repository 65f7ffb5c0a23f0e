/*
 * Plays a decided battle back on a field by turning each action into a sequence of timed steps.
 * analysisReport must come first, since it places the fighters; playReport then starts a chain in
 * which playNext lays out one action and adds a last step that asks for the next. The methods that
 * lay out only plan, and the later ones act when their step comes. Between actions the table of
 * fighters remembers bars, mana and who is to wake up. finish skips the rest of the steps and
 * shows everybody's last record at once.
 */
#include "playback/FightReportUtils.h"

#include "config/Skill.h"
#include "core/utils.h"
#include "engine/base/Random.h"
#include "engine/base/Utf8.h"
#include "playback/FightLog.h"
#include "playback/fight_lang.h"
#include "ui/AudioManager.h"
#include "ui/CacheManager.h"
#include "ui/UITools.h"

#include <numbers>

namespace mirevale {

namespace {

constexpr const char *redFont = "fonts/fight_1.fnt", *orangeFont = "fonts/fight_2.fnt", *blueFont = "fonts/fight_3.fnt";
constexpr const char* greenFont = "fonts/buff_12.fnt";
constexpr int effectZ = 5;
/// The element whose skills for a whole side strike again and again.
constexpr int thunder = 1;

/// The pictures of a skill; nothing for plain attacks and skills without any.
const Config::FightSkillRow* picturesOf(const FightVo& attack) {
	// Two lookups follow each other, and either may find nothing: the skill's row names its
	// pictures through eff_skill. Callers have to expect null.
	const auto* skill = attack.skill_id > 0 ? Config::Skill.find(attack.skill_id) : nullptr;
	return skill ? Config::Fight_skill.find(skill->eff_skill) : nullptr;
}

// A true result also means that picturesOf finds a row, which layOutBlows and land rely on when
// they use it without a test.
bool coversSide(const FightVo& attack) {
	const auto* pictures = picturesOf(attack);
	return pictures && pictures->aoe == 1;
}

std::string castOf(const Config::FightSkillRow& pictures) {
	return fmt::format("eff_att{}_{}", pictures.id, pictures.att);
}
std::string shotOf(const Config::FightSkillRow& pictures) {
	return fmt::format("eff_shoot{}_{}", pictures.id, pictures.shoot);
}
std::string hitOf(const Config::FightSkillRow& pictures) {
	return fmt::format("eff_def{}_{}", pictures.id, pictures.def);
}

// The minus comes with the number itself: 5 becomes "+5", -5 stays "-5", and 0 gets no sign.
std::string signedAmount(int64_t amount) { return fmt::format("{}{}", amount > 0 ? "+" : "", amount); }

bool isGain(int kind) { return kind == FightVo::Gain || kind == FightVo::LaterGain || kind == FightVo::OtherLaterGain; }

/// How high above the middle of a fighter a hit effect stands; the strong ones come out of the ground or the sky.
float heightOf(const Config::FightSkillRow& pictures) {
	return pictures.def == 1 ? 20 : pictures.id == thunder ? 152 : 77;
}

/// In a combo of critical strikes those are told that are much harder than the least one, or all when three are not.
bool standsOut(const FightVo& attack, const FightVo& defense, int64_t amount) {
	const auto& hits = defense.hurts(FightVo::Damage);
	if (attack.is_double != 1 || hits.size() < 2) return true;
	// Hits of 100, 120 and 160 set the bar at 150, so only 160 stands out. Hits of 100, 110 and
	// 120 are three below it, so each of them is told.
	double much = 1.5 * *std::min_element(hits.begin(), hits.end());
	return static_cast<double>(amount) >= much ||
	       std::count_if(hits.begin(), hits.end(), [much](int hit) { return hit < much; }) == 3;
}

std::string firstCharacters(std::string_view text, int count) {
	// Counts whole characters and not bytes, so that a Chinese name is not cut within one. A
	// shorter text is returned as it is.
	size_t end = 0;
	while (count-- > 0 && end < text.size()) nextCharacter(text, end);
	return std::string(text.substr(0, end));
}

} // namespace

FightReportUtils::FightReportUtils(FightField& newField, const FightSettings& newSettings)
    : field(newField)
    , settings(newSettings)
    , speed(newSettings.speed)
    , clock(make<Node>()) {
	// The clock shows nothing. It carries the running sequence, so stopping its actions drops all
	// steps still to come.
	field.root->add(clock);
}

// ---- The battle as a whole ----

void FightReportUtils::analysisReport(FightReport newReport, Calls newCalls) {
	// Waiting steps hold references into the report and pointers into the table of fighters, so
	// they must be gone before either is replaced.
	stop();
	report = std::move(newReport);
	calls = std::move(newCalls);
	next = 0;
	fighters.clear();
	field.clear();
	place(Side::Attackers, report.attackers);
	place(Side::Defenders, report.defensers);
	loadPictures();
}

void FightReportUtils::loadPictures() {
	if (!field.isSeen()) return;
	// These four belong to no skill row: the plain strike and its impact, the burst when a skill
	// is gathered, and the effect of help.
	std::vector<std::string> names{"eff_normal_att_1", "eff_normal_def_1", "eff_boom_1", "eff_buff_12"};
	auto need = [&](std::string name) {
		if (std::find(names.begin(), names.end(), name) == names.end()) names.push_back(std::move(name));
	};
	for (const FightAction& action : report.reports) {
		const auto* pictures = picturesOf(action.attack);
		if (!pictures) continue;
		need(castOf(*pictures));
		if (pictures->shoot > 0) need(shotOf(*pictures));
		if (pictures->def > 0) need(hitOf(*pictures));
	}
	double at = 0;
	// Spreads the loading, one sheet every 0.04 seconds, so the tenth comes after 0.4 seconds and
	// not all in the same moment.
	for (const std::string& name : names)
		later(at += 0.04, [name] { the<CacheManager>().addPngCache(fmt::format("effect/{}.png", name)); });
}

void FightReportUtils::place(Side side, const std::vector<FighterVo>& team) {
	for (const FighterVo& vo : team) {
		FightAvatar* avatar = field.avatar(side, vo.pos);
		if (!avatar) {
			// Without an entry in the table, find gives null for this fighter, and whatever the
			// report says of it is passed over.
			log("{} has no place {} in the battle.", vo.name, vo.pos);
			continue;
		}
		double hp = percentOf(vo.hp, vo.hp_max);
		// Both bars start at the same value, so that nothing trails until the first loss.
		fighters[vo.key] = {avatar, vo.name, vo.mp, hp, hp};
		avatar->setVo(vo);
		avatar->setBarVisible(vo.pos > 0);
		// A guardian stays hidden until its own turn brings it in. Others may enter the battle
		// already fallen.
		if (vo.pos == 0)
			avatar->root->setVisible(false);
		else if (vo.hp <= 0)
			avatar->playDeadEff(onShow);
		if (side == Side::Defenders && vo.pos > 0 && calls.showStr) calls.showStr(FightLog::encounter(vo));
	}
}

void FightReportUtils::playReport() {
	// Registers for Update, which lets the white bars follow; stop takes it off again.
	the<Runner>().AddRunObj(*this, 3);
	playNext();
}

void FightReportUtils::playNext() {
	// An empty report ends at once. The counter moves on before the steps run, and the list of
	// steps is emptied as it is handed over, so the next action starts with a fresh one. An action
	// whose actor is unknown adds no steps, and the chain simply goes on.
	if (next == report.reports.size()) return end();
	layOut(report.reports[next++]);
	then([this] { playNext(); });
	clock->run(sequence(std::exchange(steps, {})));
}

void FightReportUtils::end() {
	stop();
	// The calls are taken out before they are used, because onEnd may start another battle with
	// calls of its own, which must not be wiped afterwards.
	Calls told = std::exchange(calls, {});
	if (told.showRound) told.showRound({});
	if (told.onEnd) told.onEnd();
}

void FightReportUtils::stop() {
	the<Runner>().RemoveRunObj(*this);
	clock->stopActions();
	// A playback that is broken off during a guardian's turn would otherwise leave the field dark.
	field.dim(false);
}

void FightReportUtils::finish() {
	stop();
	// A later record replaces an earlier one, and within an action a target's record replaces the
	// actor's. Whoever is left here has the state in which the battle let go of it.
	std::map<Fighter*, const FightVo*> last;
	for (const FightAction& action : report.reports) {
		last[find(action.attack)] = &action.attack;
		for (const FightVo& defense : action.defense_list) last[find(defense)] = &defense;
	}
	// Records of fighters without a place all gather under null, so one erase removes them.
	last.erase(nullptr);
	for (auto [fighter, record] : last) {
		FightAvatar& avatar = *fighter->avatar;
		FightVo now = *record;
		// A last record may show somebody fallen who would have risen in a later round that was
		// skipped. It gets about the 30 per cent that layOutRevivals gives: of 1000 points, 300.
		// If the battle ended in the round of the fall, it stays down.
		if (now.hp <= 0 && now.relife == FightVo::comesBack && now.round < report.rewards.round)
			now.hp = now.hp_max / 10 * 3;
		if (avatar.isDeath && now.hp > 0) avatar.relife(onShow, speed);
		if (avatar.vo().type == FighterVo::Guardian) avatar.leave(0.2);
		showValues(*fighter, now);
		// Update no longer runs after stop, so the white bar has to be set directly.
		avatar.setWhiteBar(fighter->reached);
		avatar.showBuffer(now.buff);
		fall(*fighter, now);
	}
}

void FightReportUtils::Update(double, double) {
	for (auto& [key, fighter] : fighters) {
		double gap = fighter.white - fighter.reached;
		if (gap <= 0) continue;
		// A wide gap closes fast and the rest slowly. From 100 down to 60 it takes six steps of 5
		// to reach 70, where the gap is 10, and then twenty steps of 0.5. The lower limit keeps
		// the bar from running past the hit points.
		fighter.white = std::max(fighter.reached, fighter.white - (gap > 12 ? 5 : 0.5));
		fighter.avatar->setWhiteBar(fighter.white);
	}
}

FightReportUtils::Fighter* FightReportUtils::find(const FightVo& record) {
	auto found = fighters.find(record.key);
	return found == fighters.end() ? nullptr : &found->second;
}

// ---- Laying out an action ----

void FightReportUtils::layOut(const FightAction& action) {
	const FightVo& attack = action.attack;
	Fighter* actor = find(attack);
	if (!actor) return;
	std::vector<Blow> blows;
	// Targets without a place are left out, so the list may be empty although the action names
	// somebody.
	for (const FightVo& defense : action.defense_list)
		if (Fighter* target = find(defense)) blows.push_back({&attack, actor, &defense, target});
	bool guardian = actor->avatar->vo().type == FighterVo::Guardian;

	// The step keeps its own copy of the blows, since the list is cut and changed below before any
	// step runs. The attack may be held by reference because the report stays as it is until stop
	// has dropped the steps.
	then([=, this, &attack] {
		showBurden(*actor, attack);
		if (guardian) dimFor(blows);
	});
	layOutRevivals(attack.round);
	then([=, this, &attack] { showResisted(*actor, attack); });
	layOutAmounts(*actor, attack.hurts(FightVo::Gain), true);
	layOutAmounts(*actor, attack.hurts(FightVo::Loss), false);

	// A stunned fighter only waits. What it gained, lost and resisted was shown above, as that
	// happens to it all the same.
	if (attack.state == FightVo::Stunned) {
		wait(0.5 / speed);
	} else {
		then([=, &attack] { actor->avatar->showBuffer(attack.buff); });
		// A combo strikes its one target as often as that takes damage.
		size_t hits = 1;
		if (attack.is_double == 1 && !blows.empty()) {
			blows.resize(1);
			// Three damage amounts make three strikes, and a combo without any, such as a dodged
			// one, still makes one.
			hits = std::max<size_t>(1, blows[0].defense->hurts(FightVo::Damage).size());
		}
		for (size_t hit = 0; hit < hits; ++hit) {
			for (Blow& blow : blows) {
				// The number picks the amount of this strike, and the flag marks the one after
				// which values, buffs and falls are shown. Each step copies the list, so the next
				// round of the loop does not change what was planned here.
				blow.hit = hit;
				blow.last = hit + 1 == hits;
			}
			layOutAttack(*actor, attack);
			then([=, this, &action] {
				// Mana and the length of the combo belong to the whole action and are shown with
				// the first strike only, while the log waits for the last.
				if (hit == 0) strike(*actor, action.attack, hits);
				for (const Blow& blow : blows)
					if (blow.last) tell(action, *blow.defense);
			});
			layOutBlows(blows);
		}
		if (!blows.empty()) layOutCounter(blows.back());
	}

	if (guardian) {
		then([=, this] {
			field.dim(false);
			actor->avatar->leave(0.2);
		});
		wait(0.2);
	} else {
		// Whoever acts may fall of what it bore or got back.
		then([=, this, &attack] {
			showValues(*actor, attack);
			fall(*actor, attack);
		});
	}
}

// An answer is the same blow with the roles exchanged: the target's record serves as the attack,
// and whoever acted is hit by it. The log gets an action built the same way, with the old attack
// as its only target.
void FightReportUtils::layOutCounter(const Blow& blow) {
	if (!blow.answered()) return;
	then([=, this] {
		blow.target->avatar->flyLabel(orangeFont, std::string(fight_lang["content35"]));
		blow.target->avatar->leap(speed);
	});
	// Whatever the one who gets it back is said to do, that was the last blow.
	layOutBlows({{blow.defense, blow.target, blow.attack, blow.actor}});
	then([=, this] { tell({*blow.defense, {*blow.attack}}, *blow.attack); });
	wait(0.25 / speed);
}

void FightReportUtils::layOutRevivals(int round) {
	bool any = false;
	for (auto& [key, fighter] : fighters) {
		// Zero means that nobody has to wake. Who fell in round 4 stays down through the other
		// actions of round 4 and rises before the first one of a later round.
		if (fighter.wakesAfter == 0 || fighter.wakesAfter == round) continue;
		// Cleared while planning and not in the step, so a revival is laid out once.
		fighter.wakesAfter = 0;
		any = true;
		then([=, this, &fighter] {
			fighter.avatar->relife(onShow, speed);
			// Both values are set together, so the white bar has nothing to catch up with.
			fighter.reached = fighter.white = 30;
			fighter.avatar->setWhiteBar(30);
			fighter.avatar->flyLabel(greenFont, std::string(fight_lang["content38_5"]), settings.wordTime / speed);
		});
	}
	// One wait serves all who rise, since they do it at the same time.
	if (any) wait(1 / speed);
}

void FightReportUtils::layOutAmounts(Fighter& fighter, const std::vector<int>& amounts, bool gains) {
	for (int amount : amounts) {
		wait(0.3 / speed);
		then([=, avatar = fighter.avatar] {
			// The sign comes from the kind and not from the record, so -50 among the gains flies
			// off as "+50". The wider type is needed because the lowest int has no positive
			// counterpart in its own range.
			int64_t size = std::abs(int64_t{amount});
			avatar->flyLabel(gains ? greenFont : redFont, signedAmount(gains ? size : -size));
		});
	}
	if (!amounts.empty()) wait(0.3 / speed);
}

void FightReportUtils::layOutAttack(Fighter& actor, const FightVo& attack) {
	FightAvatar& avatar = *actor.avatar;
	bool guardian = avatar.vo().type == FighterVo::Guardian, casts = attack.skill_id > 0;
	const auto* pictures = picturesOf(attack);
	if (guardian) {
		// This time is not divided by the speed, so a guardian's entrance lasts equally long at
		// every speed.
		double coming = casts ? 0.5 : 0.3;
		then([=, &avatar] { avatar.come(coming); });
		wait(coming);
	}
	if (!casts) {
		then([=, this, &avatar] {
			avatar.leap(speed);
			avatar.playEffect("eff_normal_att_1", 8, 0.1 / speed, 2, 20, 1);
			playSound("attack_claw");
		});
		// A plain attack ends here: its blows may land once the leap is over.
		return wait(FightAvatar::leapTime / speed);
	}
	then([=, this, &avatar, &attack] {
		avatar.flyLabel("fonts/skill_name.fnt", firstCharacters(Config::Skill[attack.skill_id].name, 4));
		avatar.playEffect("eff_boom_1", 5, 0.12 / speed, 2, 60);
		avatar.gather(speed);
	});
	// Gathering and releasing are waited for in full, so at speed 2 a skill takes (0.6 + 0.28) / 2
	// = 0.44 seconds before its blows are laid out.
	wait(FightAvatar::gatherTime / speed);
	then([=, this, &avatar] {
		avatar.release(speed);
		// A skill without pictures borrows the effect and the sound of the plain attack.
		if (pictures)
			avatar.playEffect(castOf(*pictures), pictures->att_max, 0.1 / speed, 2.5, 50);
		else
			avatar.playEffect("eff_normal_att_1", 8, 0.1 / speed, 2, 20, 1);
		playSound(pictures ? fmt::format("attack_{}", pictures->id) : "attack_claw");
	});
	wait(FightAvatar::releaseTime / speed);
}

void FightReportUtils::layOutBlows(const std::vector<Blow>& blows) {
	if (blows.empty()) return;
	// The blows of one call share their attack and their strike, so the last one speaks for all
	// when the waits are chosen.
	const Blow& blow = blows.back();
	const auto* pictures = picturesOf(*blow.attack);
	// What covers a whole side is there at once, unless something has to fly there first.
	bool area = coversSide(*blow.attack);
	// The row of pictures is read here only if the blow covers a side, in which case there is one.
	// A side gets a single shot, other blows one for each target.
	if (!blow.onItself() && (!area || pictures->shoot > 0)) {
		then([=, this] {
			if (pictures && pictures->shoot > 0)
				for (size_t i = 0; i < (area ? 1 : blows.size()); ++i) shoot(blows[i], *pictures);
		});
		// As long as a shot needs to arrive. Blows without a shot wait too, which gives the
		// attacker's movement time.
		wait(0.3 / speed);
	}
	then([=, this] { land(blows); });
	// In a combo the next strike follows without a pause, and only the last lets the targets come
	// to rest.
	if (!blow.last) return;
	wait((blow.onItself() || blow.dodged() ? 0.5 : FightAvatar::recoilTime + settings.pause) / speed);
	if (area) wait(settings.areaPause / speed);
}

// ---- What happens in the steps ----

void FightReportUtils::strike(Fighter& actor, const FightVo& attack, size_t hits) {
	FightAvatar& avatar = *actor.avatar;
	// Compares with the mana remembered from the last action: 40 before and 65 now fly off as
	// "+25". A fall in mana is taken over silently.
	if (attack.mp > actor.mp) avatar.flyLabel(blueFont, fmt::format("+{}", int64_t{attack.mp} - actor.mp));
	actor.mp = attack.mp;
	if (hits > 1) avatar.flyLabel(blueFont, fmt::format("{}{}", hits, fight_lang["content32"]));
	for (int kind : {FightVo::LaterGain, FightVo::OtherLaterGain}) {
		// The count starts anew for each kind, so the first amounts of both appear together after
		// 0.25 seconds at speed 1. These labels run beside the steps and do not hold them up.
		double at = 0;
		for (int amount : attack.hurts(kind))
			later(at += 0.25 / speed, [=, &avatar] {
				if (amount > 0) avatar.flyLabel(greenFont, fmt::format("+{}", amount));
			});
	}
	// Either told once here or with each blow in hit, so the setting keeps it from appearing
	// twice.
	if (!settings.tellsEachReturn) showReturned(avatar, attack);
}

void FightReportUtils::shoot(const Blow& blow, const Config::FightSkillRow& pictures) {
	if (!field.isSeen()) return;
	Vec2 from = blow.actor->avatar->getDefaultPos(), to = blow.target->avatar->getDefaultPos();
	if (pictures.aoe == 1) to = field.middle(blow.target->avatar->side);
	std::string name = shotOf(pictures);
	auto shot = UITools::createAnimate(name, name + "_", 1, pictures.shoot_max, {.delay = 0.04, .forever = true});
	shot->setAnchor({1, 0.5f});
	shot->setScale(1.8f);
	shot->setPosition(from);
	// The picture points to the right, with its tip as the anchor. The sign is turned because the
	// engine counts rotation clockwise: a target straight above gives 90 degrees and a rotation of
	// -90.
	shot->setRotation(-std::atan2(to.y - from.y, to.x - from.x) * 180 / std::numbers::pi_v<float>);
	shot->run(sequence(moveTo(0.3 / speed, to), removeSelf()));
	field.root->add(shot, effectZ);
}

void FightReportUtils::land(const std::vector<Blow>& blows) {
	const FightVo& attack = *blows.front().attack;
	const auto* pictures = picturesOf(attack);
	auto struck =
	    std::find_if(blows.begin(), blows.end(), [](const Blow& blow) { return !blow.dodged() && !blow.helps(); });
	if (struck != blows.end()) {
		bool area = coversSide(attack);
		if (area) playArea(struck->target->avatar->side, *pictures);
		playSound(pictures ? fmt::format("beattack_{}", pictures->id) : "beattack_claw");
		if (area || isCritical(attack))
			for (const auto& ground : field.grounds) UITools::shake(*ground, area ? 20 : 3);
	}
	for (const Blow& blow : blows) hit(blow);
	// What was thrown back hurts now, but an answer only when it comes.
	if (const Blow& blow = blows.back(); blow.last && !blow.answered()) showValues(*blow.actor, attack);
}

void FightReportUtils::hit(const Blow& blow) {
	const FightVo& defense = *blow.defense;
	FightAvatar& avatar = *blow.target->avatar;
	// Within a combo the bars wait for the last strike, since the record holds only the values
	// after all of them.
	if (blow.last) showValues(*blow.target, defense);
	if (settings.tellsEachReturn) showReturned(*blow.actor->avatar, *blow.attack);
	if (blow.dodged()) {
		avatar.dodge(speed);
		avatar.flyLabel("fonts/buff_1.fnt", "MISS");
		playSound("miss");
	} else {
		showResisted(*blow.target, defense);
		if (blow.helps())
			avatar.playEffect("eff_buff_12", 6, 0.1 / speed, 1.6f);
		else
			showImpact(blow);
		showAmount(blow);
		// The word for the state comes a little after the amount, so the two labels do not rise on
		// top of each other.
		later(0.4 / speed, [=, this, &avatar, state = defense.state] { showState(avatar, state); });
	}
	if (!blow.last) return;
	// Comes after the values, so the bar is empty before the figure falls. The buffs follow last,
	// because falling changes what may be shown of them.
	fall(*blow.target, defense);
	// Who acts on itself has had its buffs shown from the attack's record already, in layOut.
	if (!blow.onItself()) avatar.showBuffer(defense.buff);
}

void FightReportUtils::showImpact(const Blow& blow) {
	FightAvatar& avatar = *blow.target->avatar;
	const auto* pictures = picturesOf(*blow.attack);
	if (!pictures)
		avatar.playEffect("eff_normal_def_1", 5, 0.12 / speed, 2);
	else if (pictures->def > 0 && pictures->aoe != 1)
		avatar.playEffect(hitOf(*pictures), pictures->def_max, 0.12 / speed, 2.5, heightOf(*pictures));
	if (!blow.onItself()) avatar.recoil(speed, isCritical(*blow.attack) ? 2 : 1);
}

void FightReportUtils::showAmount(const Blow& blow) {
	const FightVo &attack = *blow.attack, &defense = *blow.defense;
	if (defense.hurt.empty()) return;
	// Damage comes first in the list of kinds and counts more than what else happened.
	const auto& [kind, amounts] = *defense.hurt.begin();
	// A strike beyond the end of the list repeats the last amount: with two amounts, the third
	// strike shows the second one.
	int64_t amount = std::abs(int64_t{amounts[std::min(blow.hit, amounts.size() - 1)]});
	bool gain = isGain(kind);
	std::string text = signedAmount(gain ? amount : -amount);
	// The order matters: nothing lost gets no word even from a critical strike, and an execution
	// is called that before it is called critical.
	if (amount == 0)
		text = "-0";
	else if (attack.state == FightVo::Execution)
		text = std::string(fight_lang["content36"]) + text;
	else if (isCritical(attack) && standsOut(attack, defense, amount))
		text = std::string(fight_lang["content30"]) + text;
	blow.target->avatar->flyLabel(gain ? greenFont : redFont, text);
}

void FightReportUtils::showState(FightAvatar& avatar, int state) {
	struct Word {
		int state;
		const char *text, *font;
		bool isLong;
	};
	static constexpr Word words[] = {
	    {FightVo::Stunned, "content37", "fonts/buff_4.fnt", false},
	    {FightVo::Silenced, "content38", "fonts/buff_1.fnt", false},
	    {FightVo::Reflection, "content38_1", orangeFont, true},
	    {FightVo::Redemption, "content38_2", "fonts/buff_2.fnt", true},
	    {FightVo::Immunity, "content38_3", blueFont, true},
	    {FightVo::OtherImmunity, "content38_4", blueFont, true},
	};
	for (const Word& word : words) {
		// A state without a row in the table is passed over in silence, and a reflection also when
		// the settings do not want it told.
		if (word.state != state || (state == FightVo::Reflection && !settings.tellsReflection)) continue;
		avatar.flyLabel(word.font, std::string(fight_lang[word.text]),
		                word.isLong ? std::optional(settings.wordTime / speed) : std::nullopt);
	}
}

void FightReportUtils::showReturned(FightAvatar& avatar, const FightVo& attack) {
	auto show = [&](int kind, const char* word, const char* font) {
		for (int amount : attack.hurts(kind))
			avatar.flyLabel(font, fmt::format("{}-{}", fight_lang[word], amount), settings.wordTime / speed);
	};
	show(FightVo::Reflected, "content38_6", orangeFont);
	show(FightVo::Revenge, "content38_7", redFont);
}

void FightReportUtils::showResisted(Fighter& fighter, const FightVo& record) {
	for (size_t i = 0; i < record.def_eff.size(); ++i)
		later(settings.resistDelay / speed,
		      [avatar = fighter.avatar] { avatar->flyLabel(blueFont, std::string(fight_lang["content38_3"])); });
}

void FightReportUtils::showValues(Fighter& fighter, const FightVo& record) {
	// Only the hit points jump to the new value here. The white bar stays behind, and Update
	// brings it down.
	fighter.reached = percentOf(record.hp, record.hp_max);
	fighter.avatar->setBarValue(fighter.reached, percentOf(record.mp, record.mp_max));
}

void FightReportUtils::showBurden(Fighter& fighter, const FightVo& record) {
	// Works from the bar as it stands, because the record's own hit points belong to the end of
	// the action. From 50 per cent of 1000, a gain of 100 and a loss of 250 lead to 350 points, or
	// 35 per cent.
	double hp = fighter.reached / 100 * record.hp_max;
	for (int amount : record.hurts(FightVo::Gain)) hp += std::abs(static_cast<double>(amount));
	for (int amount : record.hurts(FightVo::Loss)) hp -= std::abs(static_cast<double>(amount));
	fighter.reached = percentOf(hp, record.hp_max);
	fighter.avatar->setBarValue(fighter.reached, percentOf(record.mp, record.mp_max));
}

void FightReportUtils::fall(Fighter& fighter, const FightVo& record) {
	// Several steps may report the same death, and the flag lets it be played once.
	if (record.hp > 0 || fighter.avatar->isDeath) return;
	fighter.avatar->playDeadEff(onShow);
	// Remembers the round of the fall, from which layOutRevivals sees when the fighter may rise.
	if (record.relife == FightVo::comesBack) fighter.wakesAfter = record.round;
}

void FightReportUtils::dimFor(const std::vector<Blow>& blows) {
	std::vector<FightAvatar*> reached;
	for (const Blow& blow : blows) reached.push_back(blow.target->avatar);
	field.dim(true, reached);
}

void FightReportUtils::playArea(Side side, const Config::FightSkillRow& pictures) {
	if (!field.isSeen()) return;
	std::string name = hitOf(pictures);
	// Copies what it needs, since the delayed bursts play after this method has returned.
	auto burst = [=, this](Vec2 place, float scale) {
		auto playing = UITools::createAnimate(name, name + "_", 1, pictures.def_max, {.delay = 0.15 / speed});
		playing->setPosition(place);
		playing->setScale(scale);
		// Removed after exactly one pass: 6 frames at speed 2 stand for 0.45 seconds.
		playing->run(sequence(delay(pictures.def_max * 0.15 / speed), removeSelf()));
		field.root->add(playing, effectZ);
	};
	Vec2 middle = field.middle(side);
	if (pictures.id != thunder) return burst(middle + Vec2{0, 50}, 5);
	// Lightnings strike all over the side, the greatest in its middle.
	auto& chance = the<Random>();
	burst(middle + Vec2{0, 200}, 3);
	for (float aside : {-200.f, -110.f, 110.f, 200.f, 0.f}) {
		Vec2 place = middle + Vec2{aside + chance.between(-50.f, 50.f), 150 + chance.between(-90.f, 90.f)};
		float scale = chance.between(1.6f, 2.4f);
		// The delays are drawn in whole steps from 0.05 to 0.45 seconds, so the five strikes fall
		// in a different order each time.
		later(0.05 * chance.between(1, 9), [=] { burst(place, scale); });
	}
}

void FightReportUtils::tell(const FightAction& action, const FightVo& target) {
	// The round is told even if one of the two has no place in the battle, but a line needs both
	// names.
	if (calls.showRound) calls.showRound(action.attack.round);
	const Fighter *actor = find(action.attack), *other = find(target);
	if (!calls.showStr || !actor || !other) return;
	calls.showStr(FightLog::line(action, target, actor->name,
	                             actor == other ? std::string(fight_lang["content39"]) : other->name));
}

void FightReportUtils::playSound(const std::string& name) {
	if (onShow || settings.alwaysSounds) the<AudioManager>().playEffect(fmt::format("sounds/skill_{}.wav", name));
}

} // namespace mirevale
