#pragma once

#include "runtime/base/Object.h"
#include "runtime/value/Value.h"

class LineUpEditor;

// What the player has arranged and neither saved nor given up: the phone has ended the game while he looked elsewhere,
// his session has ended, or he went on without an answer to the question. His next visit to the line-up of the same
// match begins with it.
class LineUpDraft : public Object {
public:
    // Each team of each of the player's clubs has a draft of its own.
    LineUpDraft(const Ref<LineUpEditor>& editor, const QString& sTeam);

    // Comes before the editor opens the line-up of this match, or 0 where one counts for all.
    void opens(qint64 nMatchId = 0);
    // The editor has opened it, and it can be saved until then, on the server's clock; 0 is always.
    void resume(qint64 nDeadline = 0);
    // Writes the line-up down: the player leaves it, or the phone may end the game.
    void keep();
    // Drops the draft, because the player does not want to save the line-up. It counts no more, until he opens a
    // line-up again.
    void forget();

protected:
    void constructed() override;

private:
    enum class State { Away, Opening, Open };

    void onEditor();
    void write(const Value& draft);

    const Ref<LineUpEditor> _editor;
    const QString _sKey;
    QString _sMatch;
    qint64 _nDeadline = 0;
    State _state = State::Away;
};
