#pragma once

#include "frame/news/container/SimpleEventContainer.h"

class Data_tombola;
class GUIMovie;

// Tells that the tombola has been drawn. The first tap on the button plays a little film that reveals who has won, and
// the second one leads to the tombola's screen.
class LotteryEventContainer : public SimpleEventContainer {
public:
    using SimpleEventContainer::SimpleEventContainer;

protected:
    void buildContent() override;

private:
    // Whether the player's club has won.
    bool bHasWon() const;
    // Writes the winner's logo and name into the film, and enables the button.
    void showWinner();
    void onGo();
    void onPlayed();
    // Opens the window of a prize that is a footballer on loan, and closes the bubble.
    void showLoanPlayer();

    Ref<Data_tombola> _tombola;
    Ref<GUIMovie> _movie;
    Ref<GUI_KQ_Button> _btnGo;
    bool _bHasPlayed = false;
};
