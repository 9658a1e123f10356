#include "core/ui/controls/GUICheckBox.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/ShapePool.h"
#include "core/ui/Animate.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/controls/LabelPlacement.h"
#include "core/ui/text/GUIText.h"

void GUICheckBox::init()
{
    GUINestedElement::init();
    _width = _height = Style::BUTTON_HEIGHT();
    _styleClickLayer = make<StyleGUIButtonBehavior>();
}

void GUICheckBox::build()
{
    _txtLabel = make<GUIText>(getContent());
    _txtLabel->styleGUIText(_styleGUICheckBox->styleGUITextLabel);

    const double nExtra = _styleGUICheckBox->nMobileHitareaExtra;
    _clickLayer = make<GUIClickLayer>(getContent());
    _clickLayer->styleGUIButtonBehavior(_styleClickLayer);
    _clickLayer->move(-nExtra, -nExtra / 2);
    _clickLayer->setSize(_width + 2 * nExtra, _height + nExtra);
    _clickLayer->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUICheckBox::onClick});

    drawSurface();
    _shCheckMark = ShapePool::getShape(getContent());
    _shCheckMark->alpha(_styleGUICheckBox->nAlphaUnchecked);
    if (_styleGUICheckBox->bRadioButtonStyle)
        drawRadioButtonMark();
    else
        drawCheckMark();
}

void GUICheckBox::drawSurface()
{
    Pen(getContent()).clear();
    drawBackground();
}

void GUICheckBox::drawBackground()
{
    const StyleGUICheckBox& style = *_styleGUICheckBox;
    Pen(getContent())
        .drawRoundRect(0, 0, _width, _height, style.rounding,
                       _bEnabled ? style.colorGradDescrBG : style.colorGradDescrBGDisable);
}

void GUICheckBox::drawCheckMark()
{
    const StyleGUICheckBox& style = *_styleGUICheckBox;
    const double nMargin = style.nMarginIcon;
    Pen pen(_shCheckMark);
    pen.lineStyle(style.lineStyleCheckMark);
    pen.drawCheckmark(nMargin, nMargin, _width - 2 * nMargin, _height - 2 * nMargin, style.colorGradDescrCheckMark);
}

void GUICheckBox::drawRadioButtonMark()
{
    constexpr double BoxPerMark = 1.3;
    const LineStyleDescriptor& ring = _styleGUICheckBox->lineStyleCheckMark;
    const double nSide = std::round(std::min(_width, _height) / BoxPerMark), nRadius = nSide / 4;
    const double x = (_width - nSide) / 2, y = (_height - nSide) / 2;
    const auto rounding = [](double r) { return Rounding(r, r, r, r); };
    Pen pen(_shCheckMark);
    pen.drawRoundRect(std::round(x), std::round(y), nSide, nSide, rounding(nRadius), {ring.nColor, ring.nAlpha});
    pen.drawRoundRect(x + ring.nThickness, y + ring.nThickness, nSide - 2 * ring.nThickness,
                      nSide - 2 * ring.nThickness, rounding(std::max(0.0, nRadius - 1)),
                      _styleGUICheckBox->colorGradDescrCheckMark);
}

void GUICheckBox::setLabel(const QString& sLabel)
{
    _txtLabel->setText(sLabel);
    placeLabel();
}

void GUICheckBox::setLocaLabel(const QString& sLocaId, const Value& oReplace)
{
    _txtLabel->setLocaText(sLocaId, oReplace);
    placeLabel();
}

void GUICheckBox::fitLabel(double nWidth)
{
    const int nSize = _txtLabel->nSize();
    _txtLabel->setSize(nWidth - _width - _styleGUICheckBox->nMarginLabel);
    _txtLabel->fitTextSize(nSize);
    placeLabel();
}

void GUICheckBox::placeLabel()
{
    const StyleGUICheckBox& style = *_styleGUICheckBox;
    const QString& sPlacement = style.sLabelPlacement;
    if (sPlacement == u"topRight")
        _txtLabel->move(_width + style.nMarginLabel, 0);
    else if (!placeLabelBeside({_width, _height}, _txtLabel, sPlacement, style.nMarginLabel))
        qWarning("Labelplacement for checkbox label not defined: %s", qUtf8Printable(sPlacement));
    if (!style.bTakesTapsOnLabel)
        return;
    // Makes the area for taps as large as the box and its label together.
    if (sPlacement == GUI_Enum_Alignment::RIGHT)
        _clickLayer->resize(_width + 2 * style.nMobileHitareaExtra + _txtLabel->textWidth() + style.nMarginLabel);
    if (sPlacement == GUI_Enum_Alignment::BOTTOM) {
        const double nExtra = style.nMobileHitareaExtra, x = std::min(0.0, _txtLabel->x()) - nExtra;
        _clickLayer->move(x, -nExtra / 2);
        _clickLayer->resize(_width - 2 * x, _txtLabel->y() + _txtLabel->textHeight() + nExtra);
    }
}

void GUICheckBox::takeTapsIn(const QRectF& area)
{
    _clickLayer->move(area.x(), area.y());
    _clickLayer->resize(area.width(), area.height());
}

void GUICheckBox::onClick() { select(!_bIsSelected, true); }

void GUICheckBox::select(bool bSelect, bool bDispatch)
{
    _bIsSelected = bSelect;
    showSelection(bSelect);
    if (bDispatch)
        dispatchEvent(ElementMouseEvent(ElementMouseEvent::CLICK_EVENT, this));
}

void GUICheckBox::showSelection(bool bSelect)
{
    constexpr double Seconds = 0.5;
    animateOrSet(_shCheckMark, Seconds, {TweenTo::alpha(bSelect ? 1 : _styleGUICheckBox->nAlphaUnchecked)});
}

void GUICheckBox::enable()
{
    _bEnabled = true;
    _clickLayer->enable();
    getContent()->alpha(1);
    drawSurface();
}

void GUICheckBox::disable(const QString& sTooltipDisabled)
{
    _bEnabled = false;
    _clickLayer->disable(sTooltipDisabled);
    getContent()->alpha(_styleGUICheckBox->nAlphaDisabled);
    drawSurface();
}
