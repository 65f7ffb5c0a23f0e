#include "sdk/StoreOrder.h"

#include "core/ClientCfg.h"
#include "core/engine.h"
#include "core/utils.h"
#include "engine/base/Clock.h"
#include "engine/net/Digest.h"
#include "sdk/PhoneBridge.h"
#include "sdk/Purchase.h"

namespace mirevale::sdk {

using nlohmann::json;

json storeOrder(const RoleVo& role, int price, int entry, const std::string& callback) {
	auto time = the<Clock>().seconds();
	return {{"uid_in_game", role.key.id},
	        {"user_name_in_game", role.name},
	        {"order_id", md5(fmt::format("{}{}", time, role.key.id))},
	        {"callback_url", callback},
	        {"product_name", entry == monthCard ? "月卡" : "钻石"},
	        {"product_id", entry},
	        {"server_id", the<ClientCfg>().server_id},
	        {"pay_money", price * diamondsPerYuan},
	        {"product_count", 1}};
}

HttpFields paymentNotice(const json& order, const std::string& order_sn, const std::string& receipt,
                         const std::string& key) {
	std::string time = std::to_string(the<Clock>().seconds());
	std::string money = textOf(order, "pay_money"), account = the<ClientCfg>().account_id;
	std::string sign =
	    joined({{"order_id", order_sn}, {"pay_money", money}, {"time", time}, {"user_id", account}}) + key;
	return {{"pay_money", money}, {"user_id", account}, {"order_id", order_sn},
	        {"time", time},       {"sign", md5(sign)},  {"ios_param", receipt}};
}

std::string joined(const HttpFields& fields) {
	std::vector<std::string> texts;
	for (const auto& [name, value] : fields) texts.push_back(name + "=" + value);
	return Join(texts, "&");
}

std::optional<ServiceReply> ServiceReply::read(const HttpReply& reply) {
	// Copying a value takes stack for each level of it, and no answer needs many.
	auto isShallow = [](int depth, json::parse_event_t, const json&) { return depth < 10; };
	json told = reply.ok() ? json::parse(reply.body, isShallow, false) : json();
	if (!told.is_object()) return std::nullopt;
	auto content = told.find("content");
	return ServiceReply{textOf(told, "ret") != "0", textOf(told, "msg"), content == told.end() ? json() : *content};
}

} // namespace mirevale::sdk
