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

// The pitch between the stands of the match's arena, with the footballer of either side who has a part in the scene,
// and what helps him: his talent, or a card that was played.
class GUILivetickerArena : public GUIElement {
public:
    static constexpr double HEIGHT = 360;
    // The height of the ground below the arena, on which the commentary begins.
    static constexpr double TEXT_GROUND = 26;

    GUILivetickerArena(Sprite* spParent, const Ref<LiveTickerController>& ticker);

    void reset();

protected:
    void build() override;

private:
    struct Actor {
        // The footballer's shirt; the club's while nobody has a part.
        Ref<GUIShirt> shirt;
        Ref<GUIJersey> jersey;
        Ref<GUIText> txtName;
        Ref<GUIImage> talent;
        Ref<GUIImage> card;
    };
    void buildActor(int nSide);
    Ref<GUIImage> makeIcon(double x, double y, double nWidth, double nHeight);
    void clearActor(const Actor& actor);

    void onMatchReady();
    void onActor(const MatchEventParserEvent& event);
    void onNoActors();
    void onTalent(const MatchEventParserEvent& event);
    void onCard(const MatchEventParserEvent& event);

    const Ref<LiveTickerController> _ticker;
    Ref<GUIImage> _imgTheme;
    std::array<Actor, 2> _actors;
};
