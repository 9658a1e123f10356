#pragma once

#include "core/ui/controls/GUIMovie.h"

// Plays the short films about the moments of a match over the mini ticker, one after the other.
class GUIKeyAnimations : public GUIMovie {
public:
    // Tells that a film has ended, or could not be loaded.
    static constexpr Literal ENDED = u"keyAnimationEnded";

    using GUIMovie::GUIMovie;

    // Plays the film at this path as soon as those before it have ended.
    void play(const QString& sFilm);

protected:
    void init() override;

private:
    void onLoaded();
    void onEnd();

    // The film that plays, and those that wait.
    QStringList _films;
};
