#pragma once

#include "game/rules/KnockOutTree.h"
#include "runtime/value/Value.h"

#include <QSet>

class DataVect;
class Data_match;

// The part of a competition that is on view.
struct CupView {
    qint64 nCupId = 0;
    // Of the masters.
    int nGroup = 0;
    KnockOutPage page;

    bool operator==(const CupView&) const = default;
};

// What a competition screen shows. The screen's data handler writes it, all others read it; what an answer does not carry stays.
class GUICupsBasicDataModel : public Object {
public:
    // The cup in which the own club plays, how far it has come there, and its place in the tree.
    qint64 club_cup_id = 0;
    int club_cup_state = 0;
    int club_cup_division = 0;
    int club_cup_round = 0;

    // The cup that is shown.
    int nCurrentCupState = -1;
    bool bCurrentCupIsOwn = true;

    // A page of a knock-out tree: matches of one round, and those of the next to which they lead. Rounds and divisions, as the parts
    // of a round are called, count from 1; at -1 the gateway chooses the page.
    Ref<DataVect> vectCurKOMatchesTree;
    qint64 nCurrentKOMatchesTreeCupID = 0;
    int nCurrentKOMatchesTreeDivisionID = -1;
    int nCurrentKOMatchesTreeOfRound = -1;
    bool bCurrentKOMatchesTreeDivisionIsOwn = false;

    Ref<DataVect> vectKOMatchesOfClub;
    // None before it is known who plays it.
    Ref<Data_match> dataFinalMatch;

    virtual CupView view() const = 0;
    // The parameter bag that leads there.
    virtual Value loadOf(const CupView& view) const = 0;

    // Take what an answer tells of the own club and of the tree.
    void updateClubData(const Value& answer);
    void updateKOData(const Value& answer);
    bool bHoldsPageOf(qint64 nCupId) const;
    KnockOutPage page() const { return {nCurrentKOMatchesTreeOfRound, nCurrentKOMatchesTreeDivisionID}; }
    KnockOutPage ownPage() const { return {club_cup_round, club_cup_division}; }

    // Another cup, or another part of one, comes on view.
    void viewChanges() { _aAsked.clear(); }
    // Whether this load of missing data is the first one for what is on view. One that brought nothing would be sent again and again.
    bool bIsNewLoad(const Value& oParameterBag);

private:
    QSet<QString> _aAsked;
};
