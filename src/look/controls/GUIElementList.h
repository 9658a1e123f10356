#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIImage;

class StyleGUIElementList : public Object {
public:
    static constexpr Literal ALIGN_HORIZONTAL = u"horizontal";
    static constexpr Literal ALIGN_VERTICAL = u"vertical";

    double nElementWidth = 20;
    double nElementHeight = 20;
    double nMarginSpace = 0;
    bool bIsClickable = true;
    QString sAlign = ALIGN_VERTICAL;
};

// A row or a column of icons. It grows with each icon that is added. The icons tell of taps by
// ElementMouseEvent::CLICK_EVENT.
class GUIElementList : public GUIElement {
public:
    using GUIElement::GUIElement;

    Ref<GUIImage> addIconElement(const QString& sIcon);
    const Ref<GUIImage>& getElementAt(int nIndex) const;
    int getNumOfElements() const { return int(_elements.size()); }

    const Ref<StyleGUIElementList>& styleGUIElementList() const { return _styleGUIElementList; }

protected:
    void build() override {}

private:
    Ref<StyleGUIElementList> _styleGUIElementList = make<StyleGUIElementList>();
    std::vector<Ref<GUIImage>> _elements;
};
