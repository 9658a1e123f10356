#pragma once

#include "look/controls/GUI_KQ_ValueBar.h"

class KQSprite;

class StyleGUISavingBar : public Object {
public:
    // Whether ElementEvent::COMPLETE_EVENT tells that a run is over.
    bool bDispatch = false;
    // The part of the bar that a run adds.
    double nCompletePercent = 97;
    // The width of each stripe, and how far it leans to the left.
    double nInclinedBarWidth = 8;
    double nInclinedBarOffset = 8;
    // The gradients of the value, and of the stripes on it.
    ColorGradientDescriptor colorGradDesrValueBottom = {{0xC3E5EE, 0x70ADC2}, {1, 1}, {0, 255}, std::numbers::pi / 2};
    ColorGradientDescriptor colorGradDesrValueTop = {{0x9DBAC7, 0x5F899E}, {1, 1}, {0, 255}, std::numbers::pi / 2};
};

// Shows that something is under way: the value climbs for about as long as it should take, and waits shortly before the
// end until it is done. Stripes slide over it meanwhile.
//
//     _bar->animateProgress(3);   // seconds
//     _bar->completeProgress();   // when the answer is there
class GUISavingBar : public GUI_KQ_ValueBar {
public:
    using GUI_KQ_ValueBar::GUI_KQ_ValueBar;

    // Starts a run of about that many seconds from the start value. It replaces a run that still goes on.
    virtual void animateProgress(double nSeconds = 1, double nStartValue = 0);
    // Fills the bar and ends the run. With bForceEnd the owner is told even if there was none.
    void completeProgress(bool bForceEnd = false);
    // Stops the run where it is.
    void resetTimer();
    void reset();

    void setValue(double nValue) override;
    double nProgressValue() const { return _nProgressValue; }

    const Ref<StyleGUISavingBar>& styleGUISavingBar() const { return _styleGUISavingBar; }

protected:
    void init() override;
    void build() override;

    // Moves the value from one to another in that time, with stripes.
    void run(double nSeconds, double nFrom, double nTo);
    // Shows the stripes of a running save. Without them the bar just shows a value.
    void showStripes(bool bShow);

private:
    void updateProgress(quint32 nSteps);
    void timerCompleted();
    void animateInclinedMask();

    Ref<StyleGUISavingBar> _styleGUISavingBar = make<StyleGUISavingBar>();
    Ref<GUI_KQ_ValueBar> _valueBarDark;
    // The mask that cuts the stripes out of the darker bar.
    Ref<KQSprite> _spInclinedMask;
    bool _bAnimatedBar = false;

    double _nProgressValue = 0;
    double _nStep = 0;
    quint32 _nStepsLeft = 0;
};
