#pragma once

#include "base/BaseController.h"
#include "modules/equip/EquipEvents.h"

namespace mirevale::equip {

/// Leads what is done to single pieces of equipment: strengthening, washing and refining. The screens hear of the
/// answers by the events of EquipEvents.h.
class EquipController : public Controller<EquipController> {
public:
	EquipController();

	/// A line that is to come back unchanged: its place on the piece and its property.
	struct Lock {
		int position = 0, property = 0;
	};
	enum class Wash { Once = 1, FiveTimes = 2 };

	/// Strengthens a piece, and asks what that would take.
	void request16020(int id) { SendFmtToGame<"i">(16020, id); }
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
	/// Asks what refining a piece would take, and refines it.
	void request16081(int id);
	void request16082(int id) { SendFmtToGame<"i">(16082, id); }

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

	/// The piece whose refinement was asked about last.
	int sacredId = 0;
	/// What was given to god equipment.
	Pending<std::vector<Key>> devoured;
};

} // namespace mirevale::equip
