#pragma once

#include "modules/guild/guildBox/GuildBoxInfo.h"
#include "pieces/GoodsItem.h"
#include "ui/RowList.h"

#include <functional>

namespace mirevale::guildBox {

/// A treasure box in one of the three lists: one to unlock, one's own, or one of somebody who asks for help.
class GuildBoxItem : public Node {
public:
	explicit GuildBoxItem(const Ref<Node>& newList);

	/// The button calls the function.
	void showFound(const GuildBoxFindEntry& box, std::function<void()> unlock);
	/// The box that was found leaves its place.
	void takeBox() { content->find("box")->setVisible(false); }
	void showOwn(const GuildBoxMyEntry& box);
	void showHelp(const GuildBoxHelpEntry& box);

private:
	/// What all boxes have.
	void show(int type, const Rewards& rewards, bool open = false);
	void showButton(std::string title, std::function<void()> action, bool bright = true);
	void askForHelp(const GuildBoxMyEntry& box);
	/// Counts down on the button until help can be asked for again.
	void showPause(const Key& box);

	/// It holds this row, so the row must not hold it.
	std::weak_ptr<Node> list;
	Ref<Node> content;
	RowList<GoodsItem> cells;
	/// The box that can be unlocked here.
	std::optional<GuildBoxFindEntry> found;
};

} // namespace mirevale::guildBox
