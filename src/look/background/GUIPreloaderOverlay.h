#pragma once

#include "look/background/PreloaderBackground.h"

class ComponentMessageEvent;
class GUIText;

// The loading screen of one phase of the start. Below a bar it says what is being done, in the words of a football
// manager. PreloadObserver, which counts the steps of the phase, must know them before the screen is made. The screen
// stays until its owner destroys it.
class GUIPreloaderOverlay : public PreloaderBackground {
public:
    // Comes a second after the last step, so that the player sees the full bar.
    static constexpr Literal COMPLETE = u"complete";

    // The phase is PreloadObserver::PHASE1 or PHASE2. In the second one the game is built behind this screen.
    GUIPreloaderOverlay(Sprite* spParent, const QString& sPhase);

    // Shows this progress and this text until the next step comes. In the second phase the text is a key of the
    // language file, which is there by then.
    void fakeProgress(double nProgress, const QString& sText = {});

    const Ref<GUIText>& txtStep() const { return _txtStep; }

protected:
    void build() override;

private:
    bool bHasLanguageFile() const;
    void showText(const QString& sText);
    QString stepText(const QString& sStep) const;
    void onStepPassed(const ComponentMessageEvent& message);
    void showProgress();
    void onComplete();

    QString _sPhase;
    Ref<GUIText> _txtStep;
};
