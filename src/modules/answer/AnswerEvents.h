#pragma once

#include "core/EventSystem.h"

namespace mirevale::answer::AnswerEventType {

/// How far the player is has come.
inline constexpr EventId<> ON_ANSWER_INFO;
/// The server has judged an answer: what it says of it.
inline constexpr EventId<int> ON_ANSWER_REPLY;
/// The prizes, and the goods for points have come.
inline constexpr EventId<> ON_ANSWER_REWARD;
inline constexpr EventId<> ON_ANSWER_SHOP;

} // namespace mirevale::answer::AnswerEventType
