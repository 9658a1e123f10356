#pragma once

#include "look/panels/GUIInfoContainer.h"

class Data_tombola;

// A former prize draw: who has won, or a button that tells it. ElementEvent::UPDATE_EVENT tells that the player wants
// to know.
class GUITombolaPrevDrawElement : public GUIInfoContainer {
public:
    using GUIInfoContainer::GUIInfoContainer;

    // Sets the draw, once. The button waits until there is a winner.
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
