#include "sdk/ChannelRules.h"

#include "core/engine.h"

namespace mirevale::sdk {

namespace {

struct Channels {
	using Cfg = ClientCfg;
	using LogOut = ChannelRules::LogOut;
	using Paid = ChannelRules::Paid;

	std::vector<ChannelRules> all{
	    {.name = "Ios10102SDK",
	     .message = 10102,
	     .sent = {&Cfg::uid, &Cfg::token},
	     .channel = 2001,
	     .told = {&Cfg::account_id, &Cfg::uid, &Cfg::token},
	     .order = {{"price", "{price}"}, {"extra", "{role},2001,{entry}"}, {"server_id", "{server}"}}},
	    {.name = "Ios10103SDK",
	     .message = 10103,
	     .sent = {&Cfg::sid},
	     .told = {&Cfg::sid},
	     .cleared = &Cfg::sid,
	     .paid = Paid::Never,
	     .order = {{"price", "#{price}"},
	               {"product_id", "#{entry}"},
	               {"product_name", "{product}"},
	               {"custom_info", "{custom}"},
	               {"role_id", "{account},{role},{entry}"},
	               {"zone_id", "#{server}"}}},
	    {.name = "Ios10104SDK",
	     .message = 10104,
	     .sent = {&Cfg::uid, &Cfg::sessionId},
	     .channel = 2007,
	     .told = {&Cfg::account_id, &Cfg::uid, &Cfg::sessionId},
	     .logOut = LogOut::AtOnce,
	     .loginAfterLogout = false,
	     .order = {{"price", "{price}"},
	               {"server_id", "{server}"},
	               {"product_name", "{product}"},
	               {"product_id", "{entry}"},
	               {"pay_desc", "{server},{role},2007,{time}"}}},
	    {.name = "Ios10105SDK",
	     .message = 10105,
	     .sent = {&Cfg::uid, &Cfg::sid},
	     .told = {&Cfg::sid, &Cfg::uid},
	     .cleared = &Cfg::sid,
	     .paid = Paid::Never,
	     .order = {{"price", "#{price}"},
	               {"product_name", "{product}"},
	               {"custom_info", "{account},{role},{server},{entry}"}}},
	    {.name = "Ios10106SDK",
	     .message = 10106,
	     .sent = {&Cfg::uid, &Cfg::session_id},
	     .channel = 2003,
	     .told = {&Cfg::uid, &Cfg::session_id},
	     .logOut = LogOut::Logout,
	     .connects = false,
	     .loginAfterLogout = false,
	     .paid = Paid::Success,
	     .order = {{"price", "{price}"}, {"private", "{uid},{role},{server},{entry}"}, {"product_name", "{product}"}}},
	    {.name = "Ios10107SDK",
	     .message = 10107,
	     .sent = {&Cfg::sessionId},
	     .channel = 2009,
	     .told = {&Cfg::account_id, &Cfg::uid, &Cfg::sessionId},
	     .order = {{"price", "{price}"}, {"extra", "{account},{role},{server},{entry}"}}},
	    {.name = "Ios10108SDK",
	     .message = 10108,
	     .sent = {&Cfg::sid},
	     .told = {&Cfg::sid},
	     .logOut = LogOut::Anew,
	     .cleared = &Cfg::sid,
	     .paid = Paid::Both,
	     .order = {{"price", "#{price}"},
	               {"product_id", "#{entry}"},
	               {"product_name", "{product}"},
	               {"custom_info", "{custom}"},
	               {"role_id", "{role},{role},{entry}"},
	               {"zone_id", "#{server}"}}},
	    {.name = "Ios10109SDK",
	     .message = 10109,
	     .sent = {&Cfg::sid},
	     .told = {&Cfg::sid},
	     .cleared = &Cfg::sid,
	     .paid = Paid::Both,
	     .order = {{"price", "{price}"},
	               {"product_id", "#{entry}"},
	               {"product_name", "{product}"},
	               {"custom_info", "{account},{role},{server},{entry},{time}"},
	               {"role_id", "{account}"},
	               {"server_name", "{servername}"}}},
	    {.name = "Ios10110SDK",
	     .message = 10110,
	     .sent = {&Cfg::sessionId},
	     .channel = 2006,
	     .told = {&Cfg::account_id, &Cfg::uid, &Cfg::sessionId},
	     .order = {{"price", "{price}"}, {"product_name", "{product}"}, {"extra", "{role},{server},{entry},{time}"}}},
	    {.name = "Ios10111SDK",
	     .message = 10111,
	     .sent = {&Cfg::uid, &Cfg::token},
	     .channel = 2010,
	     .told = {&Cfg::uid, &Cfg::token},
	     .logOut = LogOut::LogoutOrSwitch,
	     .order = {{"price", "{price}"},
	               {"orderName", "{product}"},
	               {"orderDesc", "{product}"},
	               {"userParam", "{uid},{server},{role},2010,{entry},{time}"}}},
	    {.name = "Ios10121SDK",
	     .message = 10121,
	     .sent = {&Cfg::uid, &Cfg::sessionId},
	     .channel = 2011,
	     .told = {&Cfg::account_id, &Cfg::uid, &Cfg::sessionId},
	     .logOut = LogOut::AtOnce,
	     .cleared = nullptr,
	     .paid = Paid::Success,
	     .order = {{"price", "{price}"},
	               {"name", "{product}"},
	               {"productDes", "{product}"},
	               {"productID", "{entry}"},
	               {"extra", "{uid},{server},{role},2011,{entry}"}}},
	};

	Channels() {
		all.push_back(all.back());
		all.back().name = "Ios10121bSDK";
	}
};

} // namespace

const std::vector<ChannelRules>& channelRules() { return the<Channels>().all; }

} // namespace mirevale::sdk
