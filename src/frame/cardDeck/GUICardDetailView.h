#pragma once

#include "core/ui/context/GUIContextContainer.h"

class Data_card;
class GUICard;

// A card in full size, in a bubble beside what was tapped.
class GUICardDetailView : public GUIContextContainer {
public:
    // Makes the bubble, on the left or the right of the element. It has no parent of its own, and so lies in the layer
    // of all bubbles.
    GUICardDetailView(GUIElement* alignElement, const QString& sAlign)
        : GUIContextContainer(alignElement, nullptr, BuildLater),
          _sAlign(sAlign)
    {}

    virtual void openWithCard(const Ref<Data_card>& card);
    const Ref<Data_card>& dataCard() const { return _dataCard; }

protected:
    void init() override;
    void build() override;

    double inlayWidth() const;
    double inlayHeight() const;
    const Ref<GUICard>& guiCard() const { return _guiCard; }

private:
    const QString _sAlign;
    Ref<Data_card> _dataCard;
    Ref<GUICard> _guiCard;
};
