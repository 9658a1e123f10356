/*
 * Merges the gateway's answers into the model. An answer may carry just some of the values, so
 * each is looked up by its key. The tree needs more care: its matches, round, division and cup
 * have to change together, or the page shown would not fit its place.
 */
#include "views/games/screens/cups/GUICupsBasicDataModel.h"

#include "core/WireNames.h"
#include "core/datas/DataVect.h"
#include "game/records/DataMatch.h"

template <class Number>
static void take(const Value& answer, const QString& sKey, Number& nField)
{
    if (answer.has(sKey))
        nField = answer[sKey].toInt();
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

bool GUICupsBasicDataModel::bIsNewLoad(const Value& oParameterBag)
{
    QStringList aValues;
    for (const Value& value : oParameterBag.values())
        aValues.append(value.toText());
    // The values are joined to one text, such as "5 1 1", and the set grows only if that text is
    // new. The keys are not part of it.
    const qsizetype nAsked = _aAsked.size();
    _aAsked.insert(aValues.join(u' '));
    return _aAsked.size() > nAsked;
}

void GUICupsBasicDataModel::updateKOData(const Value& answer)
{
    const auto matches = [&](const QString& sKey, Ref<DataVect>& vect) {
        if (answer.has(sKey))
            vect = newDataVect<Data_match>(answer[sKey]);
    };
    const qint64 nCupBefore = nCurrentKOMatchesTreeCupID;
    take(answer, wire::TREE_CUP, nCurrentKOMatchesTreeCupID);
    // Matches of the former cup must not stay under the new id, since bHoldsPageOf() would take
    // them for the new cup's page.
    if (nCurrentKOMatchesTreeCupID != nCupBefore)
        vectCurKOMatchesTree = nullptr;
    // On an empty page there would be no way back: the player stays where he is.
    if (answer[wire::TREE_MATCHES].size() > 0 || !bHoldsPageOf(nCupBefore)) {
        // With cup 5 on view, an empty page of cup 5 is dropped together with its round and
        // division. If the answer leads to cup 7, the old page is gone by now, and even an empty
        // one is taken.
        matches(wire::TREE_MATCHES, vectCurKOMatchesTree);
        take(answer, wire::TREE_DIVISION, nCurrentKOMatchesTreeDivisionID);
        take(answer, wire::TREE_ROUND, nCurrentKOMatchesTreeOfRound);
        if (answer.has(wire::TREE_IS_OWN))
            bCurrentKOMatchesTreeDivisionIsOwn = answer[wire::TREE_IS_OWN].toBool();
    }
    matches(wire::TREE_MATCHES_OF_CLUB, vectKOMatchesOfClub);
    // A final sent as none clears the old one, and so does a change of cup. If the same cup's
    // answer does not mention it, the known final stays.
    if (const Value final = answer[wire::TREE_FINAL]; !final.isNone())
        dataFinalMatch = newRecord<Data_match>(final);
    else if (answer.has(wire::TREE_FINAL) || nCurrentKOMatchesTreeCupID != nCupBefore)
        dataFinalMatch = nullptr;
}
