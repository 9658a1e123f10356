#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell.h"
#include "runtime/base/Event.h"

class GUIImage;
class GUIText;

// Shows several texts and icons. Its value is a record:
//
//     oConfig    needed in the first record, and in any with bForceInit. nTxt and nIcon are the numbers of texts and
//                icons; sAlignByType "vertParallel" puts them one below the other, "centMid" a single one into the
//                middle; nMargin
//     oValues    the lists aText, aUrl and aClickFunc, the Listeners for taps on the icons; nColorText, bBoldText and
//                nColorIcon
//     nColor     the colour of all texts and icons
//
// A text or an icon whose entry is empty is hidden.
class GUIDataGridCell_IconTextMultiple : public GUIDataGridCell {
public:
    static constexpr SortType SORT_TYPE = SortType::AsText;
    static constexpr Literal ALIGN = GUI_Enum_Alignment::LEFT;

    using GUIDataGridCell::GUIDataGridCell;

    void setValue(const Value& oValue) override;

protected:
    void build() override {}

private:
    void makeParts(const Value& oConfig);
    void placeBelowEachOther();
    void placeInMiddle();
    void showTexts(const Value& oValues);
    void showIcons(const Value& oValues);
    void color(Rgb nColor);

    std::vector<Ref<GUIText>> _vectTxt;
    std::vector<Ref<GUIImage>> _vectIcon;
    std::vector<Listener> _clicks;
};
