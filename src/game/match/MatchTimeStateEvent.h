#pragma once

#include "game/match/MatchTimeState.h"

// How a match moved on: as it happened, in one go after the client had fallen behind, or for somebody who has just
// begun to listen. Only the first deserves whistles and animations.
enum class MatchUpdate { Live, Fast, Ignore };

// Tells of a match's clock.
class MatchTimeStateEvent : public Event {
public:
    static constexpr Literal FUTURE = u"Match_future";
    static constexpr Literal PREPARING = u"Match_Preparing";
    static constexpr Literal PRE_KICKOFF = u"Match_pre_kickoff";
    static constexpr Literal PRE_KICKOFF_5M_WARNING = u"Match_5m_warning";
    // Tells that the line-up window has just opened.
    static constexpr Literal PREP_TIME_START = u"Match_entering_prep";
    static constexpr Literal STARTED = u"Match_started";
    // Tells that a minute of play is full.
    static constexpr Literal PROGRESS = u"Match_progress";
    static constexpr Literal MATCH_TIME_TICK = u"Match_time_tick";
    static constexpr Literal PREPARATION_TIME_TICK = u"Match_preparation_time_tick";
    static constexpr Literal KICKOFF = u"Match_KO";
    static constexpr Literal HALFTIME = u"Match_HT";
    static constexpr Literal OVERTIME = u"Match_OT";
    static constexpr Literal PENALTY = u"Match_PS";
    static constexpr Literal INJURY_TIME = u"Match_INJ";
    static constexpr Literal END = u"LT_GameEnded";
    static constexpr Literal FINALIZE = u"LT_finalize";

    struct Details {
        qint64 matchId = 0;
        // How the phase was reached; set for changes of the phase only.
        MatchUpdate updateType = MatchUpdate::Ignore;
        // Whether a running timer brought the tick.
        bool live = false;
    };

    explicit MatchTimeStateEvent(const QString& type) : MatchTimeStateEvent(type, Details(), nullptr) {}
    MatchTimeStateEvent(const QString& type, const Details& details, MatchTimeState* timeState)
        : Event(type),
          oData(details),
          timeState(timeState)
    {}

    bool isLive() const { return oData.updateType == MatchUpdate::Live; }

    std::unique_ptr<Event> clone() const override { return std::make_unique<MatchTimeStateEvent>(*this); }

    const Details oData;
    const Ref<MatchTimeState> timeState;
};
