#include "core/ui/text/GUIWindowMobileInput.h"

#include "core/drawing/Pen.h"
#include "core/events/MobileTextEvent.h"
#include "core/pools/SpritePool.h"
#include "core/util/GLocale.h"
#include "runtime/text/NativeTextField.h"
#include "runtime/time/Clock.h"

void GUIWindowMobileInput::init()
{
    GUIWindow::init();
    styleGUIWindow()->bDrawOkButton = false;
    styleGUIWindow()->bDrawCloseButton = false;
    styleGUIWindow()->bIsModal = true;
    styleGUIWindow()->colorDescrModal.nAlpha = 0.4;
    styleGUIWindow()->styleGUIContainer->nHeightTitleBar = 22;
}

void GUIWindowMobileInput::build()
{
    GUIWindow::build();
    // The caret has the opposite colour of its ground, so a medium grey would hide it.
    constexpr Rgb Ground = 0x444444;
    const int nMargin = Style::MARGIN_S();
    _spBG = SpritePool::getSprite(getContainer());
    _spBG->x(nMargin);
    _spBG->y(nMargin);
    Pen pen(_spBG);
    pen.lineStyle(1, _styleGUIWindowMobileInput->styleGUIInputField->nColorOutline);
    pen.drawRect(0, 0, getContainerWidth() - 2 * nMargin, getContainerHeight() - 2 * nMargin, Ground);
    makeField();
    placeField();
}

void GUIWindowMobileInput::makeField()
{
    const StyleGUITextInput& style = *_styleGUIWindowMobileInput->styleGUIInputField->styleGUITextInput;
    const StyleGUITextInputMobile& keyboard = *_styleGUIWindowMobileInput->styleGUITextInputMobile;
    const bool bMultiline = style.styleGUIText->bIsMultiline;
    _txtField = make<NativeTextField>(bMultiline ? NativeTextField::Lines::Several : NativeTextField::Lines::One);
    _txtField->keyboard(keyboard.sSoftKeyboardType);
    _txtField->returnKey(keyboard.sReturnKeyLabel);
    // A password is hidden, unless the player has chosen to read it.
    if (style.bIsPassword)
        _txtField->password(style.bIsReadable);
    _txtField->maxCharacters(style.nMaxChars);
    _txtField->maxLines(bMultiline ? style.nMaxLines : 0);
    if (bMultiline && style.nMaxLines > 0)
        _txtField->roomCheck(_styleGUIWindowMobileInput->hasRoomFor);
    // If there are two restrictions, only what both allow can be typed.
    if (!style.sRestrict.isNull())
        _txtField->allow(style.sRestrict);
    if (style.bEnableSpecialCharRestriction)
        _txtField->allow(style.sSpecialCharRestriction);
    _txtField->format({.size = StyleGUIText::getTextSize(StyleGUIText::STD_L),
                       .color = _styleGUIWindowMobileInput->styleGUIInputField->nTextColorEnabled});
    setAlignment(style.styleGUIText->sAlign);
    for (const Literal& sEnd : {NativeTextField::COMPLETE, NativeTextField::NEXT, NativeTextField::CLOSE})
        _txtField->addEventListener(sEnd, {this, &GUIWindowMobileInput::onEnd});
    _txtField->addEventListener(NativeTextField::REFUSE, {this, &GUIWindowMobileInput::onRefuse});
}

void GUIWindowMobileInput::placeField()
{
    const double nMargin = Style::MARGIN_S();
    const QSizeF panel = _spBG->drawnSize();
    _txtField->viewport(_spBG, {nMargin, nMargin, panel.width() - nMargin, panel.height() - 2 * nMargin});
}

void GUIWindowMobileInput::doMove()
{
    GUIWindow::doMove();
    if (_txtField)
        placeField();
}

// Hands the text on in any case, also without letters that can't stand there: the game may be about to end.
void GUIWindowMobileInput::endTyping() { dispatchEvent(MobileTextEvent(NativeTextField::CLOSE, _txtField->text())); }

// Passes the event on with the text. NativeTextField and MobileTextEvent have the same names for its type.
void GUIWindowMobileInput::onEnd(const Event& event)
{
    const QString sText = _txtField->text();
    // The keyboard gives the last word only now. If it has lost letters, the player reads that before he goes on.
    const bool bIsUnread = bHasJustRefused();
    _nRefused = std::nullopt;
    if (bIsUnread)
        return setFocus();
    dispatchEvent(MobileTextEvent(event.type(), sText));
}

bool GUIWindowMobileInput::bHasJustRefused() const
{
    constexpr double TimeToRead = 1000;
    return _nRefused && Clock::current().elapsedTime() - *_nRefused < TimeToRead;
}

// Names the letters that can't stand here, since they have vanished from the text.
void GUIWindowMobileInput::onRefuse()
{
    QStringList letters = _txtField->refusedLetters();
    // The keyboard puts a blank behind each word that it completes. Nobody has to read of that before he goes on, and
    // it must not hide which letters of the word were refused just before.
    const bool bIsBlank = letters.join(QString()).trimmed().isEmpty();
    if (bIsBlank && bHasJustRefused())
        return;
    if (!bIsBlank)
        _nRefused = Clock::current().elapsedTime();
    for (QString& sLetter : letters) {
        if (sLetter.trimmed().isEmpty())
            sLetter = GLocale::getLang(u"label_blank"_s);
    }
    // The letters stand as he has typed them: in capitals a "µ" looks like an "M", and "ß" becomes "SS".
    setLocaTitle(u"label_refused_letters"_s, Value::record({{u"letters"_s, letters.join(u"  "_s)}}));
}

void GUIWindowMobileInput::setText(const QString& sText) { _txtField->text(sText); }
QString GUIWindowMobileInput::sText() const { return _txtField->text(); }

void GUIWindowMobileInput::setAlignment(const QString& sAlign)
{
    const QString& sDirection = Style::RTL() ? GUI_Enum_Alignment::RIGHT : GUI_Enum_Alignment::LEFT;
    _txtField->alignment(sAlign == GUI_Enum_Alignment::AUTO ? sDirection : sAlign);
}

void GUIWindowMobileInput::setFocus(int nBeginIndex, int nEndIndex) { _txtField->focus(nBeginIndex, nEndIndex); }

void GUIWindowMobileInput::onDestroy()
{
    if (_txtField)
        _txtField->destroy();
    GUIWindow::onDestroy();
}
