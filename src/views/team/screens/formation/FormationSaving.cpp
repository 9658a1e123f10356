#include "views/team/screens/formation/FormationSaving.h"

#include "core/datas/DataVect.h"
#include "core/manager/PopupManager.h"
#include "core/util/GLocale.h"
#include "game/gateway/LineUpGateway.h"
#include "game/gateway/MatchGateway.h"
#include "game/records/ResultOf.h"
#include "game/rules/Rules.h"
#include "views/team/screens/formation/FormationEditor.h"

FormationSaving::FormationSaving(const Ref<FormationEditor>& editor) : _editor(editor) {}

void FormationSaving::save(bool bForMatch, const QList<int>& presetSlots)
{
    constexpr qint64 Normal = 50;
    // Ends the read of the last save, if it still runs: the player may have opened another match since.
    _matchCall.drop();
    _editor->change([&](Data_formation_base& formation) {
        // Only those who start can be captain or have another role.
        LineUp::dropLostRoles(formation);
        // The gateway takes no other effort than these five steps.
        if (std::ranges::find(Rules::ENGAGEMENT_VALUES, formation.engagement) == Rules::ENGAGEMENT_VALUES.end())
            formation.engagement = Normal;
    });
    _sent = as<Data_formation_base>(_editor->formation().clone());
    // A line-up that is only saved as a preset stays unsaved for its match.
    _editor->noteSent(bForMatch ? _sent : nullptr);
    _nMatchId = bForMatch ? _editor->match().match_id : 0;
    _presetSlots = presetSlots;
    _saveCall.start(LineUpGateway::save(*_sent, _nMatchId, presetSlots), {this, &FormationSaving::onSaved},
                    {this, &FormationSaving::onFailed}, u"saveFormation"_s);
}

bool FormationSaving::bIsMatchOpen() const { return _nMatchId != 0 && _editor->match().match_id == _nMatchId; }

void FormationSaving::onSaved(const Ref<DataVect>& rows)
{
    for (const int nSlot : _presetSlots)
        _editor->noteSavedPreset(nSlot, *_sent);
    if (!bIsMatchOpen())
        return finish();
    const Value row = resultOf(*rows)[u"formation_base"_s];
    const Ref<Data_formation_base> saved = row.isNone() ? nullptr : newRecord<Data_formation_base>(row);
    // The line-up came too late for the match, so the player's changes stay unsaved.
    if (!saved && _editor->bIsDeadlineOver()) {
        PopupManager::showMessagePopup(GLocale::getLang(u"text_lineup_late"_s));
        return finish();
    }
    // Without the line-up in the answer it counts as saved in the way it was sent.
    _editor->noteSaved(saved ? *saved : *_sent);
    const bool bHasId = _editor->formation().formation_base_id != 0;
    if (bHasId)
        return finish();
    // The match knows the id that the server has given to the new line-up.
    _matchCall.start(MatchGateway::match(_editor->match().match_id), {this, &FormationSaving::onMatch},
                     untold(this, &FormationSaving::finish));
}

void FormationSaving::onMatch(const Ref<DataVect>& rows)
{
    if (const Ref<Data_match> match = rows->getElement<Data_match>(); match && bIsMatchOpen()) {
        _sent->formation_base_id =
            _sent->club_id == match->club_1_id ? match->formation_base_id1 : match->formation_base_id2;
        _editor->takeMatch(match);
        _editor->noteSaved(*_sent);
    }
    finish();
}

void FormationSaving::onFailed()
{
    _editor->noteSent(nullptr);
    dispatchEvent(Event(FAILED));
}

void FormationSaving::finish()
{
    // If the line-up differs from the saved one, that need not be the player's doing: the server may have saved
    // something else than was sent. Only his own changes count as unsaved.
    const bool bHasChangedMeanwhile = !_editor->bIsAsSent();
    _bIsStillUnsaved = _editor->bIsUnsaved() && bHasChangedMeanwhile && !_editor->bIsDeadlineOver();
    _editor->noteSent(nullptr);
    dispatchEvent(Event(SAVED));
}
