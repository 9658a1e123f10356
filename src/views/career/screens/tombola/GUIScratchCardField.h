#pragma once

#include "core/ui/elements/GUIElement.h"

class Bitmap;
class BitmapNode;
class Data_lottery_booth_ticket;

// What a scratch card brings, below a cover that the finger rubs off. Once most of it is gone, the rest goes by itself,
// and ElementEvent::COMPLETE_EVENT tells so.
class GUIScratchCardField : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Sets the card, once.
    void setData(const Data_lottery_booth_ticket& ticket);

    // Puts the whole cover back.
    void cover();
    // Takes the whole cover off, without an event.
    void open();
    bool bIsOpen() const { return _bIsOpen; }
    // Returns how much of the cover is gone, from 0 to 1.
    double nOpenShare() const;

protected:
    void build() override;

private:
    void onPress();
    void onMove();
    void onRelease();
    // Rubs off a line from where the finger was last. Between two events it may have moved far.
    void rubTo(const QPointF& to);
    void clearSpot(const QPointF& centre);

    Ref<KQSprite> _spPrize;
    Ref<BitmapNode> _cover;
    QPointF _finger;
    bool _bIsOpen = false;
};
