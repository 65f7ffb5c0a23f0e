#pragma once

#include "base/BaseController.h"
#include "modules/equip/EquipEvents.h"

namespace mirevale::equip {

/// Leads what is done to single pieces of equipment: strengthening, washing and refining. The screens hear of the
/// answers by the events of EquipEvents.h.
class EquipController : public Controller<EquipController> {
public:
	EquipController();
	void onReconnect() override { fire(EQUIP_LINK_LOST); }

	/// A line that is to come back unchanged: its place on the piece and its property.
	struct Lock {
		int position = 0, property = 0;
	};
	enum class Wash { Once = 1, FiveTimes = 2 };

	/// Strengthens a piece and asks what the next level takes, so that the button waits for both; and asks only that.
	void request16020(const bag::GoodsVo& piece);
	void request16021(const bag::GoodsVo& piece) { AskGame<"k">(16021, piece.key); }
	/// Washes a piece; returns whether that went out.
	bool request16030(int id, const std::vector<Lock>& locks, Wash kind);
	/// Keeps one of the results of the latest wash.
	void request16031(int id, int result) { SendFmtToGame<"ic">(16031, id, result); }
	/// Has a plain piece inherit the properties of god equipment.
	void request16014(const bag::GoodsVo& giver, const bag::GoodsVo& receiver);
	/// Has god equipment devour others, and asks what that would bring.
	void request16015(const bag::GoodsVo& piece, const std::vector<bag::GoodsVo>& fodder);
	void request16016(const bag::GoodsVo& piece, const std::vector<bag::GoodsVo>& fodder) {
		the<GameNet>().SendToGame(meal(16016, piece, fodder));
	}
	/// Asks what refining a piece would take; refines it and asks that of the next level.
	void request16081(int id) { AskGame<"i">(16081, id); }
	void request16082(int id);

private:
	void response16014();
	void response16015();
	void response16016();
	static MessageWriter meal(int messageId, const bag::GoodsVo& piece, const std::vector<bag::GoodsVo>& fodder);
	void response16020();
	void response16021();
	void response16030();
	void response16031();
	void response16081();
	void response16082();
	/// Opens a screen for the piece with this id.
	template <class View>
	void announce(const char* feature);

	/// What was given to god equipment.
	Pending<std::vector<Key>> devoured;
};

} // namespace mirevale::equip
