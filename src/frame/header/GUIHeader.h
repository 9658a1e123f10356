#pragma once

#include "core/ui/elements/GUINestedElement.h"

class Data_match;
class Fill;
class GUIMatchPreview;

// The bar at the top of the game: what the player has, his next matches, the way to his settings and out of the game,
// and the "ad screen". That is no advertisement, but a small screen with the logo or his running match.
class GUIHeader : public GUINestedElement {
public:
    using GUINestedElement::GUINestedElement;

    // Reads the matches. The owner calls this once the player is in the game; later the news do.
    void getData();

protected:
    void init() override;
    void build() override;

private:
    void drawBackground(const Fill& fill);
    void onMatches(const QList<Ref<Data_match>>& matches);
    void onNoMatches();

    Ref<GUIMatchPreview> _matchPreview;
};
