/*
 * Keeps a player's letters and hands out what they bring. New letters go in at the front of
 * MailState; the client lists them with 19001, deletes one with 19002 and claims one with 19003,
 * which removes it as well. Money in a letter is first turned into items of the money types, so
 * that the room check and the giving handle it like other things.
 */
#include "localserver/home/mail/Mail.h"

#include "localserver/Game.h"
#include "localserver/items/bag/room.h"

namespace localserver {

void MailState::begin(Player& player) {
	if (player.invented) return;
	auto time = static_cast<int64_t>(player.entered);
	mails = {{.id = 2,
	          .text = "季满仓：瓜子刚炒好，给你留了一把。粮仓的老账本里还夹着点零钱，路上别饿着。",
	          .money = {.golds = 50, .coins = 5000},
	          .goods = {.type = 1005, .num = 10},
	          .time = time},
	         {.id = 1,
	          .text = "囤囤：主人，信箱我每天都擦一遍！带礼物的信点领取，光说话的信看完就可以删掉啦。",
	          .time = time}};
	// Counting goes on from here, so the next letter gets 3; a lower value would give out an id
	// twice.
	lastMail = 2;
}

void sendMail(Game& game, Player& to, Mail mail) {
	auto& state = to.state<MailState>();
	mail.id = ++state.lastMail;
	mail.time = static_cast<int64_t>(game.now());
	state.mails.insert(state.mails.begin(), std::move(mail));
	constexpr int fresh = 1;
	to.push(MessageWriter(19004).write<"c">(fresh));
}

std::string revengeTag(const Player& attacker) {
	return fmt::format("[revenge]{},{},{}[revenge]", attacker.id, serverId, platformId);
}

namespace {

/// All that a letter brings.
std::vector<Goods> contentsOf(const Mail& mail) {
	const auto& [golds, coins, popular, honour] = mail.money;
	std::vector<Goods> things;
	// The bag books these types back into the purses: 5000 coins travel as 5000 items of type
	// 1000. Amounts of 0 are left out.
	for (auto [type, amount] : {std::pair{1001, golds}, {1000, coins}, {1003, honour}, {1002, popular}})
		if (amount > 0) things.push_back({type, static_cast<int>(amount)});
	if (mail.goods.num > 0) things.push_back(mail.goods);
	return things;
}

} // namespace

void mailModule(Game& game) {
	game.answer(19001, [&game](Player& player, MessageReader&, MessageWriter& out) {
		auto& mails = player.state<MailState>().mails;
		// Age is checked when the list is asked for, not when a letter is claimed or deleted.
		std::erase_if(mails, [&](const Mail& mail) { return static_cast<int64_t>(game.now()) - mail.time > oneWeek; });
		constexpr int usual = 1;
		out.list(mails, [&](const Mail& mail) {
			const auto& [golds, coins, popular, honour] = mail.money;
			out.write<"ikc">(mail.id, player.key(), usual);
			out.write<"iiiiiiis">(mail.goods.type, mail.goods.num, popular, honour, golds, coins, mail.time, mail.text);
		});
	});

	// Both answer 0 for a letter that is gone.
	game.answer(19002, [](Player& player, MessageReader& in, MessageWriter& out) {
		int id = in.read<"i">();
		out.write<"c">(
		    std::erase_if(player.state<MailState>().mails, [id](const Mail& mail) { return mail.id == id; }));
	});
	game.answer(19003, [](Player& player, MessageReader& in, MessageWriter& out) {
		int id = in.read<"i">();
		auto& mails = player.state<MailState>().mails;
		enum { Gone, Taken, PurseIsFull };
		const auto found = std::ranges::find(mails, id, &Mail::id);
		const auto things = found == mails.end() ? std::vector<Goods>() : contentsOf(*found);
		const int result = found == mails.end() ? Gone : hasRoomFor(player, things) ? Taken : PurseIsFull;
		out.write<"c">(result);
		if (result != Taken) return;
		// The contents were copied into things above, so they outlive the letter. With a full
		// purse the handler has returned before this, and the letter stays for another try.
		mails.erase(found);
		give(player, things);
	});
}

} // namespace localserver
