#include "elements/stadiumMap/GUIArenaStands.h"

#include "core/events/ElementEvent.h"
#include "elements/ClubColors.h"
#include "elements/stadiumMap/ArenaGround.h"
#include "elements/stadiumMap/GUITilePicture.h"
#include "elements/stadiumMap/TileGrid.h"
#include "game/records/DataClub.h"

void GUIArenaStands::init()
{
    hide();
    for (size_t i = 0; i < _parts.size(); ++i) {
        const ArenaGround::Part& part = ArenaGround::PARTS[i];
        // Each part keeps its place on the ground, whatever its picture's size.
        const auto ground = make<GUIElement>(this);
        ground->move(part.x * TileGrid::WIDTH_TILE, part.y * TileGrid::HEIGHT_TILE);
        _parts[i] = make<GUITilePicture>(ground);
        _parts[i]->nTiles(part.nTiles);
        _parts[i]->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUIArenaStands::onArrival});
        _parts[i]->addEventListener(ElementEvent::ERROR_EVENT, {this, &GUIArenaStands::onError});
    }
}

void GUIArenaStands::setData(const Pictures& pictures, const Ref<Data_v_avatar>& logo)
{
    _pictures = pictures;
    _logo = logo;
    std::ranges::transform(_pictures, _arrived.begin(),
                           [](const Picture& picture) { return picture.sPlain.isEmpty(); });
    // All parts but one must have a skin, since the pitch has none.
    _bIsSkinned = std::ranges::count_if(_pictures, [](const Picture& picture) { return picture.sSkin.isEmpty(); }) == 1;
    load();
}

void GUIArenaStands::setLogo(const Ref<Data_v_avatar>& logo)
{
    _logo = logo;
    for (const Ref<GUITilePicture>& part : _parts)
        paint(*part);
}

void GUIArenaStands::load()
{
    for (size_t i = 0; i < _parts.size(); ++i) {
        const Picture& picture = _pictures[i];
        _parts[i]->loadPicture(_bIsSkinned && !picture.sSkin.isEmpty() ? picture.sSkin : picture.sPlain);
    }
}

// Shows the plain pictures, since one of the famous stadium is missing.
void GUIArenaStands::onError()
{
    if (std::exchange(_bIsSkinned, false))
        load();
}

void GUIArenaStands::onArrival(const ElementEvent& event)
{
    const auto part = std::ranges::find(_parts, event.element());
    paint(**part);
    // A part comes twice if its plain picture follows that of the famous stadium, see onError().
    const bool bIsReplaced = std::exchange(_arrived[size_t(part - _parts.begin())], true);
    if (bIsReplaced || std::ranges::count(_arrived, false) > 0)
        return;
    show();
    dispatchEvent(ElementEvent(ElementEvent::COMPLETE_EVENT, this));
}

int GUIArenaStands::partUnderPointer() const
{
    // The last part lies on top.
    for (int i = int(_parts.size()) - 1; i >= 0; --i)
        if (_parts[i]->pixelHitTest())
            return i;
    return -1;
}

void GUIArenaStands::paint(const GUITilePicture& picture) const { wearColors(picture.getMovieClip(), _logo.get()); }
