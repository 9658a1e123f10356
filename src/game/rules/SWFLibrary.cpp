#include "game/rules/SWFLibrary.h"

#include "core/loader/ImageLoader.h"
#include "runtime/base/Single.h"
#include "runtime/display/BitmapNode.h"

// The icons that are read ahead, in this order.
static constexpr Literal Icons[] = {
    u"icons/liveticker_goalicon.swf",
    u"icons/card_red.swf",
    u"icons/card_yellow_red.swf",
    u"icons/card_yellow.swf",
    u"icons/exchange_player.swf",
    u"icons/player_injured.swf",
    u"icons/talent.swf",
    u"shirt/players_silhouette.swf",
    u"icons/talent_dribbling.swf",
    u"icons/talent_endurance.swf",
    u"icons/talent_creativity.swf",
    u"icons/talent_freekick.swf",
    u"icons/talent_goalgetter.swf",
    u"icons/talent_header.swf",
    u"icons/talent_kp_kill11.swf",
    u"icons/talent_kp_playmaker.swf",
    u"icons/talent_kp_reflex.swf",
    u"icons/talent_penalty.swf",
    u"icons/talent_quickness.swf",
    u"icons/talent_shot.swf",
    u"icons/talent_slot.swf",
    u"icons/team_spirit.swf",
    u"icons/talent_cross.swf",
    u"icons/talent_corner.swf",
    u"icons/liveticker_rarity_common.swf",
    u"icons/liveticker_rarity_uncommon.swf",
    u"icons/liveticker_rarity_rare.swf",
    u"icons/liveticker_rarity_ultrarare.swf",
    u"icons/checkmark_off.swf",
};

// The pixels for each point of an icon, which is sharp on finer screens as well.
static constexpr int Density = 2;

// An icon that is being read, or has been.
class SWFLibrary::Icon : public Object {
public:
    Icon(const QString& sPath, bool bDebug) : _sPath(sPath), _bDebug(bDebug) {}

    void load()
    {
        log("is read");
        ImageLoader::loadImage(_sPath, {this, &Icon::onLoaded});
    }
    const Ref<Bitmap>& bitmap() const { return _bitmap; }

private:
    void onLoaded(Node* picture)
    {
        log("has come");
        const QRectF area = picture->bounds();
        _bitmap = make<Bitmap>(int(std::ceil(Density * area.width())), int(std::ceil(Density * area.height())));
        _bitmap->draw(picture,
                      QTransform::fromTranslate(-area.x(), -area.y()) * QTransform::fromScale(Density, Density));
    }
    void log(const char* sStep) const
    {
        if (_bDebug)
            qInfo("SWFLibrary: %s %s", qUtf8Printable(_sPath), sStep);
    }

    const QString _sPath;
    const bool _bDebug;
    Ref<Bitmap> _bitmap;
};

SWFLibrary* SWFLibrary::getInstance() { return single<SWFLibrary>(); }

void SWFLibrary::LibraryInit(bool bDebug)
{
    if (std::exchange(_bInit, true))
        return;
    _bDebug = bDebug;
    for (const Literal& sIcon : Icons)
        setTexture(sIcon);
}

void SWFLibrary::setTexture(const QString& sPath)
{
    Ref<Icon>& icon = _icons[sPath];
    if (!icon)
        icon = make<Icon>(sPath, _bDebug);
    icon->load();
}

Ref<Node> SWFLibrary::getTexture(const QString& sPath)
{
    const Ref<Icon> icon = _icons.value(sPath);
    if (!icon || !icon->bitmap()) {
        setTexture(sPath);
        return nullptr;
    }
    const auto copy = make<BitmapNode>(make<Bitmap>(icon->bitmap()->image()));
    copy->scaleX(1.0 / Density);
    copy->scaleY(1.0 / Density);
    return copy;
}

void SWFLibrary::freeBitmaps()
{
    _icons.clear();
    _bInit = false;
}
