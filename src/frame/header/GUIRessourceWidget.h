#pragma once

#include "core/util/UtilsColor.h"
#include "look/controls/GUI_KQ_Button.h"

#include <optional>

class GUIText;
class Shape;

class StyleGUIRessourceWidget : public Object {
public:
    // Whether a change of the value is heard. A rise sounds different from a fall.
    bool bPlayUpdateCoinSound = true;
    bool bChangeColorWhenNegative = false;
    Rgb nNegativeValueColor = UtilsColor::COLOR_GRAY_DARK;
    // A word beside the number: "right" or "left" of it.
    QString sLabelAddOn;
    QString sAlignLabelAddOn = GUI_Enum_Alignment::RIGHT;
    Ref<StyleGUI_KQ_Button> styleGUI_KQ_Button = make<StyleGUI_KQ_Button>();
};

// One thing that the player has: an icon, which can be tapped, and how much there is of it.
//
//     _stars = make<GUIRessourceWidget>(this);
//     _stars->setSize(146, 30);
//     _stars->setIcon(u"icons/header_star.swf"_s);
//     _stars->setValue(account->coins);
class GUIRessourceWidget : public GUIElement {
public:
    // The milliseconds in which the widget counts to a new value, and those between two steps.
    static constexpr int ANIMATION_DURATION = 2000;
    static constexpr int ANIMATION_TIMEOUT = 50;

    using GUIElement::GUIElement;

    void setIcon(const QString& sIcon);
    void setLabel(const QString& sLabel);
    // Shows the value. With bAnimated it counts there from the number shown, while the player has animations on.
    void setValue(qint64 nValue, bool bAnimated = false);
    // Lets the widget blink for three seconds, to say that there is too little of it.
    void initBlink(Rgb nColor, double nAlpha = 0.8);

    const Ref<GUI_KQ_Button>& btnIcon() const { return _btnIcon; }
    const Ref<GUIText>& txtLabel() const { return _txtLabel; }
    // Returns the style, which can be replaced before setSize().
    const Ref<StyleGUIRessourceWidget>& styleGUIRessourceWidget() const { return _styleGUIRessourceWidget; }
    void styleGUIRessourceWidget(const Ref<StyleGUIRessourceWidget>& style) { _styleGUIRessourceWidget = style; }

protected:
    static constexpr double ICON_WIDTH = 46;

    void init() override;
    void build() override;

    QString withAddOn(const QString& sLabel) const;

private:
    // Plays the sound for a change to this value.
    void playChange(qint64 nValue) const;
    void showValue(qint64 nValue);
    // Counts on, by one step for each interval that has passed since the last call.
    void onCount(quint32 nIntervals);
    void stopCounting();
    // Lights up the number once, when it has come to the new value.
    void flash();
    Rgb valueColor() const;

    void onBlink();
    void stopBlinking();

    Ref<StyleGUIRessourceWidget> _styleGUIRessourceWidget = make<StyleGUIRessourceWidget>();
    Ref<GUI_KQ_Button> _btnIcon;
    Ref<GUIText> _txtLabel;
    // The value that was set last.
    std::optional<qint64> _nValue;
    // The number that is seen, which differs from _nValue while the widget counts, and by how much a step changes it.
    qint64 _nShown = 0;
    qint64 _nStep = 0;
    // The coloured surface that comes and goes while the widget blinks.
    Ref<Shape> _shBlink;
    // How many times it still changes.
    int _nBlinkPhase = 0;
};
