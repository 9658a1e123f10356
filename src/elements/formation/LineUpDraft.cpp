#include "elements/formation/LineUpDraft.h"

#include "core/datas/Data.h"
#include "elements/formation/LineUpEditor.h"
#include "game/records/DataClub.h"
#include "game/rules/SecondsLeft.h"
#include "game/stores/DataStorage.h"
#include "game/stores/Drafts.h"
#include "runtime/window/Application.h"

namespace {

bool isOver(qint64 nDeadline) { return nDeadline > 0 && secondsLeft(nDeadline) <= 0; }

} // namespace

LineUpDraft::LineUpDraft(const Ref<LineUpEditor>& editor, const QString& sTeam)
    : _editor(editor),
      _sKey(Drafts::keyFor(*DataStorage::dataClub(), sTeam))
{}

void LineUpDraft::constructed()
{
    _editor->addEventListener(LineUpEditor::CHANGED, {this, &LineUpDraft::dropIfSaved});
    Application::getInstance()->addEventListener(Application::WRITE_DOWN, {this, &LineUpDraft::keep});
}

void LineUpDraft::beforeOpening(qint64 nMatchId)
{
    // Writes down the line-up that was open until now, before _sMatch names the next match.
    keep();
    _state = State::Opening;
    _sMatch = QString::number(nMatchId);
}

void LineUpDraft::resume()
{
    if (_state != State::Opening)
        return;
    _state = State::Open;
    const Value draft = Drafts::read(_sKey)[_sMatch];
    // Leaves a line-up that is edited already: it is newer than the draft, or a link asks for it.
    if (!draft.isRecord() || isOver(_editor->nDeadline()) || _editor->bIsEdited())
        return;
    _editor->resume(draft);
}

void LineUpDraft::keep()
{
    if (_state != State::Open || !_editor->bIsOpen() || isOver(_editor->nDeadline()))
        return;
    // A footballer who is still on his way to a place belongs to the line-up.
    _editor->finishEdits();
    if (!_editor->bIsEdited())
        return;
    Value draft = _editor->draft();
    draft.set(u"deadline"_s, _editor->nDeadline());
    write(draft);
}

void LineUpDraft::forget()
{
    _state = State::Away;
    write({});
}

void LineUpDraft::dropIfSaved()
{
    if (_state == State::Open && _editor->bIsOpen() && !_editor->bIsEdited())
        write({});
}

// Writes the draft of this match, and keeps those of other matches until their deadlines are over.
void LineUpDraft::write(const Value& draft)
{
    const Value before = Drafts::read(_sKey);
    Value drafts = Value::record();
    for (const auto& [sMatch, other] : before.members())
        if (sMatch != _sMatch && !isOver(other[u"deadline"_s].toUInt()))
            drafts.set(sMatch, other);
    if (!draft.isNone())
        drafts.set(_sMatch, draft);
    Drafts::write(_sKey, drafts.keys().isEmpty() ? Value() : drafts);
}
