#include "modules/home/mail/MailVo.h"

#include "core/utils.h"
#include "core/wholeNumber.h"

#include <limits>

namespace mirevale::mail {

namespace {

/// Takes the tag off the end of a letter: "[revenge]", the attacker's id, server and platform, parted by commas, and
/// "[revenge]" again. Anything else is a part of the text.
std::optional<engine::Key> takeRevengeTag(std::string& text) {
	constexpr std::string_view tag = "[revenge]";
	if (!text.ends_with(tag) || text.size() < 2 * tag.size()) return std::nullopt;
	size_t end = text.size() - tag.size();
	size_t begin = text.rfind(tag, end - tag.size());
	if (begin == text.npos) return std::nullopt;
	auto numbers = Split(std::string_view(text).substr(begin + tag.size(), end - begin - tag.size()), ",");
	if (numbers.size() != 3) return std::nullopt;
	constexpr int64_t most = std::numeric_limits<int16_t>::max();
	auto id = wholeNumber(numbers[0], std::numeric_limits<int>::max()), server = wholeNumber(numbers[1], most),
	     platform = wholeNumber(numbers[2], most);
	// A server or a platform may have the number 0.
	if (!id || *id == 0 || !server || !platform) return std::nullopt;
	text.resize(begin);
	return engine::Key{static_cast<int>(*id), static_cast<int>(*server), static_cast<int>(*platform)};
}

} // namespace

void MailVo::read(engine::MessageReader& message) {
	std::tie(mail_id, player, mail_type) = message.read<"ikc">();
	std::tie(type_id, goods_num, popular_num, honour_num, golds, coins, time, des) = message.read<"iiiiiiis">();
	revenge = takeRevengeTag(des);
}

bool MailVo::hasAttachments() const {
	return std::max({type_id, goods_num, popular_num, honour_num, golds, coins}) > 0;
}

} // namespace mirevale::mail
