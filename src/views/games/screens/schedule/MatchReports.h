#pragma once

#include "core/remoteservice/PendingRead.h"
#include "game/records/DataClub.h"
#include "game/records/DataOneOnOne.h"
#include "runtime/base/Event.h"
#include "views/games/elements/lineup/GUIMatchFormationYouthTab.h"
#include "views/games/elements/lineup/MatchSide.h"

class DataVect;
class Data_v_match_report;
class GameNotificationEventMatchReport;
class MatchFollow;
class MatchTimeStateEvent;

// What there is to tell about the match that the schedule shows. Arrays hold the home side first.
struct MatchReport {
    // The match; nullptr before the first one.
    Ref<Data_v_match_master> match;
    // The sides of a match of the first team.
    std::array<MatchSide, 2> sides = {};
    QList<Ref<Data_keyevent>> keyEvents = {};
    // The challenge; only set for one-on-one matches.
    Ref<Data_torvel_1on1> torvel1on1 = nullptr;
    // The sides of a youth match.
    std::array<YouthSide, 2> youthSides = {};
    // The clubs' rows; nullptr for clubs that are gone.
    std::array<Ref<Data_club>, 2> clubs = {};

    const Data_match* regularMatch() const { return as<const Data_match>(match.get()); }
    bool isYouth() const { return match && !regularMatch(); }
    bool isBye() const { return regularMatch() && regularMatch()->v_is_bye; }
    // Whether both clubs are without a manager. Such a match is not in the live ticker.
    bool isWithoutManagers() const;
};

// Reads the reports of a club's matches, one at a time, and keeps the last one. Whenever its match enters another
// phase, the report is read again.
class MatchReports : public EventDispatcher {
public:
    // The event that tells that report() is new: of another match, or of the same one with more to tell.
    static constexpr Literal LOADED = u"matchReportLoaded";
    // The event that tells that there is no report of the match.
    static constexpr Literal NO_REPORT = u"matchReportFailed";
    // The event that follows NO_REPORT if the report could not be read.
    static constexpr Literal REFUSED = u"matchReportRefused";

    // Makes the reports of the player's own club (bIsUser), or of the one that he visits.
    explicit MatchReports(bool bIsUser);

    // Reads the report of a match. A read that is still on its way is dropped.
    void load(const Ref<Data_v_match_master>& match);
    const MatchReport& report() const { return _report; }
    // Returns the presets in the order of their slots.
    const QList<Ref<Data_formation_preset>>& presets() const { return _presets; }

protected:
    void constructed() override;

private:
    // The first step of load(): asks for what all reports need. These are the youth's formations and, for the player's
    // own club, the presets and the influences. After the first time the request cache answers, unless something has
    // changed.
    void requestBasics();
    void onPresets(const Ref<DataVect>& rows);
    void onYouthTypes(const Ref<DataVect>& rows);
    void onInfluences(const Ref<DataVect>& rows);
    // Counts an answer or a refusal to requestBasics(). After the last one the second step follows.
    void countBasics();
    // The second step of load(): reads the report itself. If the basics are late, it is read without them first.
    void readReport();
    void requestReport(const OnRefusal& onRefusal);
    void onReport(const Ref<DataVect>& rows);
    void onYouthReview(const Ref<DataVect>& rows);
    void onNoReport();
    void onRefused();
    void onNews(const GameNotificationEventMatchReport& event);
    // Listens to the clock of the match, unless it is over.
    void follow();
    void onPhase(const MatchTimeStateEvent& event);
    void refresh();
    void setReport(const Data_v_match_report& row);
    MatchSide sideOf(const Data_v_match_report& row, bool bIsHome) const;
    void takePreset(MatchSide& side) const;
    Ref<Data_youth_formation_type> youthType(qint64 nId) const;

    const bool _bIsUser;
    // The match whose report was asked for last.
    Ref<Data_v_match_master> _wanted;
    MatchReport _report;
    QList<Ref<Data_formation_preset>> _presets;
    QList<Ref<Data_youth_formation_type>> _youthTypes;
    // The factors behind the influence figures beside a line-up.
    Ref<Data_v_match_influence> _influences;
    // The database of the youth match that was asked for last.
    QString _sYouthDb;
    // How many answers to requestBasics() are still to come.
    int _nAwaited = 0;
    const Ref<MatchFollow> _follow;
    PendingRead _presetsCall;
    PendingRead _youthTypesCall;
    PendingRead _influencesCall;
    PendingRead _reportCall;
};
