#pragma once

#include "pieces/GoodsItem.h"
#include "ui/RefusedAnswer.h"
#include "ui/ScreenView.h"

#include <array>

namespace mirevale::equip {

/// God equipment devours up to six others and grows by their experience; what it will be is shown before.
/// open<EquipGodEatView>(piece)
class EquipGodEatView : public ScreenView {
public:
	EquipGodEatView();

	void setInfo(const GoodsVo& piece);
	void onEnter() override;
	void onExit() override;

private:
	static constexpr size_t places = 6;

	/// What the piece would become.
	struct Preview {
		void read(MessageReader& answer) {
			if (const int result = answer.read<"c">(); result != success) throw RefusedAnswer{result};
			piece = answer.read<GoodsVo>();
		}
		GoodsVo piece;
	};

	/// Shows the piece, or what it would become.
	void show(const GoodsVo& record);
	void setFodder(std::vector<GoodsVo> pieces);
	std::vector<GoodsVo> candidates() const;
	/// Whether it can eat at all; when it can't, the player is told.
	bool mayGrow() const;
	void choose();
	void devour();
	void devoured(const GoodsVo& record);
	/// Writes the piece and what it is to devour.
	void writeMeal(MessageWriter& message) const;

	GoodsVo piece;
	std::vector<GoodsVo> fodder;
	int64_t price = 0;
	Known<Preview> preview;
	std::array<Ref<GoodsItem>, places> cells;
};

} // namespace mirevale::equip
