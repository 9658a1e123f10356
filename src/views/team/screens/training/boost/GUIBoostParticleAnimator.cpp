#include "views/team/screens/training/boost/GUIBoostParticleAnimator.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/util/MathUtils.h"
#include "runtime/time/Tween.h"

#include <numbers>

static constexpr double FlightTime = 0.8, LongestDelay = 0.3;

void GUIBoostParticleAnimator::build()
{
    constexpr double Round = 2;
    getContent()->mouseEnabled(false);
    getContent()->mouseChildren(false);
    _shHighlight = ShapePool::getShape(getContent());
    Pen(_shHighlight).drawRoundRect(0, 0, _width, _height, Rounding(Round), {0x739A3F, 0.5});
    _shHighlight->alpha(0);
}

void GUIBoostParticleAnimator::startAnimation()
{
    constexpr int Particles = 25;
    for (int i = 0; i < Particles; ++i)
        addParticle();
    tween(_shHighlight, FlightTime / 2, {TweenTo::alpha(1)});
    delayedCall(FlightTime / 2, {this, [this] { tween(_shHighlight, FlightTime / 3, {TweenTo::alpha(0)}); }});
    delayedCall(FlightTime + LongestDelay, {this, &GUIBoostParticleAnimator::destroy});
}

void GUIBoostParticleAnimator::addParticle()
{
    constexpr Rgb Colors[] = {0x9FD14B, 0x739A3F, 0xDDF5B0, 0xFFFFFF};
    // The sparks begin within the slot, of which this share stays free at its edges. They grow from a tenth of their
    // size.
    constexpr double FreeEdge = 0.2, FirstScale = 0.1;
    const auto between = [](double nMin, double nMax) { return MathUtils::random(nMin, nMax); };
    const double nDistance = between(20, 60), nSize = between(4, 10);
    const double nAngle = between(0, 2 * std::numbers::pi);
    const Ref<Shape> particle = ShapePool::getShape(getContent());
    const Rgb nColor = Colors[int(between(0, std::size(Colors)))];
    Pen(particle).drawCircle(0, 0, nSize / 2, nColor);
    const double x = _width * (FreeEdge / 2 + between(0, 1 - FreeEdge)),
                 y = _height * (FreeEdge / 2 + between(0, 1 - FreeEdge));
    particle->x(x);
    particle->y(y);
    particle->scaleX(FirstScale);
    particle->scaleY(FirstScale);
    tween(particle, FlightTime,
          {TweenTo::x(x + std::sin(nAngle) * nDistance), TweenTo::y(y + std::cos(nAngle) * nDistance),
           TweenTo::alpha(0), TweenTo::scaleX(1), TweenTo::scaleY(1)},
          {.delay = between(0, LongestDelay), .ease = Ease::CircOut});
}
