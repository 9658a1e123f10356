#pragma once

#include "runtime/base/Object.h"
#include "runtime/value/Value.h"

class LineUpEditor;

// Keeps a line-up that the player has changed and not saved, so that his next visit to the line-up of the same match
// begins with it. That helps when the phone ends the game while he looks elsewhere, when his session ends, and when he
// leaves without answering whether to save.
class LineUpDraft : public Object {
public:
    // sTeam tells the drafts of the player's first team and youth team apart.
    LineUpDraft(const Ref<LineUpEditor>& editor, const QString& sTeam);

    // To be called before the editor opens the line-up of a match; 0 where one line-up counts for all matches. Writes
    // down the line-up that was open until now.
    void beforeOpening(qint64 nMatchId = 0);
    // To be called when the editor has opened the line-up: gives it the draft, if there is one.
    void resume();
    // Writes the line-up down, if it is unsaved.
    void keep();
    // Drops the draft of a player who leaves: his line-up is saved, or he does not want it. Nothing is written down
    // until the next line-up is open.
    void forget();

protected:
    void constructed() override;

private:
    // The line-up is written down only while it is Open.
    enum class State { Away, Opening, Open };

    void dropIfSaved();
    void write(const Value& draft);

    const Ref<LineUpEditor> _editor;
    const QString _sKey;
    QString _sMatch;
    State _state = State::Away;
};
