#pragma once

#include "runtime/base/Object.h"
#include "runtime/value/Value.h"

class LineUpEditor;

// The line-up that the player has arranged and neither saved nor given up: the phone has ended the game while he looked
// elsewhere, his session has ended, or he went on without answering whether to save it. His next visit to the line-up
// of the same match begins with it.
class LineUpDraft : public Object {
public:
    // Makes the draft of a team. Each team of each of the player's clubs has a draft of its own.
    LineUpDraft(const Ref<LineUpEditor>& editor, const QString& sTeam);

    // Names the match whose line-up the editor opens next; 0 where one line-up counts for all matches.
    void opens(qint64 nMatchId = 0);
    // Takes up the draft, once the editor has opened the line-up. The line-up can be saved until nDeadline, on the
    // server's clock; 0 stands for always.
    void resume(qint64 nDeadline = 0);
    // Writes the line-up down: the player leaves it, or the phone may end the game.
    void keep();
    // Drops the draft, because the player does not want to save the line-up. Nothing is written down until he opens a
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
