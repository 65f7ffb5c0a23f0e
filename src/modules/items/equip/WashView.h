#pragma once

#include "modules/items/equip/WashInfo.h"
#include "ui/ScreenView.h"

namespace mirevale::equip {

/// What the two screens for washing share: the present lines with their locks, one or several results to choose from,
/// and the questions before something better is lost. A result counts only once it is kept.
class WashView : public ScreenView {
public:
	void setInfo(const GoodsVo& newPiece);
	void onEnter() override;

protected:
	enum Kind { Once = 1, FiveTimes = 2 };
	WashView(std::string_view layout, Kind newKind, int count);

	/// Shows the piece as it is now.
	virtual void showPiece() {}
	/// Greets the lines that were kept.
	virtual void celebrate() {}
	/// Whether the piece may be washed; tells the player when not.
	bool mayWash() const;
	void wash();
	void keep(int result);
	void leave();
	/// Asks first when something better would be lost.
	void unlessHigher(const char* question, std::function<void()> action);
	/// Goes back to where washing was opened from.
	virtual void close() { back(); }

	static constexpr const char* lostByLeaving = "有更高的评分属性没有替换，确认关闭吗？";
	GoodsVo piece;

private:
	struct Result {
		Ref<WashInfo> lines;
		Ref<Label> compare;
		Ref<Node> up, down;
		Ref<Button> keep;
		bool higher = false;
	};
	/// The rolled lines by the number of the result, from 1.
	using Washed = std::map<int, std::vector<WashLine>>;

	void send();
	void show(const Washed& washed);
	/// The piece has the lines of a result.
	void kept(const GoodsVo& washed);
	/// Shows the piece's present lines; there is nothing to choose from. What was kept may stay in its place.
	void forget(bool stays = false);
	void showLocks();
	void compare(Result& result, const std::vector<WashLine>* lines);
	bool anyHigher() const;

	Orders orders;
	const Kind kind;
	std::vector<Result> results;
	std::vector<WashLock> sent;
	/// Whether there are results to choose from, and whether others are on their way that take their place.
	bool pending = false, washing = false;
};

} // namespace mirevale::equip
