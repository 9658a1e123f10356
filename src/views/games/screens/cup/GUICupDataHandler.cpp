/*
 * Picks the parameters for each kind of read and puts the answers into the model. In apply() the
 * order counts: a config starts a new model, then come the own club's cup, the selected cup, and
 * the rest of the answer.
 */
#include "views/games/screens/cup/GUICupDataHandler.h"

#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataLeague.h"
#include "game/stores/DataStorage.h"

Value GUICupDataHandler::parametersOf(int nDoLoad, const Value& oParameterBag) const
{
    switch (nDoLoad) {
    case GUI_Enum_Cup::CUP_DO_LOAD_INITIAL:
        return parametersOfClub();
    case GUI_Enum_Cup::CUP_DO_LOAD_KO_MATCHES:
        return parametersFrom(oParameterBag, u"getKOMatchesTree"_s,
                              {u"cup_id"_s, u"division"_s, u"divByClubID"_s, u"round"_s});
    case GUI_Enum_Cup::CUP_DO_LOAD_FOREIGN_LEAGUE:
        return parametersFrom(oParameterBag, u"getForeignLeague"_s, {u"cup_id"_s, u"round"_s, u"division"_s});
    default:
        return {};
    }
}

void GUICupDataHandler::apply(const Value& answer)
{
    if (answer.has(u"config"_s)) {
        // A config replaces the whole model, so nothing of the former cups stays. A Ref copied
        // from dataModel() earlier still points to the old one.
        _dataModel = make<GUICupDataModel>();
        _dataModel->config = newRecord<Data_v_config_national_cup>(answer[u"config"_s]);
    }
    // Taken only now, because the model may just have been replaced.
    GUICupDataModel& model = *_dataModel;
    if (answer.has(u"club_cup"_s)) {
        model.dataClubCup = newRecord<Data_national_cup>(answer[u"club_cup"_s]);
        // Must be set before showCup(), which compares with it to tell whether the cup is the
        // club's own.
        model.club_cup_id = model.dataClubCup->national_cup_id;
        model.club_cup_round = int(DataStorage::dataClub()->v_cup_round);
        showCup(model.dataClubCup);
    }
    if (answer.has(u"nowSelectedCup"_s))
        showCup(newRecord<Data_national_cup>(answer[u"nowSelectedCup"_s]));
    model.updateClubData(answer);
    model.updateKOData(answer);
}

void GUICupDataHandler::showCup(const Ref<Data_national_cup>& cup)
{
    // Compared by id, since each answer brings a new record even for the same cup.
    if (const auto& before = _dataModel->dataCurrentCup; !before || before->national_cup_id != cup->national_cup_id)
        _dataModel->viewChanges();
    _dataModel->dataCurrentCup = cup;
    _dataModel->nCurrentCupState = int(cup->v_cup_state);
    _dataModel->bCurrentCupIsOwn = cup->national_cup_id == _dataModel->club_cup_id;
}
