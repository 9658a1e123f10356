#pragma once

#include "core/ui/elements/GUIElement.h"
#include "runtime/display/Color.h"

#include <array>

class Data_player;
class ElementMouseEvent;
class GUIClickLayer;
class GUIPlayerPortrait;

// Shows three footballers of the club with their strengths. A tap on one leads to his page.
class GUIProfileBestPlayersSlide : public GUIElement {
public:
    static constexpr int MAX_AMOUNT = 3;
    static constexpr int HEIGHT_TEXT_BAR = 20;

    GUIProfileBestPlayersSlide(Sprite* spParent, const QList<Ref<Data_player>>& players, bool bIsUser,
                               Rgb nColorTextBar)
        : GUIElement(spParent),
          _players(players),
          _bIsUser(bIsUser),
          _nColorTextBar(nColorTextBar)
    {}

protected:
    void build() override;

private:
    void buildPortrait(int nPlace);
    void buildTexts(int nPlace);
    void updateShirts();
    void onPlayer(const ElementMouseEvent& event);

    const QList<Ref<Data_player>> _players;
    // Whether the club is the player's own.
    const bool _bIsUser;
    const Rgb _nColorTextBar;
    std::array<Ref<GUIPlayerPortrait>, MAX_AMOUNT> _portraits;
    std::array<Ref<GUIClickLayer>, MAX_AMOUNT> _tapAreas;
};
