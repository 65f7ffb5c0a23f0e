/*
 * Plays fight reports on a stage whose time the tests advance by hand, then checks texts, sounds,
 * health bars and fallen fighters. A report goes to analysisReport first and to playReport second;
 * after that the stage and the runner are stepped together until onEnd is called. Meanwhile the
 * fixture walks the scene and gathers the labels that come up. Reports are built by hand from
 * small helpers, drawn at random without regard for sense, or fought out by the local server and
 * read back from its message.
 */
#include "config/Elves.h"
#include "config/Skill.h"
#include "engine/audio/Audio.h"
#include "engine/base/Errors.h"
#include "engine/base/Random.h"
#include "engine/files/Files.h"
#include "engine/scene/Stage.h"
#include "localserver/battle/fight/Battle.h"
#include "playback/FightLog.h"
#include "playback/FightReportUtils.h"
#include "player/PetController.h"
#include "ui/ColorUtils.h"
#include "ui/RichLabel.h"

#include <gtest/gtest.h>

using namespace mirevale;

namespace {

/// A battle on an otherwise empty screen.
class BattlePlaybackTest : public testing::Test {
protected:
	// The fixed seed makes the playback's random draws repeat from run to run. The screen must
	// hang under the root, since the stage is what gets stepped.
	BattlePlaybackTest() {
		the<Files>().setSearchPaths({"src", "res"});
		the<Random>().seed(1);
		the<Stage>().root().add(screen);
	}

	FightField& field() {
		if (!battlefield) battlefield = std::make_unique<FightField>(screen);
		return *battlefield;
	}
	// The speed counts just for the first call in a test, which creates the player; later calls
	// return that one whatever they pass. A test that needs another speed has to ask for it before
	// it calls play.
	FightReportUtils& playback(double speed = 2) {
		if (!player) player = std::make_unique<FightReportUtils>(field(), FightSettings{.speed = speed});
		return *player;
	}

	/// Lets the time pass and notes which texts come up.
	void pass(double seconds) {
		// The margin of 0.001 keeps rounding in the summed time from adding one step too many.
		for (double end = the<Stage>().time() + seconds; the<Stage>().time() < end - 0.001;) {
			the<Stage>().step();
			the<Runner>().Update(0, 0.02);
			note(*screen);
		}
	}
	// Goes through the tree depth first, so texts that appear in the same step are listed in tree
	// order. Labels with a name, such as those of the avatars, are passed over. The insert comes
	// last in the condition: a label that is still empty isn't marked and can count later, while
	// one already noted isn't listed again when its text changes.
	void note(const Node& node) {
		auto* label = dynamic_cast<const Label*>(&node);
		if (label && label->parent() != nullptr && label->name().empty() && !label->text().empty() &&
		    noted.insert(label->shared_from_this()).second)
			texts.push_back(label->text());
		for (const auto& child : node.children()) note(*child);
	}
	/// Plays a report to its end and gives the seconds that it took; -1 if it never ends.
	double play(FightReport report) {
		// Counts the calls instead of setting a flag, so that a second end is noticed too.
		int ends = 0;
		texts.clear();
		playback().analysisReport(std::move(report), {.onEnd = [&] { ++ends; }});
		playback().playReport();
		// The limit is 60 seconds of stage time, not of real time.
		double start = the<Stage>().time(), end = start + 60;
		while (ends == 0 && the<Stage>().time() < end) pass(0.02);
		// Taken before the extra three seconds, which would otherwise count as part of the battle.
		double took = the<Stage>().time() - start;
		// Late texts and a second call of onEnd get the time to show up here.
		pass(3);
		// This is what fails a report that never ends: the -1 returned below would pass the
		// callers' upper limits.
		EXPECT_EQ(ends, 1);
		EXPECT_EQ(the<Errors>().count(), 0) << the<Errors>().last();
		return ends ? took : -1;
	}
	bool showed(std::string_view text) const { return std::find(texts.begin(), texts.end(), text) != texts.end(); }

	// Full strength is 1000, so 10 points are one percent of the bar.
	static FighterVo fighter(int id, int pos) {
		FighterVo vo;
		vo.type = FighterVo::Pet;
		vo.key.id = id;
		vo.mid = 600'001;
		vo.name = fmt::format("{}号", id);
		vo.hp = vo.hp_max = 1000;
		vo.pos = pos;
		return vo;
	}
	/// Two on each side: 1 and 2 against 11 and 12.
	static FightReport duel(std::vector<FightAction> actions) {
		// Both sides use positions 1 and 2, so an avatar is found by side and position, while
		// records name a fighter by id.
		FightReport report;
		report.attackers = {fighter(1, 1), fighter(2, 2)};
		report.defensers = {fighter(11, 1), fighter(12, 2)};
		report.reports = std::move(actions);
		return report;
	}
	// The strength is what remains after the action, and hurt maps a kind of change to its hits in
	// order. The default of 500 isn't worked out from the hits, so a test that looks at the bars
	// should pass a fitting value.
	static FightVo record(int id, int state = 0, std::map<int, std::vector<int>> hurt = {}, int hp = 500) {
		FightVo vo;
		vo.key.id = id;
		vo.hp = hp;
		vo.hp_max = 1000;
		vo.state = state;
		vo.hurt = std::move(hurt);
		return vo;
	}

	// Declared first, so the singletons exist before the constructor's body uses them and are
	// destroyed after the other members. For the same reason the player, which works on the
	// battlefield, stands below it and goes first.
	Singletons program;
	Ref<Node> screen = make<Node>();
	std::unique_ptr<FightField> battlefield;
	std::unique_ptr<FightReportUtils> player;
	std::vector<std::string> texts;
	// Holding the labels themselves keeps a removed one alive, so a new label can't turn up at its
	// address and be taken for noted. The set isn't emptied between plays, so leftovers of one
	// report don't count for the next.
	std::set<Ref<const Node>> noted;
};

/// Whatever no server should send.
FightReport nonsense(Random& chance) {
	// Up to eight fighters a side share 16 ids, so the same id can occur twice and a record can
	// name nobody.
	auto id = [&] { return chance.between(1, 16); };
	// A draw of 0 out of 0 to 9 gives the smallest int, whose negation overflows; the other draws
	// stay between -5 and 3000.
	auto number = [&] { return chance.between(0, 9) ? chance.between(-5, 3000) : std::numeric_limits<int>::min(); };
	auto fighter = [&] {
		FighterVo vo;
		vo.key.id = id();
		vo.type = chance.between(0, 5);
		vo.mid = chance.between(0, 1) ? 600'000 + chance.between(0, 200) : number();
		// Positions reach beyond both ends of a team, and two fighters may get the same one.
		vo.pos = chance.between(-1, 7);
		vo.star = chance.between(-1, 9);
		vo.pet_type = number();
		vo.hp = number();
		vo.hp_max = number();
		return vo;
	};
	auto record = [&] {
		FightVo vo;
		vo.round = chance.between(0, 4);
		vo.key.id = id();
		vo.hp = number();
		vo.hp_max = number();
		vo.mp = number();
		vo.state = chance.between(-1, 11);
		vo.is_double = chance.between(0, 2);
		// Zero stands here twice, which makes a blow without a skill twice as likely as any single
		// skill.
		constexpr int skills[] = {0, 0, 11102, 11106, 21106, 31102, 45105, 51106, 9, 65535};
		vo.skill_id = skills[chance.between(0, 9)];
		vo.relife = chance.between(10, 12);
		// The same kind can be drawn again, and then it holds several hits.
		for (int i = chance.between(0, 4); i > 0; --i) vo.hurt[chance.between(-1, 8)].push_back(number());
		for (int i = chance.between(0, 2); i > 0; --i) vo.buff.push_back({1000 + chance.between(0, 99), number()});
		vo.def_eff.resize(static_cast<size_t>(chance.between(0, 2)));
		return vo;
	};
	FightReport report;
	// Either team may stay empty, and so may the list of actions below.
	for (int i = chance.between(0, 8); i > 0; --i) report.attackers.push_back(fighter());
	for (int i = chance.between(0, 8); i > 0; --i) report.defensers.push_back(fighter());
	for (int i = chance.between(0, 8); i > 0; --i) {
		auto& action = report.reports.emplace_back(FightAction{record(), {}});
		for (int j = chance.between(0, 6); j > 0; --j) action.defense_list.push_back(record());
	}
	return report;
}

/// A battle between teams of every kind, as the server sends it.
std::string simulated(Random& chance) {
	// One level is drawn for the whole team. Places 1 to 6 go to pets and place 7 to a guardian.
	auto team = [&](int server) {
		localserver::Team all;
		int level = chance.between(1, 400), species = static_cast<int>(Config::Elves.size());
		for (int i = 1; i <= 7; ++i) {
			auto& one =
			    all.emplace_back(i < 7 ? localserver::Fighter::pet(600'000 + chance.between(1, species), level, 3)
			                           : localserver::Fighter::guardian(910'001 + chance.between(0, 15), level));
			one.id = i;
			one.server = server;
			// Element 1 gives skills from 11101 to 11106. Both draws can hit the same skill.
			one.skills = {one.element * 10'000 + 1100 + chance.between(1, 6),
			              one.element * 10'000 + 1100 + chance.between(1, 6)};
			one.learn(30 + chance.between(0, 9));
		}
		return all;
	};
	engine::MessageWriter message(20001);
	auto report = localserver::fight(team(1), team(2), chance);
	report.rate = 73;
	report.write(message);
	// A mark behind the report: if the reader takes too many or too few bytes for the battle, this
	// number comes out wrong.
	message.write<"h">(4711);
	return std::string(message.body());
}

TEST_F(BattlePlaybackTest, EveryReportEndsOnce) {
	// A generator apart from the<Random>, so whatever the playback draws doesn't change which
	// battles follow.
	Random chance;
	chance.seed(7);
	FightReportUtils& quick = playback(60);
	size_t still = 0;
	// Stops after the first battle that fails, since the player and the screen carry over to the
	// next.
	for (int battle = 0; battle < 1000 && !HasFailure(); ++battle) {
		SCOPED_TRACE(battle);
		FightReport report;
		if (battle % 2) {
			report = nonsense(chance);
		} else {
			std::string body = simulated(chance);
			engine::MessageReader in(body);
			report = in.read<FightReport>();
			EXPECT_EQ(report.rate, 73);
			EXPECT_EQ(in.read<"h">(), 4711) << "what follows the battle";
		}
		// Battles 0, 3, 6 and so on play unshown. As the kind of report changes with every second
		// battle, both kinds are played both ways.
		quick.onShow = battle % 3;
		int ends = 0;
		size_t lines = 0;
		auto count = [&](const std::string&) { ++lines; };
		quick.analysisReport(std::move(report), {.onEnd = [&] { ++ends; }, .showStr = count});
		quick.playReport();
		// The limit turns a battle that hangs into a failure instead of an endless loop.
		for (int steps = 0; ends == 0 && steps < 5000; ++steps) {
			the<Stage>().step();
			the<Runner>().Update(0, 0.02);
		}
		EXPECT_EQ(ends, 1);
		EXPECT_EQ(the<Errors>().count(), 0) << the<Errors>().last();
		// What flew about is gone soon after.
		for (int steps = 0; steps < 100; ++steps) the<Stage>().step();
		// The first battle sets the measure: after 100 more steps, later ones must leave just as
		// many nodes on the screen, or something piles up.
		if (battle == 0) still = screen->children().size();
		EXPECT_EQ(screen->children().size(), still);
		EXPECT_EQ(ends, 1);
	}
}

/// Each is followed by a plain blow, which must still come.
TEST_F(BattlePlaybackTest, OddActionsEnd) {
	constexpr int strikesBack = FightVo::Counter;
	// The texts leave out the closing blow's -77, which is added below. In the counter case the
	// one struck loses 30 first, then answers and takes 40, and the exchange stops there. Fighter
	// 99 is in neither team: as a target it is passed over and the next one still loses 20, as the
	// actor it makes the whole action silent.
	struct {
		const char* name;
		FightAction action;
		std::vector<std::string> texts;
	} const cases[] = {
	    {"nobody is reached", {record(1), {}}, {}},
	    {"stunned", {record(1, FightVo::Stunned), {}}, {}},
	    {"a combo without damage", {record(1), {record(11)}}, {}},
	    {"a counter answered by a counter",
	     {record(1, strikesBack, {{0, {40}}}), {record(11, strikesBack, {{0, {30}}})}},
	     {"-30", "反击", "-40"}},
	    {"strangers", {record(1), {record(99, 0, {{0, {30}}}), record(12, 0, {{0, {20}}})}}, {"-20"}},
	    {"a stranger acts", {record(99), {record(12, 0, {{0, {20}}})}}, {}},
	};
	for (const auto& test : cases) {
		SCOPED_TRACE(test.name);
		FightReport report = duel({test.action, {record(2), {record(12, 0, {{0, {77}}})}}});
		// The combo mark is set on the actor's record while its target has no hits, so there is
		// nothing to count.
		if (test.name == std::string("a combo without damage")) report.reports[0].attack.is_double = 1;
		EXPECT_LT(play(report), 2);
		auto expected = test.texts;
		expected.push_back("-77");
		EXPECT_EQ(texts, expected);
	}
	// Without actions the end must come almost at once.
	EXPECT_LT(play(duel({})), 0.1);
}

TEST_F(BattlePlaybackTest, ANewBattleTakesThePlaceOfOneThatPlays) {
	int former = 0;
	std::vector<FightAction> blows(5, {record(1), {record(11, 0, {{0, {30}}}, 100)}});
	FightReport first = duel(blows);
	first.attackers.push_back(fighter(9, 0));
	first.attackers.back().type = FighterVo::Guardian;
	// The second of the five blows now belongs to the guardian, who stands at position 0.
	first.reports[1].attack.key.id = 9;
	playback().analysisReport(first, {.onEnd = [&] { ++former; }});
	playback().playReport();
	// Long enough to reach the guardian's action and too short to finish the five, so the next
	// report comes in the middle of a battle.
	pass(0.8);
	auto guardian = field().avatar(Side::Attackers, 0)->root;
	EXPECT_TRUE(guardian->visible());
	FightReport second;
	second.attackers = {fighter(3, 1)};
	second.defensers = {fighter(11, 2)};
	EXPECT_LT(play(second), 0.1);
	// The replaced battle must not report its end, not even during the seconds that play adds.
	EXPECT_EQ(former, 0);
	// Both must be hidden: the second report has nobody at the defenders' position 1 and no
	// guardian.
	EXPECT_FALSE(field().avatar(Side::Defenders, 1)->root->visible() || guardian->visible());
	EXPECT_EQ(field().avatar(Side::Defenders, 2)->root->find<LoadingBar>("hpBar2")->percent(), 100)
	    << "the white bar of the battle before";
}

TEST_F(BattlePlaybackTest, TellsCriticalBlows) {
	// A copy of a real row under a free number, with a name of five characters; the first case
	// expects just four of them. The row has to be in the table before that case plays.
	Config::SkillRow skill = Config::Skill[11101];
	skill.id = 9;
	skill.name = "雷也会翻墙";
	Config::Skill.loaded().put(skill);
	// In a combo the critical state doesn't mark each hit alike: 100, 110, 120 are all marked, of
	// 100, 100, 160 just the last, and of 100, 110 none. A plain record stays unmarked even when
	// its second hit is far higher.
	struct {
		FightVo::State state;
		std::vector<int> hits;
		std::vector<std::string> texts;
		int skill = 0;
		bool shown = true;
	} const cases[] = {
	    {FightVo::Critical, {50}, {"雷也会翻", "暴击-50"}, 9},
	    {FightVo::Critical, {50}, {"-50"}, 0, false},
	    {FightVo::Execution, {50}, {"斩杀-50"}},
	    {FightVo::Critical, {100, 110, 120}, {"3连击", "暴击-100", "暴击-110", "暴击-120"}},
	    {FightVo::Critical, {100, 100, 160}, {"3连击", "-100", "-100", "暴击-160"}},
	    {FightVo::Critical, {100, 110}, {"2连击", "-100", "-110"}},
	    {FightVo::Critical, {100, 110, 120, 160}, {"4连击", "暴击-100", "暴击-110", "暴击-120", "暴击-160"}},
	    {FightVo::Plain, {100, 160}, {"2连击", "-100", "-160"}},
	};
	for (const auto& test : cases) {
		FightReport report = duel({{record(1, test.state), {record(11, 0, {{0, test.hits}})}}});
		report.reports[0].attack.skill_id = test.skill;
		report.reports[0].attack.is_double = test.hits.size() > 1;
		// Set in each round of the loop, because the player is kept and would carry the former
		// case's value along.
		playback().onShow = test.shown;
		play(report);
		EXPECT_EQ(texts, test.texts);
	}
}

TEST_F(BattlePlaybackTest, SoundsTellWhatHappens) {
	// Without a skill the sound is that of a claw; 11101 and 31105 sound by their first digit. A
	// miss takes the place of the struck sound, while a fall comes after it.
	struct {
		const char* name;
		FightVo target;
		const char* sounds;
		int skill = 0;
		bool shown = true;
	} const cases[] = {
	    {"a plain blow", record(11, 0, {{0, {30}}}), "attack_claw beattack_claw "},
	    {"thunder", record(11, 0, {{0, {30}}}), "attack_1 beattack_1 ", 11101},
	    {"a miss", record(11, FightVo::Dodged, {{0, {0}}}), "attack_claw miss "},
	    {"a fall", record(11, 0, {{0, {1000}}}, 0), "attack_claw beattack_claw dead "},
	    {"a friend is healed, not struck", record(2, 0, {{FightVo::Gain, {30}}}), "attack_3 ", 31105},
	    {"nobody watches", record(11, 0, {{0, {30}}}), "", 0, false},
	};
	for (const auto& test : cases) {
		FightReport report = duel({{record(1), {test.target}}});
		report.reports[0].attack.skill_id = test.skill;
		playback().onShow = test.shown;
		// The list of effects keeps growing over the cases, so just what is added from here on
		// belongs to this one.
		size_t before = the<Audio>().effects().size();
		play(report);
		std::string sounds;
		for (size_t i = before; i < the<Audio>().effects().size(); ++i) {
			const std::string& path = the<Audio>().effects()[i].path;
			// The second argument of substr is a length, so the prefix is taken off the dot's
			// position: for "sounds/skill_miss." the dot is at 17, and 17 - 13 leaves the four
			// letters of "miss".
			sounds += path.substr(std::strlen("sounds/skill_"), path.find('.') - std::strlen("sounds/skill_")) + " ";
		}
		EXPECT_EQ(sounds, test.sounds) << test.name;
	}
}

TEST_F(BattlePlaybackTest, WhoFallsMayComeBack) {
	// A combo takes the last strength with its last hit, and who struck falls of what it got back.
	FightVo fallen = record(11, 0, {{0, {300, 300, 400}}}, 0), spent = record(1, 0, {{FightVo::Reflected, {900}}}, 0);
	// Just the one struck is marked to come back; the striker, brought down by 900 reflected
	// points, has to stay down.
	fallen.relife = FightVo::comesBack;
	spent.is_double = 1;
	FightVo later = record(2);
	later.round = 2;
	playback().analysisReport(duel({{spent, {fallen}}, {record(2), {}}, {later, {}}}), {});
	playback().playReport();
	FightAvatar &first = *field().avatar(Side::Attackers, 1), &foe = *field().avatar(Side::Defenders, 1);
	// Two hits have taken 600 of 1000, so the target must still stand although its record already
	// says 0.
	pass(0.75);
	EXPECT_FALSE(foe.isDeath) << "two of three hits";
	pass(0.5);
	EXPECT_TRUE(foe.isDeath && first.isDeath);
	pass(0.5);
	EXPECT_FALSE(foe.isDeath);
	EXPECT_TRUE(first.isDeath && showed("复活") && showed("反伤-900"));
	// The one that comes back has 30 percent of its full strength.
	EXPECT_EQ(foe.root->find<LoadingBar>("hpBar")->percent(), 30);
}

TEST_F(BattlePlaybackTest, BarsFallWithTheBlowThatIsAnswered) {
	// It burns before it strikes, and is struck back.
	FightVo actor = record(1, FightVo::Counter, {{FightVo::Loss, {100}}, {FightVo::Damage, {400}}}, 500);
	// The actor's 500 already includes both losses: 1000 - 100 - 400. Speed 1 has to be asked for
	// here, in the first call.
	playback(1).analysisReport(duel({{actor, {record(11, FightVo::Counter, {{FightVo::Damage, {30}}}, 970)}}}), {});
	playback().playReport();
	auto bar = field().avatar(Side::Attackers, 1)->root->find<LoadingBar>("hpBar");
	std::vector<double> values{bar->percent()};
	for (int step = 0; step < 250; ++step) {
		pass(0.02);
		if (bar->percent() != values.back()) {
			values.push_back(bar->percent());
			// The text and the bar must change in the same step: at 90 the -400 may not have come
			// up yet, at 50 it must be there.
			EXPECT_EQ(showed("-400"), values.back() == 50);
		}
	}
	// Exactly two drops, so neither loss is counted twice or put right afterwards.
	EXPECT_EQ(values, (std::vector<double>{100, 90, 50}));
}

TEST_F(BattlePlaybackTest, WhoSkipsSeesTheEnd) {
	FightVo fallen = record(12, 0, {{0, {1000}}}, 0), waking = record(2, 0, {{0, {1000}}}, 0), last = record(11);
	// This fighter falls in the second action and must be standing again after the skip, though
	// its record says 0.
	waking.relife = FightVo::comesBack;
	last.round = 2;
	FightReport report = duel({{record(1), {fallen}}, {record(11, 0, {}, 200), {waking}}, {last, {}}});
	report.rewards.round = 2;
	playback().analysisReport(report, {});
	playback().playReport();
	// The first blow is still under way when the battle is skipped.
	pass(0.1);
	playback().finish();
	// A fallen fighter counts as 0 whatever its bar shows.
	auto life = [&](Side side, int pos) {
		const auto* one = field().avatar(side, pos);
		return one->isDeath ? 0 : one->root->find<LoadingBar>("hpBar")->percent();
	};
	EXPECT_EQ(life(Side::Attackers, 2), 30);
	// Fighter 11 has 200 left in its first action and 500 in its last, and the later record
	// decides.
	EXPECT_EQ(life(Side::Defenders, 1), 50);
	EXPECT_EQ(life(Side::Defenders, 2), 0);
	pass(5);
	EXPECT_EQ(life(Side::Defenders, 1), 50) << "nothing plays on";
}

TEST_F(BattlePlaybackTest, NamesTellHowStrongMonstersAre) {
	auto& pets = the<PetController>().model.pet_fight_list;
	// A pet's colour follows its stars here: 0, 4 and 8 give 1, 4 and 6 at the same level. The
	// monsters share three stars and still differ, so theirs comes from the level.
	struct {
		int type, level, star, evolved;
		const char* name;
		int color;
	} const cases[] = {
	    {FighterVo::Pet, 300, 0, 0, "Lv.300小云", 1},       {FighterVo::Pet, 300, 4, 2, "Lv.300小云+2", 4},
	    {FighterVo::Pet, 300, 8, 0, "Lv.300小云", 6},       {FighterVo::Monster, 105, 3, 0, "Lv.105小云", 1},
	    {FighterVo::Monster, 112, 3, 0, "Lv.112小云", 5},   {FighterVo::Monster, 135, 3, 0, "Lv.135小云", 6},
	    {FighterVo::Monster, 155, 3, 1, "Lv.???小云+1", 6},
	};
	// These levels must be in place before setVo. Against 99 and 102, a monster of 112 gets colour
	// 5, one of 135 gets 6, and at 155 the level itself is hidden.
	pets.resize(2);
	pets[0].pet_lv = 99;
	pets[1].pet_lv = 102;
	for (const auto& test : cases) {
		FighterVo vo = fighter(1, 1);
		vo.name = "小云";
		vo.type = test.type;
		vo.turn_lv = test.level;
		vo.star = test.star;
		vo.evolve_lv = test.evolved;
		// The same avatar serves each case, so setVo has to replace the name and colour of the one
		// before.
		FightAvatar& avatar = *field().avatar(Side::Defenders, 1);
		avatar.setVo(vo);
		auto name = avatar.root->find<Label>("name");
		EXPECT_EQ(name->text(), test.name);
		EXPECT_EQ(name->textColor(), ColorUtils::getRgbaColor(test.color)) << test.name;
	}
}

TEST_F(BattlePlaybackTest, TheLogTellsWhatHappened) {
	// Joins the runs of text and drops their styling. The "[b]" in the actor's name must come
	// through as plain letters, not be read as markup.
	auto plain = [](const std::string& markup) {
		std::string text;
		for (const auto& run : RichLabel::readMarkup(markup)) text += run.text;
		return text;
	};
	struct {
		int state, skill, other;
		std::vector<int> damage;
		const char* line;
	} const cases[] = {
	    {0, 0, 0, {30}, "[1]小[b]云使用 普通攻击 对小明造成30点攻击"},
	    {1, 11101, 0, {30}, "[1]小[b]云使用 蹭静电 对小明造成30点攻击(暴击)"},
	    {0, 0, FightVo::Dodged, {0}, "[1]小[b]云使用 普通攻击 对小明造成0点攻击(闪避)"},
	    {0, 0, 0, {30, 40}, "[1]小[b]云使用 连击 对小明造成30+40点攻击"},
	    {FightVo::Counter, 0, 0, {30}, "[1]小[b]云 反击 对小明造成30点攻击"},
	    {FightVo::Execution, 0, 0, {30}, "[1]小[b]云怒火中烧，一击将 小明 斩杀"},
	    {0, 31105, 0, {}, "[1]小[b]云对小明使用 涨小潮 "},
	};
	for (const auto& test : cases) {
		FightAction action{record(1, test.state), {record(11, test.other)}};
		action.attack.skill_id = test.skill;
		action.attack.is_double = test.damage.size() > 1;
		// The healing case has no damage and leaves the map empty, which gives a line without an
		// amount.
		if (!test.damage.empty()) action.defense_list[0].hurt[0] = test.damage;
		EXPECT_EQ(plain(FightLog::line(action, action.defense_list[0], "小[b]云", "小明")), test.line);
	}
	EXPECT_EQ(plain(FightLog::encounter(fighter(3, 1))), "你遇到了 Lv.1 3号（HP：1000）");
}

} // namespace
