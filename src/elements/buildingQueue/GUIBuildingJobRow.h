#pragma once

#include "elements/buildingQueue/GUIBuildingInfo.h"

class GUIBuildingProgressBar;
class GUIImage;
class GUITextCounter;

// A job in the queue, or under the finger on the way there: how far it is, and how long it still takes.
// ElementEvent::REPORT_EVENT tells that the last minute of a running job begins.
class GUIBuildingJobRow : public GUIBuildingInfo {
public:
    using GUIBuildingInfo::GUIBuildingInfo;

    // The row's place in the queue; -1 for a row outside it. Must be set before setSize().
    int nSlotID = -1;

    void bIsSelected(bool bIsSelected);
    bool bIsLastMinute() const;

protected:
    void build() override;
    void showFigures() override;

private:
    void drawLook();
    void onLastMinute();

    Ref<GUIBuildingProgressBar> _progressBar;
    Ref<GUITextCounter> _counter;
    Ref<GUIImage> _imgStatus;
    bool _bIsSelected = false;
};
