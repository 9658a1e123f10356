#pragma once

#include "core/ui/elements/GUIElement.h"
#include "core/ui/text/StyleGUIText.h"

class GUITextCounter;

class StyleGUIOfferTime : public Object {
public:
    StyleGUIOfferTime();

    Ref<StyleGUIText> styleGUIText = make<StyleGUIText>();
};

// How long an offer lasts, with the time in a box after its label.
class GUIOfferTimer : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Starts the countdown, or starts it anew, with so many seconds. Comes after setSize().
    void startTimer(qint32 nTime);

    // Returns the timer's style, which is changed before setSize().
    const Ref<StyleGUIOfferTime>& styleGUIOfferTime() const { return _styleGUIOfferTime; }

protected:
    void build() override;

private:
    Ref<StyleGUIOfferTime> _styleGUIOfferTime = make<StyleGUIOfferTime>();
    Ref<GUITextCounter> _txtCounter;
};
