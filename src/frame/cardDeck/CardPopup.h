#pragma once

#include "runtime/base/Object.h"

class Data_card;
class GUICardDetailView;
class GUIElement;

// Holds the bubble of the card that the player has tapped last in the card deck. A tap on another card replaces it. A
// tap on the same card must not open it again: most bubbles close as soon as the finger comes down, so for a moment
// after that the card opens none.
class CardPopup : public Object {
public:
    ~CardPopup() override;

    // Popup is a GUICardDetailView or derives from it.
    template <class Popup>
    void open(GUIElement* tapped, const QString& sAlign, const Ref<Data_card>& card)
    {
        if (!isOpenOrJustClosed(tapped))
            show(make<Popup>(tapped, sAlign), tapped, card);
    }
    void close();
    bool bOpen() const;

private:
    bool isOpenOrJustClosed(const GUIElement* tapped) const;
    void show(const Ref<GUICardDetailView>& popup, GUIElement* tapped, const Ref<Data_card>& card);
    void forgetTapped();

    Ref<GUICardDetailView> _popup;
    // The card of the bubble; also for a moment after it has closed.
    Weak<GUIElement> _tapped;
};
