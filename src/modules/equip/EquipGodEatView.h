#pragma once

#include "base/Refusal.h"
#include "base/ScreenView.h"
#include "modules/bag/GoodsItem.h"

#include <array>

namespace mirevale::equip {

/// God equipment devours up to six others and grows by their experience; what it will be is shown before.
/// open<EquipGodEatView>(piece)
class EquipGodEatView : public ScreenView {
public:
	EquipGodEatView();

	void setInfo(const bag::GoodsVo& piece);
	void onEnter() override;
	void onExit() override;

private:
	static constexpr size_t places = 6;

	/// What the piece would become.
	struct Preview {
		void read(MessageReader& answer) {
			constexpr int success = 1;
			if (const int result = answer.read<"c">(); result != success) throw Refusal{result};
			piece = answer.read<bag::GoodsVo>();
		}
		bag::GoodsVo piece;
	};

	/// Shows the piece, or what it would become.
	void show(const bag::GoodsVo& record);
	void setFodder(std::vector<bag::GoodsVo> pieces);
	std::vector<bag::GoodsVo> candidates() const;
	void choose();
	void devour();
	void devoured(const bag::GoodsVo& record);
	/// Writes the piece and what it is to devour.
	void writeMeal(MessageWriter& message) const;

	bag::GoodsVo piece;
	std::vector<bag::GoodsVo> fodder;
	int64_t price = 0;
	Known<Preview> preview;
	std::array<Ref<bag::GoodsItem>, places> cells;
};

} // namespace mirevale::equip
