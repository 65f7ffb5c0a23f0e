#pragma once

#include "engine/net/Http.h"
#include "player/RoleVo.h"

#include <nlohmann/json.hpp>

#include <optional>
#include <string>

/// What the adapters with payment services of their own tell those services.
namespace mirevale::sdk {

/// The record of an order for an entry of the top-up list.
nlohmann::json storeOrder(const RoleVo& role, int price, int entry, const std::string& callback);

/// The notice that the store has sold an order. The sign covers all but the receipt.
engine::HttpFields paymentNotice(const nlohmann::json& order, const std::string& order_sn, const std::string& receipt,
                                 const std::string& key);

/// Names and values as signs and notices join them: name=value&name=value, as they stand.
std::string joined(const engine::HttpFields& fields);

/// What the services answer.
struct ServiceReply {
	bool good = false;
	std::string msg;
	nlohmann::json content;

	/// Nothing when there was no answer, or none that can be read.
	static std::optional<ServiceReply> read(const engine::HttpReply& reply);
};

} // namespace mirevale::sdk
