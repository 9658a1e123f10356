#include "core/ui/controls/GUIMovie.h"

#include "runtime/media/Movie.h"
#include "runtime/media/PictureLoader.h"

GUIPictureBase::Appearance GUIMovie::appearance() const
{
    return {_styleGUIMovie->bCentered, _styleGUIMovie->bShowAfterLoading, _styleGUIMovie->nTimeFadeIn};
}

void GUIMovie::loadMovie(const QString& sMovie)
{
    if (sMovie.isEmpty() || sMovie == _sMovie)
        return;
    _sMovie = sMovie;
    removePicture();
    if (!_loader)
        _loader = make<PictureLoader>();
    // Some paths of the server are written for another system.
    _loader->load(QString(sMovie).replace(u'\\', u'/'), {this, &GUIMovie::onLoaded}, {this, &GUIMovie::onError});
}

void GUIMovie::onLoaded(Node* movie)
{
    setPicture(movie);
    // This goes by appearance(), so the movie may stay hidden.
    showPicture();
}

void GUIMovie::reset(bool bHard)
{
    _sMovie = QString();
    if (!bHard)
        return;
    removePicture();
    if (_loader)
        _loader->stop();
}

Movie* GUIMovie::getMovieClip() const { return as<Movie>(_picture); }
