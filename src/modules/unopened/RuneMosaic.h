#pragma once

#include "player/GoodsVo.h"
#include "ui/PopupView.h"

namespace mirevale::rune {

/// A stone for a socket, 1 to 4.
struct Inlay {
	GoodsVo stone;
	int socket = 0;
};

/// The sockets of a piece of equipment: opens them, and puts rune stones in and out.
class RuneMosaic : public PopupView {
public:
	RuneMosaic();
	/// Shows the sockets of a piece; false when the trainer is too young for it.
	static bool openFor(const GoodsVo& piece);

	void setInfo(const GoodsVo& newPiece);

private:
	/// What a socket is to the player.
	struct Socket {
		bool open = false;
		/// The type of its stone, 0 without one.
		int stone = 0;
	};
	Socket socketAt(int number) const;
	void touch(int number);
	/// Opens a socket, for coins or with a tool.
	void openSocket(int number);
	void inlay(const std::vector<Inlay>& inlays);
	/// Puts the best stones into all open sockets, those first that help the trainer's job most.
	void inlayAll();
	/// Takes out the stone in a socket; 0 means all.
	void takeOff(int number);
	/// The piece has other sockets or stones than before.
	void changed(const GoodsVo& record, bool here);

	GoodsVo piece;
	Orders orders;
};

} // namespace mirevale::rune
