#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_sponsor_club;
class GUIText;
class Shape;

// Shows what a sponsor pays in any case, and what he pays for each victory. The main part of his offer is marked; a
// mixed offer has both marked.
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
    void showRow(const Row& row, double nAmount, bool bIsMarked);

    std::array<Row, 2> _rows;
};
