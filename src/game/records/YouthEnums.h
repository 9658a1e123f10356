#pragma once

#include "runtime/base/Literal.h"

// The orders about the observation of a youth player. The last one observes him in place of another.
struct KQ_Enum_YouthPlayerMonitoringState {
    static constexpr Literal YOUTHPLAYER_START_OBSERVE = u"youthplayer_start_observe";
    static constexpr Literal YOUTHPLAYER_STOP_OBSERVE = u"youthplayer_stop_observe";
    static constexpr Literal YOUTHPLAYER_SWITCH_OBSERVE = u"youthplayer_switch_observe";
};

// Why the gateway says that the youth players have changed.
struct KQ_Enum_CacheControlGetDataYouthPlayerActions {
    static constexpr Literal YOUTHPLAYER_OBSERVATION_CHANGED = u"youthplayer_observation_changed";
    static constexpr Literal YOUTHPLAYER_MATCH_UPDATE = u"youthplayer_match_update";
    static constexpr Literal YOUTHPLAYER_BUILDING_FINISH = u"youthplayer_building_finish";
    static constexpr Literal YOUTHPLAYER_FORMATION_CHANGED = u"youthplayer_formation_changed";
    static constexpr Literal YOUTHPLAYER_GOT_RECRUITED = u"youthplayer_got_recruited";
};
