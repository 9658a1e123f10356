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
    // Darkens the content and not the item itself, whose colours its slot sets: a faint item stays faint.
    tween(getContent(), Seconds,
          {TweenTo::brightness(bDarker ? _styleGUIDragItem->colorTransformPressed.blueMultiplier : 1)});
}
