/*
 * Turns each kind of load into the call and the keys that go to the gateway, and works the answer
 * into the model of the masters. An answer with a config starts a new model; one without it
 * updates the present model. The class is settled first, then the group, because a change of
 * either drops the lists read for the one before. The lists in the answer are stored after that,
 * so they belong to the class and group now on view.
 */
#include "views/games/screens/masters/GUIMastersDataHandler.h"

#include "core/WireNames.h"
#include "core/datas/DataVect.h"
#include "game/records/DataConfig.h"
#include "game/records/DataLeague.h"
#include "game/records/DataMatch.h"

Value GUIMastersDataHandler::parametersOf(int nDoLoad, const Value& oParameterBag) const
{
    // The keys in braces name what a load depends on: a group's table and matches go by class and
    // group, a page of the tree by class, round and division.
    switch (nDoLoad) {
    case GUI_Enum_Masters::MASTERS_DO_LOAD_INITIAL:
        return parametersOfClub();
    case GUI_Enum_Masters::MASTERS_DO_LOAD_ATTENDEES:
        return parametersFrom(oParameterBag, u"getAttendeesOfClass"_s, {u"im_event_id"_s});
    case GUI_Enum_Masters::MASTERS_DO_LOAD_LEAGUE_GROUP:
        return parametersFrom(oParameterBag, u"getLeagueGroup"_s, {u"im_event_id"_s, u"group_id"_s});
    case GUI_Enum_Masters::MASTERS_DO_LOAD_PRELIM_MATCHES:
        return parametersFrom(oParameterBag, u"getPrelimMatches"_s, {u"im_event_id"_s, u"group_id"_s});
    case GUI_Enum_Masters::MASTERS_DO_LOAD_KO_MATCHES:
        return parametersFrom(oParameterBag, u"getKOMatchesTree"_s, {u"im_event_id"_s, u"round"_s, u"division"_s});
    case GUI_Enum_Masters::MASTERS_DO_LOAD_FOREIGN_CLASS:
        return parametersFrom(oParameterBag, u"getForeignClass"_s,
                              {u"im_event_id"_s, u"group_id"_s, u"round"_s, u"division"_s});
    default:
        return {};
    }
}

void GUIMastersDataHandler::apply(const Value& answer)
{
    // Whoever still holds the earlier model keeps the old object, so the new one has to be fetched
    // again through dataModel().
    if (answer.has(u"config"_s)) {
        _dataModel = make<GUIMastersDataModel>();
        _dataModel->config = newRecord<Data_v_config_masters>(answer[u"config"_s]);
    }
    // Taken after the config is handled, since a reference taken before could point to the model
    // that was just replaced.
    GUIMastersDataModel& model = *_dataModel;
    model.updateClubData(answer);
    if (answer.has(wire::MASTERS_CLUB_GROUP))
        model.club_cup_prelim_group = answer[wire::MASTERS_CLUB_GROUP].toInt();

    // Must come before the group is read: a change of class sets the group to -1 and would wipe
    // out a number stored earlier.
    if (const Value cup = answer[wire::MASTERS_CLASS]; cup.isRecord())
        showClass(newRecord<Data_im_cup>(cup));
    // A group named in the answer wins. If there is none and the class has just changed, the group
    // is -1 here, and the number of the own club's group is taken, say 3, even in another class.
    if (answer.has(wire::MASTERS_GROUP))
        showGroup(answer[wire::MASTERS_GROUP].toInt());
    else if (model.nCurrentLeagueGroupID < 0)
        showGroup(model.club_cup_prelim_group);
    // Worked out anew for each answer, once class and group are settled. Group 3 of another class
    // has the same number as the own group 3, so the group counts as own only if the class does
    // too.
    model.bCurrentCupIsOwn = model.dataCurrentCup && model.dataCurrentCup->im_event_id == model.club_cup_id;
    model.bCurrentLeagueGroupIsOwn =
        model.bCurrentCupIsOwn && model.nCurrentLeagueGroupID == model.club_cup_prelim_group;
    applyLists(answer);
    model.updateKOData(answer);
}

// What belongs to another class must not stand under the name of this one.
void GUIMastersDataHandler::showClass(const Ref<Data_im_cup>& cup)
{
    GUIMastersDataModel& model = *_dataModel;
    if (!model.dataCurrentCup || model.dataCurrentCup->im_event_id != cup->im_event_id) {
        model.vectCurClassAttendeesList = nullptr;
        // Going from group 2 of one class to group 2 of another would look like no change to
        // showGroup(). The step over -1 makes sure that the old table and matches are dropped.
        showGroup(-1);
        model.viewChanges();
    }
    // Replaced even if the class is the same, so that its record and state follow the latest
    // answer.
    model.dataCurrentCup = cup;
    model.nCurrentCupState = cup->v_masters_state;
}

void GUIMastersDataHandler::showGroup(int nGroup)
{
    GUIMastersDataModel& model = *_dataModel;
    // Stores the new number and compares the old one with it; for the same group the lists stay.
    if (std::exchange(model.nCurrentLeagueGroupID, nGroup) == nGroup)
        return;
    model.vectCurrentLeagueGroup = model.vectCurClassGrpPrelimMatches = nullptr;
    model.viewChanges();
}

void GUIMastersDataHandler::applyLists(const Value& answer)
{
    GUIMastersDataModel& model = *_dataModel;
    // A list that the answer lacks is left as it is. If it is nullptr, that still means it has not
    // been read.
    if (answer.has(wire::MASTERS_GROUP_TABLE))
        model.vectCurrentLeagueGroup = newDataVect<Data_im_league>(answer[wire::MASTERS_GROUP_TABLE]);
    if (answer.has(wire::MASTERS_GROUP_MATCHES))
        model.vectCurClassGrpPrelimMatches = newDataVect<Data_match>(answer[wire::MASTERS_GROUP_MATCHES]);
    if (answer.has(u"attendeesOfClass"_s))
        model.vectCurClassAttendeesList = newDataVect<Data_im_subscription>(answer[u"attendeesOfClass"_s]);
}
