#pragma once

#include "core/style/Style.h"
#include "core/types/GUI_Enum_Alignment.h"
#include "core/ui/elements/GUINestedElement.h"

class GUIClickTooltip;

class StyleGUIButtonBehavior : public Object {
public:
    // The one of controls, or the quieter one of closing and the like.
    bool bStandardSound = true;
    bool bPlaySounds = true;
    // If off, the element takes no pointer at all.
    bool bIsClickable = true;
    // A disabled element still clicks; its owner knows what that means.
    bool bInteractionOnDisabled = false;
    bool bKeepFunctionInTextEditingMode = false;

    // Read by tab sheets from their buttons: whether the page changes a moment after the click, and whether it is a
    // slide show.
    bool bDelayedCall = true;
    bool bHasSlideshowBackground = false;

    // The element's scale after a click, and while it is pressed.
    double nScaleRollOver = 1;
    double nScalePressed = 1;
    double timeTweens = 0.05;
    double nAlphaDisabled = 0.35;
    // The side on which tooltips open.
    QString sTooltipAlign = GUI_Enum_Alignment::TOP;
    // Only alpha and blue count in these: blue is the brightness of all three colours, 0 black, 1 as drawn, 2 white.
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

    // Building the button enables it: switch it off after setSize().
    virtual void enable();
    // With a text it still answers taps, by saying why it is disabled. Without one they reach what lies beneath.
    virtual void disable(const QString& sTooltipDisabled = {});
    // Until enable() it shows that the player has to wait.
    virtual void disableLoading();
    virtual bool bEnabled() const { return _bEnabled || _styleGUIButtonBehavior->bInteractionOnDisabled; }

    // Sets the text that a tap shows while the element is enabled.
    void sTooltip(const QString& sTooltip) { _sTooltip = sTooltip; }
    // Shows a text beside the element, once. 0 is as long as usual.
    void showToolTip(const QString& sToolTipText, int closeInMilliSeconds = 0);

    // Marks it, while it is enabled.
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
    // There is no hovering on a phone: the first only tells of a click, the second brings back the look at rest.
    virtual void rollOver();
    virtual void rollOut(bool bAnimated = true);

    // The colours at rest.
    const ColorTransform& colorTransformRollout() const { return _colorTransformRollout; }

    // Answers whether a tooltip explains this state of the element. It takes the place of the click's sound.
    bool explain();
    // Whether this is a moment for it.
    virtual bool checkTooltipCondition() const { return true; }

    // False for a destroyed element, which must not go on.
    bool dispatch(const QString& sElementMouseEvent);

    bool _bEnabled = false;
    bool _bPressed = false;
    bool _bMouseDown = false;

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
