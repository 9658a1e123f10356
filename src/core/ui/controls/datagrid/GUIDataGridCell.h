#pragma once

#include "core/types/GUI_Enum_Alignment.h"
#include "core/ui/elements/GUIElement.h"
#include "runtime/value/Value.h"

// How a grid compares the oSort() of its cells when it sorts the rows by a column.
enum class SortType {
    // As the class of the column's cells wants it.
    ByCell,
    // Ignores the case of letters, and puts "10" before "9".
    AsText,
    AsNumber,
};

// One value in a row of a data grid. The grid makes the cell, sets its margin, style and size once, and calls
// setValue() whenever the value changes. A class of cells has two constants: how a column is sorted, and how it is
// aligned, if the column itself does not say so:
//
//     class GUIDataGridCell_Position : public GUIDataGridCell {
//     public:
//         static constexpr SortType SORT_TYPE = SortType::AsNumber;
//         static constexpr Literal ALIGN = GUI_Enum_Alignment::CENTER;
//         using GUIDataGridCell::GUIDataGridCell;
//         void setValue(const Value& oValue) override;
//
// A class for long lists also has a static keyOf(), which returns what oSort() would be for a value. By it the grid
// sorts rows that have no cells yet.
//
// A value is plain, a text or a number, or the struct that stands beside its class of cells, such as CellText.
class GUIDataGridCell : public GUIElement {
public:
    static constexpr double MARGIN = 6;

    using GUIElement::GUIElement;

    virtual void setValue(const Value& oValue) = 0;
    // Aligns the content "left", "center" or "right". Some classes of cells ignore this.
    virtual void setAlign(const QString&) {}
    // Sets the style of the column. Derived cells get it by style<T>(), where T is the class of their style.
    void setStyle(const Ref<Object>& oStyle) { _oStyle = oStyle; }

    // Returns the value by which the column is sorted.
    const Value& oSort() const { return _oSort; }

    // Returns the margin left and right of the content.
    double nMargin() const { return _nMargin; }
    void nMargin(double nMargin) { _nMargin = nMargin; }

    // Return the colour that the row draws behind the cell, and its opacity; nullopt for those of the row's style.
    const std::optional<Rgb>& nColor() const { return _nColor; }
    void nColor(const std::optional<Rgb>& nColor) { _nColor = nColor; }
    const std::optional<double>& nAlpha() const { return _nAlpha; }
    void nAlpha(const std::optional<double>& nAlpha) { _nAlpha = nAlpha; }

    // Sets whether a tap on this element sends CellClickEvent::EVENT. The element is the cell or a part of it.
    void setupEventListener(bool bClickable, GUIElement* element);

protected:
    static bool isPlain(const Value& oValue) { return oValue.isNumber() || oValue.isText(); }

    // Returns a flag from the record of a cell's value; bElse if the record does not have it.
    static bool isOn(const Value& oValue, const Literal& sKey, bool bElse)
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
