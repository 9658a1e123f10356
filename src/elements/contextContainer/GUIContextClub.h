#pragma once

#include "core/ui/context/GUIContextContainer.h"

// Beside a row that names another club: the way there.
class GUIContextClub : public GUIContextContainer {
public:
    // The club as for a visit, nClubId and nClubDb; with sClubName it stands above the button.
    GUIContextClub(GUIElement* element, KQSprite* layer, const Value& club);

protected:
    void constructed() override;
    void build() override;

private:
    void onVisit();

    const Value _club;
};
