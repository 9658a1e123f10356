#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_sponsor_club;
class GUIText;
class Shape;

// Shows what a sponsor pays at any rate, and what for each victory. The part on which his offer is built is marked; in
// a mixed one both are.
class GUISponsorTerms : public GUIElement {
public:
    static constexpr double HEIGHT = 58;

    using GUIElement::GUIElement;

    void setData(const Data_sponsor_club& deal);

protected:
    void build() override;

private:
    struct Row {
        Ref<Shape> band;
        Ref<GUIText> label;
        Ref<GUIText> value;
    };
    void showRow(const Row& row, qint64 nAmount, bool bIsMarked);

    std::array<Row, 2> _rows;
};
