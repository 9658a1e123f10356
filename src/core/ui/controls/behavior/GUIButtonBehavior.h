#pragma once

#include "core/style/Style.h"
#include "core/types/GUI_Enum_Alignment.h"
#include "core/ui/elements/GUINestedElement.h"

class GUIClickTooltip;

class StyleGUIButtonBehavior : public Object {
public:
    // Whether a click has the usual sound. Otherwise it has a quieter one, as for closing something.
    bool bStandardSound = true;
    bool bPlaySounds = true;
    // Whether the element can be tapped at all.
    bool bIsClickable = true;
    // Whether a disabled element still works like an enabled one. Its owner then decides what a click does.
    bool bInteractionOnDisabled = false;
    // Developers can edit the game's texts by tapping them. Whether the element also does its own work then.
    bool bKeepFunctionInTextEditingMode = false;

    // For the tabs of a tab sheet: whether CHANGE_EVENT comes a moment after the click.
    bool bDelayedCall = true;
    // For the tabs of a tab sheet: whether the page has a slide show.
    bool bHasSlideshowBackground = false;

    // The element's scale after a click, and while it is pressed.
    double nScaleRollOver = 1;
    double nScalePressed = 1;
    double timeTweens = 0.05;
    double nAlphaDisabled = 0.35;
    // The side on which tooltips open.
    QString sTooltipAlign = GUI_Enum_Alignment::TOP;
    // Only the colours of a pressed and of a highlighted button are used: on a phone no mouse comes or goes. Their
    // factor for blue is the brightness of all colours: 0 is black, 1 as drawn, 2 white.
    ColorTransform colorTransformRollOver = Style::COLORTRANSFORM_ROLLOVER();
    ColorTransform colorTransformPressed = Style::COLORTRANSFORM_PRESSED();
    ColorTransform colorTransformRollOut = {};
    ColorTransform colorTransformHighlight = {2, 2, 2};
};

// The base of everything that is tapped. It draws nothing itself; all that is drawn in it takes taps. Owners listen for
// ElementMouseEvent::CLICK_EVENT. The events of a tap, in their order:
//
//     press               PRESS_EVENT
//     release             ROLL_OVER_EVENT, RELEASE_EVENT, CLICK_EVENT
//     release elsewhere   ROLL_OUT_EVENT
class GUIButtonBehavior : public GUINestedElement {
public:
    using GUINestedElement::GUINestedElement;

    // Enables the element. setSize() does so too, so call disable() after it.
    virtual void enable();
    // Disables the element. With a text a tap on it still shows this text. Without a text taps reach what lies beneath.
    virtual void disable(const QString& sTooltipDisabled = {});
    // Disables the element, and shows until enable() that the player has to wait.
    virtual void disableLoading();
    // Returns whether the element reacts to clicks.
    virtual bool bEnabled() const { return _bEnabled || _styleGUIButtonBehavior->bInteractionOnDisabled; }

    // Sets the text that a tap shows while the element is enabled.
    void sTooltip(const QString& sTooltip) { _sTooltip = sTooltip; }
    // Shows a text beside the element now. With closeInMilliSeconds = 0 it stays for the usual time.
    void showToolTip(const QString& sToolTipText, int closeInMilliSeconds = 0);

    // Marks the element or takes the mark away. Does nothing while the element is disabled.
    virtual void highlight(bool bHighlight = true);

    const Ref<StyleGUIButtonBehavior>& styleGUIButtonBehavior() const { return _styleGUIButtonBehavior; }
    void styleGUIButtonBehavior(const Ref<StyleGUIButtonBehavior>& style) { _styleGUIButtonBehavior = style; }

protected:
    void build() override;
    void onDestroy() override;

    virtual void onMouseDown();
    virtual void onMouseUp();
    virtual void onClick();
    // Goes from the pressed look to that at rest, after a click.
    void springBack();
    // Sends ROLL_OVER_EVENT. Called after a click, since on a phone no pointer hovers over anything.
    virtual void rollOver();
    // Brings back the look at rest and sends ROLL_OUT_EVENT. Without bAnimated it only sends the event.
    virtual void rollOut(bool bAnimated = true);

    // Returns the colours at rest.
    const ColorTransform& colorTransformRollout() const { return _colorTransformRollout; }

    // Opens the tooltip for the present state, enabled or disabled. Returns false if there is none.
    bool showOwnTooltip();
    // Whether the tooltip may open now.
    virtual bool checkTooltipCondition() const { return true; }

    // Sends an event. Returns false if a listener has destroyed the element: the caller must stop then.
    bool dispatch(const QString& sElementMouseEvent);

    bool _bEnabled = false;
    bool _bMouseDown = false;
    // Whether the button was enabled when the finger came down on it.
    bool _bWasEnabled = false;

private:
    void disableButton(bool bWithTooltip);
    void onReleaseOutside();
    void playSound(const QString& sSound) const;

    // Returns the tooltip with this text, not opened yet.
    GUIClickTooltip* tooltipWith(const QString& sText);

    QString _sTooltip;
    QString _sTooltipDisabled;
    Ref<GUIClickTooltip> _tooltip;
    // The colours at rest: brighter while the element is marked, paler while it is disabled.
    ColorTransform _colorTransformRollout;
    Ref<StyleGUIButtonBehavior> _styleGUIButtonBehavior = make<StyleGUIButtonBehavior>();
};
