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
    constexpr double Seconds = 0.05, AsDrawn = 1;
    const double nPressed = _styleGUIDragItem->colorTransformPressed.blueMultiplier;
    // Changes the content and not the item itself. The slot sets the item's own look, and a faint item must stay faint.
    tween(getContent(), Seconds, {TweenTo::brightness(bIsPressed && !_bIsDisabled ? nPressed : AsDrawn)});
}
