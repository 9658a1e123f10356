#pragma once

#include "core/ui/controls/GUIPictureBase.h"

class Movie;
class PictureLoader;

class StyleGUIMovie : public Object {
public:
    // Fits the movie into the element and centres it; else it is stretched.
    bool bCentered = false;
    // Off: the owner shows it.
    bool bShowAfterLoading = true;
    // Seconds; 0 for none.
    double nTimeFadeIn = 0.5;
};

// Shows a picture that moves, and whose parts and frames its owner can reach:
//
//     _movie->loadMovie(sTrophy);
//     … on ElementEvent::COMPLETE_EVENT
//     _movie->getMovieClip()->frame(2);
class GUIMovie : public GUIPictureBase {
public:
    using GUIPictureBase::GUIPictureBase;

    // The one before goes at once. No path, the empty one and the present one do nothing.
    void loadMovie(const QString& sMovie);
    const QString& sMovie() const { return _sMovie; }
    // The same path loads again. Hard: what is shown goes, too.
    void reset(bool bHard = false);

    // None before it is there, and for photos.
    Movie* getMovieClip() const;
    // Of the movie in the element.
    double nScaleFactorX() const { return _picture ? _picture->scaleX() : 1; }
    double nScaleFactorY() const { return _picture ? _picture->scaleY() : 1; }

    const Ref<StyleGUIMovie>& styleGUIMovie() const { return _styleGUIMovie; }

protected:
    Arrival arrival() const override;

private:
    void onLoaded(Node* movie);

    Ref<StyleGUIMovie> _styleGUIMovie = make<StyleGUIMovie>();
    Ref<PictureLoader> _loader;
    QString _sMovie;
};
