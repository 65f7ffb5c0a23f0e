#include "modules/battle/campaign/CopyVo.h"

#include "config/Scene.h"

namespace mirevale::campaign {

void CopyVo::read(engine::MessageReader& message) {
	std::tie(open_num, lock_num, fight_num, current_map) = message.read<"hhhh">();
	map_info = message.list<"h">();
	std::erase_if(map_info, [](int map) { return !Config::Scene.find(map); });
	if (map_info.empty()) throw engine::MessageError("the campaign has no open map");
	use_time = message.read<"i">();
}

} // namespace mirevale::campaign
