#pragma once

#include "core/ui/elements/GUIElement.h"

#include <array>

class Bitmap;
class BitmapNode;
class Data_lottery_booth_ticket;

// What a scratch card brings, below a cover that the finger rubs off. Once most of it is gone, the rest goes by itself,
// and ElementEvent::COMPLETE_EVENT tells so.
class GUIScratchCardField : public GUIElement {
public:
    // The colours of the sparks that fly while the finger rubs.
    static constexpr std::array<Rgb, 6> SPARK_COLORS = {0xFF5012, 0x00AF4C, 0x49149F, 0xAF8800, 0x008DD2, 0xDC0FB1};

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
    void throwSpark(const QPointF& from);

    Ref<KQSprite> _spPrize;
    Ref<BitmapNode> _cover;
    QPointF _finger;
    bool _bIsOpen = false;
};
