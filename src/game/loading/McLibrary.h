#pragma once

#include "runtime/base/Event.h"

#include <QHash>

class Movie;
class PictureLoader;

// Animations that must start without delay when the player opens a booster pack or watches an ad: loaded ahead, and handed to the
// screen that plays them.
class McLibrary : public EventDispatcher {
public:
    // Nothing is on its way any more.
    static constexpr Literal ASSET_LOAD_READY = u"ASSET_LOAD_READY";

    static McLibrary* getInstance();
    ~McLibrary() override;

    // Loads those that are always needed, once.
    void LibraryInit();
    bool bInit() const { return _bInit; }

    // Loads the animation of a path. Further copies are kept under the path followed by their number.
    void setMovie(const QString& sName, int nCount = 0);
    // The same object for whoever asks: who adds it to his display takes it out of that of another. None while it is not there,
    // and then it is loaded.
    Movie* getMovie(const QString& sName);
    void disposeMovie(const QString& sName) { _movies.remove(sName); }
    void disposeAll() { _movies.clear(); }

private:
    QHash<QString, Ref<Movie>> _movies;
    QHash<QString, Ref<PictureLoader>> _loads;
    bool _bInit = false;
};
