/*
 * Draws a tile's background and outline to suit its state, and makes its padlock strip when it is
 * first locked. setState() stores the state, switches tapping on or off, and lets drawBackground()
 * choose the colours, line and filters that draw() puts on the screen. Being locked is separate
 * from the state: setLocked() touches neither the background nor whether the tile can be tapped.
 */
#include "look/controls/GUITile.h"

#include "core/drawing/Pen.h"
#include "core/pools/SpritePool.h"
#include "core/storage/Settings.h"

#include <numbers>

// Both colours are opaque, and the quarter turn makes the gradient run from top to bottom. The
// same colour twice gives a plain area.
static ColorGradientDescriptor downwards(Rgb nTop, Rgb nBottom)
{
    return {{nTop, nBottom}, {1, 1}, {0, 255}, std::numbers::pi / 2};
}

// A selectable tile has a glow. While the player has filters off, it gets a thin outline instead.
StyleGUITile::StyleGUITile()
    : colorGradDescrSelectable(downwards(0xFDFDFD, 0xF2F1F0)),
      colorGradDescrSelected(downwards(UtilsColor::COLOR_LIGHTGREEN_HIGHLIGHT, UtilsColor::COLOR_LIGHTGREEN_HIGHLIGHT)),
      colorGradDescrUnavailable(downwards(0xDFDFDF, 0xDFDFDF)),
      lineStyleDescrSelectable{Settings::FILTER_ON() ? 0. : 1., 0xB6B6B6}
{}

void GUITile::init()
{
    GUIButtonBehavior::init();
    // A tile does not shrink while it is pressed, nor fade while it is disabled.
    styleGUIButtonBehavior()->nScalePressed = 1;
    styleGUIButtonBehavior()->nAlphaDisabled = 1;
}

void GUITile::build()
{
    GUIButtonBehavior::build();
    // The outline has a sprite of its own beside the content, so the filters that draw() sets on
    // the content don't affect it.
    _spOutline = SpritePool::getSprite(this);
    _spOutline->x(getContent()->x());
    _spOutline->y(getContent()->y());
}

void GUITile::setState(const QString& sState)
{
    // A state that was only remembered by sState() counts as the current one, so setting it again
    // here draws nothing.
    if (sState == _sState)
        return;
    _sState = sState;
    if (sState == SELECTABLE) {
        if (!_bEnabled)
            enable();
    } else if (sState == SELECTED || sState == UNAVAILABLE || sState == NORMAL) {
        disable();
    }
    drawBackground();
}

void GUITile::drawBackground()
{
    const StyleGUITile& style = *_styleGUITile;
    if (_sState == SELECTED)
        draw(style.colorGradDescrSelected, style.lineStyleDescrSelected, style.glowFilterBGSelected,
             style.dropShadowBGSelected);
    else if (_sState == UNAVAILABLE)
        draw(style.colorGradDescrUnavailable, style.lineStyleDescrUnavailable, style.glowFilterBGUnavailable,
             style.dropShadowBGUnavailable);
    else
        draw(style.colorGradDescrSelectable, style.lineStyleDescrSelectable, style.glowFilterBGSelectable,
             style.dropShadowBGSelectable);
}

void GUITile::draw(const ColorGradientDescriptor& gradient, const LineStyleDescriptor& line, const GlowFilter& glow,
                   const std::optional<DropShadowFilter>& shadow)
{
    // A style without an outline may have Graphics::NoLine as thickness, which is not-a-number.
    const double nOffset = _styleGUITile->nBackgroundOffset, t = std::isnan(line.nThickness) ? 0 : line.nThickness;
    Pen pen(getContent());
    // This erases whatever is drawn directly on getContent() at each change of state. An owner's
    // drawings belong in children of it.
    pen.clear();
    // A line extends to both sides of its path, so half its thickness is kept free. In a tile of
    // 100 by 60 with a line of 2 and an offset of 3, the background starts at 4, 1 and measures 92
    // by 58, and the outline starts at 1, 1 and measures 98 by 58.
    pen.drawRoundRect(nOffset + t / 2, t / 2, _width - t - 2 * nOffset, _height - t, _styleGUITile->rounding, gradient);
    Pen outline(_spOutline);
    outline.clear();
    if (t > 0) {
        outline.lineStyle(line);
        outline.drawRoundRect(t / 2, t / 2, _width - t, _height - t, _styleGUITile->rounding);
    }
    if (!Settings::FILTER_ON())
        return;
    std::vector<Filter> aFilters = {glow};
    if (shadow)
        aFilters.emplace_back(*shadow);
    getContent()->filters(aFilters);
}

void GUITile::setLocked(bool bLock, const QString& sLockText)
{
    // A tile that is already locked keeps its text; it has to be unlocked before it can get
    // another.
    if (bLock == _bIsLocked)
        return;
    if (!_lockedBar)
        makeLockedBar();
    _bIsLocked = bLock;
    if (bLock && !sLockText.isEmpty())
        _lockedBar->setBar(GUIStatusBar::KEEP_COLOR, u"icons/lock_closed.swf"_s, sLockText, GUIStatusBar::Centered);
    _lockedBar->bIsVisible(bLock);
}

void GUITile::makeLockedBar()
{
    const double nHeight = _styleGUITile->nLockedBarHeight;
    _lockedBar = make<GUIStatusBar>(getContent());
    _lockedBar->styleGUIStatusBar(_styleGUITile->styleGUIStatusBar);
    // This style belongs to the tile's style, so tiles that share a StyleGUITile share these
    // changes.
    StyleGUIText& style = *_styleGUITile->styleGUIStatusBar->styleGUITextLabel;
    style.bBold = true;
    style.nColor = UtilsColor::COLOR_TEXT_DARKGREY_BOLD;
    _lockedBar->styleGUI_KQ_Content()->bDrawBackground = false;
    _lockedBar->setSize(_width, nHeight);
    _lockedBar->move(0, _height - nHeight);
}
