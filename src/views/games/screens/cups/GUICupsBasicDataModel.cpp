#include "views/games/screens/cups/GUICupsBasicDataModel.h"

#include "core/WireNames.h"
#include "core/datas/DataVect.h"
#include "datas/DataMatch.h"

void GUICupsBasicDataModel::updateKOData(const Value& answer)
{
    const auto number = [&](const QString& sKey, auto& nField) {
        if (answer.has(sKey))
            nField = answer[sKey].toInt();
    };
    const auto matches = [&](const QString& sKey, Ref<DataVect>& vect) {
        if (answer.has(sKey))
            vect = newDataVect<Data_match>(answer[sKey]);
    };
    matches(wire::TREE_MATCHES, vectCurKOMatchesTree);
    number(wire::TREE_CUP, nCurrentKOMatchesTreeCupID);
    number(wire::TREE_DIVISION, nCurrentKOMatchesTreeDivisionID);
    number(wire::TREE_ROUND, nCurrentKOMatchesTreeOfRound);
    if (answer.has(wire::TREE_IS_OWN))
        bCurrentKOMatchesTreeDivisionIsOwn = answer[wire::TREE_IS_OWN].toBool();
    matches(wire::TREE_MATCHES_OF_CLUB, vectKOMatchesOfClub);
    if (answer.has(wire::TREE_FINAL))
        dataFinalMatch = answer[wire::TREE_FINAL].isNone() ? nullptr : newRecord<Data_match>(answer[wire::TREE_FINAL]);
}
