/*
 * Loads the picture of a product by its name and paints it in the colours of the club's avatar. A
 * finished load and a change of the club both end in paint(), so the colours stay current without
 * a new load.
 */
#include "elements/merchandising/GUIMdseProductImage.h"

#include "core/events/ElementEvent.h"
#include "core/loader/AssetTable.h"
#include "core/ui/controls/GUIMovie.h"
#include "core/util/UtilsColor.h"
#include "elements/ClubColors.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/stores/DataStorage.h"

void GUIMdseProductImage::build()
{
    _movie = make<GUIMovie>(getContent());
    _movie->styleGUIMovie()->bCentered = true;
    _movie->styleGUIMovie()->nTimeFadeIn = 0;
    _movie->setSize(_width, _height);
    _movie->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUIMdseProductImage::onComplete});
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventClub::TYPE,
                                                        {this, &GUIMdseProductImage::paint});
}

void GUIMdseProductImage::loadImageByProductName(const QString& sProductName)
{
    const QString sPath = AssetsMdse.path(u"PRODUCTS__MDSE_PRODUCT_"_s + sProductName.toUpper());
    // The error is sent within this call, so a listener has to be added before the name is set.
    if (sPath.isEmpty())
        dispatchEvent(ElementEvent(ElementEvent::ERROR_EVENT, this));
    else
        _movie->loadMovie(sPath);
}

void GUIMdseProductImage::bGreyscale(bool bGreyscale)
{
    _movie->colorTransform(bGreyscale ? tint(UtilsColor::COLOR_GRAY_LIGHT) : ColorTransform());
}

void GUIMdseProductImage::onComplete()
{
    // The colours come first, so that a listener of COMPLETE_EVENT finds the picture already
    // painted.
    paint();
    dispatchEvent(ElementEvent(ElementEvent::COMPLETE_EVENT, this));
}

void GUIMdseProductImage::paint() { wearColors(_movie->getMovieClip(), DataStorage::dataClub()->dataAvatar.get()); }
