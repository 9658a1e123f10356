#pragma once

#include "core/ui/elements/GUIElement.h"
#include "core/ui/text/StyleGUIText.h"

class GUITextCounter;

class StyleGUIOfferTime : public Object {
public:
    StyleGUIOfferTime();

    // The style of the label.
    Ref<StyleGUIText> styleGUIText = make<StyleGUIText>();
};

// Counts down how long an offer lasts. The time stands in a box behind its label.
class GUIOfferTimer : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Starts the countdown, or starts it anew. Comes after setSize().
    void startTimer(qint32 nSeconds);

    // Returns the timer's style, which is changed before setSize().
    const Ref<StyleGUIOfferTime>& styleGUIOfferTime() const { return _styleGUIOfferTime; }

protected:
    void build() override;

private:
    Ref<StyleGUIOfferTime> _styleGUIOfferTime = make<StyleGUIOfferTime>();
    Ref<GUITextCounter> _txtCounter;
};
