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
    // The minute of play as events name it: 1 from the kick-off on. 45.2 is the second minute of the injury time after
    // the 45th.
    double nPlaytime = -1;
    int nMinutes = 0;
    int nSeconds = 0;
    int nInjMinutes = 0;
    int nInjSeconds = 0;
    // How long the break, the pause before overtime and the shoot-out have lasted so far, in seconds of the match.
    int nHalftimeSecs = -1;
    int nOvertimeWarmupSecs = -1;
    int nPenaltySecs = -1;
    // The seconds until the line-up deadline, and after that until the kick-off.
    int nPreparationSecs = -1;
};

// The phase and the clock of a match, which it works out from the match's row and the server's time. "Preparation" is
// the time in which line-ups can be set, from the opening of the line-up window until the deadline. A state that
// observes tells of every change, and sees by itself that the window opens. Any other only says how things stand when
// it is asked.
class MatchTimeState : public EventDispatcher {
public:
    explicit MatchTimeState(bool bObserving = false) : _bObserving(bObserving) {}
    // Makes a state without a match, which can be asked what a phase means, such as isRunning().
    static Ref<MatchTimeState> createByState(int nState);

    void setMatch(const Ref<Data_match>& dMatch);
    // Sets the clock to this moment, and tells of it. Without bTickUpdate a running clock tells of full minutes only.
    // With bLive the events say that they come from a running timer.
    MatchTimeState* update(bool bTickUpdate = true, bool bLive = false);

    // Takes over the phase that begins with this event of the match.
    void onGameStateChanged(const MatchEventParserEvent& event);
    // Ends the preparation, since the line-up deadline has passed.
    void onStopPreparation();

    // Whether one phase comes later in a match than the other. The numbers of the phases count down.
    static constexpr bool isLater(int nState, int nThan) { return nState < nThan; }

    bool isOver() const;
    bool isRunning() const;
    // Whether the match has a kick-off time and is not over, however far ahead it is.
    bool isImminent() const;
    // Whether the match has not kicked off yet, or has no date.
    bool isUpcoming() const { return _data.gameState >= KQ_Const_Match::STATE_PRE_KICKOFF; }
    // Whether the kick-off has no time yet.
    bool isTBA() const { return _data.gameState == KQ_Const_Match::STATE_TBA; }
    bool isHalftime() const { return _data.gameState == KQ_Const_Match::STATE_HALFTIME; }
    bool isInjuryTime() const;
    // Tell the phases before the kick-off: until line-ups can be set, while they can, and after their deadline.
    bool isWaitingForPreparation() const { return _data.gameState >= KQ_Const_Match::STATE_FUTURE; }
    bool isInPreparation() const { return _data.gameState == KQ_Const_Match::STATE_PREPARING; }
    bool isWaitingForMatchStart() const { return _data.gameState == KQ_Const_Match::STATE_PRE_KICKOFF; }
    // Whether it is between the line-up deadline and the kick-off. It asks the server's time, since the phase may not
    // have been brought up to date.
    bool isWaitingForMatchStartByTime() const;

    // Returns the latest kick-off of a running match: that of the first half, the second one or the overtime. It asks
    // the server's time, since the event of the kick-off may not have come.
    Literal lastKickoff() const;
    // Returns the phase that began with lastKickoff().
    int stateSinceKickoff() const;

    const KQ_Struct_MatchTimeState& timeStateData() const { return _data; }
    // Returns what a clock on the screen shows: the time of play, or what is left until the line-up deadline, the
    // kick-off or the end of a break. Where it is not red it has the default colour.
    KQ_Struct_MatchClock getGameClock(int nDefaultColor = 0) const;

    void destroy();

private:
    void computeClock();
    void computePlay();
    // Returns the phase that the match's row and the server's time tell. The match must have a kick-off time.
    int phaseNow() const;
    // Goes on to the phase, and tells of it. If the match is further already, as in a replay, it only tells.
    void setState(int nState, MatchUpdate updateType);
    void tell(const QString& sType, MatchUpdate updateType);
    void tellTick(const QString& sType, bool bLive);

    Data_match& match() const;
    // Returns the moment so many seconds before the kick-off. It never comes while the kick-off has no time.
    qint64 beforeKickoff(quint32 nSeconds) const;
    // Return from when on and until when line-ups can be set.
    qint64 windowOpening() const;
    qint64 deadline() const;

    void waitForWindow();
    void onWindowTimer();

    const bool _bObserving;
    Ref<Data_match> _dMatch;
    KQ_Struct_MatchTimeState _data;
    // The seconds of the match since the kick-off, breaks included.
    qint64 _nElapsed = 0;
    // The last minute of play of which a PROGRESS has told.
    int _nToldMinute = 0;
};
