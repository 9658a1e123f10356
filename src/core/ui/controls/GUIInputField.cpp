#include "core/ui/controls/GUIInputField.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "core/storage/Settings.h"
#include "core/ui/text/GUIText.h"
#include "core/ui/text/GUITextInput.h"
#include "runtime/input/Pointer.h"
#include "runtime/input/PointerEvent.h"

void GUIInputField::init()
{
    GUINestedElement::init();
    _height = Style::BUTTON_HEIGHT();
}

void GUIInputField::build()
{
    _shBG = ShapePool::getShape(getContent());
    buildText();

    // An invisible area takes taps also beside the text.
    KQSprite* content = getContent();
    Pen(content).drawRect(0, 0, _width, _height, {0x000000, 0});
    content->addEventListener(PointerEvent::CLICK, {this, &GUIInputField::onClick});
    content->addEventListener(PointerEvent::ROLL_OVER, {this, &GUIInputField::onRollOver});
    content->addEventListener(PointerEvent::ROLL_OUT, {this, &GUIInputField::onRollOut});
    enable();
    if (_styleGUIInputField->bUseClickLayer)
        buildClickLayer();
}

void GUIInputField::buildText()
{
    const StyleGUIInputField& style = *_styleGUIInputField;
    const Ref<StyleGUIText>& textStyle = style.styleGUITextInput->styleGUIText;
    const double nSpace = style.nTextSpace, nWidth = _width - 2 * nSpace;
    const double y = textStyle->bIsMultiline ? nSpace : GUIText::calcTextCenteredY(_height, textStyle->nIdFormat);
    _txtHint = make<GUIText>(getContent());
    // The hint has its own style, since a long hint gets smaller letters than what is typed.
    _txtHint->styleGUIText(textStyle->copy());
    _txtHint->alpha(style.nAlphaHintText);
    _txtHint->move(nSpace, y);
    _txtHint->setSize(nWidth);

    _txtInput = GUITextInput::createInstance(getContent());
    _txtInput->styleGUITextInput(style.styleGUITextInput);
    _txtInput->move(nSpace, y - 1);
    _txtInput->setSize(nWidth, _height - nSpace);
    _txtInput->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIInputField::onChange});
}

void GUIInputField::buildClickLayer()
{
    const Ref<KQSprite> layer = SpritePool::getSprite(getContent());
    layer->mouseEnabled(true);
    Pen(layer).drawRect(0, 0, _width, _height, {0x000000, 0});
    layer->addEventListener(PointerEvent::CLICK, {this, &GUIInputField::onClickLayer});
}

void GUIInputField::drawBackground()
{
    const StyleGUIInputField& style = *_styleGUIInputField;
    const double nWidth = style.nMaxWidthBG == -1 ? _width : style.nMaxWidthBG;
    const double nHeight = style.nMaxHeightBG == -1 ? _height : style.nMaxHeightBG;
    const double nLine = style.nThicknessOutline;
    Pen pen(_shBG);
    pen.clear();
    pen.drawRoundRect(0, 0, nWidth, nHeight, style.rounding, style.nColorOutline);
    pen.drawRoundRect(nLine, nLine, nWidth - 2 * nLine, nHeight - 2 * nLine, style.rounding,
                      _bEnabled ? style.colorGradDescrEnabled : style.colorGradDescrDisabled);
}

void GUIInputField::castShadow()
{
    const bool bShadow = _bEnabled && Settings::FILTER_ON();
    _shBG->filters(bShadow ? std::vector<Filter>{_styleGUIInputField->dropShadowEnabled} : std::vector<Filter>());
}

void GUIInputField::enable()
{
    _bEnabled = true;
    if (!_sAlign.isNull())
        _txtInput->setAlignment(std::exchange(_sAlign, {}));
    _txtInput->setColor(_styleGUIInputField->nTextColorEnabled);
    _txtHint->setColor(_styleGUIInputField->nTextColorHint);
    _txtInput->enable();
    getContent()->mouseEnabled(true);
    drawBackground();
    castShadow();
}

void GUIInputField::disable()
{
    const bool bWasEnabled = std::exchange(_bEnabled, false);
    if (bWasEnabled)
        _sAlign = _styleGUIInputField->styleGUITextInput->styleGUIText->sAlign;
    _txtInput->setAlignment(_styleGUIInputField->bCenterTextOnDisabled ? GUI_Enum_Alignment::CENTER
                                                                       : GUI_Enum_Alignment::LEFT);
    _txtInput->setColor(_styleGUIInputField->nTextColorDisabled);
    _txtHint->setColor(_styleGUIInputField->nTextColorDisabled);
    _txtInput->disable();
    getContent()->mouseEnabled(false);
    drawBackground();
    castShadow();
    dispatchEvent(Event(DISABLED));
}

void GUIInputField::setText(const QString& sText, int nColor)
{
    _txtInput->setText(sText, nColor);
    updateHint();
}

void GUIInputField::suggest(const QString& sText)
{
    _txtInput->suggest(sText);
    updateHint();
}

void GUIInputField::setHintText(const QString& sHintText)
{
    _txtHint->setText(sHintText);
    _txtHint->fitInto(_height);
    updateHint();
}

void GUIInputField::updateHint() { _txtHint->bIsVisible(sText().isEmpty()); }

void GUIInputField::highlight(bool bShow, Rgb nColor)
{
    if (bShow) {
        if (!_shHighlight)
            _shHighlight = ShapePool::getShape(getContent());
        Pen pen(_shHighlight);
        pen.clear();
        pen.drawRect(0, 0, _width, _height, nColor);
        // The rectangle itself is cut out: only its glow is seen.
        _shHighlight->filters(
            {GlowFilter{.color = nColor, .alpha = 0.9, .blurX = 8, .blurY = 8, .strength = 1, .knockout = true}});
    }
    if (_shHighlight)
        _shHighlight->visible(bShow);
}

void GUIInputField::onChange()
{
    updateHint();
    dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}

void GUIInputField::onClick()
{
    if (_bEnabled)
        setFocus();
}

void GUIInputField::onClickLayer() { dispatchEvent(ElementEvent(ElementEvent::ACTION_EVENT, this)); }

void GUIInputField::onRollOver()
{
    if (_bEnabled)
        Pointer::getInstance()->cursor(u"ibeam"_s);
}

void GUIInputField::onRollOut() { Pointer::getInstance()->cursor(u"auto"_s); }

void GUIInputField::onDestroy()
{
    // The pointer may still be over the field. It gets its usual shape back.
    onRollOut();
    GUINestedElement::onDestroy();
}
