#pragma once

#include "core/remoteservice/PendingRead.h"
#include "game/rules/KnockOutTree.h"
#include "runtime/base/Event.h"
#include "runtime/value/Value.h"

#include <QSet>

#include <list>
#include <optional>

class Data_match;
class Data_trophy_item;

// The part of a competition that is on view.
struct CupView {
    qint64 nCupId = 0;
    // The group of the masters that is shown.
    int nGroup = 0;
    // The page on view. With -1 the gateway chooses it.
    KnockOutPage page = {-1, -1};

    bool operator==(const CupView&) const = default;
};

// The gateway's answers about a competition. Values that an answer does not carry stay.
struct CupsData {
    // The cup in which the own club plays, how far it has come there, and its place in the tree.
    qint64 club_cup_id = 0;
    int club_cup_state = 0;
    int club_cup_division = 0;
    int club_cup_round = 0;

    // How far the cup that is shown has come, and whether the own club plays in it.
    int nCurrentCupState = -1;
    bool bCurrentCupIsOwn = true;

    // A page of a knock-out tree: matches of one round. Rounds and divisions, as the parts of a round are called, count
    // from 1.
    Ref<DataVect> vectCurKOMatchesTree;
    qint64 nCurrentKOMatchesTreeCupID = 0;
    int nCurrentKOMatchesTreeDivisionID = -1;
    int nCurrentKOMatchesTreeOfRound = -1;
    bool bCurrentKOMatchesTreeDivisionIsOwn = false;

    Ref<DataVect> vectKOMatchesOfClub;
    // The final; nullptr before it is known who plays it.
    Ref<Data_match> dataFinalMatch;
};

// A competition as its screen shows it. The parts of the screen read it here, and lead from here to other cups and
// pages.
class GUICupsBasicDataModel : public EventDispatcher, public CupsData {
public:
    // Tell that a read has begun, and that all have ended: those that overlap are told together.
    static constexpr Literal LOADING = u"cupsLoading";
    static constexpr Literal LOADED = u"cupsLoaded";

    // Makes the model. sLoading is the loading state of its reads.
    explicit GUICupsBasicDataModel(const QString& sLoading) : _sLoading(sLoading) {}

    // Reads how things stand, and then what the player has looked up before.
    void loadAnew();
    // Leads back from a cup that the player has looked up.
    void comeHome();
    bool bHasData() const { return _bHasData; }
    // Takes the reason why a read was refused, or nullptr. After a refusal everything is as it was.
    Ref<DataVect> takeRefusal() { return std::exchange(_refusal, nullptr); }

    virtual CupView view() const = 0;
    void show(const CupView& view) { load(part(view)); }

    // Returns the tree of the cup that is shown.
    virtual KnockOutTree tree() const = 0;
    virtual bool bClubIsInTree() const = 0;
    virtual Ref<Data_trophy_item> trophy() const = 0;
    virtual double nWinnersAward() const = 0;
    bool bHoldsPageOf(qint64 nCupId) const;
    KnockOutPage page() const { return {nCurrentKOMatchesTreeOfRound, nCurrentKOMatchesTreeDivisionID}; }
    KnockOutPage ownPage() const { return {club_cup_round, club_cup_division}; }
    void showPage(const KnockOutPage& page) { load(treePage(page, false)); }
    void showOwnPage() { load(ownTreePage()); }
    // Reads the page on which the own club plays, or else the first one of the round that is played.
    void needPage();

protected:
    // Takes over the config from the row of a first answer. What was known before counts no more.
    virtual void begin(const Value& row) = 0;
    virtual void apply(const Value& answer) = 0;
    // Return what the gateway is asked: first how things stand, then for other parts, and for pages of the tree on
    // view. bOwn means the page on which the own club plays in that round.
    virtual Ref<RPCRequest> first() const = 0;
    virtual Ref<RPCRequest> part(const CupView& view) const = 0;
    virtual Ref<RPCRequest> treePage(const KnockOutPage& page, bool bOwn) const = 0;

    // Reads something that is missing, only once for what is on view: what the gateway does not have would otherwise be
    // asked for again and again.
    void need(const Ref<RPCRequest>& request);
    // Forgets what was asked for, since another cup, or another part of one, comes on view.
    void viewChanges() { _aNeeded.clear(); }

    // Take what an answer tells of the own club and of the tree.
    void updateClubData(const Value& answer);
    void updateKOData(const Value& answer);

private:
    Ref<RPCRequest> ownTreePage() const;
    void loadFirst();
    void load(const Ref<RPCRequest>& request);
    void onData(const Value& answer);
    void onAnswer(const Ref<DataVect>& rows);
    void onRefused(const Ref<DataVect>& reason);
    void onEnd();

    const QString _sLoading;
    std::list<PendingRead> _reads;
    bool _bIsLoading = false;
    bool _bHasData = false;
    bool _bComesHome = false;
    Ref<DataVect> _refusal;
    // Where the last first answer has led, and what comes back on view after the next one.
    CupView _firstView;
    std::optional<CupView> _lookedUp;
    QSet<QString> _aNeeded;
};
