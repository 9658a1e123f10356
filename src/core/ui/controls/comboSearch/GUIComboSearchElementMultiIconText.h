#pragma once

#include "core/ui/controls/GUIImage.h"
#include "core/ui/controls/comboBox/GUIComboBoxElement.h"
#include "core/ui/text/StyleGUIText.h"

class StyleGUIComboSearchMultiIconText : public Object {
public:
    struct Column {
        bool bIsImage = false;
        // The column's width, as a part of the row's.
        double nWidth = 1;
        double nPaddingLeft = 0;
        double nPaddingRight = 0;
    };
    std::vector<Column> aColumns;

    // The styles of all texts, and of all pictures.
    Ref<StyleGUIText> styleGUIText = make<StyleGUIText>();
    Ref<StyleGUIImage> styleGUIImage = make<StyleGUIImage>();
    // The colour under the finger; -1 is that of all lists.
    int nCustomHlColor = -1;
};

// A row of texts and pictures. Its data hold a text or a picture's path for each column, as "0", "1" and so on.
class GUIComboSearchElementMultiIconText : public GUIComboBoxElement {
public:
    using GUIComboBoxElement::GUIComboBoxElement;

protected:
    void build() override;
};
