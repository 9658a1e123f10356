#include "views/team/screens/formation/FormationEditor.h"

#include "core/datas/DataVect.h"
#include "core/timer/RemoteServiceTime.h"
#include "game/records/DataPlayer.h"
#include "game/rules/Quests.h"
#include "game/rules/UtilsFormation.h"
#include "game/stores/DataStorage.h"

// The card_id of a line-up that comes from a preset or from a former match. It leaves the card for half-time as it is.
static constexpr qint32 NoDecision = -1;

Ref<Data> FormationEditor::playerOf(qint64 nPlayerId) const
{
    return DataStorage::dataVectPlayer()->getElementById<Data_player>(nPlayerId);
}

// Takes out footballers who have left the club. An old preset may still name them.
void FormationEditor::dropLeavers(Data& lineUp) const
{
    // Without a club the client is loading everything anew, and all footballers would seem to have left.
    if (!DataStorage::dataClub())
        return;
    LineUpEditor::dropLeavers(lineUp);
    for (const Literal& sRole : LineUp::Roles)
        if (!playerOf(lineUp.get(sRole).toUInt()))
            lineUp.set(sRole, 0);
}

bool FormationEditor::isSameChoice(const Data& a, const Data& b) const
{
    return LineUp::isSameChoice(static_cast<const Data_formation_base&>(a), static_cast<const Data_formation_base&>(b));
}

void FormationEditor::open(const Material& material)
{
    // What was sent for another match says nothing about this one.
    if (_material.match && _material.match->match_id != material.match->match_id)
        noteSent(nullptr);
    _material = material;
    _lineUp = material.formation->clone();
    // A line-up that was made from a preset does not know the card for half-time, but the match does.
    if (edited().card_id == 0)
        edited().card_id = match().v_user_played_card;
    _roles = {};
    LineUp::noteRoles(*_lineUp, _roles);
    _saved = _lineUp->clone();
    _own = _lineUp->clone();
    _shown = _lineUp->clone();
    tellChange();
    dispatchEvent(Event(OPENED));
}

Data_formation_preset* FormationEditor::presetOf(int nSlot) const
{
    const auto found = std::ranges::find(_material.presets, nSlot,
                                         [](const Ref<Data_formation_preset>& preset) { return int(preset->slot); });
    return found == _material.presets.end() ? nullptr : found->get();
}

Data_formation_type* FormationEditor::type() const
{
    const QList<Ref<Data_formation_type>>& types = _material.types;
    const auto found =
        std::ranges::find(types, formation().formation_type_id,
                          [](const Ref<Data_formation_type>& type) { return qint64(type->formation_type_id); });
    if (found != types.end())
        return found->get();
    return types.isEmpty() ? nullptr : types.last().get();
}

void FormationEditor::put(int nPlace, qint64 nPlayerId)
{
    LineUp::noteRoles(*_lineUp, _roles);
    LineUpEditor::put(nPlace, nPlayerId);
}

void FormationEditor::endMove()
{
    LineUp::passRolesOn(*_lineUp, _roles);
    tellChange();
}

void FormationEditor::change(const std::function<void(Data_formation_base&)>& edit)
{
    edit(edited());
    tellChange();
}

static qint64 typeOf(const Data& lineUp) { return lineUp.get(u"formation_type_id"_s).toUInt(); }

void FormationEditor::choose(const Data_formation_type& type)
{
    // Ends moves and previews first, since they belong to the line-up as it was.
    finishEdits();
    _bTypeChosen = true;
    _own = ownLineUp();
    _lineUp = _own->clone();
    if (typeOf(*_own) != qint64(type.formation_type_id)) {
        LineUp::noteRoles(*_lineUp, _roles);
        LineUp::changeType(edited(), *this->type(), type, match().match_type);
        // Also of somebody whom the player has taken out before, and whose place is no longer empty.
        LineUp::passRolesOn(*_lineUp, _roles);
    }
    _shown = _lineUp->clone();
    tellChange();
}

bool FormationEditor::bOnlyTries() const
{
    // Whoever saves a team has decided on it.
    if (typeOf(*_lineUp) == typeOf(*_own) ||
        (_sent && typeOf(*_lineUp) == typeOf(*_sent) && LineUp::isSameTeam(*_lineUp, *_sent)))
        return false;
    // Whoever was sold meanwhile is missing, which is no change of the player's.
    return LineUp::isSameTeam(*_lineUp, *withoutLeavers(*_shown));
}

Ref<Data> FormationEditor::ownLineUp() const
{
    if (!bOnlyTries())
        return _lineUp;
    // Takes what the player has chosen since he began to try the type, such as a tactic, and all else as it was before.
    const Ref<Data> own = _lineUp->clone(), shown = withoutLeavers(*_shown);
    for (const auto& [sColumn, value] : LineUp::choicesOf(*_own).members())
        if (looselyEqual(_lineUp->get(sColumn), shown->get(sColumn)))
            own->set(sColumn, value);
    // Only a starter can have a role. Whoever has got one in the type that is tried may be no starter here.
    for (const Literal& sRole : LineUp::Roles)
        if (UtilsFormation::isPlayerNominated(*own, own->get(sRole).toUInt()) != UtilsFormation::Starter)
            own->set(sRole, _own->get(sRole));
    return own;
}

void FormationEditor::fill(const Data& filled)
{
    finishEdits();
    LineUp::noteRoles(*_lineUp, _roles);
    const auto take = [&](Data& lineUp) {
        LineUp::takePlayers(lineUp, filled);
        LineUp::passRolesOn(lineUp, _roles);
    };
    // Whom the server puts into a type that the player only tries is no change of his own line-up.
    if (bOnlyTries())
        take(*_shown);
    take(*_lineUp);
    tellChange();
}

Value FormationEditor::draft() const
{
    Value draft = LineUpEditor::draft();
    // If his own line-up is saved, the next visit begins with whatever is saved by then.
    if (const Ref<Data> own = ownLineUp(); differsFromSaved(*own))
        draft.set(u"own"_s, LineUp::choicesOf(*own));
    return draft;
}

void FormationEditor::resume(const Value& draft)
{
    // A lesson that begins anew begins with an empty pitch.
    if (bAwaitsType())
        return;
    LineUp::takeChoices(*_own, draft[u"own"_s]);
    LineUp::takeChoices(*_shown, draft[u"his"_s]);
    // Shows the saved line-up to a player who has only tried a type here, and has saved it on his other phone since.
    restore(LineUp::choicesOf(typeOf(*_shown) == typeOf(*_own) ? *_own : *_shown));
}

void FormationEditor::received(const Data& lineUp)
{
    const bool bOwnIsSaved = !differsFromSaved(*_own);
    LineUpEditor::received(lineUp);
    // Whoever only tries a type goes back to the line-up that is saved now, unless he has changed his own.
    if (!bOwnIsSaved || !bOnlyTries())
        return;
    _own = lineUp.clone();
    if (typeOf(*_own) == typeOf(*_lineUp))
        restore(LineUp::choicesOf(*_own));
}

void FormationEditor::replaceLineUp(const Data_formation_base& formation)
{
    const Ref<Data_formation_base> loaded = as<Data_formation_base>(formation.clone());
    // These columns do not say how the team plays, but which line-up of the server's this is. They stay.
    const Data_formation_base& old = edited();
    loaded->match_id = old.match_id;
    loaded->formation_base_id = old.formation_base_id;
    loaded->id(old.id());
    loaded->club_id = old.club_id;
    loaded->carddeck_id = old.carddeck_id;
    loaded->card_id = NoDecision;
    _lineUp = loaded;
    tellChange();
}

qint64 FormationEditor::nCardId() const
{
    return formation().card_id == NoDecision ? match().v_user_played_card : formation().card_id;
}

void FormationEditor::changeView(const std::function<void(View&)>& edit)
{
    View view = _view;
    edit(view);
    if (view == _view)
        return;
    _view = view;
    dispatchEvent(Event(VIEW_CHANGED));
}

void FormationEditor::noteSaved(const Data_formation_base& formation)
{
    _saved = formation.clone();
    // He has decided on what he has saved, also if he changes its tactic later.
    _own = ownLineUp()->clone();
    // The server may have given the line-up its id now.
    if (formation.formation_base_id != 0) {
        edited().formation_base_id = formation.formation_base_id;
        _lineUp->id(formation.id());
    }
    // The match's line-up knows the card that a preset says nothing about.
    if (edited().card_id == NoDecision)
        edited().card_id = formation.card_id;
    tellChange();
}

void FormationEditor::noteSavedPreset(int nSlot, const Data_formation_base& formation)
{
    for (Ref<Data_formation_preset>& preset : _material.presets) {
        if (preset->slot != nSlot)
            continue;
        const Ref<Data_formation_preset> saved = Data_formation_preset::createPresetFromFormation(&formation);
        saved->formation_preset_id = preset->formation_preset_id;
        saved->id(preset->id());
        saved->slot = preset->slot;
        saved->label = preset->label;
        saved->stamp = RemoteServiceTime::getInstance()->getTime();
        preset = saved;
    }
    tellChange();
}

void FormationEditor::takeMatch(const Ref<Data_match>& match)
{
    _material.match = match;
    // The player may have played a card for half-time from the card book, or taken it back there.
    edited().card_id = match->v_user_played_card;
    tellChange();
}

qint64 FormationEditor::nDeadline() const
{
    return match().gmt_time > 0 ? match().gmt_time - match().v_formation_deadline : 0;
}

bool FormationEditor::bIsDeadlineOver() const
{
    return nDeadline() > 0 && RemoteServiceTime::getInstance()->getTime() >= nDeadline();
}

bool FormationEditor::bIsGuided() const
{
    const Quests& quests = Quests::current();
    return !_bGuideEnded && (quests.isQuestIDActive(FirstLineUp) || quests.isQuestIDActive(FormationsOnly) ||
                             quests.isQuestIDActive(Beginning));
}

void FormationEditor::endGuide()
{
    _bGuideEnded = true;
    tellChange();
}

bool FormationEditor::bAwaitsType() const
{
    if (_bTypeChosen)
        return false;
    const Quests& quests = Quests::current();
    // A player who is done with all steps of FirstLineUp has chosen a type in one of them.
    if (quests.isQuestIDActive(FirstLineUp))
        return !quests.subTasksCompleted(FirstLineUp);
    return quests.isQuestIDActive(Beginning);
}
