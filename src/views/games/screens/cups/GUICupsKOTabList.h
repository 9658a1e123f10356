#pragma once

#include "core/ui/elements/GUIElement.h"

class DataVect;
class GUIDataGrid;
struct KnockOutTree;

// The own club's way through a knock-out tree: round by round against whom, and how it ended. A tap leads there.
class GUICupsKOTabList : public GUIElement {
public:
    using GUIElement::GUIElement;

    void updateData(const Ref<DataVect>& matches, const KnockOutTree& tree);

protected:
    void build() override;

private:
    void onTap();

    Ref<GUIDataGrid> _list;
};
