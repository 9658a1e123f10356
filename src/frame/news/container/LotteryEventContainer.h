#pragma once

#include "frame/news/container/SimpleEventContainer.h"

class Data_tombola;
class GUIMovie;

// Tells that the tombola has been drawn. A little film reveals who has won; then the button leads to the fair.
class LotteryEventContainer : public SimpleEventContainer {
public:
    using SimpleEventContainer::SimpleEventContainer;

protected:
    void buildContent() override;

private:
    bool bHasWon() const;
    void onMovie();
    void onGo();
    void onPlayed();
    void showPrize();

    Ref<Data_tombola> _tombola;
    Ref<GUIMovie> _movie;
    Ref<GUI_KQ_Button> _btnGo;
    bool _bHasPlayed = false;
};
