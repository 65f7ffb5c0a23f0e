/*
 * Tests the pet screens and the roster behind them: formation, skills, equipment, rune stones and
 * the trainer's costume. Most tests start from the trainer that prepare() sets up, and many enter
 * through PetScreen, which waits until the first pet and its skills are there. They act by taps
 * and drags, then wait for a text, for the client's model or for the server's state. Which of
 * these a wait reads matters when an answer is refused, delayed or lost, since the two sides then
 * differ for a while. Changes made directly in the server's state are followed by a new request
 * where the client has to know of them.
 */
#include "engine/ui/CheckBox.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/social/friends/Friends.h"
#include "localserver/social/marriage/Couples.h"
#include "localserver/social/marriage/Love.h"
#include "modules/trainer/figure/FashionStrengthView.h"
#include "player/BagController.h"
#include "player/PetUtils.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"

#include <gtest/gtest.h>

using namespace mirevale;

namespace {

PetController& pets() { return the<PetController>(); }

// Keeps the order of the list, which the tests compare too. Only the number is taken from the key,
// so pets of merged servers would look alike here.
std::vector<int> ids(const std::vector<PetVo>& list) {
	std::vector<int> result;
	for (const auto& pet : list) result.push_back(pet.key.id);
	return result;
}

} // namespace

TEST(Pets, TheRosterKnowsWhoFightsAndWhatTheyAreWorth) {
	GameClient client;
	auto& player = client.enterReady([](localserver::Player& role) {
		role.level = 50;
		addPet(role, 600'007, 2).star = 5;
		addPet(role, 600'012).troop = 4;
		auto& resting = addPet(role, 600'015);
		resting.evolution = 5;
		resting.runes = {{1, 400'505}};
	});
	const auto& model = pets().model;
	client.waitFor([&] { return model.pet_list.size() == 4; }, "the pets");
	// Numbers follow the order of adding, after the starting pet with number 1. Pet 3 has a troop
	// place, so it's in neither list and is looked up by getTroopByPos.
	EXPECT_EQ(ids(model.pet_fight_list), (std::vector{1, 2}));
	EXPECT_EQ(ids(model.pet_unfight_list), (std::vector{4}));
	ASSERT_TRUE(pets().getTroopByPos(4));

	const auto& resting = *model.find({4, 1, 1});
	EXPECT_EQ(resting.title(), resting.pet_name + "+5");
	EXPECT_EQ(resting.other_gift.size(), 5u);
	EXPECT_GT(resting.stone_prop.at(PetUtils::Attack), 0);
	// What the stones add is already contained in prop(), so the base is the rest after taking it
	// away.
	EXPECT_EQ(resting.base_prop.at(PetUtils::Attack),
	          resting.prop(PetUtils::Attack) - resting.stone_prop.at(PetUtils::Attack));

	// The first two change places; whoever isn't named rests. What was refused changes nothing.
	int power = model.pet_fight_list[0].fight_num;
	pets().placePets({{{1, 1, 1}, 2}, {{2, 1, 1}, 1}, {{4, 1, 1}, 6}});
	client.waitFor([&] { return model.pet_fight_list.size() == 3; }, "the new formation");
	// The list is sorted by position, not by number: pet 2 stands at 1, pet 1 at 2 and pet 4 at 6.
	EXPECT_EQ(ids(model.pet_fight_list), (std::vector{2, 1, 4}));
	EXPECT_GT(power, 0);
	client.waitForText("精灵总战力：+");
	// Two pets on one position make the whole request invalid. Had it been carried out in part,
	// pet 4, which isn't named, would have left position 6.
	pets().placePets({{{1, 1, 1}, 3}, {{2, 1, 1}, 3}});
	client.waitForText("失败");
	EXPECT_EQ(player.state<localserver::PetState>().at(6)->key.id, 4);
}

namespace {

/// A trainer with four fighting pets, two resting ones, and things in the bag.
void prepare(localserver::Player& role) {
	role.level = 95;
	constexpr int types[] = {600'006, 600'009, 600'036};
	int position = 2;
	for (int type : types) {
		// The position is raised right after its use, so the values below are one ahead of it: the
		// pet at 2 gets level 43, star 3 and evolution 3, the one at 4 level 45 and twice 5. Tests
		// look for these numbers, as in "Lv.43 沧怀+3".
		auto& pet = addPet(role, type, position++);
		pet.level = 40 + position;
		pet.star = position;
		pet.evolution = position;
	}
	addPet(role, 600'013).level = 7;
	addPet(role, 600'017).star = 6;
	// The starting pet becomes the strongest one. Its four skills are all different, so that a
	// changed order shows, and it has two kinds of rune stones, so that others are still lacking.
	auto& first = *role.state<localserver::PetState>().at(1);
	first.level = 95;
	first.star = 7;
	first.type = 600'003;
	first.awakening = 20;
	first.skills = {11, 12, 13, 14};
	first.runes = {{1, 400'505}, {3, 400'703}};
	// One piece for each of the six slots, from 120105 to 120605. Tests that count worn pieces
	// rely on exactly six.
	for (int slot = 1; slot <= 6; ++slot) give(role, 120'000 + slot * 100 + 5);
	give(role, 400'101, 9);
	give(role, 400'102, 3);
	give(role, 401'001, 12);
}

/// A client on the pet screen.
struct PetScreen : GameClient {
	explicit PetScreen(const Options& options = {})
	    : GameClient(options) {}
	// Returns only when the client has the first pet's skills as well, because tests drag and open
	// them at once. Faults that hold back the skills must be set after this call. The player
	// returned is the server's.
	localserver::Player& enter() {
		auto& player = enterReady(prepare);
		the<Features>().open("pet");
		waitFor(
		    [&] {
			    return shows("霆尾") && !pets().model.takenSkills({1, 1, 1}).empty();
		    },
		    "the first pet with its skills");
		pass(0.5);
		return player;
	}
};

} // namespace

TEST(Pets, TheScreenShowsEachPetWithAllItHas) {
	PetScreen client;
	client.enter();
	client.pass(3);
	client.savePicture("pet");
	client.tap("查看属性");
	client.waitForText("战斗力：" + std::to_string(pets().model.find({1, 1, 1})->fight_num));
	client.savePicture("attributes");
	client.tap("查看技能");

	// The third entry of the bar; its trainer; and all about it.
	client.tap({364, 1076});
	client.waitForText("曜绒+4");
	client.pass(0.5);
	client.savePicture("another");
	client.tap("roleTouchPanel");
	client.waitForText("光环属性");
	client.pass(0.5);
	client.savePicture("trainer");
	client.tap("光环属性");
	client.pass(0.5);
	client.savePicture("aura");
	client.tap("closeBtn");
	client.pass(0.5);
	client.tap({364, 1076});
	client.waitForText("曜绒+4");
	client.pass(0.5);
	client.tap({320, 640});
	client.waitForText("精灵信息");
	client.pass(0.5);
	client.savePicture("information");
	client.drag({320, 240}, {320, 620});
	client.drag({320, 240}, {320, 620});
	client.savePicture("more information");
	client.tap("属性详情");
	client.pass(0.5);
	EXPECT_TRUE(client.shows("属性偏向：攻防均衡"));
	client.savePicture("breakdown");
	client.tap("closeBtn");
	client.pass(0.5);
	client.tap("backBtn");
	client.waitForText("升 级");

	client.tap("更 换");
	client.pass(0.5);
	client.savePicture("choice");
	EXPECT_TRUE(client.shows("出战中"));
	client.tap("上 阵");
	// The third fighter is replaced by 600013, a pet that prepare() left resting.
	client.waitFor([] { return pets().model.pet_fight_list[2].pet_typeId == 600'013; }, "the other pet");
	client.waitForText("升 级");
}

TEST(Pets, WhoHasGoneElsewhereIsNotCalledBack) {
	PetScreen client;
	client.enter();
	// The answer needs 1 and the wait below lasts 2, so it arrives when the player is already on
	// another screen.
	client.server().faults().delay(14010, 1, 1);
	client.tap({320, 640});
	client.tap({480, 50});
	client.pass(2);
	EXPECT_FALSE(client.shows("精灵信息"));
}

TEST(Pets, PetsAreDraggedToOtherPositions) {
	PetScreen client;
	auto& player = client.enter();
	auto& roster = player.state<localserver::PetState>();
	client.tap({580, 488});
	client.waitForText("阵 型");
	client.pass(0.5);
	// Positions 1 to 3 lie in the row at height 740 and 4 to 6 in the row at 350, in columns at
	// 115, 320 and 525. So {525, 740} is position 3 and {525, 350} is 6.
	constexpr engine::Vec2 first{115, 740}, fourth{115, 350}, fifth{320, 350};
	client.drag(first, fifth);
	client.waitFor([&] { return roster.at(5) && roster.at(5)->key.id == 1; }, "the new position");
	client.pass(1);
	client.savePicture("formation");
	client.drag(fifth, fourth);
	client.waitFor([&] { return roster.at(4)->key.id == 1; }, "two that change places");
	// The drop was on an occupied position, so pet 4 has taken the one that pet 1 left.
	EXPECT_EQ(roster.at(5)->key.id, 4);

	// The next move goes by this one, also before the new list has come.
	client.pass(1);
	client.server().faults().delay(50001, 1, 1);
	client.drag(fourth, fifth);
	client.pass(0.5);
	client.drag({525, 740}, {525, 350});
	client.waitFor([&] { return roster.at(6) != nullptr; }, "another move");
	// A formation names everyone who fights. Had the second move been built from the old list, it
	// would have sent pet 1 back to position 4.
	EXPECT_EQ(roster.at(5)->key.id, 1);
	client.pass(1);
	// Both moves are taken back: pet 3 returns to 3, and pet 1 changes places with pet 4 again.
	// The steps below count on pet 1 at 4 and nobody at 1.
	client.drag({525, 350}, {525, 740});
	client.pass(1);
	client.drag(fifth, fourth);

	// A refused one glides back, and the next can be dragged.
	client.pass(1);
	client.server().faults().refuse(50002, 2, 1);
	client.drag(fourth, first);
	client.waitForText("超过最大出战数量");
	client.pass(1);
	EXPECT_EQ(roster.at(4)->key.id, 1);
	client.drag(fourth, first);
	client.waitFor([&] { return roster.at(1) && roster.at(1)->key.id == 1; }, "the second try");
	client.pass(1);

	// When the answer is lost, the server is asked how things are.
	client.server().faults().silence(50002, 1);
	client.drag(first, fourth);
	// The client's model is read here, not the server's roster, which has changed whether or not
	// the client learns of it.
	client.waitFor([&] { return pets().model.find({1, 1, 1})->pet_pos == 4; }, "the truth");
	client.pass(9);
	client.drag(fourth, first);
	client.waitFor([&] { return roster.at(1) && roster.at(1)->key.id == 1; }, "the way back");
	client.pass(1);

	// Where nobody stands another can be put.
	client.tap(fourth);
	client.waitForText("选择精灵");
	client.tap("上 阵");
	client.waitFor([&] { return roster.at(4) != nullptr; }, "a new pet");
	client.waitForText("阵 型");

	// Writing the records and reading them into a fresh object stands for a restart of the server:
	// formation, skills and runes have to survive it.
	localserver::Records restarted;
	ASSERT_TRUE(restarted.read(client.server().game().records.write()));
	auto& kept = restarted.players[0].state<localserver::PetState>();
	EXPECT_EQ(kept.at(4)->key.id, roster.at(4)->key.id);
	EXPECT_EQ(kept.at(1)->skills, roster.at(1)->skills);
	EXPECT_EQ(kept.at(1)->runes, roster.at(1)->runes);
}

TEST(Pets, SkillsAreDraggedAndChosen) {
	PetScreen client;
	auto& player = client.enter();
	auto& skills = player.state<localserver::PetState>().at(1)->skills;
	constexpr engine::Vec2 first{107, 322}, third{391, 322};
	client.server().faults().refuse(14011, 10, 1);
	client.drag(first, third);
	client.waitForText("技能还没学习");
	client.pass(1);
	client.drag(first, third);
	// The two skills change places and those between them stay: 11 and 13 are swapped, 12 and 14
	// keep theirs.
	client.waitFor([&] { return skills == std::vector{13, 12, 11, 14}; }, "the new order");
	client.pass(1);
	// The next one counts from there.
	client.drag(first, third);
	client.waitFor([&] { return skills == std::vector{11, 12, 13, 14}; }, "the old order");

	// When an answer is lost, the next one isn't taken for it.
	client.pass(1);
	// Takes the order from the client's model, while skills above is the server's. After a lost
	// answer only this one tells whether the client has caught up.
	auto order = [] {
		std::vector<int> taken;
		for (const auto& skill : pets().model.takenSkills({1, 1, 1})) taken.push_back(skill.skill_id);
		return taken;
	};
	const auto before = order();
	client.server().faults().silence(14011, 1);
	client.drag(first, third);
	client.waitFor([&] { return order() != before; }, "the truth");
	client.pass(9);
	// The same drag swaps the two back. It gives the old order only if the client started from the
	// swapped one.
	client.drag(first, third);
	client.waitFor([&] { return skills == std::vector{11, 12, 13, 14}; }, "the old order again");
	client.pass(1);
	EXPECT_EQ(order(), before);

	client.pass(1);
	client.tap(first);
	client.waitForText("出战技能 4/4");
	client.pass(1);
	client.savePicture("skills");
	// A refusal leaves the ticks as they are.
	client.tap(*client.find("list")->search([](const Node& node) { return dynamic_cast<const CheckBox*>(&node); }));
	// One tick has been removed, which makes three of four. The refused request must not bring it
	// back, so 3/4 is expected below.
	client.server().faults().refuse(14011, 10, 1);
	client.tap("okBtn");
	client.waitForText("技能还没学习");
	client.pass(1);
	EXPECT_TRUE(client.shows("出战技能 3/4"));
}

TEST(Pets, LoseNothingThatHasNotBeenToldYet) {
	PetScreen client;
	// Refers to the server's pet at position 3, so later checks see each change to it. Its skills
	// are copied for comparison.
	auto& another = *client.enter().state<localserver::PetState>().at(3);
	another.runes = {{1, 400'505}};
	const auto skills = another.skills;
	// Set only after enter(), which has to get the first pet's answers. The third pet's skills and
	// stones then stay unknown to the client, and unknown must not be sent back as empty.
	for (int question : {14010, 52000}) client.server().faults().silence(question);
	client.tap({364, 1076});
	client.waitForText("曜绒+4");
	client.tap("stoneBtn");
	client.tap("一键镶嵌");
	client.pass(1);
	EXPECT_EQ(another.runes.size(), 1u);
	// The stone must be the very one from before: a replacement by something from the bag would
	// leave the size at one as well.
	EXPECT_EQ(another.runes[1], 400'505);
	client.tap({107, 322});
	client.waitForText("出战技能");
	client.pass(0.5);
	client.tap("okBtn");
	client.pass(1);
	EXPECT_EQ(another.skills, skills);
}

TEST(Pets, TheBestOfTheBagIsPutOn) {
	PetScreen client;
	auto& player = client.enter();
	// Counts the pieces on all pets together. That is enough here, as nobody wears anything at the
	// start.
	auto worn = [&] {
		return std::ranges::count(player.state<localserver::BagState>().items, localserver::Place::OnPet,
		                          &localserver::Item::place);
	};
	client.tap({76, 908});
	client.waitForText("请选择装备");
	client.pass(0.5);
	client.savePicture("a weapon");
	client.tap("穿 戴");
	client.waitFor([&] { return worn() == 1; }, "the weapon");
	client.waitForText("一键换装");
	client.pass(0.5);
	client.tap("一键换装");
	// The weapon put on by hand counts too; the button adds the other five.
	client.waitFor([&] { return worn() == 6; }, "all pieces");
	client.pass(3);
	client.tap({76, 908});
	client.waitForText("已穿戴");
	client.pass(0.5);
	client.savePicture("what it wears");

	// What is divine about a piece works for the pet, which tells of it.
	const auto& first = *player.state<localserver::PetState>().at(1);
	const int defence = fighterOf(player, first).attributes.def;
	auto& items = player.state<localserver::BagState>().items;
	constexpr int moreDefence = 32;
	// The value is in tenths of a percent: 70 means 7 %, so defence is multiplied by 1.07 and the
	// client is told 7.0. The check below allows a difference of 1 for rounding.
	std::ranges::find(items, localserver::Place::OnPet, &localserver::Item::place)->gear.god = {{moreDefence, 70}};
	EXPECT_NEAR(fighterOf(player, first).attributes.def, defence * 1.07, 1);
	// The piece was changed directly in the server's state, so the client has to ask before it can
	// know of the bonus.
	pets().pets.ask();
	client.waitFor(
	    [&] {
		    return pets().model.find({1, 1, 1})->god_prop == std::map{std::pair{moreDefence, 7.0}};
	    },
	    "what its equipment adds");
}

TEST(Pets, RuneStonesAreInlaidAndFed) {
	PetScreen client;
	auto& player = client.enter();
	auto& runes = player.state<localserver::PetState>().at(1)->runes;
	client.tap("stoneBtn");
	client.waitForText("一键镶嵌");
	client.pass(1);
	client.savePicture("runes");
	client.tap("一键镶嵌");
	// The pet already had kinds 1 and 3, which stay as they are; two more kinds come from the bag.
	// For kind 5 there are 400101 and 400102, and the higher one is taken.
	client.waitFor([&] { return runes.size() == 4; }, "stones of all kinds that the pet lacked");
	EXPECT_EQ(runes[5], 400'102) << "the best of each kind";

	client.pass(3);
	client.savePicture("inlaid");
	client.tap({76, 576});
	client.waitForText("选择符石");
	client.pass(0.5);
	client.savePicture("stones");

	client.tap({430, 880});
	client.waitForText("符石升级");
	client.pass(0.5);
	EXPECT_TRUE(client.shows("0/32"));

	// A finger that stays on a stack feeds one stone after another, one that taps it takes them all.
	auto food = client.find("1级力量符石")->toScreen({50, 60});
	// A drag that ends where it began is a finger held still. In 1.9 it feeds two stones, each
	// worth 10, hence 20/32.
	client.drag(food, food, 1.9);
	client.waitForText("2/9");
	client.waitForText("20/32");
	client.savePicture("two are fed");
	// With some stones already fed, a tap takes them back first; only the next tap feeds the whole
	// stack.
	client.tap(food);
	client.waitForText("0/32");
	client.tap(food);
	client.waitForText("9/9");
	// Nine stones give 90. The first step uses 32, the second 52, and 6 are left, which is the
	// 6/82 shown after the upgrade: 400102 has risen two levels to 400104.
	client.waitForText("4级力量符石");
	client.pass(0.3);
	client.savePicture("all are fed");

	client.server().faults().refuse(52004, 0, 1);
	client.tap("upBtn");
	client.answer("确认升级吗？");
	client.waitForText("不成功");
	EXPECT_EQ(runes[5], 400'102);
	// The food is still chosen after the refusal, so the button can be pressed again without
	// feeding anew.
	client.tap("upBtn");
	client.answer("确认升级吗？");
	client.waitFor([&] { return runes[5] == 400'104; }, "a higher stone");
	client.waitForText("6/82");
	client.pass(1);
	client.savePicture("a higher stone");

	// After a lost link the stone is shown as it is.
	client.tap(client.find("1级速度符石")->toScreen({50, 60}));
	client.server().faults().silence(52004, 1);
	const int before = runes[5];
	client.tap("upBtn");
	client.answer("确认升级吗？");
	client.waitFor([&] { return runes[5] != before; }, "the meal");
	// The link is closed only when the server has used the food. So the change is certain and just
	// the news of it is missing.
	client.server().faults().closeLinks();
	client.answer("是否重连");
	client.pass(2);
	// The screen names the next level, so the number after the current stone's is looked up.
	EXPECT_TRUE(client.shows(Config::Goods[runes[5] + 1].goods_name)) << "what it can become";
}

TEST(Pets, OneAfterAnotherTakesARuneStoneThatIsLeft) {
	GameClient client;
	client.enterReady([](localserver::Player& role) {
		role.level = 200;
		for (int place = 2; place <= 6; ++place) addPet(role, 600'007 + 3 * place, place);
		for (int stone = 400'101; stone <= 400'106; ++stone) put(role, stone);
	});
	client.pass(1);
	int inlaid = 0;
	// Goes through a copy, because the client's list can be replaced while the loop lets time
	// pass.
	for (const PetVo& pet : std::vector(pets().model.pet_fight_list)) {
		// The bag is read anew for each pet. With six stones for six pets, a stone that stayed
		// listed after its use would be offered twice, and fewer than six requests would be agreed
		// to.
		const auto stones = PetUtils::getBagRuneList();
		ASSERT_FALSE(stones.empty());
		pets().placeRunes(pet.key, {{1, stones.begin()->second.front().key}},
		                  [&](bool agreed, bool) { inlaid += agreed; });
		client.pass(0.5);
	}
	EXPECT_EQ(inlaid, 6);
}

/// After servers were merged two pets, or two things in the bag, can have the same number. Everything goes to the pet
/// that is shown.
TEST(Pets, TwoOfTheSameNumberAreToldApart) {
	GameClient client;
	auto& player = client.enterReady([](localserver::Player& role) {
		prepare(role);
		auto& namesake = *role.state<localserver::PetState>().at(2);
		// The number is 1, like that of the first pet; only the second part of the key differs.
		namesake.key = {1, 2, 1};
		namesake.skills = {31, 32};
		auto& items = role.state<localserver::BagState>().items;
		auto helmet = std::ranges::find(items, 120'205, &localserver::Item::type);
		// The helmet gets the number of the piece before it. This needs a piece in front of it,
		// which prepare() ensures by giving slot 1 before slot 2.
		helmet->key = {std::prev(helmet)->key.id, 2, 1};
	});
	auto& roster = player.state<localserver::PetState>();
	// A copy, to compare with at the end: the first pet must keep its runes and skills whatever
	// its namesake gets.
	const auto other = *roster.at(1);
	the<Features>().open("pet", 2);
	client.waitForText("一键换装");
	client.pass(0.5);
	client.tap("一键换装");
	auto wornAt = [&](int position) {
		return std::ranges::count_if(player.state<localserver::BagState>().items, [=](const localserver::Item& item) {
			// A worn piece names its pet by position, so this tells the two apart where the number
			// can't.
			return item.place == localserver::Place::OnPet && item.pet == position;
		});
	};
	client.waitFor([&] { return wornAt(2) == 6; }, "all pieces");
	client.pass(1);

	client.tap("stoneBtn");
	client.waitForText("一键镶嵌");
	client.tap("一键镶嵌");
	client.waitFor([&] { return !roster.at(2)->runes.empty(); }, "the stones");
	client.pass(1);
	EXPECT_EQ(roster.at(1)->runes, other.runes);
	client.savePicture("the namesake");

	// Skills are asked for by the number alone: the server takes the one that fights.
	roster.at(1)->position = 0;
	// Position 0 means resting. The namesake is now the first fighter and opens as entry 1, though
	// it still stands at position 2.
	the<Features>().open("pet", 1);
	client.waitForText("Lv.43 沧怀+3");
	client.pass(1);
	client.tap({107, 322});
	client.waitForText("出战技能 2/");
	client.pass(0.5);
	client.savePicture("its skills");
	client.tap("box");
	client.tap("okBtn");
	// One of its two skills was unticked. The resting pet of the same number must still have all
	// of its own.
	client.waitFor([&] { return roster.at(2)->skills.size() == 1; }, "what the namesake takes");
	EXPECT_EQ(roster.find(other.key)->skills, other.skills);
}

TEST(Pets, TheTrainersCostumeIsStrengthenedUntilTheCoinsRunOut) {
	PetScreen client;
	// Calls enterReady itself, since enter() would prepare the player without the costume, the
	// ring and the limited coins.
	auto& player = client.enterReady([](localserver::Player& role) {
		prepare(role);
		role.coins = 2000;
		give(role, 200'101);
		give(role, 260'701);
		give(role, 65'002, 5);
		auto& items = role.state<localserver::BagState>().items;
		for (auto& item : items)
			if (item.type == 200'101 || item.type == 260'701) item.place = localserver::Place::Role;
		role.state<localserver::LoveState>().points = 15;
	});
	// Gives -1 when there is no such thing, so a lost piece can't pass for one of strength 0.
	auto strengthOf = [&](int type) {
		for (const auto& item : player.state<localserver::BagState>().items)
			if (item.type == type) return item.gear.strength;
		return -1;
	};
	the<Features>().open("pet", 8);
	client.waitForText("光环属性");
	client.pass(0.5);
	client.savePicture("trainer");
	client.tap({76, 908});
	client.waitForText("已穿戴");
	client.tap("强 化");
	client.waitForText("强化等级：+0-->+1");
	client.waitForText("600");
	client.tap("Button_one");
	client.waitForText("强化等级：+1-->+2");
	client.waitForText("精灵总战力：+");
	client.pass(1);
	client.savePicture("strengthened");
	client.tap("Button_one");
	client.waitForText("强化等级：+2-->+3");
	client.pass(2);
	// The first two steps cost 600 and 1200, together 1800 of the 2000 coins. The 200 left don't
	// pay for the third, so the strength stays at 2.
	client.tap("Button_one");
	client.waitForText("金币不足");
	EXPECT_EQ(strengthOf(200'101), 2);
	// A refusal doesn't cost whoever has the coins a press.
	client.pass(0.5);
	player.coins = 1'000'000;
	client.tap("Button_one");
	client.waitForText("强化等级：+3-->+4");

	client.tap("进 阶");
	client.waitForText("·二阶");
	client.pass(0.5);
	client.savePicture("next form");
	client.tap("Button_evo");
	client.waitForText("强化等级不足");

	// The ring is paid with love, of which the player sees how much there is.
	const int spouse = client.server().game().people.invented().front()->id;
	// The marriage is written straight into the server's state, with the spouse among the friends
	// too. One of the server's invented people serves as the spouse.
	player.state<localserver::CoupleState>().spouse = spouse;
	player.state<localserver::FriendState>().friends.push_back({.id = spouse});
	client.tap("Button_x");
	client.waitForText("已穿戴");
	client.tap("backBtn");
	client.waitForText("光环属性");
	client.tap({188, 908});
	client.waitForText("真爱之戒");
	client.tap("强 化");
	client.waitForText("需要情缘值 10");
	client.waitForText("现有 15");
	client.tap("Button_one");
	client.waitForText("强化等级：+1-->+2");
	client.waitForText("现有 5");
	client.pass(1);
	client.savePicture("ring");
	// The first step took 10 of the 15 points. The 5 left are too few for another, so the strength
	// stays at 1.
	client.tap("Button_one");
	client.waitForText("情缘值不足");
	EXPECT_EQ(strengthOf(260'701), 1);
}

TEST(Pets, ACostumeIsShownAsItIsAfterALostLink) {
	GameClient client;
	auto& player = client.enterReady([](localserver::Player& role) {
		role.level = 50;
		give(role, 200'101);
	});
	client.pass(1);
	// The costume was given last, so it's at the back of the bag. The wait before this lets the
	// client receive the bag, as the result of find is used directly.
	open<figure::FashionStrengthView>(*owned().find(player.state<localserver::BagState>().items.back().key));
	client.waitForText("600");
	client.server().faults().silence(16040, 1);
	client.tap("Button_one");
	client.pass(0.5);
	client.server().faults().closeLinks();
	client.answer("是否重连");
	// The server had carried out the step before the link closed, so the client must come back
	// with the next step and its price of 1200, not with the 600 from before.
	client.waitForText("强化等级：+1-->+2");
	client.waitForText("1200");
}

TEST(Pets, ScreensSurviveWhateverTheServerTells) {
	PetScreen client;
	client.enter();
	// Pushes a pet list that nobody asked for. The count comes first, then the fields of each pet;
	// their order and widths have to be the ones the client reads for message 50001, or the test
	// would check broken messages instead of odd values.
	auto tell = [&](int count, int type, int element, int star) {
		engine::MessageWriter list(50001);
		list.write<"h">(count);
		for (int i = 1; i <= count; ++i) {
			list.write<"ihhicshIi">(i, 1, 1, type, element, "小云", 9999, 0, 0);
			list.write<"cccccccci">(star, 9, 99, 127, i, 0, 0, 99, 2'000'000'000);
			list.write<"hhhhhchhhhhh">(0, 0, 0, 0, 0, 7, 0, 0, 0, 0, 0, 0);
		}
		client.server().faults().push(list);
		client.pass(1);
	};
	// An empty roster: the taps below reach buttons and slots that have no pet behind them. The
	// tap in the middle then offers a choice instead of information.
	tell(0, 0, 0, 0);
	client.savePicture("nobody fights");
	client.tap("一键换装");
	client.tap("升 级");
	client.tap({107, 322});
	client.tap({76, 908});
	client.tap({320, 640});
	client.waitForText("选择精灵");
	client.tap("backBtn");
	client.pass(0.5);
	// Nine pets of a type that the trainers above don't have, with extreme numbers. The same tap
	// must now open the information.
	tell(9, 777, 99, 120);
	client.savePicture("strangers");
	client.tap({320, 640});
	client.waitForText("精灵信息");
}

TEST(Pets, ANewTrainerHasOnePetAndRoomForMore) {
	GameClient client;
	// Without a callback the player stays as the server creates it, so this shows the roster
	// before anything is added.
	client.enterReady();
	client.tap({267, 50});
	client.waitForText("绒啪");
	client.pass(3);
	client.savePicture("the first pet");
}
