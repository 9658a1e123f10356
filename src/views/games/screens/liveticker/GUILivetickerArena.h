#pragma once

#include "core/ui/elements/GUIElement.h"

#include <array>

class GUIImage;
class GUIJersey;
class GUIShirt;
class GUIText;
class KQSprite;
class LiveTickerController;
class MatchEventParserEvent;

// The pitch between the stands of the match's arena. On it stands, for each of the two teams, the footballer who takes
// part in the scene that is told, with the talent or the card that helps there.
class GUILivetickerArena : public GUIElement {
public:
    static constexpr double HEIGHT = 360;
    // The height of the strip at the lower edge. The commentary, which follows below the arena, begins on it.
    static constexpr double TEXT_GROUND = 26;

    GUILivetickerArena(Sprite* spParent, const Ref<LiveTickerController>& ticker);

    // Empties the arena, since another match comes.
    void reset();

protected:
    void build() override;

private:
    struct Actor {
        // The club's shirt, which is seen while no footballer takes part.
        Ref<GUIShirt> shirt;
        // The footballer's own, with his number.
        Ref<GUIJersey> jersey;
        Ref<GUIText> txtName;
        Ref<GUIImage> talent;
        Ref<GUIImage> card;
    };
    // Makes the parts of a team's footballer. Side 0 is the home team, 1 the away team.
    void buildActor(int nSide);
    Ref<GUIImage> makeIcon(double x, double y, double nWidth, double nHeight);
    void clearActor(const Actor& actor);
    void clearActors();
    // Returns the parts that stand for the footballer of whom the event tells.
    const Actor& actorOf(const MatchEventParserEvent& event) const;

    void onMatchReady();
    void onActor(const MatchEventParserEvent& event);
    void onTalent(const MatchEventParserEvent& event);
    void onCard(const MatchEventParserEvent& event);

    const Ref<LiveTickerController> _ticker;
    Ref<GUIImage> _imgTheme;
    // The home team's footballer, and that of the away team.
    std::array<Actor, 2> _actors;
};
