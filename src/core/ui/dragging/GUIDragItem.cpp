#include "core/ui/dragging/GUIDragItem.h"

#include "runtime/time/Tween.h"

void GUIDragItem::build()
{
    mouseEnabled(false);
    mouseChildren(false);
}

void GUIDragItem::setData(const Ref<Data>& data)
{
    _data = data;
    if (data)
        update();
}

void GUIDragItem::bIsPressed(bool bIsPressed)
{
    constexpr double Seconds = 0.05;
    const bool bDarker = bIsPressed && !_bIsDisabled;
    // Inside, for the item's own colours are those of its slot: faint stays faint.
    tween(getContent(), Seconds,
          {TweenTo::brightness(bDarker ? _styleGUIDragItem->colorTransformPressed.blueMultiplier : 1)});
}
