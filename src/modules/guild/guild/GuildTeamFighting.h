#pragma once

#include "modules/guild/guild/GuildTeamAvatar.h"
#include "ui/ScreenView.h"

#include <array>

namespace mirevale::guild {

/// Plays a match of the tournament round by round: the players of two teams run at each other, one pair after another.
/// Leaving the screen ends everything.
class GuildTeamFighting : public ScreenView {
public:
	GuildTeamFighting();

	/// Plays a match of the present tournament (1) or the former one (2), once its rounds have come.
	static void watch(int type, const GuildTeamFightVo& match);
	void setInfo(const GuildTeamFightVo& newMatch, std::vector<TeamRound> newRounds);
	void onEnter() override;
	void onExit() override;

private:
	void playRound(size_t number);
	/// Puts a side's players of a round on their places.
	void load(size_t side, const TeamRound& round);
	void playDuel(size_t round, size_t number);
	/// One of three clashes of a duel, then its end.
	void clash(size_t round, size_t number, int count);
	void endDuel(size_t round, size_t number);
	/// Names the guild that has won the last round.
	void celebrate(size_t round);
	/// Returns to the tournament.
	void leaveSoon();
	GuildTeamAvatar* find(size_t side, int id) const;
	/// Goes on after so many seconds, unless the screen is left.
	void later(double seconds, std::function<void()> step) { root->after(seconds, std::move(step)); }

	GuildTeamFightVo match;
	std::vector<TeamRound> rounds;
	static constexpr size_t places = 7;
	std::array<std::array<Ref<GuildTeamAvatar>, places>, 2> avatars;
	/// The side that lost the last duel has others enter; at first both do.
	enum { Both = 2 };
	size_t entering = Both;
};

} // namespace mirevale::guild
