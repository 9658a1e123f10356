#pragma once

#include "core/remoteservice/PendingRead.h"
#include "core/remoteservice/PendingWrite.h"
#include "runtime/base/Event.h"

#include <QList>

class DataVect;
class Data_formation_base;
class FormationEditor;

// Brings the line-up to the server, for its match, into presets, or both. What the player changes meanwhile stays
// unsaved.
class FormationSaving : public EventDispatcher {
public:
    // The events of which one ends each save.
    static constexpr Literal SAVED = u"formationSaved";
    static constexpr Literal FAILED = u"formationNotSaved";

    explicit FormationSaving(const Ref<FormationEditor>& editor);

    // Saves the line-up for the match and as presets, which are named by their slots.
    void save(bool bForMatch, const QList<int>& presetSlots = {});
    // Returns the slots of the last save.
    const QList<int>& presetSlots() const { return _presetSlots; }
    // Whether the player has changed the line-up since it was sent, and can still save it.
    bool bIsOutdated() const { return _bIsOutdated; }
    bool bIsRunning() const { return _call.isRunning() || _matchCall.isRunning(); }

private:
    void onSaved(const Ref<DataVect>& rows);
    void onMatch(const Ref<DataVect>& rows);
    void onFailed();
    void done();

    const Ref<FormationEditor> _editor;
    PendingWrite _call;
    PendingRead _matchCall;
    // The line-up as it was sent.
    Ref<Data_formation_base> _sent;
    bool _bForMatch = false;
    bool _bIsOutdated = false;
    QList<int> _presetSlots;
};
