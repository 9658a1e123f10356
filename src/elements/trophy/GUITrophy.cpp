/*
 * Shows a trophy's picture and lays an overlay, a number and a flag over it. setTrophyItem()
 * stores the row and picks the picture. The extras wait for onPicture(), because they take their
 * scale and place from the loaded clip. onPicture() runs when a load completes, or directly if the
 * right picture is there already, and it replaces the extras of the row before.
 */
#include "elements/trophy/GUITrophy.h"

#include "core/events/ElementEvent.h"
#include "core/loader/AssetTable.h"
#include "core/ui/controls/GUIMovie.h"
#include "elements/trophy/GUIBitmapNumber.h"
#include "game/records/DataCareer.h"
#include "look/controls/GUIFlag.h"
#include "runtime/media/Movie.h"

namespace {

// Empties the member before it destroys the element, so that nothing reached from destroy() finds
// the old element there. An empty member is left alone.
template <class Element>
void destroyAndForget(Ref<Element>& element)
{
    if (const Ref<Element> old = std::exchange(element, nullptr))
        old->destroy();
}

} // namespace

void GUITrophy::build()
{
    _movie = make<GUIMovie>(this);
    _movie->styleGUIMovie()->bCentered = true;
    _movie->styleGUIMovie()->nTimeFadeIn = 0;
    _movie->setSize(_width, _height);
    _movie->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUITrophy::onPicture});
}

// Needs build() to have run, since it works on _movie. The path is asset_path plus the name, and
// it must be in AssetsTrophies, otherwise the plain cup is taken.
void GUITrophy::setTrophyItem(const Ref<Data_trophy_item>& row, bool bWithReset)
{
    _dataTrophyItem = row;
    // Some trophies have a special picture, which replaces the usual one.
    const bool bIsSpecial = row->is_kq_lumo_trophy && !row->kq_lumo_pic_url.isEmpty();
    const QString sName = bIsSpecial ? row->kq_lumo_pic_url : row->kq_pic_url;
    QString sPath = row->asset_path + sName;
    if (sName.isEmpty() || !AssetsTrophies.contains(sPath))
        sPath = u"trophies/trophy_dummy.swf"_s;

    if (bWithReset)
        _movie->reset();
    // If the same picture is still loading, neither branch runs: its completion calls onPicture(),
    // which reads the newest row.
    if (_movie->sMovie() != sPath)
        _movie->loadMovie(sPath);
    else if (_movie->getMovieClip())
        // The picture is there already, but the number or the flag may be another one.
        onPicture();
}

void GUITrophy::onPicture()
{
    destroyAndForget(_overlay);
    destroyAndForget(_number);
    destroyAndForget(_flag);
    // The plain cup and still pictures bear neither a number nor a flag.
    if (!_movie->getMovieClip() || _movie->sMovie() == u"trophies/trophy_dummy.swf")
        return;
    showOverlay();
    showNumber();
    showFlag();
}

void GUITrophy::showOverlay()
{
    const Data_trophy_item& row = *_dataTrophyItem;
    const QString& sName = row.kq_lumo_overlay_url.isEmpty() ? row.kq_pic_overlay_url : row.kq_lumo_overlay_url;
    if (sName.isEmpty())
        return;
    // Stays hidden until onOverlay() has scaled it, so it is not seen at the wrong size or place.
    _overlay = make<GUIImage>(this);
    _overlay->styleGUIImage()->nTimeFadeIn = 0;
    _overlay->bIsVisible(false);
    _overlay->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUITrophy::onOverlay});
    _overlay->loadImage(row.asset_path + sName);
}

// Fits the overlay to the trophy: it is drawn for the trophy's own size, and from its upper edge.
void GUITrophy::onOverlay()
{
    // The width is multiplied by the scale before centring: an overlay 120 wide at scale 0.5 in a
    // trophy 200 wide lands at x = 70.
    const double nScaleX = _movie->nScaleFactorX();
    _overlay->scaleX(nScaleX);
    _overlay->scaleY(_movie->nScaleFactorY());
    _overlay->move((_width - _overlay->width() * nScaleX) / 2, _movie->getMovieClip()->y());
    _overlay->bIsVisible(true);
}

void GUITrophy::showNumber()
{
    const Data_trophy_item& row = *_dataTrophyItem;
    // A masters' trophy without a number of its own bears the cup's average strength.
    const qint64 nNumber = row.counter > 0 ? row.counter : row.v_im_avg_strength;
    if (nNumber <= 0)
        return;
    // The scales, path and value are set before setSize(), because the digits are made from them
    // then. The number 12 loads "1.swf" and "2.swf" from the folder "numbers/".
    _number = make<GUIBitmapNumber>(this);
    _number->sAssetPath = (row.number_asset_path.isEmpty() ? row.asset_path : row.number_asset_path) + u"numbers/"_s;
    _number->sValue = QString::number(nNumber);
    _number->nAssetScaleX = _movie->nScaleFactorX();
    _number->nAssetScaleY = _movie->nScaleFactorY();
    _number->move(0, _movie->getMovieClip()->y());
    _number->setSize(_width, _height);
}

void GUITrophy::showFlag() { _flag = putFlag(_movie->getMovieClip(), _dataTrophyItem->pic_ccode); }

// Does not remove a flag put there earlier; the caller keeps the returned one and destroys it, as
// onPicture() does.
Ref<GUIFlag> putFlag(const Sprite* picture, const QString& sCcode)
{
    auto* const place = as<Sprite>(picture->descendantByName(u"placeholder"_s));
    if (!place)
        return nullptr;
    Node* const own = place->descendantByName(u"flag"_s);
    // The picture's own flag is seen only without a country, so that two flags never lie on each
    // other.
    if (own)
        own->visible(sCcode.isEmpty());
    if (sCcode.isEmpty())
        return nullptr;
    // Measured before the new flag becomes a child of the place. In a box 40 wide the flag gets a
    // width of 38, which leaves 1 on either side.
    const QRectF box = place->bounds();
    const auto flag = make<GUIFlag>(place);
    flag->styleGUIFlag()->bDrawGlowFilter = false;
    flag->styleGUIFlag()->bDrawOutline = true;
    flag->setSize(box.width() - 2);
    flag->move(box.x() + (box.width() - flag->width()) / 2, box.y() + (box.height() - flag->height()) / 2,
               GUIElement::Rounded);
    flag->setFlag(sCcode);
    return flag;
}
