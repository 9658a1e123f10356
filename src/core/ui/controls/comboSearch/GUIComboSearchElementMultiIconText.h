#pragma once

#include "core/ui/controls/GUIImage.h"
#include "core/ui/controls/comboBox/GUIComboBoxElement.h"
#include "core/ui/text/StyleGUIText.h"

class StyleGUIComboSearchMultiIconText : public Object {
public:
    struct Column {
        bool bIsImage = false;
        // The width of the column, as a share of the row's.
        double nWidth = 1;
        double nPaddingLeft = 0;
        double nPaddingRight = 0;
    };
    std::vector<Column> aColumns;

    // The styles of all texts, and of all pictures.
    Ref<StyleGUIText> styleGUIText = make<StyleGUIText>();
    Ref<StyleGUIImage> styleGUIImage = make<StyleGUIImage>();
    // The colour of the row under the finger.
    int nCustomHlColor = GUIComboBoxElement::UsualColor;
};

// A row of texts and pictures, in the list of a GUIComboSearch. The option's record has the style above under "style".
// Under "displayingData" it has a record with the text or the picture's path for each column: "0" for the first column,
// "1" for the second, and so on.
class GUIComboSearchElementMultiIconText : public GUIComboBoxElement {
public:
    using GUIComboBoxElement::GUIComboBoxElement;

protected:
    void build() override;
};
