#pragma once

#include "core/ui/elements/GUIElement.h"

class DataVect;
class GUIMatchTable;

// The matches of a group: the first leg above, the second one below.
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
