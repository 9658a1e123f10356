#include "views/games/elements/cups/GUICupsBasicDataModel.h"

#include "core/config/WireNames.h"
#include "core/datas/DataVect.h"
#include "core/remoteservice/ReadAnew.h"
#include "game/records/DataMatch.h"
#include "runtime/time/Tween.h"

// Reading

void GUICupsBasicDataModel::reload()
{
    if (_bIsLoading)
        return;
    if (_bHasData && view() != _homeView)
        _viewToRestore = view();
    loadOverview();
}

// An answer from the request cache would miss the matches that were played since.
void GUICupsBasicDataModel::loadOverview() { load(readAnew(overviewRequest())); }

void GUICupsBasicDataModel::load(const Ref<RPCRequest>& request)
{
    if (!std::exchange(_bIsLoading, true)) {
        _bWasRefused = false;
        dispatchEvent(Event(LOADING));
    }
    _reads.remove_if([](const PendingRead& read) { return !read.isRunning(); });
    _reads.emplace_back().start(request, {this, &GUICupsBasicDataModel::onAnswer},
                                toldBy(this, &GUICupsBasicDataModel::onRefused), _sLoading);
}

void GUICupsBasicDataModel::need(const Ref<RPCRequest>& request)
{
    const QString sArguments = Value::list(request->aArguments()).dump();
    if (_aNeeded.contains(sArguments))
        return;
    _aNeeded.insert(sArguments);
    _bIsIncomplete = true;
    // The parts of the screen call this while they are filled, so the request waits until all of them are.
    delayedCall(0, {this, [=, this] { load(request); }});
}

Ref<RPCRequest> GUICupsBasicDataModel::ownPageRequest() const
{
    return pageRequest({std::max(club_cup_round, tree().nFirstRound), std::max(club_cup_division, 1)}, OwnPage);
}

void GUICupsBasicDataModel::readOwnClubsPage()
{
    const KnockOutTree tree = this->tree();
    need(bCurrentCupIsOwn && bClubIsInTree()
             ? ownPageRequest()
             : pageRequest({std::max(tree.nReachedRound, tree.nFirstRound), 1}, !OwnPage));
}

void GUICupsBasicDataModel::onAnswer(const Ref<DataVect>& rows)
{
    // Whatever is wrong with the answer, the screen must not wait for ever.
    if (const auto* result = as<Data_result>(rows->getElementAt(0)))
        guard([&] { onData(result->value); });
    onEnd();
}

void GUICupsBasicDataModel::onRefused(const Ref<DataVect>& reason)
{
    _refusal = reason;
    _bWasRefused = true;
    _viewToRestore.reset();
    onEnd();
}

void GUICupsBasicDataModel::onEnd()
{
    if (std::ranges::any_of(_reads, &PendingRead::isRunning))
        return;
    if (const auto viewToRestore = std::exchange(_viewToRestore, std::nullopt))
        return load(readAnew(viewRequest(*viewToRestore)));
    _bIsLoading = _bIsIncomplete = false;
    dispatchEvent(Event(LOADED));
}

// What answers tell

void GUICupsBasicDataModel::onData(const Value& answer)
{
    const bool bIsOverview = answer.has(u"config"_s);
    if (bIsOverview) {
        // Forgets what earlier answers have told.
        static_cast<CupsData&>(*this) = {};
        onViewChange();
        startAnew(answer[u"config"_s]);
        _bHasData = true;
    }
    if (!_bHasData)
        return;
    apply(answer);
    if (!bIsOverview)
        return;
    // Another cup of the own club means another season, which does not have the cup that the player has looked up.
    const CupView homeBefore = std::exchange(_homeView, view());
    if (homeBefore.nCupId != _homeView.nCupId)
        _viewToRestore.reset();
}

// take() and takeMatches() take a value over, if the answer has it.
template <class Number>
static void take(const Value& answer, const QString& sKey, Number& nField)
{
    if (answer.has(sKey))
        nField = answer[sKey].toInt();
}

static void takeMatches(const Value& answer, const QString& sKey, Ref<DataVect>& matches)
{
    if (answer.has(sKey))
        matches = newDataVect<Data_match>(answer[sKey]);
}

void GUICupsBasicDataModel::updateClubData(const Value& answer)
{
    take(answer, wire::CLUB_CUP, club_cup_id);
    take(answer, wire::CLUB_STATE, club_cup_state);
    take(answer, wire::CLUB_DIVISION, club_cup_division);
    take(answer, wire::CLUB_ROUND, club_cup_round);
}

bool GUICupsBasicDataModel::bHoldsPageOf(qint64 nCupId) const
{
    return vectCurKOMatchesTree && vectCurKOMatchesTree->length() > 0 && nCurrentKOMatchesTreeCupID == nCupId;
}

void GUICupsBasicDataModel::updateKOData(const Value& answer)
{
    const qint64 nCupBefore = nCurrentKOMatchesTreeCupID;
    take(answer, wire::TREE_CUP, nCurrentKOMatchesTreeCupID);
    if (nCurrentKOMatchesTreeCupID != nCupBefore) {
        vectCurKOMatchesTree = nullptr;
        dataFinalMatch = nullptr;
    }
    // An empty page would have no buttons that lead back, so the player stays on the one before.
    if (answer[wire::TREE_MATCHES].size() > 0 || !bHoldsPageOf(nCurrentKOMatchesTreeCupID)) {
        takeMatches(answer, wire::TREE_MATCHES, vectCurKOMatchesTree);
        take(answer, wire::TREE_DIVISION, nCurrentKOMatchesTreeDivisionID);
        take(answer, wire::TREE_ROUND, nCurrentKOMatchesTreeOfRound);
        if (answer.has(wire::TREE_IS_OWN))
            bCurrentKOMatchesTreeDivisionIsOwn = answer[wire::TREE_IS_OWN].toBool();
    }
    takeMatches(answer, wire::TREE_MATCHES_OF_CLUB, vectKOMatchesOfClub);
    if (answer.has(wire::TREE_FINAL)) {
        const Value final = answer[wire::TREE_FINAL];
        dataFinalMatch = final.isNone() ? nullptr : newRecord<Data_match>(final);
    }
}
