#include "game/loading/McLibrary.h"

#include "runtime/base/Single.h"
#include "runtime/media/Movie.h"
#include "runtime/media/PictureLoader.h"

McLibrary* McLibrary::getInstance() { return single<McLibrary>(); }
McLibrary::~McLibrary() = default;

void McLibrary::LibraryInit()
{
    if (std::exchange(_bInit, true))
        return;
    // Only the coin is taken from here. The booster pack loads its fire itself, which goes faster once the drawing has
    // been read here. The buttons are shown nowhere at present.
    setMovie(u"animation/AdSales_ButtonAnimation.swf"_s, 1);
    setMovie(u"animation/AdSales_ButtonAnimation.swf"_s, 2);
    setMovie(u"animation/AdSales_CoinAnimation.swf"_s);
    setMovie(u"booster/Boosterpack_fire_animation.swf"_s);
}

void McLibrary::setMovie(const QString& sName, int nCount)
{
    const QString sKey = nCount == 0 ? sName : sName + QString::number(nCount);
    const auto store = [this, sKey](Node* picture) {
        // The loader is calling this function, and must live until it returns.
        const Ref<PictureLoader> held = _loads.take(sKey);
        if (auto* const movie = as<Movie>(picture)) {
            // The animation stands still until the screen that shows it starts it.
            stopMovies(movie);
            _movies.insert(sKey, movie);
        }
        if (_loads.isEmpty())
            dispatchEvent(Event(ASSET_LOAD_READY));
    };
    const Ref<PictureLoader> loader = _loads[sKey] = make<PictureLoader>();
    loader->load(sName, {this, store}, {this, [store] { store(nullptr); }});
}

Movie* McLibrary::getMovie(const QString& sName)
{
    if (const Ref<Movie> movie = _movies.value(sName))
        return movie;
    if (!_loads.contains(sName))
        setMovie(sName);
    return nullptr;
}
