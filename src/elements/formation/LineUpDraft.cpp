#include "elements/formation/LineUpDraft.h"

#include "core/datas/Data.h"
#include "elements/formation/LineUpEditor.h"
#include "game/records/DataClub.h"
#include "game/rules/LineUp.h"
#include "game/stores/DataStorage.h"
#include "game/stores/Drafts.h"
#include "runtime/window/Application.h"

namespace {

QString keyOf(const QString& sTeam)
{
    const Data_club& club = *DataStorage::dataClub();
    return sTeam + u' ' + club.club_db + u' ' + QString::number(club.club_id);
}

} // namespace

LineUpDraft::LineUpDraft(const Ref<LineUpEditor>& editor, const QString& sTeam)
    : _editor(editor),
      _sKey(keyOf(sTeam)),
      _waiting(Drafts::read(_sKey))
{}

void LineUpDraft::constructed()
{
    _editor->addEventListener(LineUpEditor::CHANGED, {this, &LineUpDraft::onEditor});
    Application::getInstance()->addEventListener(Application::WRITE_DOWN, {this, &LineUpDraft::writeDown});
}

void LineUpDraft::resume(qint64 nMatchId)
{
    _nMatchId = nMatchId;
    _bIsForgotten = false;
    if (_waiting.isNone() || _waiting[u"match_id"_s].toUInt() != nMatchId)
        return;
    const Value draft = std::exchange(_waiting, {});
    // The screen was built anew, and has brought what is newer.
    if (_editor->bIsUnsaved())
        return;
    const Ref<Data> lineUp = _editor->lineUp().clone();
    LineUp::takeChoices(*lineUp, draft[u"choices"_s]);
    _editor->restore(*lineUp);
}

void LineUpDraft::forget()
{
    _bIsForgotten = true;
    Drafts::write(_sKey, {});
}

// What is saved needs no draft any more.
void LineUpDraft::onEditor()
{
    if (_editor->bIsOpen() && _waiting.isNone() && !_editor->bIsUnsaved())
        Drafts::write(_sKey, {});
}

void LineUpDraft::writeDown()
{
    if (_bIsForgotten || !_editor->bIsOpen())
        return;
    _editor->gather();
    if (_editor->bIsUnsaved())
        Drafts::write(
            _sKey, Value::record({{u"match_id"_s, _nMatchId}, {u"choices"_s, LineUp::choicesOf(_editor->lineUp())}}));
}
