#pragma once

#include "core/ui/elements/GUIElement.h"

class DataVect;
class GUIDataGrid;
struct KnockOutTree;

// The own club's way through a knock-out tree: for each round the opponent and the result. A tap on the result leads to
// the match's report, and one on the rest of the row to the opponent.
class GUICupsKOTabList : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Shows the matches, with the names that the tree has for their rounds. They are nullptr while they are being read,
    // and then the list stays as it is.
    void updateData(const Ref<DataVect>& matches, const KnockOutTree& tree);

protected:
    void build() override;

private:
    void onRowTapped();

    Ref<GUIDataGrid> _list;
};
