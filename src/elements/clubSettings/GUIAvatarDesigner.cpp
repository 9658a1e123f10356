#include "elements/clubSettings/GUIAvatarDesigner.h"

#include "core/datas/DataVect.h"
#include "core/events/ElementEvent.h"
#include "core/pools/SpritePool.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "core/util/Loading.h"
#include "elements/clubSettings/GUICustomAvatarUpload.h"
#include "elements/clubSettings/GUIDesignList.h"
#include "elements/clubSettings/GUIDesignLockBar.h"
#include "elements/clubSettings/GUILogoPreview.h"
#include "game/gateway/ClubGateway.h"
#include "game/records/DataClub.h"
#include "game/rules/Mapping.h"
#include "runtime/time/Tween.h"

namespace {

constexpr double Gap = 8;
constexpr Literal Uploading = u"upload_avatar";

Value numbered(const Value& nNumber) { return Value::record({{u"number"_s, nNumber}}); }

} // namespace

void GUIAvatarDesigner::build()
{
    _spParts = SpritePool::getSprite(getContent());
    _spParts->visible(false);
    const double nHalf = (_width - Gap) / 2, nBottom = _height - Style::BUTTON_HEIGHT() - Style::MARGIN_STD();

    const auto txtInfo = makeText(_spParts, {.w = nHalf}, noteText(), u"text_shirtinfo"_s);

    const double yList = std::ceil(txtInfo->textHeight()) + Gap;
    _contList = make<GUIInfoContainer>(_spParts);
    _contList->setSize(nHalf, nBottom - yList);
    _contList->move(0, yList);
    _contList->setLocaTitle(u"label_logo"_s);

    buildPreview(nHalf + Gap, nHalf, nBottom);
    _lockBar = GUIDesignLockBar::makeFor(this);
}

void GUIAvatarDesigner::buildPreview(double x, double nWidth, double nHeight)
{
    _preview = make<GUILogoPreview>(_spParts, GUILogoPreview::Place{.nLogo = 0.8, .nRaised = 6, .yShadow = 0.88});
    _upload = make<GUICustomAvatarUpload>(_spParts);
    for (GUIElement* const part : std::initializer_list<GUIElement*>{_preview, _upload}) {
        part->setSize(nWidth, nHeight);
        part->move(x, 0);
    }
    _upload->hide();
    _upload->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUIAvatarDesigner::onUploadEnd});
    _upload->addEventListener(ElementEvent::ERROR_EVENT, {this, &GUIAvatarDesigner::onUploadEnd});
}

void GUIAvatarDesigner::setData(const Ref<Data_club>& dataClub)
{
    _dataClub = dataClub;
    _preview->setData(dataClub->dataAvatar);
    if (!_designs && !_designsRead.isRunning())
        loadDesigns();
}

void GUIAvatarDesigner::loadDesigns()
{
    _designsRead.start(&ClubGateway::logoDesigns, {this, &GUIAvatarDesigner::onDesignsRead}, {}, u"get_avatars"_s);
}

void GUIAvatarDesigner::onDesignsRead(const Ref<DataVect>& rows)
{
    constexpr double Margin = 4;
    _designs = make<GUIDesignList>(_contList->getContainer());
    _designs->setSize(_contList->getContainerWidth() - 2 * Margin, _contList->getContainerHeight() - 2 * Margin);
    _designs->move(Margin, Margin);

    const QList<Ref<Data_logo_type>> designs = rows->getElements<Data_logo_type>();
    addPictureTile(designs.isEmpty());
    for (const Ref<Data_logo_type>& design : designs)
        addDesignTile(design, design == designs.last());

    const Data_v_avatar& logo = *_dataClub->dataAvatar;
    Ref<Data_logo_type> current;
    for (const Ref<Data_logo_type>& design : designs) {
        if (design->logo_type_id == double(logo.v_logo_type_id))
            current = design;
    }
    _designs->selectDesign(logo.standard_logo_active == 1 ? current : _ownPicture);
    _designs->scrollToSelection();
    _designs->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIAvatarDesigner::onTileSelected});
    // The design that the club has counts as chosen, even if it is locked. It is noted here, since onTileSelected()
    // does not choose a locked one.
    _dataLogoCurrent = as<Data_logo_type>(_designs->selectedDesign());
    onTileSelected();
    _spParts->visible(true);
}

void GUIAvatarDesigner::addPictureTile(bool bIsOnlyTile)
{
    constexpr double IconScale = 0.8;
    _ownPicture = newRecord<Data_logo_type>();
    _ownPicture->pic_url = _dataClub->dataAvatar->avatar;
    const auto pictureTile = _designs->addDesign(u"icons/header_shop.swf"_s, GLocale::getLang(u"label_logopremium"_s),
                                                 _ownPicture, bIsOnlyTile);
    // Makes the icon of this tile smaller. It would look larger than the logos in the other ones.
    const Ref<GUIImage>& icon = pictureTile->image();
    const double nFree = (1 - IconScale) / 2 * icon->width();
    icon->move(icon->x() + nFree, icon->y() + nFree);
    icon->resize(IconScale * icon->width(), IconScale * icon->height());
}

void GUIAvatarDesigner::addDesignTile(const Ref<Data_logo_type>& design, bool bIsLast)
{
    // The first tile is no design. So the number of tiles so far is also the number of this design, and its id: the
    // gateway counts them in the same order.
    const QString sLabel = GLocale::getLang(u"label_logostandard"_s, numbered(_designs->getNumOfTiles()));
    const auto tile =
        _designs->addDesign(Mapping::mapAvatarGroundToAssetLocation(design->pic_url), sLabel, design, bIsLast);
    tile->setLocked(design->locked == 1);
}

void GUIAvatarDesigner::onTileSelected()
{
    const auto row = as<Data_logo_type>(_designs->selectedDesign());
    if (!row)
        return;
    if (row == _ownPicture)
        return choosePicture();
    if (row->locked != 1)
        return chooseDesign(row);
    _lockBar->showAchievement(GLocale::getLang(u"label_achievement_"_s + row->achievement_name));
    if (row == _dataLogoCurrent)
        return;
    // A tap on a locked design does not choose it. The player only reads for a while what he must achieve for it: if
    // the bar stayed, it would seem to speak of the chosen design.
    constexpr double SecondsToRead = 5;
    _designs->selectDesign(_dataLogoCurrent);
    delayedCall(SecondsToRead, {_lockBar.get(), &GUIDesignLockBar::hide});
}

void GUIAvatarDesigner::choosePicture()
{
    _dataLogoCurrent = _ownPicture;
    _preview->hide();
    _lockBar->hide();
    _upload->setData(_dataClub);
    _upload->show();
    // A picture that the game has already becomes the club's logo at once. A new one does so when it has been sent.
    if (_upload->bCustomActive())
        _dataClub->dataAvatar->standard_logo_active = 0;
}

void GUIAvatarDesigner::chooseDesign(const Ref<Data_logo_type>& row)
{
    _dataLogoCurrent = row;
    Data_v_avatar& logo = *_dataClub->dataAvatar;
    logo.standard_logo_active = 1;
    logo.v_logo_type_id = qint64(row->logo_type_id);
    logo.v_logo_filename = row->pic_url;
    _preview->setData(_dataClub->dataAvatar);
    _preview->setLocaTitle(u"label_logo_number"_s, numbered(row->logo_type_id));
    _upload->hide();
    _preview->show();
    _lockBar->hide();
}

bool GUIAvatarDesigner::checkUploadNeeded() const
{
    return _dataLogoCurrent && _dataLogoCurrent == _ownPicture && _upload->checkUploadNeeded();
}

void GUIAvatarDesigner::triggerUpload()
{
    if (!checkUploadNeeded())
        return;
    Loading::getInstance()->show(Uploading);
    _upload->uploadImage();
}

void GUIAvatarDesigner::onUploadEnd(const ElementEvent& event)
{
    Loading::getInstance()->closePossibleLoading(Uploading);
    dispatchEvent(ElementEvent(event.type(), this));
}

// The designer may end before the answer to its upload, for example by a logout. The loading state ends with it.
void GUIAvatarDesigner::onDestroy()
{
    Loading::getInstance()->closePossibleLoading(Uploading);
    GUIElement::onDestroy();
}
