#include "frame/loginReward/GUIPictureWindow.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/GUIImage.h"

Ref<GUIImage> GUIPictureWindow::makeBackground()
{
    const double nWidth = getContainerWidth(), nHeight = getContainerHeight();
    const auto picture = make<GUIImage>(getContainer());
    picture->styleGUIImage()->nTimeFadeIn = 0;
    picture->setSize(nWidth, nHeight);
    const Ref<Shape> mask = ShapePool::getShape(getContainer());
    const Rounding& window = styleGUIWindow()->styleGUIContainer->rounding;
    // The upper corners are those of the title bar above.
    Pen(mask).drawRoundRect(0, 0, nWidth, nHeight, Rounding(0, 0, window.nBL, window.nBR), 0x000000);
    picture->mask(mask);
    return picture;
}
