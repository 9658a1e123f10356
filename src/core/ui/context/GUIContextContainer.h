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
    // Whether there is a close button. It stands in the title bar, so it needs bTitleBar.
    bool bEnableCloseButton = true;
    bool bDrawSeperator = true;

    // Whether the content has a light panel behind it.
    bool bDrawLightBG = false;
    ColorGradientDescriptor inlayColorGradDescr = {{UtilsColor::COLOR_CONTAINER_BG_GRAY_VERYLIGHT}, {1}, {255}};

    // Whether the bubble closes when the player presses elsewhere or opens another bubble, or when the bubble's element
    // moves away or is hidden.
    bool bEnableBackgroundClickListener = true;
    // Whether the bubble only tells something. Then the player goes on beside it, and the tap that closes it moves and
    // changes what it hits, as any other does.
    bool bOnlyTells = false;
    // The time after which the bubble closes by itself; 0 for never.
    int nMillisecondsToClose = 0;
};

// The bubble that most screens use: with a title, a button that closes it, and a light panel for its content. It also
// closes when the player presses elsewhere, when its element moves away or is hidden, and when a window opens that it
// would cover. In all these cases ElementEvent::ABORT_EVENT comes last: the bubble may be destroyed by then.
class GUIContextContainer : public GUISimpleContextContainer {
public:
    // The distance of the light panel from the edge of the balloon.
    static constexpr int INLAY_POS_X = 6;
    static constexpr int INLAY_POS_Y = 6;

    using GUISimpleContextContainer::GUISimpleContextContainer;

    void open(bool bAnimate = true, GUIElement* contextTrigger = nullptr) override;
    void close(bool bAnimate = true) override;
    // Closes the bubble after that time, without ABORT_EVENT, unless it is opened or closed before. 0 takes back an
    // earlier call.
    void closeAfter(int nMilliseconds);
    // Closes the bubble and sends ABORT_EVENT, as if the player had closed it.
    virtual void abort();
    // Moves the bubble to where its element is now. Call this after moving the element, or the bubble closes.
    void followElement();

    void setTitle(const QString& sTitle);
    void setLocaTitle(const QString& sLocaId, const Value& oReplace = {});
    const Ref<GUIText>& txtTitle() const { return _txtTitle; }

    // Returns the height below the title bar.
    double getContainerHeight() const override;
    // Returns the light panel; nullptr if there is none.
    KQSprite* inlayContainer() const { return _spInlay; }

    const Ref<StyleGUIContextContainer>& styleGUIContextContainer() const { return _styleGUIContextContainer; }

protected:
    void init() override;
    void build() override;
    void drawBackground() override;
    double nTitleBarHeight() const override;

    // Returns whether the bubble grows and shrinks when it may. Bubbles with a title spare phones that.
    virtual bool bIsAnimated() const;

    // Called when the player presses outside the bubble. Closes it.
    virtual void onPressElsewhere(Node* pressed);

private:
    void buildTitle();
    void buildCloseButton();
    void drawInlay();
    void placeCloseButton();

    // Returns the title. Raises an error if there is no title bar.
    GUIText* checkedTitle() const;
    void onPress(const PointerEvent& event);
    void onFrame();
    bool bCoversWindow() const;
    void onTimeOver();

    Ref<StyleGUIContextContainer> _styleGUIContextContainer = make<StyleGUIContextContainer>();
    Ref<GUIText> _txtTitle;
    Ref<GUIButton> _btnClose;
    Ref<KQSprite> _spInlay;
    // Where the element was when the bubble was opened, or at the last followElement().
    std::optional<QPointF> _elementPlace;
    // The window that was in front when the bubble was opened.
    Weak<Node> _windowBefore;
};
