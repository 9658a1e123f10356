#include "frame/header/GUIRessourceWidget.h"

#include "core/drawing/Pen.h"
#include "core/error/GameError.h"
#include "core/pools/ShapePool.h"
#include "core/storage/Settings.h"
#include "core/timer/FrameTimer.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/KQSound.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUI_KQ_Content.h"
#include "runtime/time/Tween.h"

#include <numbers>

namespace {

constexpr double Radius = 3;

constexpr int BlinkPhases = 10;
constexpr double BlinkSeconds = 0.3;

} // namespace

void GUIRessourceWidget::init()
{
    StyleGUI_KQ_Button& style = *_styleGUIRessourceWidget->styleGUI_KQ_Button;
    style.colorGradDescrBG = {{0xFFD778, 0xFAC65A, 0xF1AF31}, {1, 1, 1}, {0, 127, 255}, std::numbers::pi / 2};
    style.lineStyleDescrOutline = {1, 0xF4B032};
}

void GUIRessourceWidget::build()
{
    const auto panel = make<GUI_KQ_Content>(this);
    panel->styleGUIContent()->rounding.setAll(Radius);
    panel->styleGUI_KQ_Content()->dropShadowInner =
        DropShadowFilter{.distance = 1, .angle = 90, .alpha = 0.3, .blurX = 4, .blurY = 4, .inner = true};
    panel->setSize(_width, _height);

    _btnIcon = make<GUI_KQ_Button>(this);
    _btnIcon->styleGUI_KQ_Button(_styleGUIRessourceWidget->styleGUI_KQ_Button);
    _btnIcon->styleGUI_KQ_Button()->bEnableDropShadow = true;
    _btnIcon->styleGUIButton()->rounding = Rounding(2, 0, 2, 0);
    _btnIcon->styleGUIButtonBehavior()->nScalePressed = 1;
    setUpButton(*_btnIcon, {.w = ICON_WIDTH, .h = _height});

    constexpr double Margin = 8;
    _txtLabel = makeText(this, {ICON_WIDTH, 0, _width - ICON_WIDTH - Margin, _height},
                         colorText(UtilsColor::COLOR_GRAY_DARK).bold().vAlign(GUI_Enum_Alignment::MIDDLE).right());
}

void GUIRessourceWidget::setIcon(const QString& sIcon) { _btnIcon->addIcon(sIcon, GUI_Enum_Alignment::CENTER); }

void GUIRessourceWidget::setLabel(const QString& sLabel)
{
    _txtLabel->setText(withAddOn(sLabel));
    _txtLabel->fitInto(_height);
}

QString GUIRessourceWidget::withAddOn(const QString& sLabel) const
{
    const StyleGUIRessourceWidget& style = *_styleGUIRessourceWidget;
    if (style.sLabelAddOn.isEmpty())
        return sLabel;
    if (style.sAlignLabelAddOn == GUI_Enum_Alignment::RIGHT)
        return sLabel + u' ' + style.sLabelAddOn;
    if (style.sAlignLabelAddOn == GUI_Enum_Alignment::LEFT)
        return style.sLabelAddOn + u' ' + sLabel;
    _txtLabel->setText();
    GameError::error(u"Unsupported alignment"_s);
}

void GUIRessourceWidget::setValue(qint64 nValue, bool bAnimated)
{
    if (_nValue == nValue)
        return;
    stopCounting();
    const bool bIsFirst = !_nValue;
    if (!bIsFirst)
        playChange(nValue);
    _nValue = nValue;
    if (!bAnimated || bIsFirst || !Settings::ANIMATIONS_ON())
        return showValue(nValue);
    constexpr int Steps = ANIMATION_DURATION / ANIMATION_TIMEOUT;
    _nStep = (std::abs(nValue - _nShown) + Steps - 1) / Steps;
    FrameTimer::getInstance()->addCallback({this, &GUIRessourceWidget::onCount}, ANIMATION_TIMEOUT, Steps);
}

void GUIRessourceWidget::playChange(qint64 nValue) const
{
    const bool bIsShownAlready = withAddOn(Conversion::number(double(nValue))) == _txtLabel->sText();
    // For a club in debt the money makes no sound; that is meant.
    const bool bWasInDebt = *_nValue < 0;
    if (_styleGUIRessourceWidget->bPlayUpdateCoinSound && !bIsShownAlready && !bWasInDebt)
        KQSound::getInstance()->play(nValue > *_nValue ? u"sounds/sfx_coin2.mp3"_s : u"sounds/sfx_coin.mp3"_s);
}

void GUIRessourceWidget::showValue(qint64 nValue)
{
    _nShown = nValue;
    _txtLabel->setColor(valueColor());
    setLabel(Conversion::number(double(nValue)));
}

Rgb GUIRessourceWidget::valueColor() const
{
    const StyleGUIRessourceWidget& style = *_styleGUIRessourceWidget;
    return style.bChangeColorWhenNegative && _nShown < 0 ? style.nNegativeValueColor : UtilsColor::COLOR_GRAY_DARK;
}

void GUIRessourceWidget::onCount(quint32 nIntervals)
{
    const qint64 nTarget = *_nValue, nWay = _nStep * nIntervals;
    if (Settings::ANIMATIONS_ON() && std::abs(nTarget - _nShown) > nWay)
        return showValue(_nShown + (nTarget > _nShown ? nWay : -nWay));
    stopCounting();
    showValue(nTarget);
    if (Settings::ANIMATIONS_ON())
        flash();
}

void GUIRessourceWidget::stopCounting()
{
    FrameTimer::getInstance()->removeCallback({this, &GUIRessourceWidget::onCount});
}

void GUIRessourceWidget::flash()
{
    constexpr double In = 0.1, Out = 0.5;
    tween(_txtLabel, In, {TweenTo::tint(UtilsColor::COLOR_GOLD)}, {.ease = Ease::CircOut});
    tween(_txtLabel, Out, {TweenTo::tint(UtilsColor::COLOR_GOLD, 0)}, {.delay = In, .ease = Ease::CircIn});
}

void GUIRessourceWidget::initBlink(Rgb nColor, double nAlpha)
{
    if (!_shBlink) {
        _shBlink = ShapePool::getShape(this);
        // The surface covers the icon, but not the number.
        childIndex(_shBlink, childIndex(_btnIcon) + 1);
        Pen(_shBlink).drawRoundRect(0, 0, _width, _height, Rounding(Radius, Radius, Radius, Radius), {nColor, nAlpha});
    }
    _shBlink->visible(false);
    _txtLabel->setColor(valueColor());
    _nBlinkPhase = BlinkPhases;
    delayedCall(BlinkSeconds, {this, &GUIRessourceWidget::onBlink});
}

void GUIRessourceWidget::onBlink()
{
    if (--_nBlinkPhase == 0)
        return stopBlinking();
    const bool bIsLit = _nBlinkPhase % 2 == 1;
    _shBlink->visible(bIsLit);
    _txtLabel->setColor(bIsLit ? UtilsColor::COLOR_WHITE : valueColor());
    delayedCall(BlinkSeconds, {this, &GUIRessourceWidget::onBlink});
}

void GUIRessourceWidget::stopBlinking()
{
    if (!_shBlink)
        return;
    giveBack(_shBlink);
    _txtLabel->setColor(valueColor());
}
