#pragma once

#include "engine/scene/Picture.h"
#include "modules/games/matchThree/MatchThreeVo.h"
#include "pieces/ContestWeek.h"
#include "pieces/PrizeSteps.h"
#include "ui/ScreenView.h"

namespace mirevale::matchThree {

/// Who has the highest scores of the week.
struct ScoreRanking : WeekRanking {
	void read(MessageReader& message);
};

/// The match-three game. The board here is always one that the server knows: a move is worked out at once and told, and
/// only when it has been accepted its tiles go, fall and stay.
class MatchThreeView : public ScreenView {
public:
	MatchThreeView();

	void onEnter() override;
	void onExit() override;

private:
	/// A move, which plays once the server has accepted it.
	struct Step {
		Board after;
		Resolution done;
		bool plays = false;
	};

	// What the player does.
	void makeCell(Spot place);
	void began(const Touch& touch);
	void ended(Spot place, const Touch& touch, bool inside);
	void choose(Spot place);
	void release();
	void move(Spot from, Spot to);
	void buySteps();
	void askForMore();
	void endGame();

	// What the server says.
	void show(const GameInfo& now);
	void showInfo();
	/// Tells the server a step and waits for its answer; without a direction it is one that the board takes by itself.
	void tell(Spot from, int direction, Step step);
	void accepted(bool byItself, MessageReader& answer);
	void takeBack(bool byItself, int code);
	/// Plays the accepted step, the first of a move or one that followed by itself.
	void playStep(bool byItself);

	// What moves.
	/// Has the tiles of two places cross, and then hold each other's place.
	void cross(Spot a, Spot b, std::function<void()> then);
	void deletePoints(size_t level);
	void moveItems();
	void headSwitcher(int value);
	/// Shows the board as it is.
	void resetView();
	/// Looks whether the board goes on by itself, or can't go on at all.
	void settle();
	void showTile(Spot place);
	void burst(const Removed& tile, size_t level);
	void flyToScore(Vec2 from);
	void showScore();
	/// Shows a few words large on the board, with a light of this size.
	void cheer(const std::string& words, float light);
	/// Has the tiles of a possible move nod to a player who sees none.
	void hint();
	/// Shows how far the next reward is, and celebrates one that has just been reached.
	void showMilestones(const PrizeSteps& now);
	void showGoal();

	Ref<Picture>& icon(Spot place) { return icons[static_cast<size_t>((place.y - 1) * map.size() + place.x - 1)]; }

	/// The game as the server has told it last, and how it stands by now.
	Known<GameInfo> game;
	GameInfo info;
	ContestWeek<ScoreRanking> week;
	Orders steps;

	Board map;
	std::vector<Ref<Picture>> icons;
	/// Runs what belongs to the board's present course: a new board ends it all.
	Ref<Node> clock = make<Node>();
	/// Waits for a player who thinks for long.
	Ref<Node> idle = make<Node>();
	/// Whether the board takes no touches.
	bool touchProtect = true;
	std::optional<Step> awaited;
	/// Counts the steps that were told, so that no answer is taken for another one's.
	int sent = 0;
	/// How many steps of the board itself were refused since the player's last move.
	int refusals = 0;
	/// The places whose tiles have crossed, or are crossing, for a move that doesn't play yet.
	std::optional<std::pair<Spot, Spot>> crossed;
	std::optional<Spot> chosen;
	/// Where a touch began that may choose.
	std::optional<Vec2> start;
	int shownScore = -1, dialog = 0;
	bool scoreWaits = false;
	/// How often the present move has gone on by itself, and how many rewards can be taken; below 0 when that isn't
	/// known.
	int followed = 0, waiting = -1;
	/// What the week's score has gained since the server told which rewards are reached.
	int gained = 0;
};

} // namespace mirevale::matchThree
