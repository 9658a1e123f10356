#pragma once

#include "runtime/base/Object.h"

class Data_card;
class GUICardDetailView;
class GUIElement;

// The one bubble that is open over some cards. A tap on another card replaces it. A tap on its own card closes it; for
// a moment that card then takes no taps, or the same one would open the bubble again.
class CardPopup : public Object {
public:
    ~CardPopup() override;

    // Popup is a GUICardDetailView or derives from it.
    template <class Popup>
    void open(GUIElement* tapped, const QString& sAlign, const Ref<Data_card>& card)
    {
        if (!isDeaf(tapped))
            show(make<Popup>(tapped, sAlign), tapped, card);
    }
    void close();
    bool bOpen() const;

private:
    bool isDeaf(const GUIElement* tapped) const;
    void show(const Ref<GUICardDetailView>& popup, GUIElement* tapped, const Ref<Data_card>& card);
    void onClosed();
    void forget();

    Ref<GUICardDetailView> _popup;
    Weak<GUIElement> _tapped;
};
