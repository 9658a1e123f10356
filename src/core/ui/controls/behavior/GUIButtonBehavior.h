#pragma once

#include "core/style/Style.h"
#include "core/types/GUI_Enum_Alignment.h"
#include "core/ui/elements/GUINestedElement.h"

class GUIClickTooltip;

class StyleGUIButtonBehavior : public Object {
public:
    // Whether a click sounds as controls do, or more quietly, as for closing something.
    bool bStandardSound = true;
    bool bPlaySounds = true;
    // Whether the element takes the pointer at all.
    bool bIsClickable = true;
    // Whether a disabled element still reports clicks; its owner knows what they mean.
    bool bInteractionOnDisabled = false;
    // Whether the element still works while developers edit the game's texts, see GUIPopupEditText.
    bool bKeepFunctionInTextEditingMode = false;

    // Whether a tab sheet tells of the change to this button's page a moment after the click.
    bool bDelayedCall = true;
    // Whether that page wants the background of a slide show.
    bool bHasSlideshowBackground = false;

    // The element's scale after a click, and while it is pressed.
    double nScaleRollOver = 1;
    double nScalePressed = 1;
    double timeTweens = 0.05;
    double nAlphaDisabled = 0.35;
    // The side on which tooltips open.
    QString sTooltipAlign = GUI_Enum_Alignment::TOP;
    // The colours after a click and while pressed. Only alpha and blue count in them: blue is the brightness of all
    // three colours, 0 black, 1 as drawn, 2 white.
    ColorTransform colorTransformRollOver = Style::COLORTRANSFORM_ROLLOVER();
    ColorTransform colorTransformPressed = Style::COLORTRANSFORM_PRESSED();
    ColorTransform colorTransformRollOut = {};
    ColorTransform colorTransformHighlight = {2, 2, 2};
};

// The base of everything that is tapped. It draws nothing, and is hit by all that is drawn in it. Owners listen for
// ElementMouseEvent::CLICK_EVENT:
//
//     press     PRESS_EVENT
//     release   ROLL_OVER_EVENT, RELEASE_EVENT, the sound, CLICK_EVENT; elsewhere only ROLL_OUT_EVENT
class GUIButtonBehavior : public GUINestedElement {
public:
    using GUINestedElement::GUINestedElement;

    // Enables the element. Building does so too, so that one is disabled after setSize().
    virtual void enable();
    // Disables the element. With a text it still answers taps, by saying why. Without one the taps reach what lies
    // beneath.
    virtual void disable(const QString& sTooltipDisabled = {});
    // Disables the element, and shows until enable() that the player has to wait.
    virtual void disableLoading();
    virtual bool bEnabled() const { return _bEnabled || _styleGUIButtonBehavior->bInteractionOnDisabled; }

    // Sets the text that a tap shows while the element is enabled.
    void sTooltip(const QString& sTooltip) { _sTooltip = sTooltip; }
    // Shows a text beside the element, once, and for the usual time if closeInMilliSeconds is 0.
    void showToolTip(const QString& sToolTipText, int closeInMilliSeconds = 0);

    // Marks the element, while it is enabled.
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
    // Called after a click, since nothing hovers on a phone.
    virtual void rollOver();
    // Brings back the look at rest, and tells so. Without bAnimated it only tells.
    virtual void rollOut(bool bAnimated = true);

    // Returns the colours at rest.
    const ColorTransform& colorTransformRollout() const { return _colorTransformRollout; }

    // Opens the tooltip that explains the element's present state. Returns whether there is one: its sound then takes
    // the place of the click's.
    bool explain();
    // Whether the tooltip may open now.
    virtual bool checkTooltipCondition() const { return true; }

    // Sends an event. Returns false if a listener has destroyed the element, which must not go on then.
    bool dispatch(const QString& sElementMouseEvent);

    bool _bEnabled = false;
    bool _bMouseDown = false;
    // Whether the button was enabled when the finger came down on it.
    bool _bWasEnabled = false;

private:
    void disableButton(bool bWithTooltip);
    void onReleaseOutside();
    void playSound(const QString& sSound) const;

    GUIClickTooltip* tooltip(const QString& sText);

    QString _sTooltip;
    QString _sTooltipDisabled;
    Ref<GUIClickTooltip> _tooltip;
    ColorTransform _colorTransformRollout;
    Ref<StyleGUIButtonBehavior> _styleGUIButtonBehavior = make<StyleGUIButtonBehavior>();
};
