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

// What there is to tell about the match that the schedule shows. A youth match has youth sides, any other one sides.
struct MatchReport {
    // The match; nullptr before the first one.
    Ref<Data_v_match_master> match;
    std::array<MatchSide, 2> sides = {};
    QList<Ref<Data_keyevent>> keyEvents = {};
    // The challenge; only set for one-on-one matches.
    Ref<Data_torvel_1on1> torvel1on1 = nullptr;
    std::array<YouthSide, 2> youthSides = {};
    // The clubs' rows; nullptr for clubs that are gone.
    std::array<Ref<Data_club>, 2> clubs = {};

    const Data_match* regularMatch() const { return as<const Data_match>(match.get()); }
    bool isYouth() const { return match && !regularMatch(); }
    bool isBye() const { return regularMatch() && regularMatch()->v_is_bye; }
    // Whether nobody plays either club, so that nothing can be followed.
    bool isOfDummies() const;
};

// Asks the server for the reports of a club's matches, one at a time, and knows the last one. LOADED tells that there
// is a new one, also when the server has changed it or the match has gone on, FAILED that there is none, and REFUSED
// that it could not be read.
class MatchReports : public EventDispatcher {
public:
    static constexpr Literal LOADED = u"matchReportLoaded";
    static constexpr Literal FAILED = u"matchReportFailed";
    static constexpr Literal REFUSED = u"matchReportRefused";

    // Makes the reports of the player's own club, or of the one that he visits.
    explicit MatchReports(bool bIsUser);

    // Asks for the report of a match, and drops what was asked before.
    void load(const Ref<Data_v_match_master>& match);
    const MatchReport& report() const { return _report; }
    // Returns the presets in the order of their slots.
    const QList<Ref<Data_formation_preset>>& presets() const { return _presets; }

protected:
    void constructed() override;

private:
    void requestBasics();
    void onPresets(const Ref<DataVect>& rows);
    void onYouthTypes(const Ref<DataVect>& rows);
    void onInfluences(const Ref<DataVect>& rows);
    void onMissing() { onBasics(); }
    // Goes on when one of the things that all reports need has come, or will not.
    void onBasics();

    void requestReport(const OnRefusal& onRefusal);
    void onReport(const Ref<DataVect>& rows);
    void onYouthReview(const Ref<DataVect>& rows);
    void onNoReport();
    void onRefused();
    void onNews(const GameNotificationEventMatchReport& event);
    void follow();
    void onPhase(const MatchTimeStateEvent& event);
    void refresh();
    // Leaves what is shown, since an answer has failed.
    void onNothingNew() {}
    void setReport(const Data_v_match_report& row);
    MatchSide sideOf(const Data_v_match_report& row, bool bIsHome) const;
    void takePreset(MatchSide& side) const;

    const bool _bIsUser;
    Ref<Data_v_match_master> _wanted;
    MatchReport _report;
    QList<Ref<Data_formation_preset>> _presets;
    QList<Ref<Data_youth_formation_type>> _youthTypes;
    Ref<Data_v_match_influence> _influences;
    int _nAwaited = 0;
    const Ref<MatchFollow> _follow;
    PendingRead _presetsCall;
    PendingRead _youthTypesCall;
    PendingRead _influencesCall;
    PendingRead _reportCall;
};
