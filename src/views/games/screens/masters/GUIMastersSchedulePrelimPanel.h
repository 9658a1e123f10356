#pragma once

#include "core/ui/elements/GUIElement.h"

class DataVect;
class GUIMatchTable;

// The matches of a group in two tables: above those of the first leg, below those of the second, with home and away
// swapped.
class GUIMastersSchedulePrelimPanel : public GUIElement {
public:
    using GUIElement::GUIElement;

    void setData(const DataVect& matches);

protected:
    void build() override;

private:
    Ref<GUIMatchTable> buildLeg(double y, const QString& sLocaTitle);

    Ref<GUIMatchTable> _firstLeg;
    Ref<GUIMatchTable> _secondLeg;
};
