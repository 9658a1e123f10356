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

QStringList FormationEditor::choices() const
{
    return {u"formation_type_id"_s, u"engagement"_s, u"tactic"_s,   u"offside_trap"_s, u"marking"_s,
            u"captain"_s,           u"corner"_s,     u"freekick"_s, u"penalty"_s};
}

void FormationEditor::open(const Material& material)
{
    // What was sent or tried for another match says nothing about this one. Unsaved changes end here, and with them the
    // team to which the player could go back from a type that he tries.
    const bool bIsOther = _material.match && _material.match->match_id != material.match->match_id;
    if (bIsOther)
        noteSent(nullptr);
    if (bIsOther || bIsEdited())
        _shown = nullptr;
    _material = material;
    _lineUp = material.formation->clone();
    // A line-up that was made from a preset does not know the card for half-time, but the match does.
    if (edited().card_id == 0)
        edited().card_id = match().v_user_played_card;
    _saved = _lineUp->clone();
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

void FormationEditor::change(const std::function<void(Data_formation_base&)>& edit)
{
    edit(edited());
    tellChange();
}

// Returns the line-up in that type of formation. If it has this type already, everybody stays, even out of position.
static Ref<Data_formation_base> inType(const Data_formation_base& formation, const Data_formation_type& type)
{
    Ref<Data_formation_base> copy = as<Data_formation_base>(formation.clone());
    if (copy->formation_type_id != qint64(type.formation_type_id))
        LineUp::changeType(*copy, type);
    return copy;
}

static bool starts(const Data& lineUp, qint64 nPlayerId)
{
    return UtilsFormation::isPlayerNominated(lineUp, nPlayerId) == UtilsFormation::Starter;
}

static int numStarters(const Data& lineUp)
{
    int nStarters = 0;
    for (int nPlace = 1; nPlace <= LineUp::Starters; ++nPlace)
        nStarters += LineUp::playerAt(lineUp, nPlace) != 0;
    return nStarters;
}

// Fills the gaps that a type of formation leaves in the line-up. The trial holds those whom the player has put there
// when he tried the type before. They come back with their roles, also from the bench.
static void fillGaps(Data& lineUp, const Data& trial)
{
    for (int nPlace = 1; nPlace <= LineUp::Places; ++nPlace) {
        const qint64 nPlayerId = LineUp::playerAt(trial, nPlace);
        const int nPresent = LineUp::placeOf(lineUp, nPlayerId);
        const bool bMayCome = nPresent == 0 || (nPresent > LineUp::Starters && nPlace <= LineUp::Starters);
        if (nPlayerId != 0 && bMayCome && LineUp::playerAt(lineUp, nPlace) == 0)
            LineUp::put(lineUp, nPlace, nPlayerId);
    }
    for (const Literal& sRole : LineUp::Roles)
        if (const qint64 nHolder = trial.get(sRole).toUInt(); starts(trial, nHolder) && starts(lineUp, nHolder))
            lineUp.set(sRole, nHolder);
}

void FormationEditor::choose(const Data_formation_type& type)
{
    // Ends moves and previews first, since they belong to the line-up as it was.
    finishEdits();
    _bTypeChosen = true;
    showOwnTeam(type);
    tellChange();
}

void FormationEditor::showOwnTeam(const Data_formation_type& type)
{
    // Keeps what the player has put into the gaps of the type that he leaves. Once he has set up another team, nothing
    // that he has tried with the one before counts.
    if (const Ref<Data> trial = this->trial())
        _trials[formation().formation_type_id] = trial;
    else if (!bHasOwnTeam())
        _trials.clear();
    _own = as<Data_formation_base>(ownLineUp());
    _shown = inType(*_own, type);
    _lineUp = _shown->clone();
    if (const Ref<Data> trial = _trials.value(formation().formation_type_id))
        fillGaps(*_lineUp, *trial);
}

Ref<Data> FormationEditor::trial() const
{
    if (!bHasOwnTeam() || _own->formation_type_id == _shown->formation_type_id)
        return nullptr;
    Ref<Data> trial = _lineUp->clone();
    for (int nPlace = 1; nPlace <= LineUp::Places; ++nPlace)
        if (LineUp::playerAt(*trial, nPlace) == LineUp::playerAt(*_shown, nPlace))
            LineUp::put(*trial, nPlace, 0);
    return trial;
}

void FormationEditor::tryAgain(const Ref<Data>& trial)
{
    if (!trial)
        return;
    const qint64 nTypeId = static_cast<const Data_formation_base&>(*trial).formation_type_id;
    const auto type = std::ranges::find_if(_material.types, [&](const Ref<Data_formation_type>& type) {
        return qint64(type->formation_type_id) == nTypeId;
    });
    if (type == _material.types.end())
        return;
    showOwnTeam(**type);
    fillGaps(*_lineUp, *trial);
    tellChange();
}

bool FormationEditor::bHasOwnTeam() const
{
    if (!_shown || _shown->formation_type_id != formation().formation_type_id)
        return false;
    // Whoever was sold meanwhile has left a gap, which is no change of the player's.
    const Ref<Data> shown = withoutLeavers(*_shown);
    if (_own->formation_type_id == _shown->formation_type_id)
        return LineUp::isSameTeam(formation(), *shown);
    for (int nPlace = 1; nPlace <= LineUp::Places; ++nPlace) {
        const qint64 nPlayerId = LineUp::playerAt(*shown, nPlace);
        const bool bStays = LineUp::playerAt(formation(), nPlace) == nPlayerId;
        // A substitute may have come from the bench into a gap among the starters.
        if (nPlayerId != 0 && !bStays && (nPlace <= LineUp::Starters || !starts(formation(), nPlayerId)))
            return false;
    }
    // The player's own team may have had gaps, and he may fill these here, too. Taken as a new team, the line-up would
    // lose those of his starters who have no place in this type. So it is one only if it has gained more than these.
    const int nOwn = numStarters(*_own), nWithoutPlace = nOwn - numStarters(*_shown);
    return numStarters(formation()) - nOwn <= nWithoutPlace;
}

Ref<Data> FormationEditor::ownLineUp() const
{
    const Ref<Data> own = _lineUp->clone();
    if (!bHasOwnTeam())
        return own;
    own->set(u"formation_type_id"_s, _own->formation_type_id);
    LineUp::takePlayers(*own, *_own);
    // If the player has given a role to another footballer meanwhile, that one keeps it, as long as he starts.
    for (const Literal& sRole : LineUp::Roles) {
        const qint64 nHolder = _lineUp->get(sRole).toUInt();
        if (nHolder == _shown->get(sRole).toUInt() || (nHolder != 0 && !starts(*own, nHolder)))
            own->set(sRole, _own->get(sRole));
    }
    dropLeavers(*own);
    return own;
}

void FormationEditor::merge(const Data& savedThen)
{
    const bool bIsOwnSave = _sent && isSameChoice(*_saved, *_sent);
    const Ref<Data> trial = bIsOwnSave ? nullptr : this->trial();
    // What was saved on the player's other phone goes into his own line-up, and with that into the type that he tries.
    // After a save of his own the type that he tries stays as it is.
    if (trial) {
        _lineUp = ownLineUp();
        _shown = nullptr;
    }
    LineUpEditor::merge(savedThen);
    tryAgain(trial);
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
