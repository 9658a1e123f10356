#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell.h"
#include "runtime/base/Event.h"

class GUIImage;
class GUIText;

// Shows up to two texts, and several icons. Its value is a record:
//
//     oConfig            which texts and icons there are; only needed in the first record
//         nTxt, nIcon        how many
//         sAlignByType       "vertParallel" puts them one below the other, "centMid" a single one into the middle
//         nMargin            the margin of the cell
//     bForceInit         whether texts and icons are made anew, by the oConfig of this record
//     oValues            what they show
//         aText, aUrl        the texts, and the paths of the icons. Where an entry is empty nothing shows.
//         aClickFunc         the Listeners for taps on the icons
//         nColorText, bBoldText, nColorIcon
//     nColor             the colour of all texts and icons
class GUIDataGridCell_IconTextMultiple : public GUIDataGridCell {
public:
    static constexpr SortType SORT_TYPE = SortType::AsText;
    static constexpr Literal ALIGN = GUI_Enum_Alignment::LEFT;

    using GUIDataGridCell::GUIDataGridCell;

    void setValue(const Value& oValue) override;

protected:
    // Does nothing, since only the first value says what to make.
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
