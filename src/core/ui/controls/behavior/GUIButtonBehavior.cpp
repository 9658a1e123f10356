#include "core/ui/controls/behavior/GUIButtonBehavior.h"

#include "core/config/Config.h"
#include "core/events/ElementMouseEvent.h"
#include "core/events/ElementToolTipEvent.h"
#include "core/ui/Animate.h"
#include "core/ui/context/GUITooltip.h"
#include "core/ui/loading/GUILoadingCircle.h"
#include "core/util/KQSound.h"
#include "runtime/input/PointerEvent.h"

void GUIButtonBehavior::build()
{
    mouseChildren(false);
    if (!_styleGUIButtonBehavior->bIsClickable) {
        mouseEnabled(false);
        return;
    }
    addEventListener(PointerEvent::MOUSE_DOWN, {this, &GUIButtonBehavior::onMouseDown});
    addEventListener(PointerEvent::MOUSE_UP, {this, &GUIButtonBehavior::onMouseUp});
    addEventListener(PointerEvent::RELEASE_OUTSIDE, {this, &GUIButtonBehavior::onReleaseOutside});
    enable();
}

void GUIButtonBehavior::enable()
{
    stopWaiting();
    if (_styleGUIButtonBehavior->bIsClickable) {
        mouseEnabled(true);
        buttonMode(true);
    }
    _bEnabled = true;
    _colorTransformRollout.alphaMultiplier = 1;
    rollOut();
}

void GUIButtonBehavior::disable(const QString& sTooltipDisabled)
{
    // Ends the waiting state of disableLoading() first.
    if (loadingIcon() && loadingIcon()->visible())
        enable();
    _sTooltipDisabled = sTooltipDisabled;
    disableButton(!sTooltipDisabled.isEmpty());
}

void GUIButtonBehavior::disableLoading()
{
    constexpr double Margin = 8;
    constexpr bool WithTooltip = true;
    startWaiting(height() - Margin);
    disableButton(!WithTooltip);
}

void GUIButtonBehavior::disableButton(bool bWithTooltip)
{
    const bool bInteraction = _styleGUIButtonBehavior->bInteractionOnDisabled;
    if (!bInteraction) {
        buttonMode(false);
        _colorTransformRollout.alphaMultiplier = _styleGUIButtonBehavior->nAlphaDisabled;
    }
    _bEnabled = false;
    mouseEnabled(bWithTooltip || bInteraction);
    rollOut();
}

void GUIButtonBehavior::highlight(bool bHighlight)
{
    if (!bEnabled())
        return;
    _colorTransformRollout = bHighlight ? _styleGUIButtonBehavior->colorTransformHighlight : ColorTransform();
    rollOut();
}

void GUIButtonBehavior::onMouseDown()
{
    _bMouseDown = true;
    _bWasEnabled = bEnabled();
    if (!_bWasEnabled)
        return;
    const StyleGUIButtonBehavior& style = *_styleGUIButtonBehavior;
    tween(this, style.timeTweens,
          {TweenTo::scaleX(style.nScalePressed), TweenTo::scaleY(style.nScalePressed),
           TweenTo::brightness(style.colorTransformPressed.blueMultiplier)});
    dispatch(ElementMouseEvent::PRESS_EVENT);
}

void GUIButtonBehavior::onMouseUp()
{
    // If a disabled button becomes enabled while it is pressed, the tap does nothing: the player only wanted to know
    // why the button was disabled.
    if (std::exchange(_bMouseDown, false) && (_bWasEnabled || !bEnabled()))
        onClick();
}

void GUIButtonBehavior::onReleaseOutside()
{
    _bMouseDown = false;
    rollOut();
}

void GUIButtonBehavior::onClick()
{
    const Ref<StyleGUIButtonBehavior> style = _styleGUIButtonBehavior;
    if (!bEnabled()) {
        showOwnTooltip();
        return playSound(u"sounds/sfx_error1.mp3"_s);
    }
    springBack();
    const bool bHasTooltip = showOwnTooltip();
    if (Config::TEXT_EDITING_ON() && !style->bKeepFunctionInTextEditingMode)
        return;
    // A listener may have ended or disabled the element by now.
    if (bIsDestroyed() || !bEnabled() || !dispatch(ElementMouseEvent::RELEASE_EVENT))
        return;
    // A tooltip has a sound of its own.
    if (!bHasTooltip)
        playSound(style->bStandardSound ? u"sounds/sfx_klik1.mp3"_s : u"sounds/sfx_klik2.mp3"_s);
    dispatch(ElementMouseEvent::CLICK_EVENT);
}

void GUIButtonBehavior::springBack()
{
    const StyleGUIButtonBehavior& style = *_styleGUIButtonBehavior;
    tween(this, style.timeTweens,
          {TweenTo::scaleX(style.nScaleRollOver), TweenTo::scaleY(style.nScaleRollOver), TweenTo::brightness(1)});
    rollOver();
}

bool GUIButtonBehavior::showOwnTooltip()
{
    const QString& sText = _bEnabled ? _sTooltip : _sTooltipDisabled;
    if (sText.isEmpty() || bIsDestroyed() || !checkTooltipCondition())
        return false;
    // Prepares the tooltip, which opens by the event below.
    tooltipWith(sText);
    dispatchEvent(ElementToolTipEvent(ElementToolTipEvent::TOOLTIP_SHOW_EVENT, this));
    return true;
}

void GUIButtonBehavior::showToolTip(const QString& sToolTipText, int closeInMilliSeconds)
{
    constexpr bool Automatically = true;
    const int nDuration = closeInMilliSeconds > 0 ? closeInMilliSeconds : GUIClickTooltip::DEF_DISPLAY_DURATION;
    GUIClickTooltip* shown = tooltipWith(sToolTipText);
    shown->hideAutomatically(Automatically, nDuration);
    shown->open(GUIContextContainer::Animated, this);
}

GUIClickTooltip* GUIButtonBehavior::tooltipWith(const QString& sText)
{
    if (!_tooltip) {
        _tooltip = make<GUIClickTooltip>(this, _styleGUIButtonBehavior->sTooltipAlign);
        _tooltip->styleGUISimpleContextContainer()->bPlaySound = _styleGUIButtonBehavior->bPlaySounds;
    }
    _tooltip->setText(sText);
    return _tooltip;
}

void GUIButtonBehavior::rollOver() { dispatch(ElementMouseEvent::ROLL_OVER_EVENT); }

void GUIButtonBehavior::rollOut(bool bAnimated)
{
    if (bAnimated)
        animateOrSet(this, _styleGUIButtonBehavior->timeTweens,
                     {TweenTo::scaleX(1), TweenTo::scaleY(1), TweenTo::alpha(_colorTransformRollout.alphaMultiplier),
                      TweenTo::brightness(_colorTransformRollout.blueMultiplier)});
    dispatch(ElementMouseEvent::ROLL_OUT_EVENT);
}

bool GUIButtonBehavior::dispatch(const QString& sElementMouseEvent)
{
    dispatchEvent(ElementMouseEvent(sElementMouseEvent, this));
    return !bIsDestroyed();
}

void GUIButtonBehavior::playSound(const QString& sSound) const
{
    if (_styleGUIButtonBehavior->bPlaySounds)
        KQSound::getInstance()->play(sSound);
}

void GUIButtonBehavior::onDestroy()
{
    if (_tooltip)
        _tooltip->destroy();
    GUINestedElement::onDestroy();
}
