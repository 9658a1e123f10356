#pragma once

#include "core/ui/context/GUIContextContainer.h"

// Beside a match of another club: the way to whom it played against.
class GUIContextMatchOpponent : public GUIContextContainer {
public:
    // The club as for a visit: nClubId and nClubDb.
    GUIContextMatchOpponent(GUIElement* element, KQSprite* layer, const Value& club);

protected:
    void constructed() override;
    void build() override;

private:
    void onVisit();

    const Value _club;
};
