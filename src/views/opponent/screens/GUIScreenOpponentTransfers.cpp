#include "views/opponent/screens/GUIScreenOpponentTransfers.h"

#include "core/util/UtilsColor.h"
#include "look/panels/GUI_KQ_Container.h"
#include "views/team/screens/transfers/GUITransferTransfersTab.h"

void GUIScreenOpponentTransfers::build()
{
    constexpr double Edge = 10;
    const auto panel = make<GUI_KQ_Container>(getContainer());
    panel->styleGUI_KQ_Container()->lineStyleDescrTitleDecorationBar.nColor = UtilsColor::COLOR_OPPONENT_BLUE;
    panel->setSize(getContainerWidth(), getContainerHeight());
    const auto transfers = make<GUITransferTransfersTab>(panel->getContainer());
    // The list is the visited club's, not the player's.
    transfers->bIsUser = false;
    transfers->move(Edge, Edge);
    transfers->setSize(panel->getContainerWidth() - 2 * Edge, panel->getContainerHeight() - 2 * Edge);
}
