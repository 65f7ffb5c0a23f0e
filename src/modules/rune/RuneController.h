#pragma once

#include "base/BaseController.h"
#include "modules/bag/GoodsVo.h"

namespace mirevale::rune {

/// A stone for a socket, 1 to 4.
struct Inlay {
	bag::GoodsVo stone;
	int socket = 0;
};

/// What raising a stone takes.
struct RuneNeed {
	Key stone;
	int coins = 0;
	int material = 0, needed = 0, owned = 0;
	int luck = 0, mostLuck = 0;
};

/// A piece has other sockets or stones than before: its new record.
inline constexpr EventId<const bag::GoodsVo&> RUNE_MOSAIC;
inline constexpr EventId<const RuneNeed&> RUNE_NEED;
/// A stone has its next level: its new record.
inline constexpr EventId<const bag::GoodsVo&> RUNE_UP;
/// Raising a stone has only brought luck.
inline constexpr EventId<> RUNE_TRIED;

/// Leads the four sockets of equipment and the rune stones in them.
class RuneController : public Controller<RuneController> {
public:
	RuneController();

	/// Shows the sockets of a piece; false when the trainer is too young for it.
	bool openMosaicView(const bag::GoodsVo& piece);

	/// Puts stones of the bag into a piece.
	void request35001(const bag::GoodsVo& piece, const std::vector<Inlay>& inlays);
	/// Asks what raising a stone takes, and raises it.
	void request35002(const bag::GoodsVo& stone);
	void request35003(const bag::GoodsVo& stone);
	/// Takes out the stone in a socket; 0 means all.
	void request35004(const bag::GoodsVo& piece, int socket);
	void request35005(const bag::GoodsVo& piece, int socket);

private:
	void response35001();
	void response35002();
	void response35003();
	void response35005();
	/// Tells the player what a code other than success means.
	bool succeeded(int result);
};

} // namespace mirevale::rune
