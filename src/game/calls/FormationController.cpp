#include "game/calls/FormationController.h"

#include "core/datas/DataVect.h"
#include "game/gateway/LineUpGateway.h"
#include "game/records/DataClub.h"
#include "game/records/DataFormation.h"
#include "game/records/DataMatch.h"
#include "game/rules/LineUp.h"
#include "game/stores/ConstantDataStorage.h"
#include "game/stores/DataStorage.h"

void FormationController::getMatch(qint64 nMatchId, bool bWithPresets)
{
    drop();
    _nMatchId = nMatchId;
    _bHasMatches = _bHasPresets = _bIsLinked = false;
    if (bWithPresets)
        loadPresets();
    loadMatches();
}

void FormationController::getLinkedMatch(qint64 nMatchId)
{
    drop();
    _nMatchId = nMatchId;
    _bHasMatches = _bHasPresets = false;
    _bIsLinked = true;
    loadPresets();
    _chosenCall.start(LineUpGateway::chosenFor(nMatchId), {this, &FormationController::onChosen},
                      toldBy(this, &FormationController::onFailure));
    loadMatches();
}

void FormationController::loadMatches()
{
    _matchesCall.start(LineUpGateway::ofMatch(_nMatchId), {this, &FormationController::onMatches},
                       toldBy(this, &FormationController::onFailure));
}

void FormationController::drop()
{
    _matchesCall.drop();
    _presetsCall.drop();
    _chosenCall.drop();
    _dataMatch = nullptr;
    _dataFormation = nullptr;
}

void FormationController::loadPresets()
{
    _presetsCall.start(LineUpGateway::presets(), {this, &FormationController::onPresets},
                       toldBy(this, &FormationController::onFailure));
}

Ref<Data_match> FormationController::findMatch(const QList<Ref<Data_match>>& matches) const
{
    for (const Ref<Data_match>& match : matches)
        if (match->match_id == _nMatchId)
            return match;
    // The gateway puts the match that was asked for behind the others, so the last one is meant, whatever its id.
    if (_nMatchId > 0 && !matches.isEmpty())
        return matches.last();
    return LineUp::nextMatchOf(matches);
}

void FormationController::onMatches(const Ref<DataVect>& rows)
{
    _bHasMatches = true;
    _dataMatch = findMatch(rows->getElements<Data_match>());
    _former.clear();
    for (const Ref<Data_formation_base>& formation : rows->getElements<Data_formation_base>()) {
        if (_dataMatch && formation->match_id == _dataMatch->match_id)
            _dataFormation = formation;
        else
            _former.append(formation);
    }
    if (_dataMatch && !_dataFormation && !_bHasPresets && !_presetsCall.isRunning())
        loadPresets();
    else
        finishIfComplete();
}

void FormationController::onChosen(const Ref<DataVect>& rows)
{
    _chosen = rows->getElement<Data_formation_base>();
    finishIfComplete();
}

void FormationController::onPresets(const Ref<DataVect>& rows)
{
    _presets = rows->getElements<Data_formation_preset>();
    _bHasPresets = true;
    finishIfComplete();
}

void FormationController::onFailure(const Ref<DataVect>& reason)
{
    drop();
    _reason = reason;
    dispatchEvent(Event(FORMATION_FAILED));
}

static Ref<Data_formation_base> emptyFormation()
{
    constexpr qint64 NormalEffort = 50;
    Ref<Data_formation_base> formation = newRecord<Data_formation_base>();
    formation->engagement = NormalEffort;
    if (const auto* type = ConstantDataStorage::dataVectFormationTypes()->getElement<Data_formation_type>())
        formation->formation_type_id = qint64(type->formation_type_id);
    return formation;
}

void FormationController::finishIfComplete()
{
    // If the client has kept the presets, they come inside getMatch(), before the matches are asked for.
    if (!_bHasMatches || _presetsCall.isRunning() || _chosenCall.isRunning())
        return;
    // If the linked match is gone, another one stands in for it, with its own line-up.
    if (_bIsLinked && _dataMatch && _dataMatch->match_id == _nMatchId)
        _dataFormation = _chosen;
    if (_dataMatch && !_dataFormation) {
        const Data_formation_preset* preset = LineUp::presetFor(_presets, *_dataMatch);
        _dataFormation = preset ? Data_formation_base::createFormationFromPreset(preset) : emptyFormation();
        _dataFormation->club_id = DataStorage::dataClub()->club_id;
    }
    dispatchEvent(Event(FORMATION_READY));
}
