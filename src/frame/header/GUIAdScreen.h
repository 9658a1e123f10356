#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIDarkContent;
class GUIMiniTicker;
class GUIMiniTickerController;
class GUIVideo;
class ObserverMessage;

// The small screen in the header: the game's logo, or the player's own match while there is one to be seen. Despite the
// name it shows no advertisements.
class GUIAdScreen : public GUIElement {
public:
    using GUIElement::GUIElement;

protected:
    void build() override;

private:
    // Plays the film with which the logo appears. begin() follows at its end, or after a while if it can't be played.
    void playIntro();
    void begin();
    // Called when the ticker has something to show of its match, and when it has nothing any more.
    void showTicker();
    void showLogo();
    // Give the ticker another match, or none.
    void onObserving(const ObserverMessage& message);
    void onObservingEnded();
    GUIMiniTickerController* tickerController() const;

    // Makes a film that takes no taps.
    Ref<GUIVideo> makeVideo(const QString& sName);

    Ref<GUIDarkContent> _contDark;
    Ref<GUIMiniTicker> _miniTicker;
    Ref<GUIVideo> _kqLogo;
    // Is nullptr except while it plays.
    Ref<GUIVideo> _intro;
};
