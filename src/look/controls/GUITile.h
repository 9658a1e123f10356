#pragma once

#include "core/ui/controls/behavior/GUIButtonBehavior.h"
#include "look/controls/GUIStatusBar.h"

class StyleGUITile : public Object {
public:
    StyleGUITile();

    // The gap beside the background, on the left and on the right.
    quint32 nBackgroundOffset = 0;
    Rounding rounding;

    double nLockedBarHeight = 20;
    Ref<StyleGUIStatusBar> styleGUIStatusBar = make<StyleGUIStatusBar>();

    ColorGradientDescriptor colorGradDescrSelectable;
    ColorGradientDescriptor colorGradDescrSelected;
    ColorGradientDescriptor colorGradDescrUnavailable;
    LineStyleDescriptor lineStyleDescrSelectable;
    LineStyleDescriptor lineStyleDescrSelected = {1, 0xF2F2F2};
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

// A rectangle that can be chosen. What its owner puts into getContent() lies on its background. It is empty until it
// has a state, as every tile of a GUITileList has:
//
//     class GUIOfferTile : public GUITile { … };
//     const auto tile = make<GUIOfferTile>(getContainer());
//     tile->setSize(120, 80);
//     tile->setState(GUITile::SELECTABLE);
class GUITile : public GUIButtonBehavior {
public:
    // The states of a tile. Only a selectable tile can be tapped; a normal one looks the same. "locked", "unlocked" and
    // any other text look the same too, and change nothing else.
    static constexpr Literal SELECTABLE = u"selectable";
    static constexpr Literal NORMAL = u"normal";
    static constexpr Literal SELECTED = u"selected";
    static constexpr Literal UNAVAILABLE = u"unavailable";
    static constexpr Literal LOCKED = u"locked";
    static constexpr Literal UNLOCKED = u"unlocked";

    using GUIButtonBehavior::GUIButtonBehavior;

    virtual void setState(const QString& sState);
    const QString& sState() const { return _sState; }
    // Notes the state without showing it.
    void sState(const QString& sState) { _sState = sState; }

    // Shows or hides a padlock at the bottom, with a text. Without one it keeps the text of the last time. Whether the
    // tile can be tapped is up to its owner.
    virtual void setLocked(bool bLock, const QString& sLockText = {});
    bool bIsLocked() const { return _bIsLocked; }
    // Returns the strip with the padlock; nullptr before the tile was locked for the first time.
    const Ref<GUIStatusBar>& lockedBar() const { return _lockedBar; }

    // Returns the node of the outline, which lies on all that is in the tile.
    KQSprite* spOutline() const { return _spOutline; }

    const Ref<StyleGUITile>& styleGUITile() const { return _styleGUITile; }
    void styleGUITile(const Ref<StyleGUITile>& style) { _styleGUITile = style; }

protected:
    void init() override;
    void build() override;
    virtual void drawBackground();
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
