#include "look/controls/GUILeagueSelectorElement.h"

#include "core/events/ElementEvent.h"
#include "core/ui/text/GUITextInput.h"
#include "core/ui/text/MakeText.h"
#include "core/util/MouseHandling.h"
#include "look/panels/GUIDarkContent.h"
#include "runtime/input/PointerEvent.h"

void GUILeagueSelectorElement::build()
{
    constexpr double MarginX = 8, MarginY = 7, MoreHeight = 6;
    constexpr int MaxDigits = 4;
    _contText = make<GUI_KQ_Content>(this);
    _contText->styleGUIContent()->rounding.setAll(0);
    StyleGUI_KQ_Content& style = *_contText->styleGUI_KQ_Content();
    style.colorGradDescrBG = {{0xAAAAAA}, {1}, {0}};
    style.lineStyleDescrOutline = {1, 0x646464};
    style.dropShadowInner = {.distance = 2, .angle = 90, .alpha = 0.3, .blurX = 3, .blurY = 3, .inner = true};
    _contText->setSize(_width, _height);
    MouseHandling::addEventListener(_contText, PointerEvent::CLICK, {this, &GUILeagueSelectorElement::onTap});

    _txtLeague = makeText(this, {MarginX, MarginY, _width - 2 * MarginX}, whiteText().bold().center());
    _txtLeague->mouseEnabled(false);

    _contDarkBack = make<GUIDarkContent>(this);
    _contDarkBack->styleGUIContent()->rounding.setAll(0);
    _contDarkBack->styleGUI_KQ_Content()->dropShadowInner = {
        .distance = 4, .angle = 90, .alpha = 0.5, .blurX = 8, .blurY = 8, .strength = 0.5, .quality = 2, .inner = true};
    _contDarkBack->setSize(_width, _height);

    _txtInput = GUITextInput::createInstance(this);
    _txtInput->styleGUITextInput()->styleGUIText = _txtLeague->styleGUIText()->copy();
    _txtInput->styleGUITextInput()->bNumbersOnly(true);
    _txtInput->styleGUITextInput()->nMaxChars = MaxDigits;
    _txtInput->setSize(_width - 2 * MarginX, _height + MoreHeight);
    _txtInput->move(MarginX, MarginY);
    // This is the first listener, so that nLeague() is the new number when the owner hears of it.
    _txtInput->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUILeagueSelectorElement::resetInputText});
    showInput(false);
}

void GUILeagueSelectorElement::showInput(bool bShow)
{
    _contText->bIsVisible(!bShow);
    _txtLeague->bIsVisible(!bShow);
    _contDarkBack->bIsVisible(bShow);
    _txtInput->bIsVisible(bShow);
}

void GUILeagueSelectorElement::onTap()
{
    showInput(true);
    _txtInput->setFocus(0, int(_txtInput->sText().size()));
}

void GUILeagueSelectorElement::resetInputText()
{
    showInput(false);
    setLeagueText(_sLocaKey, _txtInput->sText().toUInt());
}

void GUILeagueSelectorElement::setLeagueText(const QString& sLocaKey, quint32 nLeague)
{
    _sLocaKey = sLocaKey;
    _nLeague = nLeague;
    _txtLeague->setLocaText(sLocaKey, Value::record({{u"0"_s, nLeague}}));
    _txtInput->setText(QString::number(nLeague));
}
