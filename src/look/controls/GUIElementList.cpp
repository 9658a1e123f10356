#include "look/controls/GUIElementList.h"

#include "core/error/GameError.h"
#include "core/ui/controls/GUIImage.h"

Ref<GUIImage> GUIElementList::addIconElement(const QString& sIcon)
{
    const StyleGUIElementList& style = *_styleGUIElementList;
    const double nBefore = getNumOfElements();
    const auto icon = make<GUIImage>(this);
    icon->setSize(style.nElementWidth, style.nElementHeight);
    icon->setClickable(style.bIsClickable);
    if (style.sAlign == StyleGUIElementList::ALIGN_HORIZONTAL) {
        icon->move(nBefore * (style.nElementWidth + style.nMarginSpace), 0);
        _width = icon->x() + style.nElementWidth;
    } else {
        icon->move(0, nBefore * (style.nElementHeight + style.nMarginSpace));
        _height = icon->y() + style.nElementHeight;
    }
    icon->loadImage(sIcon);
    _elements.push_back(icon);
    return icon;
}

const Ref<GUIImage>& GUIElementList::getElementAt(int nIndex) const
{
    Precondition::checkIndex(nIndex, getNumOfElements());
    return _elements[nIndex];
}
