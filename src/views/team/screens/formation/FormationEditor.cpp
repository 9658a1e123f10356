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
    // What was sent for another match says nothing about this one.
    if (_material.match && _material.match->match_id != material.match->match_id)
        noteSent(nullptr);
    _material = material;
    _lineUp = material.formation->clone();
    // A line-up that was made from a preset does not know the card for half-time, but the match does.
    if (edited().card_id == 0)
        edited().card_id = match().v_user_played_card;
    _saved = _lineUp->clone();
    setOwnLineUp(*_lineUp);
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

void FormationEditor::choose(const Data_formation_type& type)
{
    // Ends moves and previews first, since they belong to the line-up as it was.
    finishEdits();
    _bTypeChosen = true;
    show(*_lineUps[type.formation_type_id]);
    tellChange();
}

static qint64 typeOf(const Data& lineUp) { return lineUp.get(u"formation_type_id"_s).toUInt(); }

void FormationEditor::setOwnLineUp(const Data& lineUp)
{
    for (const Ref<Data_formation_type>& type : types()) {
        const Ref<Data> other = _lineUps[type->formation_type_id] = lineUp.clone();
        LineUp::changeType(static_cast<Data_formation_base&>(*other), *type);
    }
    _nOwnType = typeOf(lineUp);
    _lineUps[_nOwnType] = lineUp.clone();
    _lineUps[typeOf(*_lineUp)] = _lineUp->clone();
}

void FormationEditor::show(const Data& lineUp)
{
    edited().formation_type_id = typeOf(lineUp);
    LineUp::takePlayers(*_lineUp, lineUp);
    for (const Literal& sRole : LineUp::Roles)
        _lineUp->set(sRole, lineUp.get(sRole));
}

// The bench and the roles do not depend on the type of formation. So what the player has changed of them between
// `before` and `now` is changed in the other line-up, too. Whoever starts there stays on the pitch, and only he can get
// a role.
static void passOn(Data& lineUp, const Data& before, const Data& now)
{
    const auto starts = [&](qint64 nPlayerId) {
        return UtilsFormation::isPlayerNominated(lineUp, nPlayerId) == UtilsFormation::Starter;
    };
    for (int nPlace = LineUp::Starters + 1; nPlace <= LineUp::Places; ++nPlace) {
        const qint64 nBefore = LineUp::playerAt(before, nPlace), nNow = LineUp::playerAt(now, nPlace);
        // A substitute who fills a gap on the pitch leaves the bench only in that type.
        const bool bIsFilling = nNow == 0 && LineUp::placeOf(now, nBefore) != 0;
        if (nNow != nBefore && !bIsFilling && !starts(nNow))
            LineUp::put(lineUp, nPlace, nNow);
    }
    for (const Literal& sRole : LineUp::Roles)
        if (const qint64 nHolder = now.get(sRole).toUInt();
            nHolder != before.get(sRole).toUInt() && (nHolder == 0 || starts(nHolder)))
            lineUp.set(sRole, nHolder);
}

void FormationEditor::finishEdits()
{
    LineUpEditor::finishEdits();
    if (!bIsOpen())
        return;
    const qint64 nType = typeOf(*_lineUp);
    // Whoever was sold meanwhile has left a gap, which is no change of the player's.
    const Ref<Data> before = withoutLeavers(*_lineUps.value(nType, ownLineUp()));
    for (int nPlace = 1; nPlace <= LineUp::Starters; ++nPlace) {
        const qint64 nPlayerId = LineUp::playerAt(*before, nPlace);
        const bool bMayBeFilled = nPlayerId == 0 && nType != _nOwnType;
        if (!bMayBeFilled && nPlayerId != LineUp::playerAt(*_lineUp, nPlace))
            return setOwnLineUp(*_lineUp);
    }
    for (const Ref<Data>& lineUp : std::as_const(_lineUps))
        passOn(*lineUp, *before, *_lineUp);
    _lineUps[nType] = _lineUp->clone();
    // What the player has saved, or is saving, is his own line-up from now on.
    if (_sent ? bIsAsSent() : !bIsEdited())
        _nOwnType = nType;
}

void FormationEditor::fill(const Data& filled)
{
    finishEdits();
    LineUp::takePlayers(*_lineUp, filled);
    LineUp::dropLostRoles(*_lineUp);
    // The server also replaces whoever can't play. In a type that the player only tries, that is no exchange of his.
    if (typeOf(*_lineUp) != _nOwnType)
        _lineUps[typeOf(*_lineUp)] = _lineUp->clone();
    tellChange();
}

void FormationEditor::merge(const Data& savedThen)
{
    // What the player has saved on his other phone goes into his own line-up. A type that he only tries follows from
    // that, unless he has filled its gaps.
    const Ref<Data> own = ownLineUp(), tried = _lineUps[typeOf(*_lineUp)];
    show(*own);
    setOwnLineUp(*own);
    const bool bHasFilled = !LineUp::isSameTeam(*tried, *_lineUps[typeOf(*tried)]);
    LineUpEditor::merge(savedThen);
    setOwnLineUp(*_lineUp);
    if (bHasFilled)
        _lineUps[typeOf(*tried)] = tried;
    if (tried != own)
        show(*_lineUps[typeOf(*tried)]);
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
