/*
 * Turns the steps that PreloadObserver reports into a text and a bar position. A STEP_PASSED
 * message runs through onStepPassed() to stepText(), showText() and showProgress(). Once the
 * observer says that preloading is completed, showProgress() starts a timer, and onComplete() then
 * dispatches COMPLETE. The phase decides where texts come from: GLocale in the second, TextAssets
 * before that.
 */
#include "look/background/GUIPreloaderOverlay.h"

#include "core/debugging/GUIDebugOutput.h"
#include "core/message/PreloaderMessage.h"
#include "core/timer/FrameTimer.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "game/loading/PreloadObserver.h"
#include "game/loading/TextAssets.h"
#include "game/records/Core_Enum_PreloaderSteps.h"
#include "look/controls/GUIPreloaderLoadingBar.h"

// Returns a step's text while the language file is still on its way.
static QString earlyText(const QString& sStep)
{
    return TextAssets::getLang(TextAssets::firstLang(), u"label_"_s + sStep);
}

// Only the second phase draws the stadium, since it must cover the game that is being built.
GUIPreloaderOverlay::GUIPreloaderOverlay(Sprite* spParent, const QString& sPhase)
    : PreloaderBackground(spParent, sPhase == PreloadObserver::PHASE2),
      _sPhase(sPhase)
{}

void GUIPreloaderOverlay::build()
{
    constexpr double Wider = 16, BelowBar = 6;
    // Must come first, since it makes the loading bar by which the text is placed below.
    PreloaderBackground::build();
    const GUIPreloaderLoadingBar& bar = *loadingBar();
    // The text is dark, since the sky behind it is light.
    _txtStep = makeText(this, {bar.x() - Wider, bar.y() + bar.height() + BelowBar, bar.width() + 2 * Wider},
                        colorText(Style::TEXT_COLOR_DATAGRID()).center());
    // Takes over progress made before this screen was built. If the phase is already completed,
    // this call alone starts the timer for COMPLETE.
    showProgress();
    PreloadObserver::getInstance()->addEventListener(PreloaderMessage::STEP_PASSED,
                                                     {this, &GUIPreloaderOverlay::onStepPassed});
}

bool GUIPreloaderOverlay::bHasLanguageFile() const { return _sPhase == PreloadObserver::PHASE2; }

void GUIPreloaderOverlay::fakeProgress(double nProgress, const QString& sText)
{
    // In the first phase the text is shown as it is given, not looked up as a key.
    showText(bHasLanguageFile() ? GLocale::getLang(sText) : sText);
    loadingBar()->setProgress(nProgress);
}

void GUIPreloaderOverlay::showText(const QString& sText)
{
    // The text is set before it is fitted, as the fit has to suit the new words.
    _txtStep->setText(sText);
    _txtStep->fitInto(_txtStep->height());
}

QString GUIPreloaderOverlay::stepText(const QString& sStep) const
{
    using Steps = Core_Enum_PreloaderSteps;
    if (bHasLanguageFile())
        return GLocale::getLang(u"label_"_s + sStep);
    // In the first phase, a step outside BEFORE_LOGIN yields an empty text, which clears the line
    // instead of leaving the previous step's words there.
    const bool bHasText = std::ranges::find(Steps::BEFORE_LOGIN, sStep) != std::end(Steps::BEFORE_LOGIN);
    return bHasText ? earlyText(sStep) : QString();
}

void GUIPreloaderOverlay::onStepPassed(const ComponentMessageEvent& message)
{
    const QString sText = stepText(message.data().toText());
    showText(sText);
    GUIDebugOutput::addOutput(sText);
    showProgress();
}

void GUIPreloaderOverlay::showProgress()
{
    // The milliseconds for which the player sees the full bar.
    constexpr int FullBar = 1000, Once = 1;
    const PreloadObserver* observer = PreloadObserver::getInstance();
    loadingBar()->setProgress(observer->getCurrentProgress());
    if (!observer->isPreloadingCompleted())
        return;
    GUIDebugOutput::addOutput(u"PreloaderOverlay: Preloading Completed"_s);
    FrameTimer::getInstance()->addCallback({this, &GUIPreloaderOverlay::onComplete}, FullBar, Once);
}

void GUIPreloaderOverlay::onComplete()
{
    GUIDebugOutput::addOutput(u"PreloaderOverlay: Send Complete Event"_s);
    dispatchEvent(Event(COMPLETE));
}
