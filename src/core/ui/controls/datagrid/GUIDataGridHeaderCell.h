#pragma once

#include "core/types/ColorDescriptor.h"
#include "core/types/ColorGradientDescriptor.h"
#include "core/types/LineStyleDescriptor.h"
#include "core/types/Rounding.h"
#include "core/ui/controls/datagrid/GUIDataGridCell.h"

#include <functional>
#include <numbers>

class Data;
class GUIClickTooltip;
class GUIImage;
class GUIText;

class StyleGUIDataGridHeaderCell : public Object {
public:
    // The margins around the text or the image.
    double nMarginX = 5;
    double nMarginY = 2;
    Rgb nColorText = Style::TEXT_COLOR();
    double nWidthOutline = 0;
    ColorDescriptor colorDescrOutline = {0xAAAAAA, 0};
    ColorGradientDescriptor colorGradDescrBG = {{0, 0}, {0.1, 0.1}, {0, 255}, std::numbers::pi / 2};
    Rounding rounding = Rounding(0, 0, 0, 0);
};

// What a column can be given beside its name, width and cells.
struct ColumnParams {
    // What the head shows: the picture of the path sImage, or a text, which is given as it is or by its key.
    QString sLocaId = {};
    Value oReplace = {};
    QString sLabel = {};
    QString sImage = {};
    std::optional<Rgb> nColor = {};
    bool bBold = true;
    // The key of the text that explains the column. It shows after a long press on the head.
    QString sTooltipKey = {};

    // Aligns the head and the cells "left", "center" or "right". Without it the head is aligned left, and the cells as
    // their class has it.
    QString sAlign = {};
    // Whether a tap on the head sorts the rows. If this is not set, the grid's style decides.
    std::optional<bool> bSortable = {};
    SortType nSortType = SortType::ByCell;

    // The margin and the style of each cell in the column.
    double nMargin = GUIDataGridCell::MARGIN;
    Ref<Object> style = {};

    // Computes a cell's value from the row's record, for rows that were added without a value for this column. Called
    // only for rows that are seen or sorted.
    std::function<Value(Data&)> valueOf = {};
};

// The head of a column, and what its grid knows about the column. It tells of a tap by ElementMouseEvent::CLICK_EVENT.
class GUIDataGridHeaderCell : public GUIElement {
public:
    GUIDataGridHeaderCell(Sprite* spParent, const QString& sName, const ClassCell& classCell,
                          const ColumnParams& params)
        : GUIElement(spParent),
          _sName(sName),
          _classCell(classCell),
          _params(params)
    {}

    // Returns the column's name, which is the key of its values in the rows.
    const QString& sName() const { return _sName; }
    const ColumnParams& params() const { return _params; }

    const ClassCell& classCell() const { return _classCell; }
    // Sets class and style of the cells in rows that are added from now on. The alignment stays.
    void changeCells(const ClassCell& classCell, const Ref<Object>& style);
    SortType nSortType() const;
    // Returns how the cells are aligned.
    QString sAlign() const { return _params.sAlign.isEmpty() ? _classCell.sAlign : _params.sAlign; }
    void sAlign(const QString& sAlign) { _params.sAlign = sAlign; }

    const Ref<StyleGUIDataGridHeaderCell>& styleGUIDataGridHeaderCell() const { return _styleGUIDataGridHeaderCell; }
    void styleGUIDataGridHeaderCell(const Ref<StyleGUIDataGridHeaderCell>& style)
    {
        _styleGUIDataGridHeaderCell = style;
    }

    // Returns the text of the head; nullptr if it shows an image.
    const Ref<GUIText>& txt() const { return _txt; }
    // Returns the image of the head; nullptr if it shows a text.
    const Ref<GUIImage>& img() const { return _img; }

protected:
    void build() override;

private:
    void makeLabel();
    void makeImage();

    void onPress();
    void onRelease();
    void onHeld();
    void onClick();

    QString _sName;
    ClassCell _classCell;
    ColumnParams _params;
    Ref<StyleGUIDataGridHeaderCell> _styleGUIDataGridHeaderCell = make<StyleGUIDataGridHeaderCell>();
    Ref<GUIText> _txt;
    Ref<GUIImage> _img;
    Ref<GUIClickTooltip> _tooltip;
    // Whether the latest press was a long one, which explains the column and does not sort.
    bool _bWasHeld = false;
};
