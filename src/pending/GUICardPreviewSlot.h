#pragma once

#include "core/ui/elements/GUIElement.h"

class GUICard;
class GUIClickLayer;
class GUIImage;

// A place that shows which card is played; a tap on it tells ElementMouseEvent::CLICK_EVENT.
class GUICardPreviewSlot : public GUIElement {
public:
    explicit GUICardPreviewSlot(Sprite* spParent) : GUIElement(spParent) {}

    // An id that no card has leaves it empty.
    void updateSlot(qint32 nCardId, bool bEnabled, const QString& sEmptyIcon = {});

protected:
    void init() override;
    void build() override;

private:
    void onClick();

    Ref<GUICard> _card;
    Ref<GUIImage> _imgEmpty;
    Ref<GUIClickLayer> _layer;
};
