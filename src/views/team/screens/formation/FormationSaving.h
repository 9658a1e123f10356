#pragma once

#include "core/remoteservice/PendingRead.h"
#include "core/remoteservice/PendingWrite.h"
#include "runtime/base/Event.h"

#include <QList>

class DataVect;
class Data_formation_base;
class FormationEditor;

// Saves the line-up on the server: for its match, as presets, or both. What the player changes meanwhile stays unsaved.
class FormationSaving : public EventDispatcher {
public:
    // Each save ends with one of these events.
    static constexpr Literal SAVED = u"formationSaved";
    static constexpr Literal FAILED = u"formationNotSaved";

    explicit FormationSaving(const Ref<FormationEditor>& editor);

    // Saves the line-up for the match if told to, and as a preset in each of the slots.
    void save(bool bForMatch, const QList<int>& presetSlots = {});
    // Returns the slots of the last save.
    const QList<int>& presetSlots() const { return _presetSlots; }
    // Whether the line-up is still unsaved for its match after the last save, and can be saved.
    bool bIsStillUnsaved() const { return _bIsStillUnsaved; }
    bool bIsRunning() const { return _saveCall.isRunning() || _matchCall.isRunning(); }

private:
    void onSaved(const Ref<DataVect>& rows);
    void onMatch(const Ref<DataVect>& rows);
    void onFailed();
    void finish();
    // Whether the line-up was saved for a match, and the editor still has that match.
    bool bIsMatchOpen() const;

    const Ref<FormationEditor> _editor;
    PendingWrite _saveCall;
    // Reads the match, which knows the id of a line-up that was saved for the first time.
    PendingRead _matchCall;
    // The line-up as it was sent.
    Ref<Data_formation_base> _sent;
    // The match for which the line-up is saved; 0 if it is saved only as presets.
    qint64 _nMatchId = 0;
    bool _bIsStillUnsaved = false;
    QList<int> _presetSlots;
};
