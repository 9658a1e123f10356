#pragma once

#include "core/ui/elements/GUIElement.h"
#include "runtime/value/Value.h"

class ElementMouseEvent;
class GUIInfoContainer;
class GUIText;
class GUIWindowCloseButton;

class StyleGUISimpleWindow : public Object {
public:
    bool bCloseButton = true;
    bool bDrawInnerContainer = true;
    Rgb nColorContent = 0xA6A6A6;
    double nAlphaContent = 1;
    // The window's glow, shown only while the player has filters on.
    std::optional<GlowFilter> glowWindow =
        GlowFilter{.color = 0x000000, .alpha = 0.7, .blurX = 20, .blurY = 20, .strength = 1, .quality = 2};
};

// A titled panel over a screen, as the stadium and the shop open them. Closing it only tells its owner, by
// ElementEvent::CLOSE_EVENT, who destroys it.
class GUISimpleWindow : public GUIElement {
public:
    static constexpr int HEADER_HEIGHT = 40;

    using GUIElement::GUIElement;

    void close();

    void setLocaTitle(const QString& sLocaId, const Value& oReplace = {});
    void setTitle(const QString& sTitle);
    const Ref<GUIText>& txtTitle() const { return _txtTitle; }

    // Returns the panel that takes the content; nullptr if bDrawInnerContainer is off.
    const Ref<GUIInfoContainer>& containerInside() const { return _containerInside; }
    // Sets the panel of a window that has made its own.
    void containerInside(const Ref<GUIInfoContainer>& container);

    // Returns the window's style, which derived windows change in init().
    const Ref<StyleGUISimpleWindow>& styleGUISimpleWindow() const { return _styleGUISimpleWindow; }
    void styleGUISimpleWindow(const Ref<StyleGUISimpleWindow>& style) { _styleGUISimpleWindow = style; }

protected:
    void init() override;
    void build() override;

    // Draws the window's background into spBackground().
    virtual void drawBackground();
    virtual void onClickClose(const ElementMouseEvent& event);
    KQSprite* spBackground() const { return _spBackground; }

private:
    Ref<StyleGUISimpleWindow> _styleGUISimpleWindow = make<StyleGUISimpleWindow>();
    Ref<KQSprite> _spBackground;
    Ref<GUIText> _txtTitle;
    Ref<GUIWindowCloseButton> _btnClose;
    Ref<GUIInfoContainer> _containerInside;
};
