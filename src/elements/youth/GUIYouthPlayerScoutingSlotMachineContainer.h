#pragma once

#include "look/panels/GUI_KQ_Content.h"

class GUIDigitsDisplay;
class GUISlotMachine;
class GUIText;
class GUISlotMachineBarrelElementDescriptor;

// Reveals what a scout has found out about a youth player: his strength and, below it, perhaps his age. The reels turn
// while the server decides, and stop at the values that it sends. ElementEvent::COMPLETE_EVENT tells that all reels
// have stopped.
class GUIYouthPlayerScoutingSlotMachineContainer : public GUI_KQ_Content {
public:
    using GUI_KQ_Content::GUI_KQ_Content;

    // Places the labels: "left" of the numbers, or on their right for any other text.
    void setLabelsAlign(const QString& sAlign);
    // Sets whether the age is revealed too.
    void controlAgeVisibility(bool bShow);

    // Shows question marks in place of the numbers.
    void setCovered();
    // Shows these values without any movement; no age if it is 0.
    void setValuesStatic(double nStrength, int nAge);
    // Starts the reels. While they turn, this function and setValuesStatic() do nothing.
    void startSlotMachine();
    // Lets the reels stop at these values.
    void stopSlotMachine(double nStrength, int nAge);
    // Stops the reels at once, without a value or an event, and hides the age.
    void reset();
    bool bIsRunning() const { return _bIsRunning; }

protected:
    void build() override;

private:
    struct Row {
        Ref<GUIDigitsDisplay> digits;
        Ref<GUISlotMachine> reels;
        Ref<GUIText> label;
    };
    Row buildRow(const QString& sLabel, double y, bool bHasPoint,
                 const Ref<GUISlotMachineBarrelElementDescriptor>& descriptor);
    void onReelsStopped();

    Row _strength;
    Row _age;
    // How many rows have reels that still turn.
    int _nTurning = 0;
    bool _bIsRunning = false;
};
