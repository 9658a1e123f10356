#include "core/ui/loading/GUILoadingCircle.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/storage/Settings.h"
#include "core/timer/FrameTimer.h"
#include "core/ui/Animate.h"
#include "core/ui/text/MakeText.h"

#include <numbers>

void GUILoadingCircle::init()
{
    getContent()->alpha(0);
    hide();
}

QPointF GUILoadingCircle::outerEnd(int nIndex) const
{
    const double nAngle = 2 * std::numbers::pi * nIndex / _styleGUILoadingCircle->nLines;
    return {_width / 2 * std::cos(nAngle), _height / 2 * std::sin(nAngle)};
}

void GUILoadingCircle::build()
{
    const StyleGUILoadingCircle& style = *_styleGUILoadingCircle;
    const double nThickness = _width * style.nThicknessLines;
    const auto draw = [&](Pen& pen, const QPointF& center, int nIndex) {
        const QPointF from = center + outerEnd(nIndex), to = center + outerEnd(nIndex) * (1 - style.nLinesLength);
        pen.drawLine(from.x(), from.y(), to.x(), to.y());
    };

    Pen pen(getContent());
    pen.lineStyle(nThickness, style.colorDescrBG.nColor, style.colorDescrBG.nAlpha, LineCaps::Square);
    for (int i = 0; i < style.nLines; ++i)
        draw(pen, {_width / 2, _height / 2}, i);

    _shLit = ShapePool::getShape(getContent());
    _shLit->x(_width / 2);
    _shLit->y(_height / 2);
    if (Settings::FILTER_ON())
        _shLit->filters({GlowFilter{.color = 0xFFFFFF, .alpha = 0.7, .blurX = 4, .blurY = 4}});
    Pen penLit(_shLit);
    // Each lit line is brighter than the one before, so that they look like a tail.
    const double nLit = style.nHighlightLines * style.nLines;
    for (int i = 0; i < style.nLines && i <= nLit; ++i) {
        penLit.lineStyle(nThickness, style.colorDescrHighlight.nColor, i / nLit * style.colorDescrHighlight.nAlpha,
                         LineCaps::Square);
        draw(penLit, {}, i);
    }

    if (!style.bShowLoadingText)
        return;
    // The text may be wider than the circle.
    constexpr double Beyond = 100;
    _txtLoading = makeText(getContent(), {-Beyond, _height + Style::MARGIN_S(), _width + 2 * Beyond},
                           whiteText().center(), style.sLoadingTextId);
}

void GUILoadingCircle::fadeTo(double nAlpha, bool bFade, const Callback<>& onComplete)
{
    stopTweens(getContent());
    animateOrSet(getContent(), bFade ? _styleGUILoadingCircle->nDurationFade : 0, {TweenTo::alpha(nAlpha)},
                 {.onComplete = onComplete});
}

void GUILoadingCircle::start(bool bFadeIn)
{
    show();
    // This also ends the fading of an earlier stop(), which would hide the circle.
    fadeTo(1, bFadeIn);
    FrameTimer::getInstance()->addCallback(
        {this, &GUILoadingCircle::turn},
        quint32(_styleGUILoadingCircle->nRotationSpeed / _styleGUILoadingCircle->nLines));
}

void GUILoadingCircle::stop(bool bFadeOut) { fadeTo(0, bFadeOut, {this, &GUILoadingCircle::onStopped}); }

void GUILoadingCircle::onStopped()
{
    FrameTimer::getInstance()->removeCallback({this, &GUILoadingCircle::turn});
    hide();
}

void GUILoadingCircle::turn() { _shLit->rotation(_shLit->rotation() + 360.0 / _styleGUILoadingCircle->nLines); }
