#pragma once

#include "game/match/MatchTimeState.h"

// Why a match's phase or event is told now.
enum class MatchUpdate {
    // The phase or event has just begun. Only this deserves whistles and animations.
    Live,
    // The client had fallen behind, and catches up.
    Fast,
    // Nothing new has happened. For instance, somebody has just begun to listen.
    Ignore,
};

// Tells of a match's phases and of its clock.
class MatchTimeStateEvent : public Event {
public:
    // Tells that the match has got another kick-off time, which lies ahead.
    static constexpr Literal FUTURE = u"Match_future";
    // Tells that line-ups can be set. Who begins to listen later hears it as well.
    static constexpr Literal PREPARING = u"Match_Preparing";
    // Tells that the line-up deadline has passed.
    static constexpr Literal PRE_KICKOFF = u"Match_pre_kickoff";
    // Tells that the match begins in five minutes of its own time.
    static constexpr Literal PRE_KICKOFF_5M_WARNING = u"Match_5m_warning";
    // Tells that line-ups can be set from this moment on. Who begins to listen later does not hear it.
    static constexpr Literal PREP_TIME_START = u"Match_entering_prep";
    // Tells of the first kick-off only; KICKOFF tells of each.
    static constexpr Literal STARTED = u"Match_started";
    // Tells that a minute of play is full, and again at each tick while the clock stands: in breaks and injury time.
    static constexpr Literal PROGRESS = u"Match_progress";
    // Tell that a clock goes on: that of the running match, and the one that counts down to the kick-off.
    static constexpr Literal MATCH_TIME_TICK = u"Match_time_tick";
    static constexpr Literal PREPARATION_TIME_TICK = u"Match_preparation_time_tick";
    static constexpr Literal KICKOFF = u"Match_KO";
    static constexpr Literal HALFTIME = u"Match_HT";
    static constexpr Literal OVERTIME = u"Match_OT";
    static constexpr Literal PENALTY = u"Match_PS";
    static constexpr Literal INJURY_TIME = u"Match_INJ";
    static constexpr Literal END = u"LT_GameEnded";
    // Tells, a minute after the end, that the match is settled.
    static constexpr Literal FINALIZE = u"LT_finalize";

    struct Details {
        qint64 matchId = 0;
        // For a phase: why it is told now.
        MatchUpdate updateType = MatchUpdate::Ignore;
        // For a tick: whether it comes at its time, and not because somebody has asked for the clock.
        bool live = false;
    };

    explicit MatchTimeStateEvent(const QString& type) : MatchTimeStateEvent(type, Details(), nullptr) {}
    MatchTimeStateEvent(const QString& type, const Details& details, MatchTimeState* timeState)
        : Event(type),
          oData(details),
          timeState(timeState)
    {}

    // Whether a phase has just begun.
    bool isLive() const { return oData.updateType == MatchUpdate::Live; }

    std::unique_ptr<Event> clone() const override { return std::make_unique<MatchTimeStateEvent>(*this); }

    const Details oData;
    const Ref<MatchTimeState> timeState;
};
