#pragma once

#include "look/panels/GUIInfoContainer.h"

class Data_tombola;

// A former prize draw. It shows who has won, or a button by which the player can uncover that.
class GUITombolaPrevDrawElement : public GUIInfoContainer {
public:
    // Tells that the player wants to know who has won. The owner makes a new element then, which shows the winner.
    static constexpr Literal WINNER_WANTED = u"winnerWanted";

    using GUIInfoContainer::GUIInfoContainer;

    // Sets the draw, once. The button is disabled as long as there is no winner.
    void setData(const Data_tombola& drawing, bool bIsCovered);

protected:
    void init() override;

private:
    void buildEmblem(const Data_tombola& drawing, bool bIsCovered);
    void buildButton(bool bIsDrawn);
    void buildWinner(const Data_tombola& drawing);
    void onShow();
    double xTexts() const;
};
