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
    // The seconds in which the bubble opens or closes; without effect while the player has animations off.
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
    // Whether the bubble slides along its element towards the middle of its parent, as far as the peak reaches.
    bool bCenterInParent = false;
    // By how much such a bubble is moved down after that.
    double nForcedContextOffsetY = 0;
    // Whether such a bubble slides up instead, where it covers less, if it stands left or right of its element.
    bool bStaysUp = false;
    // An additional shift of the peak along its edge, for bubbles that have slid along their element.
    double nPeakOffset = 0;

    ColorGradientDescriptor colorGradDescrBG = {{UtilsColor::COLOR_CONTEXT_BG_GRAY}, {1}, {255}};
    LineStyleDescriptor lineStyleDescrOutline = {1, 0xC5C4C4, 1};
    double nRoundingBubble = Style::ROUNDING();
    // Whether the bubble glows inside, while the player has filters on.
    bool bFilter = true;
};

// A speech balloon beside an element, at which its peak points. It stays within its parent, or on the stage when it
// lies in the layer of the bubbles, as it does unless told otherwise. Derive from it to fill it:
//
//     class GUIPlayerHint : public GUISimpleContextContainer { … };
//     _hint = make<GUIPlayerHint>(_btnPlayer);
//
// It is built and opened at once. For another style make it unbuilt, and call setSize() yourself. OPEN_EVENT,
// OPENING_EVENT and OPENED_EVENT tell how it opens, CLOSE_EVENT, CLOSING_EVENT and CLOSED_EVENT how it closes; without
// an animation the middle ones are left out.
class GUISimpleContextContainer : public GUIElement {
public:
    explicit GUISimpleContextContainer(GUIElement* alignElement, Sprite* spParent = nullptr, bool bBuild = true);

    // Opens the bubble. The trigger is the element that opens it, if that is not the one at which it points.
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
    // Returns how much of the upper end the peak has to leave free.
    virtual double nHeightAbovePeak() const { return 0; }

    virtual void playOpenSound();
    virtual void playCloseSound();
    void playSound(const QString& sSound) const;

    GUIElement* contextTrigger() const { return _contextTrigger; }

private:
    // Returns the room for bubbles, in the parent's coordinates.
    QRectF bounds() const;
    QPointF placeBeside(const QRectF& element);
    QPointF fitInto(const QRectF& room, const QPointF& corner);
    QPointF centerIn(const QRectF& room, const QPointF& corner);
    void slidePeak(const QPointF& way);
    bool bIsBeside() const;
    QPointF growingPoint() const;

    bool tell(const QString& sType);
    void scaleTo(double nScale, const Callback<>& done);
    void onStageChanged();
    void onOpened();
    void onClosed();

    Weak<GUIElement> _alignElement;
    Weak<GUIElement> _contextTrigger;
    Ref<StyleGUISimpleContextContainer> _styleGUISimpleContextContainer = make<StyleGUISimpleContextContainer>();
    Ref<KQSprite> _spContainer;
    // The tip of the peak, in the container.
    QPointF _pivotPoint;
    bool _bOpen = false;
};
