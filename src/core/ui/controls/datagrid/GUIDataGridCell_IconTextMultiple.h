#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell.h"
#include "runtime/base/Event.h"

class GUIImage;
class GUIText;

// Shows several texts and icons. The first record, and any with bForceInit, has an oConfig with their numbers nTxt and
// nIcon, nMargin and sAlignByType: "vertParallel" puts texts and icons one below the other, "centMid" one of them into
// the middle. Its oValues are lists: aText, with nColorText and bBoldText, and aUrl, with nColorIcon and the Listeners
// aClickFunc. What is empty is hidden. nColor is for all.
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
