#include "look/controls/GUISavingBar.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/pools/SpritePool.h"
#include "core/timer/FrameTimer.h"
#include "runtime/display/Shape.h"
#include "runtime/time/Tween.h"

void GUISavingBar::init()
{
    GUI_KQ_ValueBar::init();
    styleGUI_KQ_ValueBar()->bAdjustColorByValue = false;
}

void GUISavingBar::build()
{
    const StyleGUISavingBar& style = *_styleGUISavingBar;
    GUI_KQ_ValueBar::build();
    _valueBarDark = make<GUI_KQ_ValueBar>(getContent());
    _valueBarDark->styleGUI_KQ_ValueBar()->bAdjustColorByValue = false;
    _valueBarDark->styleGUI_KQ_ValueBar()->colorGradDesrValue = style.colorGradDesrValueTop;
    _valueBarDark->styleGUIValueBar()->colorGradDesrBG = {{0}, {0}, {0}};
    _valueBarDark->setSize(_width, _height);

    _spInclinedMask = SpritePool::getSprite(getContent());
    Pen pen(_spInclinedMask);
    const double w = style.nInclinedBarWidth;
    // There is one stripe more than fits, since they slide in from the left.
    for (double x = 0; x < _width + 2 * w + style.nInclinedBarOffset; x += 2 * w) {
        pen.beginFill(0x000000);
        pen.moveTo(x, 0);
        pen.lineTo(x + w, 0);
        pen.lineTo(x + w - style.nInclinedBarOffset, _height);
        pen.lineTo(x - style.nInclinedBarOffset, _height);
        pen.endFill();
    }
    _valueBarDark->shValue()->mask(_spInclinedMask);
}

void GUISavingBar::setValue(double nValue)
{
    // The base class draws the value in the colours of its own style.
    styleGUI_KQ_ValueBar()->colorGradDesrValue = _styleGUISavingBar->colorGradDesrValueBottom;
    GUI_KQ_ValueBar::setValue(nValue);
    _valueBarDark->setValue(nValue);
}

void GUISavingBar::animateProgress(double nSeconds, double nStartValue)
{
    // The run is over a little before the expected time.
    constexpr double ShareOfTime = 0.8;
    run(ShareOfTime * nSeconds, nStartValue, nStartValue + _styleGUISavingBar->nCompletePercent);
}

void GUISavingBar::run(double nSeconds, double nFrom, double nTo)
{
    const Ref<FrameTimer> timer = FrameTimer::getInstance();
    resetTimer();
    _nProgressValue = nFrom;
    _nStepsLeft = quint32(std::max(0.0, nSeconds * 1000 / timer->nCallInterval()));
    showStripes(true);
    if (_nStepsLeft == 0) {
        _nProgressValue = nTo;
        setValue(nTo);
        return timerCompleted();
    }
    _nStep = (nTo - nFrom) / _nStepsLeft;
    setValue(nFrom);
    timer->addCallback({this, &GUISavingBar::updateProgress}, timer->nCallInterval());
}

void GUISavingBar::updateProgress(quint32 nSteps)
{
    nSteps = std::min(nSteps, _nStepsLeft);
    _nStepsLeft -= nSteps;
    _nProgressValue += nSteps * _nStep;
    // The value is rounded up at first, so that there is something to see from the first step on.
    setValue(_nProgressValue <= 1 ? std::ceil(_nProgressValue) : _nProgressValue);
    if (_nStepsLeft == 0)
        timerCompleted();
}

void GUISavingBar::timerCompleted()
{
    resetTimer();
    if (_styleGUISavingBar->bDispatch)
        dispatchEvent(ElementEvent(ElementEvent::COMPLETE_EVENT, this));
}

void GUISavingBar::completeProgress(bool bForceEnd)
{
    // The bar is held: whoever hears that the run is over may destroy it.
    const Ref<GUISavingBar> held = this;
    if (bForceEnd || FrameTimer::getInstance()->isCallbackActive({this, &GUISavingBar::updateProgress}))
        timerCompleted();
    if (bIsDestroyed())
        return;
    setValue(styleGUIValueBar()->nMaxValue);
    _bAnimatedBar = false;
}

void GUISavingBar::reset()
{
    resetTimer();
    _bAnimatedBar = false;
    stopTweens(_spInclinedMask);
    _nProgressValue = styleGUIValueBar()->nMinValue;
    setValue(_nProgressValue);
}

void GUISavingBar::resetTimer() { FrameTimer::getInstance()->removeCallback({this, &GUISavingBar::updateProgress}); }

void GUISavingBar::showStripes(bool bShow)
{
    _valueBarDark->bIsVisible(bShow);
    _bAnimatedBar = bShow;
    if (bShow)
        animateInclinedMask();
}

// Moves the stripes by one stripe and one gap. After that they look as before, and the same begins again.
void GUISavingBar::animateInclinedMask()
{
    constexpr double Seconds = 1;
    if (!_bAnimatedBar)
        return;
    _spInclinedMask->x(-2 * _styleGUISavingBar->nInclinedBarWidth);
    tween(_spInclinedMask, Seconds, {TweenTo::x(0)},
          {.ease = Ease::Linear, .onComplete = {this, &GUISavingBar::animateInclinedMask}});
}
