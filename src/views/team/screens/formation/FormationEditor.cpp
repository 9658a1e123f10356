#include "views/team/screens/formation/FormationEditor.h"

#include "core/datas/DataVect.h"
#include "core/remoteservice/RemoteServiceTime.h"
#include "game/records/DataPlayer.h"
#include "game/rules/Quests.h"
#include "game/stores/DataStorage.h"

static constexpr qint32 NoDecision = -1;

static Ref<Data_formation_base> copyOf(const Data_formation_base& formation)
{
    return as<Data_formation_base>(formation.clone());
}

bool FormationEditor::View::operator==(const View& other) const
{
    return sDrawing == other.sDrawing && bPlayers == other.bPlayers && influences.bCoach == other.influences.bCoach &&
           influences.bTactic == other.influences.bTactic && bPreview == other.bPreview && nPlayerId == other.nPlayerId;
}

// Who has left the club can't play, whether he was sold meanwhile or stands in an old preset.
void FormationEditor::dropLeavers()
{
    const Ref<const DataVect> squad = DataStorage::dataVectPlayer();
    // It is being loaded anew.
    if (squad->length() == 0)
        return;
    Data_formation_base& formation = *_material.formation;
    const auto isHere = [&](qint64 nPlayerId) {
        return nPlayerId == 0 || squad->getElementById<Data_player>(nPlayerId);
    };
    for (int nPlace = 1; nPlace <= LineUp::Places; ++nPlace)
        if (!isHere(LineUp::playerAt(formation, nPlace)))
            LineUp::put(formation, nPlace, 0);
    for (const Literal& sRole : LineUp::Roles)
        if (!isHere(formation.get(sRole).toUInt()))
            formation.set(sRole, 0);
}

void FormationEditor::tellChange()
{
    if (bIsOpen())
        dropLeavers();
    dispatchEvent(Event(CHANGED));
}

void FormationEditor::open(const Material& material)
{
    _material = material;
    _material.formation = copyOf(*material.formation);
    _saved = copyOf(*material.formation);
    tellChange();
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
    edit(*_material.formation);
    tellChange();
}

void FormationEditor::choose(const Data_formation_type& type)
{
    _bTypeChosen = true;
    change([&](Data_formation_base& formation) { LineUp::arrange(formation, type); });
}

void FormationEditor::load(const Data_formation_base& formation)
{
    const Ref<Data_formation_base> loaded = copyOf(formation);
    const Data_formation_base& old = *_material.formation;
    loaded->match_id = old.match_id;
    loaded->formation_base_id = old.formation_base_id;
    loaded->id(old.id());
    loaded->club_id = old.club_id;
    loaded->carddeck_id = old.carddeck_id;
    loaded->card_id = NoDecision;
    _material.formation = loaded;
    tellChange();
}

void FormationEditor::restore(const Data_formation_base& formation)
{
    _material.formation = copyOf(formation);
    tellChange();
}

void FormationEditor::show(const std::function<void(View&)>& edit)
{
    View view = _view;
    edit(view);
    if (view == _view)
        return;
    _view = view;
    dispatchEvent(Event(VIEW_CHANGED));
}

bool FormationEditor::bIsUnsaved() const { return bIsOpen() && !LineUp::isSameChoice(formation(), *_saved); }

void FormationEditor::saved(const Data_formation_base& formation)
{
    _saved = copyOf(formation);
    // The server may have given it its id now.
    if (formation.formation_base_id != 0) {
        _material.formation->formation_base_id = formation.formation_base_id;
        _material.formation->id(formation.id());
    }
    // It knows the card that a preset says nothing about.
    if (_material.formation->card_id == NoDecision)
        _material.formation->card_id = formation.card_id;
    tellChange();
}

void FormationEditor::savedPreset(int nSlot, const Data_formation_base& formation)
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

void FormationEditor::received(const Data_formation_base& formation)
{
    const bool bWasUnsaved = bIsUnsaved();
    _saved = copyOf(formation);
    if (!bWasUnsaved)
        _material.formation = copyOf(formation);
    tellChange();
}

void FormationEditor::match(const Ref<Data_match>& match)
{
    _material.match = match;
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
    return !_bGuideEnded && (quests.isQuestIDActive(8) || quests.isQuestIDActive(42) || quests.isQuestIDActive(64));
}

void FormationEditor::endGuide()
{
    _bGuideEnded = true;
    tellChange();
}

bool FormationEditor::bAwaitsType() const
{
    const Quests& quests = Quests::current();
    return !_bTypeChosen && (quests.isQuestIDActive(8) ? !quests.subTasksCompleted(8) : quests.isQuestIDActive(64));
}
