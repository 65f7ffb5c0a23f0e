#pragma once

#include "core/EventSystem.h"

#include <string>
#include <vector>

/// The ids of the global bus. GUILD_UPDATE and its siblings start steps of the newbie guide, whatever their names say;
/// they have nothing to do with guilds. An event that carries a record of one feature gets its type with that feature.
namespace mirevale::GlobalEventType {

/// An item list for one location arrived (location code).
inline constexpr EventId<int> GOODS_UPDATE{100};
/// The main role's data changed.
inline constexpr EventId<> FIGURE_UPDATE{101};
/// The bag list arrived (location, new-equipment flags).
inline constexpr EventId<int, const std::vector<bool>&> FIGURE_NEW_EQUIP{102};
/// Coins or diamonds changed.
inline constexpr EventId<> COIN_AND_GOLD_UPDATE{103};
/// The main role levelled up.
inline constexpr EventId<> ROLE_UP_LEVEL{104};
/// A won battle shows its rewards (exp, coins).
inline constexpr EventId<int, int> GET_REWARD{110};
/// Equipment was put on.
inline constexpr EventId<> EQUIP_UPSELF{200};
/// The mail list arrived empty.
inline constexpr EventId<> MAIL_NONE{201};
/// An item cell counted new items (count).
inline constexpr EventId<int> EQUIP_NEW_SIGN{300};
/// Daily gifts can be claimed.
inline constexpr EventId<> GIFTS_NEW_SIGN{301};
/// Unread mail.
inline constexpr EventId<> MAIL_NEW_SIGN{302};
/// A menu badge was removed (false).
inline constexpr EventId<bool> FIRE_NEW_SIGN{303};
/// Guild boss information (boss record).
inline constexpr EventId<> GUILD_BOSS_NEW{304};
/// Guild sign-in is open.
inline constexpr EventId<> GUILD_SIGN_NEW{305};
/// A new title was obtained (true).
inline constexpr EventId<bool> TITLE_NEW{306};
/// Lottery information (free draws).
inline constexpr EventId<int> LOTTERY_NEW{307};
/// A gem can be upgraded (flag).
inline constexpr EventId<bool> GEM_NEW{308};
/// Free magic-jewel tries (flag).
inline constexpr EventId<bool> MAGIC_NEW{309};
/// Talent points to spend (flag).
inline constexpr EventId<bool> TALENT_NEW{310};
/// The activity list arrived (list).
inline constexpr EventId<> NEW_ACTIVITY{400};
/// Activity 1 information.
inline constexpr EventId<> NEW_ACTIVITY_1{401};
/// Activity 3 gift list.
inline constexpr EventId<> NEW_ACTIVITY_3{403};
/// Double-reward activities (running ids).
inline constexpr EventId<const std::vector<int>&> NEW_ACTIVITY_4{404};
/// Never fired.
inline constexpr EventId<> ACTIVITY_1_GET{405};
/// Gift list 2 (list).
inline constexpr EventId<> ACTIVITY_2_GET{406};
/// Big-roll information (two values).
inline constexpr EventId<int, int> NEW_ACTIVITY_BIG_ROLL{407};
/// Activeness tasks (claimable flag).
inline constexpr EventId<bool> UPDATE_DAILY_DO{408};
/// Activity 14 ended.
inline constexpr EventId<> ACTIVITY_14_REMOVE{409};
/// Activity 15 ended.
inline constexpr EventId<> ACTIVITY_15_REMOVE{410};
/// Activity 16 ended.
inline constexpr EventId<> ACTIVITY_16_REMOVE{411};
/// Next-day gift state (show, a value nobody reads, claimable).
inline constexpr EventId<bool, int, bool> NEXT_DAY_Gift{412};
/// Lottery ranking (time left).
inline constexpr EventId<int> LOTTERY_RANK{413};
/// Server-merge gifts (list).
inline constexpr EventId<> ACTIVITY_HEFU_GET{414};
/// Summer activity (list).
inline constexpr EventId<> SUMMER_UPDATE{415};
/// World-boss state (boss record).
inline constexpr EventId<> WORLD_BOSS_OPEN{500};
/// A skill can be learnt (flag).
inline constexpr EventId<bool> UPDATE_SKILL_DO{501};
/// The magic-jewel level changed (level).
inline constexpr EventId<int> MAGIC_JEWEL_CHANGE{600};
/// Exploration tries (tries left).
inline constexpr EventId<int> EXPLORATION_NEW{601};
/// Peak-arena state (open, seconds).
inline constexpr EventId<bool, int> PEAK_ARENA_IS_OPEN{700};
/// TianGong fight state (flag).
inline constexpr EventId<bool> TIANGONG_FIGHT_OPEN{701};
/// A cross-server chat line arrived.
inline constexpr EventId<> NEW_CROSS_CHAT{801};
/// A battle report was read (a value of the report).
inline constexpr EventId<int> COPY_RATE{802};
/// Current campaign map (map id).
inline constexpr EventId<int> COPY_NAME{803};
/// Furthest campaign map (map id).
inline constexpr EventId<int> COPY_MAX{804};
/// Five-day sign-in state (state, list).
inline constexpr EventId<> FIVEREGISTER_NEW{805};
/// Activeness data (model).
inline constexpr EventId<> DAILY_TASK_DATA{860};
/// The pet list arrived.
inline constexpr EventId<> PET_LIST_NEW{900};
/// Right after PET_LIST_NEW.
inline constexpr EventId<> PET_TROOP_NEW{901};
/// The pet-equipment list arrived.
inline constexpr EventId<> EQUIP_SPRITE_UPDATE{1000};
/// Sacred-equipment refine result (record).
inline constexpr EventId<> EQUIP_SACRED_REFINE{1001};
/// Sacred-equipment information (item record).
inline constexpr EventId<> EQUIP_SACRED_INFO{1002};
/// A step of the forced guide was reached: the step.
inline constexpr EventId<int> GUILD_UPDATE{2000};
/// A feature opened for the first time: the guide and the step.
inline constexpr EventId<int, int> GUILD_UPDATE_FIRST_OPEN{3000};
/// A role level was reached: the level (0 for none) and the step.
inline constexpr EventId<int, int> GUILD_UPDATE_ROLE_LEVEL{4000};
/// A special guide: its key such as "menuMainBtn", or "ALL", and the step.
inline constexpr EventId<const std::string&, int> GUILD_UPDATE_SPECIAL{5000};
/// Friend-request count (count).
inline constexpr EventId<int> FRIEND_UPDATE{5001};
/// Couple candidate list (list, needed diamonds).
inline constexpr EventId<> COUPLE_LIST_REFRESH{5100};
/// Never fired.
inline constexpr EventId<> REWARD_POOL{5101};
/// Reward activity state (open, value).
inline constexpr EventId<bool, int> REWARD_NOTICE{5102};
/// Pet lock notice (two values).
inline constexpr EventId<int, int> SPRITE_LOCK{5103};
/// Never fired.
inline constexpr EventId<> BEAST_SOUL_SHOP{5200};
/// Never fired.
inline constexpr EventId<> LOADING_END{5300};
/// Server-time reply (flag, time).
inline constexpr EventId<int, int> GET_SERVER_TIME{5400};
/// Colosseum closed.
inline constexpr EventId<> COLOSSEUM_HIDE{5500};
/// Colosseum under maintenance.
inline constexpr EventId<> COLOSSEUM_MAINTAIN{5501};
/// Time-limited gift offer (record).
inline constexpr EventId<> TIME_LIMIT_GIFT{5600};
/// Charge-auction state (flag).
inline constexpr EventId<bool> CHARGE_AUCTION{5601};
/// Fight-target state (flag).
inline constexpr EventId<bool> FIGHT_TARGET{5602};

} // namespace mirevale::GlobalEventType
