#include "elements/player/notes/GUIPlayerNotes.h"

#include "core/datas/DataVect.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/text/GUITextInput.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "core/util/UtilsColor.h"
#include "game/gateway/PlayerGateway.h"
#include "game/gateway/YouthGateway.h"
#include "game/records/DataClub.h"
#include "game/records/DataPlayer.h"
#include "game/records/DataYouth.h"
#include "game/stores/DataStorage.h"
#include "game/stores/Drafts.h"
#include "look/controls/GUIOrderButton.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUIDarkContent.h"
#include "runtime/input/PointerEvent.h"
#include "runtime/window/Application.h"

namespace {

constexpr double Margin = 16, ButtonHeight = StyleGUI_KQ_Button::BUTTON_HEIGHT_THICK;

// Returns the name under which an unsaved note is kept as a draft. The player's other club may have footballers with
// the same ids.
QString draftOf(const QString& sDataID, qint64 nPlayerID)
{
    return Drafts::keyFor(*DataStorage::dataClub(), u"note %1 %2"_s.arg(sDataID).arg(nPlayerID));
}

} // namespace

void GUIPlayerNotesBase::build()
{
    constexpr double Side = 20, Top = 12;
    GUIInfoContainer::build();
    setLocaTitle(u"label_notes"_s);
    const auto description = makeText(getContainer(), {Side, Top, getContainerWidth() - 2 * Side},
                                      colorText(UtilsColor::COLOR_GRAY_DARK).wrapped(), u"text_notes"_s);

    const double nHalf = std::floor((getContainerWidth() - 3 * Side) / 2),
                 yButtons = getContainerHeight() - Margin - ButtonHeight;
    _btnEdit = makeButton(getContainer(), {Side, yButtons, nHalf, ButtonHeight}, {},
                          {this, &GUIPlayerNotesBase::onEditOrSave}, u"edit"_s);
    _btnDelete = makeButton<GUIOrderButton<>>(getContainer(),
                                              {getContainerWidth() - Side - nHalf, yButtons, nHalf, ButtonHeight}, {},
                                              {this, &GUIPlayerNotesBase::onDeleteOrCancel}, u"delete"_s);
    _btnDelete->bRedColored(true);
    const double y = Top + description->height() + Margin;
    buildNote(y, _btnEdit->y() - Margin - y);
    updateEditState();
    Application::getInstance()->addEventListener(Application::WRITE_DOWN, {this, &GUIPlayerNotesBase::keepDraft});
}

void GUIPlayerNotesBase::buildNote(double y, double nHeight)
{
    // The text begins near the frame's upper edge, so that seven lines have room.
    constexpr double InputTop = 8;
    const double w = getContainerWidth() - 2 * Margin;
    const auto build = [&](const Ref<GUI_KQ_Content>& frame) {
        frame->styleGUIContent()->rounding.setAll(0);
        frame->setSize(w, nHeight);
        frame->move(Margin, y);
        return frame;
    };
    _brightFrame = build(make<GUI_KQ_Content>(getContainer()));
    _brightFrame->addEventListener(PointerEvent::CLICK, {this, &GUIPlayerNotesBase::onEditOrSave});
    _darkFrame = build(make<GUIDarkContent>(getContainer()));

    const auto area = make<GUIElement>(getContainer());
    area->move(Margin, y);
    area->scrollRect(QRectF(0, 0, w, nHeight));
    _input = GUITextInput::createInstance(area);
    StyleGUITextInput& style = *_input->styleGUITextInput();
    style.nMaxChars = 250;
    style.nMaxLines = 7;
    style.sMobileWindowTitle = GLocale::getLang(u"label_notes"_s);
    style.styleGUIText->bIsMultiline = true;
    style.styleGUIText->nIdFormat = StyleGUIText::STD_S;
    _input->setSize(w - 2 * Margin, nHeight - 2 * InputTop);
    _input->move(Margin, InputTop);
}

void GUIPlayerNotesBase::showNote(const QString& sDataID, qint64 nPlayerID, const QString& sNote)
{
    if (sDataID == _sDataID && nPlayerID == _nPlayerID)
        takeNews(sNote);
    else
        changeTo(sDataID, nPlayerID, sNote);
}

void GUIPlayerNotesBase::changeTo(const QString& sDataID, qint64 nPlayerID, const QString& sNote)
{
    keepDraft();
    // The note on the last footballer may still be on its way, and this box no longer hears whether it is saved. So the
    // screen shows the old note again from now on. If the new one is saved, the news bring it.
    if (std::exchange(_sentNote, std::nullopt))
        tell(_sNote);
    _call = {};

    _sDataID = sDataID;
    _nPlayerID = nPlayerID;
    _sNote = sNote;
    _sDraft = draftOf(sDataID, nPlayerID);
    const QString sDraft = Drafts::read(_sDraft).toText();
    // A draft that equals the note was being sent when the player left, and has been saved since.
    _bEditMode = !sDraft.isEmpty() && sDraft != sNote;
    updateEditState();
    if (_bEditMode)
        _input->setText(sDraft);
}

void GUIPlayerNotesBase::takeNews(const QString& sNote)
{
    // The screen may bring back the note that it knows from tell(). The gateway can still refuse that, so _sNote keeps
    // the old one.
    const bool bIsOnItsWay = sNote == _sentNote;
    if (!bIsOnItsWay) {
        // The player came back while the text in the box was still being saved. Now the gateway has it, and there is
        // nothing left to edit.
        if (sNote != _sNote && _input->sText() == sNote)
            _bEditMode = false;
        _sNote = sNote;
    }
    updateEditState();
}

void GUIPlayerNotesBase::keepDraft()
{
    if (_nPlayerID == 0)
        return;
    const bool bIsUnsaved = _bEditMode && _input->sText() != _sNote;
    Drafts::write(_sDraft, bIsUnsaved ? Value(_input->sText()) : Value());
}

void GUIPlayerNotesBase::onDestroy()
{
    keepDraft();
    GUIInfoContainer::onDestroy();
}

void GUIPlayerNotesBase::updateEditState()
{
    const bool bIsSending = _call.isRunning();
    _darkFrame->bIsVisible(_bEditMode);
    _brightFrame->bIsVisible(!_bEditMode);
    _btnEdit->setLocaLabel(_bEditMode ? u"label_save_caps"_s : u"label_edit_caps"_s);
    _btnDelete->setLocaLabel(_bEditMode ? u"label_notsure_caps"_s : u"label_delete_caps"_s);
    enableIf(_btnEdit, !bIsSending);
    enableIf(_btnDelete, !bIsSending && (_bEditMode || !_sNote.isEmpty()));
    // While the note is only read, a tap on its text goes to the frame behind it.
    _input->mouseChildren(_bEditMode && !bIsSending);
    _input->mouseEnabled(_bEditMode && !bIsSending);
    _input->setColor(_bEditMode ? UtilsColor::COLOR_WHITE : UtilsColor::COLOR_TEXT_LIGHTGREY);
    if (!_bEditMode)
        _input->setText(_sNote);
}

void GUIPlayerNotesBase::onEditOrSave()
{
    if (_call.isRunning())
        return;
    if (_bEditMode)
        return send(_input->sText());
    _bEditMode = true;
    updateEditState();
    _input->setFocus();
}

void GUIPlayerNotesBase::onDeleteOrCancel()
{
    if (!_bEditMode)
        return send(u""_s);
    _bEditMode = false;
    updateEditState();
}

void GUIPlayerNotesBase::send(const QString& sNote)
{
    _sentNote = sNote;
    tell(sNote);
    _call.start(_sDataID == Data_youthplayer::DATA_ID ? YouthGateway::setNote(_nPlayerID, sNote)
                                                      : PlayerGateway::setNote(_nPlayerID, sNote),
                {this, &GUIPlayerNotesBase::onSaved}, {this, &GUIPlayerNotesBase::onRefused}, u"change_note"_s);
    updateEditState();
}

void GUIPlayerNotesBase::onSaved()
{
    _sNote = *std::exchange(_sentNote, std::nullopt);
    _bEditMode = false;
    updateEditState();
}

// Leaves the text in the box, so that the player can send it again.
void GUIPlayerNotesBase::onRefused()
{
    _sentNote.reset();
    tell(_sNote);
    updateEditState();
}

void GUIPlayerNotesBase::tell(const QString& sNote) const
{
    _bus.dispatchMessage(
        {COMPONENT_MESSAGE_PLAYER_NOTE_CHANGED, Value::record({{u"playerId"_s, _nPlayerID}, {u"note"_s, sNote}})});
}

void GUIPlayerNotes::setData(const Data_v_player_master& player)
{
    showNote(player.sType(), player.v_id, player.v_note);
}
