#pragma once

#include "views/club/screens/arena/buildingQueue/GUIBuildingInfo.h"

class GUIBuildingProgressBar;
class GUIImage;
class GUITextCounter;

// The row of a job, in the queue or under the finger: how far the job is, and how long it still takes. When the last
// minute of a running job begins, ElementEvent::REPORT_EVENT tells so.
class GUIBuildingJobRow : public GUIBuildingInfo {
public:
    using GUIBuildingInfo::GUIBuildingInfo;

    // The row's place in the queue; -1 outside of it. Must be set before setSize().
    int nSlotID = -1;

    // Marks the row of the job that the player has tapped to speed it up.
    void bIsSelected(bool bIsSelected);
    // Whether the job runs and ends within a minute.
    bool bIsLastMinute() const;

protected:
    void build() override;
    void showFigures() override;

private:
    void drawLook();
    void onLastMinute();

    Ref<GUIBuildingProgressBar> _progressBar;
    Ref<GUITextCounter> _counter;
    // The icon of what the builders do, such as a repair.
    Ref<GUIImage> _imgStatus;
    bool _bIsSelected = false;
};
