#pragma once

#include "core/remoteservice/PendingRead.h"
#include "runtime/base/Event.h"

#include <QList>

class DataVect;
class Data_formation_base;
class Data_formation_preset;
class Data_match;

// Finds the line-up with which the own club will play: the one that was chosen for the match, or else the preset from
// which it starts.
class FormationController : public EventDispatcher {
public:
    // The two ends of a search. It is also ready when there is no match, and so no line-up either.
    static constexpr Literal FORMATION_READY = u"formation_ready";
    static constexpr Literal FORMATION_FAILED = u"formation_failed";

    void getNextMatch() { getMatch(0); }
    // Loads the line-up of a match; 0 is the next one. Presets come along only if they are asked for, or when the match
    // has no line-up yet.
    void getMatch(qint64 nMatchId, bool bWithPresets = false);
    // Does the same for a link to a match, whose line-up has a call of its own. Presets come along.
    void getLinkedMatch(qint64 nMatchId);
    // Ends the search.
    void drop();
    // Returns the reason why there is no line-up, after FORMATION_FAILED.
    const Ref<DataVect>& reason() const { return _reason; }

    const Ref<Data_match>& dataMatch() const { return _dataMatch; }
    const Ref<Data_formation_base>& dataFormation() const { return _dataFormation; }
    const QList<Ref<Data_formation_preset>>& presets() const { return _presets; }
    // Returns the line-ups of earlier matches, which the answer brings along.
    const QList<Ref<Data_formation_base>>& former() const { return _former; }

private:
    void loadPresets();
    void loadMatches();
    void onChosen(const Ref<DataVect>& rows);
    // Returns the match that was asked for; nullptr if there is none.
    Ref<Data_match> findMatch(const QList<Ref<Data_match>>& matches) const;
    void onMatches(const Ref<DataVect>& rows);
    void onPresets(const Ref<DataVect>& rows);
    void onFailure(const Ref<DataVect>& reason);
    void finishIfComplete();

    PendingRead _matchesCall;
    PendingRead _presetsCall;
    PendingRead _chosenCall;
    qint64 _nMatchId = 0;
    bool _bHasMatches = false;
    bool _bHasPresets = false;
    // Whether a link has asked for the match. Then _chosen is its line-up, or nullptr if it has none.
    bool _bIsLinked = false;
    Ref<Data_formation_base> _chosen;
    Ref<DataVect> _reason;
    Ref<Data_match> _dataMatch;
    Ref<Data_formation_base> _dataFormation;
    QList<Ref<Data_formation_preset>> _presets;
    QList<Ref<Data_formation_base>> _former;
};
