/*
 * Builds a bar that turns pages and keeps its thumb, its highlighted dot and its page number in
 * step. Arrow taps, pane taps and drags all end in setPosition(), which brings the number into
 * range, redraws the highlight and sends CHANGE_EVENT. The places of thumb and dots follow from
 * the size and the style, which build() reads, so both must be set before it; init() puts in a
 * fresh style.
 */
#include "core/ui/controls/GUIPageScrollBar.h"

#include "core/drawing/Pen.h"
#include "core/events/DragEvent.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "core/storage/Settings.h"
#include "core/style/StyleFactory.h"
#include "core/types/GUI_Enum_Alignment.h"
#include "core/ui/controls/behavior/GUIButtonBehavior.h"
#include "core/util/DraggerDisplObj.h"
#include "core/util/MouseHandling.h"
#include "runtime/input/PointerEvent.h"
#include "runtime/time/Tween.h"

namespace {

// Draws a filled box with an outline.
void drawBox(Pen& pen, const QSizeF& size, double nLine, Rounding rounding, const ColorGradientDescriptor& outline,
             const ColorGradientDescriptor& face)
{
    pen.drawRoundRect(0, 0, size.width(), size.height(), rounding, outline);
    // Works on the copy passed in. The inner corners get a radius smaller by 1, so 5 becomes 4,
    // while a square corner stays at 0.
    for (double* nRadius : {&rounding.nTL, &rounding.nTR, &rounding.nBL, &rounding.nBR})
        *nRadius = std::max(0.0, *nRadius - 1);
    // The face covers all of the outline box but a rim of nLine on each side.
    pen.drawRoundRect(nLine, nLine, size.width() - 2 * nLine, size.height() - 2 * nLine, rounding, face);
}

// Draws a wrench in a square of that size about the point.
void drawWrench(Pen& pen, double x, double y, double nSize, const Fill& fill)
{
    // Maps a unit square to the wrench's square, with (0.5, 0.5) at its centre. For x = 100 and
    // nSize = 10, u = 0.8 gives 103.
    const auto at = [&](double u, double v) { return QPointF(x + (u - 0.5) * nSize, y + (v - 0.5) * nSize); };
    const auto line = [&](const QPointF& to) { pen.lineTo(to.x(), to.y()); };
    const auto curve = [&](const QPointF& to, const QPointF& control) { pen.curveTo(to, control); };
    pen.beginFill(fill, QRectF(at(0, 0), at(1, 1)));
    pen.moveTo(at(0.8, 1).x(), at(0.8, 1).y());
    curve(at(1, 0.8), at(1, 1));
    line(at(0.6, 0.4));
    curve(at(0.2, 0), at(0.65, 0));
    curve(at(0, 0.2), at(0.5, 0.5));
    curve(at(0.4, 0.6), at(0, 0.65));
    line(at(0.8, 1));
    pen.endFill();
}

} // namespace

void GUIPageScrollBar::init()
{
    GUIElement::init();
    _height = 20;
    _styleGUIPageScrollBar = StyleFactory::createPageScrollBarStyle();
}

void GUIPageScrollBar::build()
{
    // Later parts lie on top of earlier ones, so the thumb follows the pane and the dots follow
    // the thumb.
    buildPane();
    constexpr bool Right = true, Selected = true;
    _btnLeft = buildArrow(!Right);
    _btnRight = buildArrow(Right);
    buildThumb();
    // Taps go through the dots to the bar behind them.
    const Ref<KQSprite> spDots = SpritePool::getSprite(this);
    spDots->mouseChildren(false);
    const Ref<Shape> shDots = ShapePool::getShape(spDots);
    for (int i = 0; i < _styleGUIPageScrollBar->numPages; ++i)
        drawIndicator(shDots, i, !Selected);
    _shSelected = ShapePool::getShape(spDots);
    if (Settings::FILTER_ON())
        _shSelected->filters({DropShadowFilter{.distance = 0.5, .blurX = 3, .blurY = 3}});
    // _nCurrentPos is still -1, so page 0 counts as a change and gets its highlight. The thumb and
    // _shSelected must exist before this call.
    setPosition(0);
}

void GUIPageScrollBar::buildPane()
{
    const StyleGUIPageScrollBar& style = *_styleGUIPageScrollBar;
    _spPane = SpritePool::getSprite(this);
    // The pane starts where the left arrow ends. onPaneClick() relies on this, as it takes no
    // arrow width off the local position.
    _spPane->x(style.nWidthLeftRightButtons);
    Pen pen(_spPane);
    drawBox(pen, {_width - 2 * style.nWidthLeftRightButtons, _height}, style.nThicknessPaneOutline,
            Rounding(0, 0, 0, 0), style.colorGradDescrPaneOutline, style.colorGradDescrPaneBG);
    MouseHandling::addEventListener(_spPane, PointerEvent::CLICK, {this, &GUIPageScrollBar::onPaneClick});
}

Ref<GUIButtonBehavior> GUIPageScrollBar::buildArrow(bool bRight)
{
    const StyleGUIPageScrollBar& style = *_styleGUIPageScrollBar;
    const double w = style.nWidthLeftRightButtons;
    const Rounding& outer = style.roundingLeftRigth;
    const auto button = make<GUIButtonBehavior>(this);
    button->move(bRight ? _width - w : 0, 0);
    button->setSize(w, _height);
    button->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIPageScrollBar::onArrowClick});
    Pen pen(button->getContent());
    // Only the outer corners are rounded; those next to the pane stay square.
    drawBox(pen, {w, _height}, style.nThicknessLeftRightOutline,
            bRight ? Rounding(0, outer.nTR, 0, outer.nBR) : Rounding(outer.nTL, 0, outer.nBL, 0),
            style.colorGradDescrLeftRightOutline, style.colorGradDescrLeftRight);
    pen.drawTriangle(w / 2, _height / 2, _height / 2, _height / 2, bRight ? 90 : -90, style.colorGradDescrTriangle);
    return button;
}

void GUIPageScrollBar::buildThumb()
{
    const StyleGUIPageScrollBar& style = *_styleGUIPageScrollBar;
    _spThumb = SpritePool::getSprite(this);
    _spThumb->x(xOfPage(0));
    _spThumb->y(style.nMarginThumb);
    _spThumb->mouseEnabled(true);
    _spThumb->buttonMode(true);
    _spThumb->addEventListener(PointerEvent::ROLL_OVER, {this, &GUIPageScrollBar::onRollOver});
    _spThumb->addEventListener(PointerEvent::ROLL_OUT, {this, &GUIPageScrollBar::onRollOut});
    Pen pen(_spThumb);
    drawBox(pen, {nWidthPage(), _height - 2 * style.nMarginThumb}, style.nThicknessThumbOutline, style.roundingThumb,
            style.colorGradDescrThumbOutline, style.colorGradDescrThumb);
    // The height of 0 lets the thumb move only sideways, from the place of the first page to that
    // of the last. With pages 80 wide, arrows 30 and a margin of 2, three pages give x from 32 to
    // 192.
    const QRectF way(xOfPage(0), style.nMarginThumb, xOfPage(style.numPages - 1) - xOfPage(0), 0);
    DraggerDisplObj::getInstance()->registerDisplObj(_spThumb, way, {this, &GUIPageScrollBar::onDrag});
}

void GUIPageScrollBar::drawIndicator(Shape* shape, int nPage, bool bSelected)
{
    // Adding 0.5 moves the dot on by half a page. With arrows 30 wide and pages 80 wide, page 1
    // has its dot at 30 + 1.5 * 80 = 150.
    const double x = _styleGUIPageScrollBar->nWidthLeftRightButtons + (nPage + 0.5) * nWidthPage();
    const double y = _height / 2, r = _height / 4;
    Pen pen(shape);
    if (nPage == _styleGUIPageScrollBar->nIndexSettingsTab)
        drawWrench(pen, x, y, _height / 2,
                   bSelected ? Fill(0xFFFFFF) : Fill(StyleGUIPageScrollBar::gradientDown(0, 0x333333)));
    else
        pen.drawCircle(x, y, r, bSelected ? UtilsColor::COLOR_CONTAINER_BG_GRAY_VERYLIGHT : 0x222222);
    // The shine is for usual dots only; the wrench and the highlight do without it.
    if (bSelected || nPage == _styleGUIPageScrollBar->nIndexSettingsTab)
        return;
    const ColorGradientDescriptor shine{{0x555555, 0x555555}, {1, 0}, {0, 255}, 0, GradientType::Radial};
    // The gradient's box is as large as the dot but shifted, so the shine is brightest 0.1 r to
    // the right of the dot's centre and 0.3 r below it, and fades outwards.
    pen.drawCircle(x, y, r, Fill(shine, gradientBox(2 * r, 2 * r, 0, x - 0.9 * r, y - 0.7 * r)));
}

// The pages

double GUIPageScrollBar::nWidthPage() const
{
    const StyleGUIPageScrollBar& style = *_styleGUIPageScrollBar;
    // Shares out what the arrows and the thumb's margins leave. A bar 304 wide with arrows of 30,
    // margins of 2 and 3 pages gives 240 / 3 = 80. numPages is the divisor, so it must be at least
    // 1.
    return (_width - 2 * style.nWidthLeftRightButtons - 2 * style.nMarginThumb) / style.numPages;
}

double GUIPageScrollBar::xOfPage(int nPage) const
{
    return _styleGUIPageScrollBar->nWidthLeftRightButtons + _styleGUIPageScrollBar->nMarginThumb + nPage * nWidthPage();
}

void GUIPageScrollBar::setPosition(int nNewPosition, bool bMoveThumb)
{
    const int nLast = _styleGUIPageScrollBar->numPages - 1;
    const int nBefore = _nCurrentPos;
    // This is no modulo: with 3 pages both 3 and 7 lead to page 0, and each negative number leads
    // to page 2.
    if (_styleGUIPageScrollBar->bCycle)
        _nCurrentPos = nNewPosition > nLast ? 0 : nNewPosition < 0 ? nLast : nNewPosition;
    else
        _nCurrentPos = std::clamp(nNewPosition, 0, nLast);
    // Moves the thumb even if the page stays, since the player may have dropped it beside its place.
    if (bMoveThumb)
        tween(_spThumb, 0.2, {TweenTo::x(xOfPage(_nCurrentPos))});
    if (_nCurrentPos == nBefore)
        return;
    // One shape serves as the highlight of whichever page is current, so the old drawing must go
    // first.
    _shSelected->graphics().clear();
    constexpr bool Selected = true;
    drawIndicator(_shSelected, _nCurrentPos, Selected);
    dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}

void GUIPageScrollBar::onArrowClick(const ElementMouseEvent& event)
{
    const bool bRight = event.element() == _btnRight;
    // Set before setPosition(), so that listeners of CHANGE_EVENT can already read the direction.
    _sLastDir = bRight ? GUI_Enum_Alignment::RIGHT : GUI_Enum_Alignment::LEFT;
    setPosition(_nCurrentPos + (bRight ? 1 : -1));
}

void GUIPageScrollBar::onPaneClick(const PointerEvent& event)
{
    _sLastDir = u""_s;
    // With a margin of 2 and pages 80 wide, a tap at 170 gives int(168 / 80) = 2.
    const int nPage = int((event.localPosition().x() - _styleGUIPageScrollBar->nMarginThumb) / nWidthPage());
    // A tap in the right margin can give numPages, which bCycle would turn into page 0; the clamp
    // keeps it on the last page. Without bExactJump, a tap level with the current page also turns
    // forward.
    if (_styleGUIPageScrollBar->bExactJump)
        setPosition(std::clamp(nPage, 0, _styleGUIPageScrollBar->numPages - 1));
    else
        setPosition(_nCurrentPos + (nPage >= _nCurrentPos ? 1 : -1));
}

static constexpr double BrightenSeconds = 0.2;

void GUIPageScrollBar::onRollOver()
{
    const double nBrightness = _styleGUIPageScrollBar->colorTransformRollOverThumb.blueMultiplier;
    tween(_spThumb, BrightenSeconds, {TweenTo::brightness(nBrightness)});
}

void GUIPageScrollBar::onRollOut() { tween(_spThumb, BrightenSeconds, {TweenTo::brightness(1)}); }

void GUIPageScrollBar::onDrag(const DragEvent& event)
{
    // A tween from setPosition() may still be moving the thumb and would pull it away from the
    // finger.
    if (event.type() == DragEvent::START_DRAG_EVENT)
        return stopTweens(_spThumb);
    // With the first place at 32 and pages 80 wide, a thumb at 152 gives 1.5.
    _nExactPos = (_spThumb->x() - xOfPage(0)) / nWidthPage();
    const bool bIsOver = event.type() == DragEvent::STOP_DRAG_EVENT;
    if (bIsOver)
        _sLastDir = u""_s;
    // Adding 0.5 before the cut picks the nearest page, so 1.4 gives 1 and 1.5 gives 2. The thumb
    // snaps to its page only when the drag ends.
    setPosition(int(_nExactPos + 0.5), bIsOver);
}
