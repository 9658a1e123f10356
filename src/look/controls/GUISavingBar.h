#pragma once

#include "look/controls/GUI_KQ_ValueBar.h"

#include <numbers>

class KQSprite;

class StyleGUISavingBar : public Object {
public:
    // Whether ElementEvent::COMPLETE_EVENT tells that a run is over.
    bool bDispatch = false;
    // How far a run of animateProgress() fills the bar before it waits for completeProgress().
    double nCompletePercent = 97;
    // The width of each stripe, and how far it leans to the left.
    double nInclinedBarWidth = 8;
    double nInclinedBarOffset = 8;
    // The gradient of the value, and that of the stripes on it.
    ColorGradientDescriptor colorGradDesrValueBottom = {{0xC3E5EE, 0x70ADC2}, {1, 1}, {0, 255}, std::numbers::pi / 2};
    ColorGradientDescriptor colorGradDesrValueTop = {{0x9DBAC7, 0x5F899E}, {1, 1}, {0, 255}, std::numbers::pi / 2};
};

// Shows that something is under way. The bar fills in about the time that this should take, but stops short of its end
// until it is told that all is done. Meanwhile stripes slide over it.
//
//     _bar->animateProgress(3);   // seconds
//     _bar->completeProgress();   // when the answer is there
class GUISavingBar : public GUI_KQ_ValueBar {
public:
    using GUI_KQ_ValueBar::GUI_KQ_ValueBar;

    // Starts a run of about that many seconds from the start value. It replaces a run that still goes on.
    virtual void animateProgress(double nSeconds = 1, double nStartValue = 0);
    // Fills the bar and ends the run. With bForceEnd COMPLETE_EVENT (see bDispatch) comes even if there was no run.
    void completeProgress(bool bForceEnd = false);
    // Stops the run where it is.
    void resetTimer();
    // Stops the run and empties the bar.
    void reset();

    void setValue(double nValue) override;
    // Returns how far the run has come.
    double nProgressValue() const { return _nProgressValue; }

    const Ref<StyleGUISavingBar>& styleGUISavingBar() const { return _styleGUISavingBar; }

protected:
    void init() override;
    void build() override;

    // Lets the value go from one to the other within that time, with sliding stripes.
    void run(double nSeconds, double nFrom, double nTo);
    // Without stripes the bar just shows a value.
    void showStripes(bool bShow);

private:
    // Goes on by so many steps. After a long frame there are several at once.
    void updateProgress(quint32 nSteps);
    void timerCompleted();
    void animateInclinedMask();

    Ref<StyleGUISavingBar> _styleGUISavingBar = make<StyleGUISavingBar>();
    // A darker bar upon this one. The mask leaves only stripes of it.
    Ref<GUI_KQ_ValueBar> _valueBarDark;
    Ref<KQSprite> _spInclinedMask;
    // Whether the stripes keep sliding.
    bool _bAnimatedBar = false;

    double _nProgressValue = 0;
    // What each step adds to the value.
    double _nStep = 0;
    quint32 _nStepsLeft = 0;
};
