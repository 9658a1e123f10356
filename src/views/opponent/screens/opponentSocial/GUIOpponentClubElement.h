#pragma once

#include "look/panels/GUI_KQ_Content.h"

class Data_account_club;

// One of a manager's clubs, in a list to choose from.
class GUIOpponentClubElement : public GUI_KQ_Content {
public:
    static constexpr double HEIGHT = 50;

    // Makes the element, with or without a dot that tells whether the manager is online.
    GUIOpponentClubElement(Sprite* spParent, const Ref<Data_account_club>& club, bool bDrawOnlineStatus);

    const Ref<Data_account_club>& dataAccountClub() const { return _club; }
    void select(bool bSelect);

protected:
    void init() override;
    void build() override;

private:
    const Ref<Data_account_club> _club;
    const bool _bDrawOnlineStatus;
};
