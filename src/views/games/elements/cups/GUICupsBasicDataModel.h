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
    // The page of the tree. For -1 the gateway chooses it.
    KnockOutPage page = {-1, -1};

    bool operator==(const CupView&) const = default;
};

// What the gateway has answered about a competition. An answer may have some of these values only: the others stay. A
// new overview is the exception: it forgets them all first.
struct CupsData {
    // The cup in which the own club plays.
    qint64 club_cup_id = 0;
    // How far the own club has come there. The national cup and the masters each have a ClubState for it.
    int club_cup_state = 0;
    // The page of the tree on which the own club stands: a round, and the part of it.
    int club_cup_division = 0;
    int club_cup_round = 0;

    // How far the cup that is shown has come; -1 until the first answer.
    int nCurrentCupState = -1;
    bool bCurrentCupIsOwn = true;

    // The page of a knock-out tree that is shown. It has matches of one round, or of a part of it, which is called a
    // division. Rounds and divisions count from 1.
    Ref<DataVect> vectCurKOMatchesTree;
    qint64 nCurrentKOMatchesTreeCupID = 0;
    int nCurrentKOMatchesTreeDivisionID = -1;
    int nCurrentKOMatchesTreeOfRound = -1;
    bool bCurrentKOMatchesTreeDivisionIsOwn = false;

    // All matches of the own club in its tree; nullptr until a page with the club has come.
    Ref<DataVect> vectKOMatchesOfClub;
    // The final; nullptr before it is known who plays it.
    Ref<Data_match> dataFinalMatch;
};

// A competition as its screen shows it: the national cup or the masters, each with a derived class. The parts of the
// screen share this object. They read here what they show, and ask it for other cups and pages.
class GUICupsBasicDataModel : public EventDispatcher, public CupsData {
public:
    // Tells that a read has begun while no other was running.
    static constexpr Literal LOADING = u"cupsLoading";
    // Tells that the last running read has ended.
    static constexpr Literal LOADED = u"cupsLoaded";

    // Makes the model. sLoading names its wait, for developers only.
    explicit GUICupsBasicDataModel(const QString& sLoading) : _sLoading(sLoading) {}

    // Reads how things stand now. If the player has gone to another cup or page, that is read too and stays on view.
    void reload();
    bool bIsLoading() const { return _bIsLoading; }
    bool bHasData() const { return _bHasData; }
    // Returns, once, the reason why a read was refused; nullptr if none was. After a refusal everything is as it was.
    Ref<DataVect> takeRefusal() { return std::exchange(_refusal, nullptr); }
    // Whether something that a part of the screen misses is being read.
    bool bIsIncomplete() const { return _bIsIncomplete; }
    // Whether one of the last reads was refused.
    bool bWasRefused() const { return _bWasRefused; }

    virtual CupView view() const = 0;
    void show(const CupView& view) { load(viewRequest(view)); }

    // Returns the tree of the cup that is shown.
    virtual KnockOutTree tree() const = 0;
    virtual bool bClubIsInTree() const = 0;
    virtual Ref<Data_trophy_item> trophy() const = 0;
    virtual double nWinnersAward() const = 0;
    // Whether the page on view has matches, and belongs to this cup.
    bool bHoldsPageOf(qint64 nCupId) const;
    KnockOutPage page() const { return {nCurrentKOMatchesTreeOfRound, nCurrentKOMatchesTreeDivisionID}; }
    KnockOutPage ownPage() const { return {club_cup_round, club_cup_division}; }
    void showPage(const KnockOutPage& page) { load(pageRequest(page, !OwnPage)); }
    void showOwnPage() { load(ownPageRequest()); }
    // Reads the page on which the own club plays. If it does not play in this tree, that is the first page of the
    // latest round.
    void readOwnClubsPage();

protected:
    // Forgets what a derived class knows, and takes over the config. Called when the overview has come.
    virtual void startAnew(const Value& configRow) = 0;
    // Takes over all other values that an answer carries.
    virtual void apply(const Value& answer) = 0;
    // Returns the request for the overview: the config and the own club's cup.
    virtual Ref<RPCRequest> overviewRequest() const = 0;
    // Returns the request for another cup, group or page.
    virtual Ref<RPCRequest> viewRequest(const CupView& view) const = 0;
    static constexpr bool OwnPage = true;
    // Returns the request for a page of the tree on view. With OwnPage it is the page of that round on which the own
    // club plays, and the division does not count.
    virtual Ref<RPCRequest> pageRequest(const KnockOutPage& page, bool bOwn) const = 0;

    // Reads what a part of the screen misses. The same request is not sent again until onViewChange(): a gateway that
    // has no answer to it would be asked again and again.
    void need(const Ref<RPCRequest>& request);
    // Must be called when another cup, or another part of one, comes on view.
    void onViewChange() { _aNeeded.clear(); }

    // Takes what an answer tells of the own club.
    void updateClubData(const Value& answer);
    // Takes what an answer tells of the knock-out tree.
    void updateKOData(const Value& answer);

private:
    Ref<RPCRequest> ownPageRequest() const;
    void loadOverview();
    void load(const Ref<RPCRequest>& request);
    void onData(const Value& answer);
    void onAnswer(const Ref<DataVect>& rows);
    void onRefused(const Ref<DataVect>& reason);
    void onEnd();

    const QString _sLoading;
    std::list<PendingRead> _reads;
    bool _bIsLoading = false;
    bool _bIsIncomplete = false;
    bool _bWasRefused = false;
    bool _bHasData = false;
    Ref<DataVect> _refusal;
    // What the last overview has put on view.
    CupView _homeView;
    // Where the player has gone from there. It is read again after the next overview.
    std::optional<CupView> _viewToRestore;
    // The arguments of the requests that need() has sent.
    QSet<QString> _aNeeded;
};
