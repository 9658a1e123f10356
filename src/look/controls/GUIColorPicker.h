#pragma once

#include "core/ui/elements/GUIElement.h"

// Lets the player choose any colour with one thumb: a bar of hues, and above it a field that runs to white on the left
// and to black at the bottom.
//
//     _picker = make<GUIColorPicker>(getContainer());
//     _picker->setSize(280, 280);
//     _picker->setColor(club->v_logo_color1, true);
//     _picker->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIClubColors::onColor});
//
// ElementEvent::CHANGE_EVENT comes for every colour that the finger passes.
class GUIColorPicker : public GUIElement {
public:
    using GUIElement::GUIElement;

    void setColor(Rgb nColor, bool bSilent = false);
    Rgb getColor() const { return _nColor; }

protected:
    void build() override;

private:
    void onPress();
    void onMove();
    void onRelease();
    void pick(double nHue, double nSaturation, double nBrightness);
    void drawField();
    void placeMarks();

    // The field, the bar, and what marks the colour on each.
    Ref<KQSprite> _spField;
    Ref<KQSprite> _spHues;
    Ref<KQSprite> _spFieldMark;
    Ref<KQSprite> _spHueMark;
    // The part on which the finger went down.
    KQSprite* _spPressed = nullptr;

    // The parts of the chosen colour, each from 0 to 1. Greys have no hue, so the last one is remembered for them.
    double _nHue = 0;
    double _nSaturation = 0;
    double _nBrightness = 1;
    Rgb _nColor = 0xFFFFFF;
};
