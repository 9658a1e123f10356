#include "elements/menu/GlowFlash.h"

#include "runtime/display/Filter.h"
#include "runtime/display/Node.h"
#include "runtime/time/Tween.h"

// The parts of a flash, in seconds.
static constexpr double Wait = 1, Rise = 0.1, Fall = 0.65, Rest = 0.4;

void GlowFlash::start(int nRepeat, bool bInner, Rgb nColor)
{
    stop();
    _nRepeat = nRepeat;
    _bInner = bInner;
    _nColor = nColor;
    flash();
}

void GlowFlash::stop()
{
    cancelDelayedCalls(this);
    _nFlashes = 0;
    if (const Ref<Node> target = _target.get()) {
        stopTweens(target);
        // The owner may have been fading the node in or out, as the home button does. That was stopped too.
        target->alpha(1);
        target->filters({});
    }
}

void GlowFlash::flash()
{
    const Ref<Node> target = _target.get();
    if (!target || (_nRepeat > 0 && _nFlashes >= _nRepeat))
        return stop();
    ++_nFlashes;
    tween(target, Rise,
          {TweenTo::glow({.color = _nColor, .alpha = 0.8, .blurX = 8, .blurY = 8, .strength = 2, .inner = _bInner})},
          {.delay = Wait, .ease = Ease::CircIn, .onComplete = {this, &GlowFlash::fade}});
    delayedCall(Wait + Rise + Fall + Rest, {this, &GlowFlash::flash});
}

void GlowFlash::fade()
{
    tween(_target.get(), Fall,
          {TweenTo::glow({.color = _nColor, .alpha = 0, .blurX = 0, .blurY = 0, .strength = 2, .inner = _bInner})},
          {.ease = Ease::CircIn});
}
