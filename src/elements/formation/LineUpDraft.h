#pragma once

#include "runtime/base/Object.h"
#include "runtime/value/Value.h"

class LineUpEditor;

// What the player has arranged and not saved, for when the phone ends the game while he looks elsewhere: his next line-up for the
// same match begins with it.
class LineUpDraft : public Object {
public:
    // Each team of each of his clubs has one.
    LineUpDraft(const Ref<LineUpEditor>& editor, const QString& sTeam);

    // The editor has opened the line-up of this match; 0 where one counts for all.
    void resume(qint64 nMatchId);
    // He does not want to save it.
    void forget();

protected:
    void constructed() override;

private:
    void onEditor();
    void writeDown();

    const Ref<LineUpEditor> _editor;
    const QString _sKey;
    // From an earlier run, until its match is opened.
    Value _waiting;
    qint64 _nMatchId = 0;
    bool _bIsForgotten = true;
};
