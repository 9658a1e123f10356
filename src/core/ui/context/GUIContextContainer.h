#pragma once

#include "core/types/Rounding.h"
#include "core/ui/context/GUISimpleContextContainer.h"
#include "core/ui/text/StyleGUIText.h"
#include "runtime/value/Value.h"

class GUIButton;
class GUIText;
class PointerEvent;

class StyleGUIContextContainer : public Object {
public:
    bool bTitleBar = true;
    int nHeightTitleBar = 28;
    Ref<StyleGUIText> styleGUITextTitle = make<StyleGUIText>();
    // Whether there is a close button, which stands in the title bar and needs one.
    bool bEnableCloseButton = true;
    bool bDrawSeperator = true;

    // Whether the content has a light panel behind it.
    bool bDrawLightBG = false;
    ColorGradientDescriptor inlayColorGradDescr = {{UtilsColor::COLOR_CONTAINER_BG_GRAY_VERYLIGHT}, {1}, {255}};

    // Whether the bubble closes when the player presses anywhere else, or when its element moves away or is hidden.
    bool bEnableBackgroundClickListener = true;
    // The bubble closes by itself so long after it was opened; 0 is never.
    int nMillisecondsToClose = 0;
};

// The bubble that most screens use: with a title, a button that closes it, and a light panel for its content. It closes
// when the player presses elsewhere, when he scrolls or hides what it explains, and when a window opens below it.
// ABORT_EVENT tells that he closed it, by any way, and comes last: the bubble may be destroyed by then.
class GUIContextContainer : public GUISimpleContextContainer {
public:
    // The distance of the light panel from the edge of the balloon.
    static constexpr int INLAY_POS_X = 6;
    static constexpr int INLAY_POS_Y = 6;

    using GUISimpleContextContainer::GUISimpleContextContainer;

    void open(bool bAnimate = true, GUIElement* contextTrigger = nullptr) override;
    void close(bool bAnimate = true) override;
    // Closes the bubble by itself after so long, unless it is opened or closed before; 0 is never.
    void closeAfter(int nMilliseconds);
    // Closes the bubble as the player does, and tells so by ABORT_EVENT.
    virtual void abort();
    // Moves the bubble to where its element is now. Without this call a bubble closes when its element moves away.
    void followElement();

    void setTitle(const QString& sTitle);
    void setLocaTitle(const QString& sLocaId, const Value& oReplace = {});
    const Ref<GUIText>& txtTitle() const { return _txtTitle; }

    // Returns the height that the title bar leaves.
    double getContainerHeight() const override;
    // Returns the light panel; nullptr if there is none.
    KQSprite* inlayContainer() const { return _spInlay; }

    const Ref<StyleGUIContextContainer>& styleGUIContextContainer() const { return _styleGUIContextContainer; }

protected:
    void init() override;
    void build() override;
    void drawBackground() override;
    double nHeightAbovePeak() const override;

    // Called when the player presses outside the bubble.
    virtual void onPressElsewhere(Node* /*pressed*/) { abort(); }

private:
    void buildTitle();
    void buildCloseButton();
    void drawInlay();
    void placeCloseButton();

    GUIText* checkedTitle() const;
    void onPress(const PointerEvent& event);
    void onFrame();
    bool bCoversWindow() const;
    void onTimeOver();

    Ref<StyleGUIContextContainer> _styleGUIContextContainer = make<StyleGUIContextContainer>();
    Ref<GUIText> _txtTitle;
    Ref<GUIButton> _btnClose;
    Ref<KQSprite> _spInlay;
    // Where the element was when the bubble was opened, or has last followed it.
    std::optional<QPointF> _elementPlace;
    // The window that was in front when the bubble was opened.
    Weak<Node> _windowBefore;
};
