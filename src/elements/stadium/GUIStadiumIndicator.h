#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIImage;
class GUIText;
class GUITextCounter;

// A pin on the stadium's map with a number on it. The pin stands above the element: its tip is in the middle of the
// element's upper edge.
class GUIStadiumIndicator : public GUIElement {
public:
    static constexpr double SIZE = 80;
    // The pin of a part in poor condition; its number is red.
    static constexpr Literal POINTER_CONDITION = u"icons/pointer_condition_blank.swf";
    static constexpr Literal POINTER_CONSTRUCTION = u"icons/pointer_construction_blank.swf";

    // Whether the pin may hop while the player has animations on. On a phone it never does.
    bool bAnimateIndicators = false;

    explicit GUIStadiumIndicator(Sprite* spParent) : GUIElement(spParent, BuildAtOnce) {}

    // Shows the pin with its number. If nDuration is above 0, there is a countdown below the pin, which the owner
    // starts and fades in. With bAllowAnimation the pin hops at once and then again and again, if it may.
    void setData(const QString& sUrl, int nNum = 1, int nDuration = 0, bool bAllowAnimation = false);
    // Returns the countdown; nullptr if there is none.
    const Ref<GUITextCounter>& txtCounter() const { return _txtCounter; }

protected:
    void init() override;
    void build() override;

private:
    void hopIfAllowed();
    void rest();

    Ref<GUIImage> _image;
    Ref<GUIText> _txtNumber;
    Ref<GUITextCounter> _txtCounter;
};
