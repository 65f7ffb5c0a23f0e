#pragma once

#include <string_view>

namespace engine {
class Random;
}

namespace localserver {

/// Something that invented players say by themselves: to the world, or to players of other servers.
std::string_view smallTalk(engine::Random& chance, bool toOtherServers);
/// What they answer to a line. Nothing when it calls for no answer.
std::string_view answerTo(std::string_view line, engine::Random& chance);
/// What the members of a guild say to each other.
std::string_view guildTalk(engine::Random& chance);

} // namespace localserver
