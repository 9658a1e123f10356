#pragma once

#include "look/controls/card/GUICard.h"

class ElementEvent;
class GUIClickLayer;
class GUIImage;
class GUIText;
class Shape;

class StyleGUICardPreviewSlot : public Object {
public:
    // Whether the slot takes taps.
    bool bEnableMouse = true;
    // Whether a grey slot takes no taps.
    bool bDisableMouseOnDisable = false;
};

// Shows which card is played somewhere. With bHasLabel the card's name stands below. ElementMouseEvent::CLICK_EVENT
// tells of a tap. The slot's size follows from that of the card:
//
//     _slot = make<GUICardPreviewSlot>(getContent());
//     _slot->setSize();
//     _slot->updateSlot(match->v_user_played_card, bIsOpen, u"icons/cardslot.swf"_s);
class GUICardPreviewSlot : public GUIElement {
public:
    explicit GUICardPreviewSlot(Sprite* spParent, const QString& sType = GUICard::PREVIEW, bool bHasLabel = false)
        : GUIElement(spParent),
          _sType(sType),
          _bHasLabel(bHasLabel)
    {}

    // Shows the card of that id. An id that no card has, such as 0, leaves the slot empty: then the icon is shown, if
    // one is given. If not Enabled, a card is pale, and an empty slot is grey.
    static constexpr bool Enabled = true;
    void updateSlot(qint64 nCardId, bool bEnabled, const QString& sSlotIcon = {});
    // Shows that no card is played.
    void setEmpty();
    // Shows the back of a card: one is played, but the player may not know which.
    void setUnknown();

    const Ref<Data_card>& cardData() const { return _card->dataCard(); }

    // Returns the slot's style. Its changes count only before setSize().
    const Ref<StyleGUICardPreviewSlot>& styleGUICardPreviewSlot() const { return _style; }

protected:
    void init() override;
    void build() override;

private:
    void drawBackground(bool bIsGrey);
    void setLabel(const QString& sText);
    void onClick();

    const QString _sType;
    const bool _bHasLabel;
    Ref<StyleGUICardPreviewSlot> _style = make<StyleGUICardPreviewSlot>();
    Ref<Shape> _shBackground;
    Ref<GUIImage> _imgSlotIcon;
    Ref<GUIImage> _imgHiddenCard;
    Ref<GUICard> _card;
    Ref<GUIClickLayer> _layer;
    Ref<GUIText> _txtLabel;
};

// Two preview slots, the second one partly behind the first.
class GUICardDoublePreviewSlot : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Shows the card of that id in the front slot, or in the one behind it.
    void updateSlot(bool bFront, qint64 nCardId, bool bEnabled);
    // Returns the slot that was tapped last: 0 for the front one, 1 for the other. ElementMouseEvent::CLICK_EVENT tells
    // of each tap.
    int nSelectedSlotIndex() const { return _nSelectedSlotIndex; }

protected:
    void build() override;

private:
    Ref<GUICardPreviewSlot> addSlot(double x);
    void addClickLayer(double x, double w);
    GUICardPreviewSlot* slotBelow(const GUIElement* layer) const;
    void onPress(const ElementEvent& event);
    void onRelease(const ElementEvent& event);
    void onLayer(const ElementEvent& event);

    Ref<GUICardPreviewSlot> _cardSlotFront;
    Ref<GUICardPreviewSlot> _cardSlotBack;
    QList<Ref<GUIClickLayer>> _clickLayers;
    int _nSelectedSlotIndex = 0;
};
