#pragma once

#include "base/PopupView.h"
#include "modules/bag/GoodsVo.h"

namespace mirevale::rune {

/// The sockets of a piece of equipment: opens them, and puts rune stones in and out. RuneController opens it.
class RuneMosaic : public PopupView {
public:
	RuneMosaic();

	void setInfo(const bag::GoodsVo& newPiece);

private:
	/// What a socket is to the player.
	struct Socket {
		bool open = false;
		/// The type of its stone, 0 without one.
		int stone = 0;
	};
	Socket socketAt(int number) const;
	void touch(int number);
	/// Puts the best stones into all open sockets, those first that help the trainer's job most.
	void inlayAll();

	bag::GoodsVo piece;
};

} // namespace mirevale::rune
