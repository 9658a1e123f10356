#pragma once

#include "look/panels/GUI_KQ_Container.h"

class GUIDataGrid;
class GUIInfoContainer;
class SponsorDeals;

// The PR manager, and what he adds to the sponsor's money.
class GUIClubSponsorsStaffContainer : public GUI_KQ_Container {
public:
    GUIClubSponsorsStaffContainer(Sprite* spParent, const Ref<SponsorDeals>& deals)
        : GUI_KQ_Container(spParent),
          _deals(deals)
    {}

protected:
    void build() override;

private:
    void buildBonus();
    // Builds the manager's card and a button to the staff, in the room above the table.
    void buildManager(double nRoomAbove);
    // Shows the manager and the table once the deals have been read, or could not be.
    void onDeals();
    // Fills the table: what the shown sponsor pays, what the manager adds, and the sum.
    void showBonus();
    void addRow(const QString& sLocaId, double nAmount);
    void onStaff();

    const Ref<SponsorDeals> _deals;
    Ref<GUIInfoContainer> _bonusPanel;
    Ref<GUIDataGrid> _bonus;
    Ref<GUIElement> _managerPanel;
    Ref<KQSprite> _spManager;
};
