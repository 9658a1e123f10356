#pragma once

#include "core/ui/controls/behavior/GUIButtonBehavior.h"
#include "look/controls/GUIStatusBar.h"

class StyleGUITile : public Object {
public:
    StyleGUITile();

    // How far the background stays away from the tile's left and right edge.
    quint32 nBackgroundOffset = 0;
    Rounding rounding;

    double nLockedBarHeight = 20;
    Ref<StyleGUIStatusBar> styleGUIStatusBar = make<StyleGUIStatusBar>();

    ColorGradientDescriptor colorGradDescrSelectable;
    ColorGradientDescriptor colorGradDescrSelected;
    ColorGradientDescriptor colorGradDescrUnavailable;
    LineStyleDescriptor lineStyleDescrSelectable;
    LineStyleDescriptor lineStyleDescrSelected = {2, UtilsColor::COLOR_KQ_GREEN};
    LineStyleDescriptor lineStyleDescrUnavailable = {0, 0xA8A8A8};

    // The glows of the background, which are drawn only while the player has filters on.
    GlowFilter glowFilterBGSelectable = {.color = 0, .blurX = 2, .blurY = 2, .strength = 0.5, .quality = 2};
    GlowFilter glowFilterBGSelected = {
        .color = 0x0C0D0D, .alpha = 0.75, .blurX = 1, .blurY = 1, .strength = 1, .inner = true};
    GlowFilter glowFilterBGUnavailable = {.color = 0, .blurX = 6, .blurY = 6, .strength = 0.7, .quality = 2};
    std::optional<DropShadowFilter> dropShadowBGSelectable;
    std::optional<DropShadowFilter> dropShadowBGSelected =
        DropShadowFilter{.distance = 2, .angle = 90, .color = 0x0C0D0D, .alpha = 0.5, .inner = true};
    std::optional<DropShadowFilter> dropShadowBGUnavailable;
};

// A rectangle that can be chosen. Its owner puts into getContent() what is seen on it. The background is drawn with the
// first setState(). A GUITileList does that for its tiles; otherwise the owner has to:
//
//     class GUIOfferTile : public GUITile { … };
//     const auto tile = make<GUIOfferTile>(getContainer());
//     tile->setSize(120, 80);
//     tile->setState(GUITile::SELECTABLE);
class GUITile : public GUIButtonBehavior {
public:
    // The states of a tile. Only a selectable one can be tapped. A normal one looks the same, but can't be tapped.
    static constexpr Literal SELECTABLE = u"selectable";
    static constexpr Literal NORMAL = u"normal";
    static constexpr Literal SELECTED = u"selected";
    static constexpr Literal UNAVAILABLE = u"unavailable";
    // States that look like a selectable tile, too, and don't change whether the tile can be tapped. The padlock comes
    // with setLocked().
    static constexpr Literal LOCKED = u"locked";
    static constexpr Literal UNLOCKED = u"unlocked";

    using GUIButtonBehavior::GUIButtonBehavior;

    virtual void setState(const QString& sState);
    const QString& sState() const { return _sState; }
    // Remembers the state without showing it.
    void sState(const QString& sState) { _sState = sState; }

    // Shows or hides a strip with a padlock and a text at the bottom. Without a text it keeps its last one. A locked
    // tile can still be tapped, unless its owner disables it.
    virtual void setLocked(bool bLock, const QString& sLockText = {});
    bool bIsLocked() const { return _bIsLocked; }
    // Returns the strip with the padlock; nullptr before the tile was locked for the first time.
    const Ref<GUIStatusBar>& lockedBar() const { return _lockedBar; }

    const Ref<StyleGUITile>& styleGUITile() const { return _styleGUITile; }
    void styleGUITile(const Ref<StyleGUITile>& style) { _styleGUITile = style; }

protected:
    void init() override;
    void build() override;
    virtual void drawBackground();
    // A selected tile is disabled only because it is chosen already, which needs no tooltip.
    bool checkTooltipCondition() const override { return _bEnabled || _sState != SELECTED; }

private:
    void draw(const ColorGradientDescriptor& gradient, const LineStyleDescriptor& line, const GlowFilter& glow,
              const std::optional<DropShadowFilter>& shadow);
    void makeLockedBar();

    Ref<StyleGUITile> _styleGUITile = make<StyleGUITile>();
    QString _sState;
    Ref<KQSprite> _spOutline;
    Ref<GUIStatusBar> _lockedBar;
    bool _bIsLocked = false;
};
