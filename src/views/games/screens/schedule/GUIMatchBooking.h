#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "core/ui/elements/GUIElement.h"

class DataVect;
class Data_match;
class GUITooltip;
class GUI_KQ_Button;

// The button that books a match for the live ticker, or takes the booking back.
class GUIMatchBooking : public GUIElement {
public:
    using GUIElement::GUIElement;

    void setMatch(const Ref<Data_match>& match);

protected:
    void build() override;

private:
    // Labels the button by whether the match is booked, and disables it while a booking is being changed.
    void showState();
    void onButton();
    void onChanged();
    void onRefused(const Ref<DataVect>& reason);

    Ref<Data_match> _match;
    // The match whose booking is being changed; the player may look at another one meanwhile.
    Ref<Data_match> _changing;
    // Whether _changing is being booked; false while its booking is being removed.
    bool _bWillBeBooked = false;
    Ref<GUI_KQ_Button> _btn;
    Ref<GUITooltip> _tooltip;
    PendingWrite _bookCall;
};
