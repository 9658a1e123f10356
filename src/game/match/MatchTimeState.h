#pragma once

#include "core/timer/ZoltTimer.h"
#include "game/match/KQ_Const_Match.h"
#include "runtime/base/Event.h"

class Data_match;
class MatchEventParserEvent;
enum class MatchUpdate;
struct KQ_Struct_MatchClock;

// A reading of a match's clock.
struct KQ_Struct_MatchTimeState {
    int gameState = KQ_Const_Match::STATE_FUTURE;
    // The playing time in minutes as events count them: the running minute is the first one, 45.2 the second of the
    // injury time after minute 45.
    double nPlaytime = -1;
    int nMinutes = 0;
    int nSeconds = 0;
    int nInjMinutes = 0;
    int nInjSeconds = 0;
    // How many seconds of the match the break, the pause before overtime and the shoot-out have lasted.
    int nHalftimeSecs = -1;
    int nOvertimeWarmupSecs = -1;
    int nPenaltySecs = -1;
    // The seconds until the line-up deadline, and after that until the kick-off.
    int nPreparationSecs = -1;
};

// The phase and the clock of a match, from its row and the server's time alone. A state that observes tells of every
// change, and moves on when the line-up window opens; any other only answers for the moment at which it is asked.
class MatchTimeState : public EventDispatcher {
public:
    explicit MatchTimeState(bool bObserving = false) : _bObserving(bObserving) {}
    // Makes a state that is only asked what a phase means.
    static Ref<MatchTimeState> createByState(int nState);

    void setMatch(const Ref<Data_match>& dMatch);
    // Computes the clock for this moment and tells of it. Without bTickUpdate a running clock tells of full minutes
    // only. With bLive the events say that they come at their time.
    MatchTimeState* update(bool bTickUpdate = true, bool bLive = false);

    // Takes over a phase that begins with an event of the match.
    void onGameStateChanged(const MatchEventParserEvent& event);
    // Ends the preparation, since the line-up deadline has passed.
    void onStopPreparation();

    bool isOver() const;
    bool isRunning() const;
    bool isImminent() const;
    bool isUpcoming() const { return _data.gameState >= KQ_Const_Match::STATE_PRE_KICKOFF; }
    bool isTBA() const { return _data.gameState == KQ_Const_Match::STATE_TBA; }
    bool isHalftime() const { return _data.gameState == KQ_Const_Match::STATE_HALFTIME; }
    bool isInjuryTime() const;
    bool isWaitingForPreparation() const { return _data.gameState >= KQ_Const_Match::STATE_FUTURE; }
    bool isInPreparation() const { return _data.gameState == KQ_Const_Match::STATE_PREPARING; }
    bool isWaitingForMatchStart() const { return _data.gameState == KQ_Const_Match::STATE_PRE_KICKOFF; }
    // Whether the line-up deadline has passed and the kick-off has not, by the clock alone and whatever phase was told
    // last.
    bool isWaitingForMatchStartByTime() const;

    // Returns the kick-off after which the clock stands, by the server's time: the event that announces it may never
    // have come.
    Literal lastKickoff() const;
    // Returns the phase that began with lastKickoff().
    int stateSinceKickoff() const;

    const KQ_Struct_MatchTimeState& timeStateData() const { return _data; }
    KQ_Struct_MatchClock getGameClock(int nDefaultColor = 0) const;

    void destroy();

private:
    void computeClock();
    void computePlay();
    void setState(int nState, MatchUpdate updateType);
    void tell(const QString& sType, MatchUpdate updateType) const;
    void tellTick(const QString& sType, bool bLive) const;

    Data_match& match() const;
    // Returns from when on line-ups can be set. Without a kick-off time (0) the subtraction wraps around to a time
    // beyond the year 2100, so that such a match is always before its window and its deadline.
    quint32 windowOpening() const;
    quint32 deadline() const;

    void armPrePreparation();
    void onPrePreparation();

    const bool _bObserving;
    Ref<Data_match> _dMatch;
    KQ_Struct_MatchTimeState _data;
    // The seconds of the match since the kick-off, breaks included.
    qint64 _nElapsed = 0;
};
