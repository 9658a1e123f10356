#pragma once

#include "core/ui/elements/GUIElement.h"

// Lets the player choose any colour with one thumb. On a bar he picks the hue. Above it is a field with all shades of
// that hue: to the left they get whiter, to the bottom darker.
//
//     _picker = make<GUIColorPicker>(getContainer());
//     _picker->setSize(280, 280);
//     _picker->setColor(Rgb(logo->v_logo_color1), GUIColorPicker::Silent);
//     _picker->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIClubColors::onColor});
//
// ElementEvent::CHANGE_EVENT comes for every colour that the finger passes.
class GUIColorPicker : public GUIElement {
public:
    using GUIElement::GUIElement;

    // With Silent there is no CHANGE_EVENT.
    static constexpr bool Silent = true;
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

    // The field and the bar, and on each the mark at the chosen colour.
    Ref<KQSprite> _spField;
    Ref<KQSprite> _spHues;
    Ref<KQSprite> _spFieldMark;
    Ref<KQSprite> _spHueMark;
    // The part on which the finger went down.
    KQSprite* _spPressed = nullptr;

    // What makes up the chosen colour, each from 0 to 1. A grey has no hue: then the last one stays here.
    double _nHue = 0;
    double _nSaturation = 0;
    double _nBrightness = 1;
    Rgb _nColor = 0xFFFFFF;
};
