#include "elements/trophy/GUITrophy.h"

#include "controls/GUIFlag.h"
#include "core/events/ElementEvent.h"
#include "core/loader/AssetTable.h"
#include "core/ui/controls/GUIMovie.h"
#include "datas/DataCareer.h"
#include "elements/trophy/GUIBitmapNumber.h"
#include "runtime/media/Movie.h"

void GUITrophy::build()
{
    _movie = make<GUIMovie>(getContent());
    _movie->styleGUIMovie()->bCentered = true;
    _movie->styleGUIMovie()->nTimeFadeIn = 0;
    _movie->setSize(_width, _height);
    _movie->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUITrophy::onPicture});
}

void GUITrophy::setTrophyItem(const Ref<Data_trophy_item>& item, bool bWithReset)
{
    _dataTrophyItem = item;
    if (bWithReset) {
        _movie->reset();
        if (_overlay)
            _overlay->reset();
    }
    const bool bOther = item->is_kq_lumo_trophy && !item->kq_lumo_pic_url.isEmpty();
    const QString sPicture = item->asset_path + (bOther ? item->kq_lumo_pic_url : item->kq_pic_url);
    _bIsKnown = AssetsTrophies.contains(sPicture);
    const QString sMovie = _bIsKnown ? sPicture : u"trophies/trophy_dummy.swf"_s;
    if (sMovie == _movie->sMovie() && _movie->getMovieClip())
        onPicture();
    else
        _movie->loadMovie(sMovie);
}

void GUITrophy::onPicture()
{
    showOverlay();
    showNumber();
    showFlag();
}

void GUITrophy::showOverlay()
{
    const Data_trophy_item& item = *_dataTrophyItem;
    const QString& sFile = item.kq_lumo_overlay_url.isEmpty() ? item.kq_pic_overlay_url : item.kq_lumo_overlay_url;
    if (_overlay)
        _overlay->hide();
    if (sFile.isEmpty() || !_bIsKnown)
        return;
    // Takes the size of each picture that it loads.
    if (const Ref<GUIImage> old = std::exchange(_overlay, make<GUIImage>(getContent())))
        old->destroy();
    _overlay->styleGUIImage()->nTimeFadeIn = 0;
    _overlay->hide();
    _overlay->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUITrophy::onOverlay});
    _overlay->loadImage(item.asset_path + sFile);
}

void GUITrophy::onOverlay()
{
    const double nWidth = _overlay->width() * _movie->nScaleFactorX();
    _overlay->scaleX(_movie->nScaleFactorX());
    _overlay->scaleY(_movie->nScaleFactorY());
    _overlay->move((_width - nWidth) / 2, _movie->getMovieClip() ? _movie->getMovieClip()->y() : 0);
    _overlay->show();
}

void GUITrophy::showNumber()
{
    if (const Ref<GUIBitmapNumber> old = std::exchange(_number, nullptr))
        old->destroy();
    const Data_trophy_item& item = *_dataTrophyItem;
    const qint64 nNumber = item.counter > 0 ? item.counter : item.v_im_avg_strength;
    if (nNumber <= 0 || !_bIsKnown)
        return;
    _number = make<GUIBitmapNumber>(getContent());
    _number->sValue = QString::number(nNumber);
    _number->sAssetPath = (item.number_asset_path.isEmpty() ? item.asset_path : item.number_asset_path) + u"numbers/"_s;
    _number->nAssetScaleX = _movie->nScaleFactorX();
    _number->nAssetScaleY = _movie->nScaleFactorY();
    _number->setSize(_width, _height);
    _number->move(0, _movie->getMovieClip() ? _movie->getMovieClip()->y() : 0);
}

void GUITrophy::showFlag()
{
    if (const Ref<GUIFlag> old = std::exchange(_flag, nullptr))
        old->destroy();
    Movie* const movie = _movie->getMovieClip();
    auto* const place = movie && _bIsKnown ? as<Sprite>(movie->descendantByName(u"placeholder"_s)) : nullptr;
    if (!place)
        return;
    const QString& sCcode = _dataTrophyItem->pic_ccode;
    if (Node* const neutral = place->childByName(u"flag"_s))
        neutral->visible(sCcode.isEmpty());
    if (sCcode.isEmpty())
        return;
    const QSizeF room = place->bounds().size();
    _flag = make<GUIFlag>(place);
    _flag->styleGUIFlag()->bDrawGlowFilter = false;
    _flag->styleGUIFlag()->bDrawOutline = true;
    _flag->setSize(room.width() - 2);
    _flag->move((room.width() - _flag->width()) / 2, (room.height() - _flag->height()) / 2, true);
    _flag->setFlag(sCcode);
}
