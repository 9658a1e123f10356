#include "views/club/screens/sponsors/GUIScreenSponsors.h"

#include "views/club/screens/sponsors/GUIClubSponsorsSelectionContainer.h"
#include "views/club/screens/sponsors/GUIClubSponsorsStaffContainer.h"
#include "views/club/screens/sponsors/SponsorDeals.h"

void GUIScreenSponsors::build()
{
    constexpr double SelectionWidth = 420, Gap = 12;
    GUI_KQ_Screen::build();
    _deals = make<SponsorDeals>();
    const auto selection = make<GUIClubSponsorsSelectionContainer>(getContent(), _deals);
    selection->setSize(SelectionWidth, _height);
    const auto staff = make<GUIClubSponsorsStaffContainer>(getContent(), _deals);
    staff->setSize(_width - SelectionWidth - Gap, _height);
    staff->move(SelectionWidth + Gap, 0);
    // Here the player sees that the deals are being read, or can't be.
    _deals->reading().panel(selection);
}

void GUIScreenSponsors::arrive(const Value& /*args*/) { _deals->load(); }

void GUIScreenSponsors::onDestroy()
{
    // An order that is on its way goes on without the screen.
    if (_deals)
        _deals->leave();
    GUI_KQ_Screen::onDestroy();
}
