#pragma once

#include "core/style/Style.h"
#include "core/types/ColorGradientDescriptor.h"
#include "core/types/GUI_Enum_Alignment.h"
#include "core/types/GUI_Enum_ContextContainerType.h"
#include "core/types/LineStyleDescriptor.h"
#include "core/ui/elements/GUIElement.h"
#include "core/util/UtilsColor.h"

class StyleGUISimpleContextContainer : public Object {
public:
    int nContextType = GUI_Enum_ContextContainerType::CONTEXT;
    // The side of the element on which the bubble opens: "left", "right", "bottom", or else "top".
    QString sAlign = GUI_Enum_Alignment::RIGHT;

    bool bOpeningOnBuild = true;
    // Whether the bubble ends when it closes. Otherwise it is only hidden, and can be opened again.
    bool bDestroyOnClose = true;
    // The seconds in which the bubble opens or closes.
    double nAnimationDuration = 0.3;
    bool bPlaySound = true;

    // The width of the peak.
    double nPeakWidthFactor = 12;
    // The length of the peak, by which the bubble stays away from the element.
    double nPeakHeightFactor = 8;
    // The additional distance of a bubble that stands left or right of its element.
    double nContextOffsetX = 0;
    // By how much the bubble is moved down.
    double nContextOffsetY = 0;
    // Whether the bubble slides along its element towards the middle of its parent, as long as the peak can still point
    // at the element.
    bool bCenterInParent = false;
    // By how much a bubble with bCenterInParent is moved down after that.
    double nForcedContextOffsetY = 0;
    // An additional shift of the peak along its edge, for bubbles that have slid along their element.
    double nPeakOffset = 0;

    ColorGradientDescriptor colorGradDescrBG = {{UtilsColor::COLOR_CONTEXT_BG_GRAY}, {1}, {255}};
    LineStyleDescriptor lineStyleDescrOutline = {1, 0xC5C4C4, 1};
    double nRoundingBubble = Style::ROUNDING();
    // Whether the bubble glows inside, while the player has filters on.
    bool bFilter = true;
};

// A speech balloon beside an element, at which its peak points. It lies in the layer of the bubbles and stays on the
// stage. If it gets another parent, it stays within that. Derive from it to fill it:
//
//     class GUIPlayerHint : public GUISimpleContextContainer { … };
//     _hint = make<GUIPlayerHint>(_btnPlayer);
//
// It is built and opened at once. To change its style first, make it with BuildLater and call setSize() afterwards.
//
// It sends OPEN_EVENT, OPENING_EVENT and OPENED_EVENT when it opens, and CLOSE_EVENT, CLOSING_EVENT and CLOSED_EVENT
// when it closes. Without an animation there is no OPENING_EVENT and no CLOSING_EVENT.
class GUISimpleContextContainer : public GUIElement {
public:
    explicit GUISimpleContextContainer(GUIElement* alignElement, Sprite* spParent = nullptr, bool bBuild = true);

    // Opens the bubble. contextTrigger is what the player has tapped for it, if that is not the element at which the
    // bubble points. Where a press elsewhere closes the bubble, a press on one of these two doesn't.
    static constexpr bool Animated = true;
    virtual void open(bool bAnimate = true, GUIElement* contextTrigger = nullptr);
    virtual void close(bool bAnimate = true);
    void closeAtOnce() { close(false); }
    bool bOpen() const { return _bOpen; }

    // Returns the sprite for the content, whose origin is the top left corner of the balloon.
    KQSprite* getContainer() const { return _spContainer; }
    double getContainerWidth() const { return _width; }
    virtual double getContainerHeight() const { return _height; }

    // Returns the element at which the bubble stands; nullptr once that is gone.
    GUIElement* alignElement() const { return _alignElement; }
    const Ref<StyleGUISimpleContextContainer>& styleGUISimpleContextContainer() const
    {
        return _styleGUISimpleContextContainer;
    }

protected:
    void init() override;
    void build() override;
    void doResize() override { moveToPosition(); }
    void centerLoadingCircle(double nCircleSize, double yOffset) override;
    void onDestroy() override;

    // Puts the bubble beside its element, wherever that is now, and draws it anew.
    void moveToPosition();
    // Draws the balloon into getContainer(), which has been emptied before.
    virtual void drawBackground();
    // Returns the height of the title bar, beside which there is no peak.
    virtual double nTitleBarHeight() const { return 0; }

    virtual void playOpenSound();
    virtual void playCloseSound();
    void playSound(const QString& sSound) const;

    GUIElement* contextTrigger() const { return _contextTrigger; }

private:
    // Returns the area in which the bubble must stay, in the parent's coordinates.
    QRectF roomInParent() const;
    // Return where the upper left corner of the balloon belongs, and set the peak for that place.
    QPointF cornerBeside(const QRectF& element);
    QPointF cornerWithin(const QRectF& room, const QPointF& corner);
    QPointF cornerNearMiddle(const QRectF& room, const QPointF& corner);
    void slidePeak(const QPointF& way);
    bool bIsLeftOrRight() const;
    QPointF growingPoint() const;

    // Sends an event. Returns false if a listener has opened, closed or destroyed the bubble.
    bool dispatch(const QString& sType);
    void scaleTo(double nScale, const Callback<>& done);
    void onStageChanged();
    void onOpened();
    void onClosed();

    Weak<GUIElement> _alignElement;
    Weak<GUIElement> _contextTrigger;
    Ref<StyleGUISimpleContextContainer> _styleGUISimpleContextContainer = make<StyleGUISimpleContextContainer>();
    Ref<KQSprite> _spContainer;
    // The tip of the peak, measured from the upper left corner of the balloon.
    QPointF _pivotPoint;
    bool _bOpen = false;
};
