#pragma once

#include "core/types/GUI_Enum_Alignment.h"
#include "core/ui/elements/GUIElement.h"
#include "runtime/value/Value.h"

// How the rows of a grid are put in order by the oSort() of their cells.
enum class SortType {
    ByCell,
    // Ignores the case of letters, and puts "10" before "9".
    AsText,
    AsNumber,
};

// One value in a row of a data grid. The grid makes it, sets its margin and style, sizes it once, and then gives it
// values as often as they change. A class of cells says how its columns are sorted and aligned unless they want it
// otherwise:
//
//     class GUIDataGridCell_Position : public GUIDataGridCell {
//     public:
//         static constexpr SortType SORT_TYPE = SortType::AsNumber;
//         static constexpr Literal ALIGN = GUI_Enum_Alignment::CENTER;
//         using GUIDataGridCell::GUIDataGridCell;
//         void setValue(const Value& oValue) override;
//
// Where its lists are long it also has a static keyOf(), which answers oSort() for a value. Then rows are sorted that
// nobody has seen yet, and for which there are no cells.
//
// A value is plain, a text or a number, or the struct that stands beside its class of cells, such as CellText.
class GUIDataGridCell : public GUIElement {
public:
    static constexpr double MARGIN = 6;

    using GUIElement::GUIElement;

    virtual void setValue(const Value& oValue) = 0;
    // Aligns the content "left", "center" or "right", in cells that can.
    virtual void setAlign(const QString&) {}
    // Sets the style of the column, of a class that the cell knows.
    void setStyle(const Ref<Object>& oStyle) { _oStyle = oStyle; }

    // Returns the value by which the column is sorted.
    const Value& oSort() const { return _oSort; }

    // Returns the margin left and right of the content.
    double nMargin() const { return _nMargin; }
    void nMargin(double nMargin) { _nMargin = nMargin; }

    // Returns the colour that the row draws behind the cell, where it is not that of the row's style.
    const std::optional<Rgb>& nColor() const { return _nColor; }
    void nColor(const std::optional<Rgb>& nColor) { _nColor = nColor; }
    const std::optional<double>& nAlpha() const { return _nAlpha; }
    void nAlpha(const std::optional<double>& nAlpha) { _nAlpha = nAlpha; }

    // Sets whether a tap on this element, which is the cell or a part of it, is told by CellClickEvent::EVENT. The row
    // then hears of it as well.
    void setupEventListener(bool bClickable, GUIElement* element);

protected:
    static bool isPlain(const Value& oValue) { return oValue.isNumber() || oValue.isText(); }

    // Reads a flag from the record of a cell's value; bElse stands for one that is not there.
    static bool flag(const Value& oValue, const Literal& sKey, bool bElse)
    {
        return oValue.has(sKey) ? oValue[sKey].toBool() : bElse;
    }

    template <class T>
    T* style() const
    {
        return as<T>(_oStyle);
    }

    virtual void onClick();

    Value _oSort = u""_s;

private:
    Ref<Object> _oStyle;
    double _nMargin = MARGIN;
    std::optional<Rgb> _nColor;
    std::optional<double> _nAlpha;
};

// A class of cells, with what its columns take from it.
class ClassCell : public Class<GUIDataGridCell(KQSprite*)> {
public:
    ClassCell() = default;
    template <std::derived_from<GUIDataGridCell> T>
    ClassCell(ClassToken<T> token) : Class(token),
                                     nSortType(T::SORT_TYPE),
                                     sAlign(T::ALIGN)
    {
        if constexpr (requires { T::keyOf(Value()); })
            keyOf = &T::keyOf;
    }

    SortType nSortType = SortType::AsText;
    QString sAlign;
    Value (*keyOf)(const Value&) = nullptr;
};
