#include "elements/clubSettings/GUICustomAvatarUpload.h"

#include "core/config/Config.h"
#include "core/config/WireNames.h"
#include "core/events/ElementEvent.h"
#include "core/manager/PopupManager.h"
#include "core/pools/SpritePool.h"
#include "core/remoteservice/AMFPHPNetConnection.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "elements/avatar/GUIAvatar.h"
#include "game/records/DataClub.h"
#include "look/controls/MakeButton.h"
#include "runtime/media/PictureLoader.h"
#include "runtime/media/PixelFile.h"
#include "runtime/net/HttpTransfer.h"
#include "runtime/time/SideWork.h"
#include "runtime/window/Device.h"

namespace {

constexpr double Footer = 64;

// Returns the word "pictures" with those kinds of files.
QString kindsOfPictures(const QString& sKinds)
{
    return GLocale::getLang(u"label_upload_type_img"_s, Value::record({{u"0"_s, sKinds}}));
}

// Returns the kinds of pictures that the player can choose, and their largest size. Every language writes these in the
// same way.
QString whatIsTaken()
{
    return kindsOfPictures(u"PNG, JPEG"_s) + u"\n≤ %1 MP, ≤ %2 MB"_s.arg(PixelFile::MostOfPhoto / 1024 / 1024)
                                                 .arg(GUICustomAvatarUpload::MAX_BYTES_CHOSEN / 1024 / 1024);
}

void tellFailure(const QString& sText)
{
    PopupManager::showMessagePopup(sText, GLocale::getLang(u"label_error_caps"_s));
}

} // namespace

GUICustomAvatarUpload::GUICustomAvatarUpload(Sprite* spParent) : GUIDesignPreview(spParent, Footer) {}

void GUICustomAvatarUpload::build()
{
    constexpr double Gap = 4;
    GUIDesignPreview::build();
    setLocaTitle(u"label_logopremium"_s);
    const QRectF box = board();
    const double nSide = 0.8 * std::min(box.width(), box.height());
    const QPointF corner = box.center() - QPointF(nSide, nSide) / 2;
    _imgLogo = make<GUIImage>(getContainer());
    _imgLogo->styleGUIImage()->bImageCentered = true;
    _imgLogo->setSize(nSide, nSide);
    _imgLogo->move(corner.x(), corner.y(), Rounded);
    _spChosen = SpritePool::getSprite(getContainer());
    _spChosen->x(corner.x());
    _spChosen->y(corner.y());

    const auto txtTaken = makeText(getContainer(), {}, greyText().size(StyleGUIText::STD_XS).wrapped());
    const auto btnChoose =
        makeButton(getContainer(), {}, u"label_select_caps"_s, {this, &GUICustomAvatarUpload::onChoose});
    btnChoose->move(box.right() - btnChoose->width(),
                    box.bottom() + (getContainerHeight() - box.bottom() - btnChoose->height()) / 2, Rounded);
    txtTaken->setSize(btnChoose->x() - box.x() - Gap);
    txtTaken->setText(whatIsTaken());
    txtTaken->move(box.x(), btnChoose->y() + (btnChoose->height() - txtTaken->textHeight()) / 2, Rounded);
}

void GUICustomAvatarUpload::setData(const Ref<Data_club>& dataClub)
{
    _dataClub = dataClub;
    _imgLogo->loadImage(bCustomActive() ? GUIAvatar::customLogo(*dataClub->dataAvatar)
                                        : u"avatar/standard_logo_user_upload.swf"_s);
}

bool GUICustomAvatarUpload::bCustomActive() const { return _dataClub && !_dataClub->dataAvatar->avatar.isEmpty(); }

void GUICustomAvatarUpload::onChoose()
{
    const QString sPatterns = u"*.png; *.jpg; *.jpeg"_s;
    chooseFile({{kindsOfPictures(sPatterns), sPatterns}}, {this, &GUICustomAvatarUpload::onChosen});
}

void GUICustomAvatarUpload::onChosen(const ChosenFile& file)
{
    if (file.location.isEmpty())
        return;
    // Of two choices the later one counts.
    if (_reading)
        _reading->stop();
    startWaiting();
    const auto logo = std::make_shared<QByteArray>();
    _reading = SideWork::start([=] { *logo = smallPngOf(contentOf(file, MAX_BYTES_CHOSEN), MAX_SIDE, MAX_BYTES); },
                               {this, [=, this] { onRead(*logo); }});
}

void GUICustomAvatarUpload::onRead(const QByteArray& logo)
{
    _reading = nullptr;
    stopWaiting();
    const bool bSends = std::exchange(_bSendsWhenRead, false);
    if (logo.isEmpty()) {
        tellFailure(whatIsTaken());
        if (bSends)
            dispatchEvent(ElementEvent(ElementEvent::ERROR_EVENT, this));
        return;
    }
    _content = logo;
    const Ref<Node> picture = pictureFrom(logo);
    _spChosen->removeChildren();
    _spChosen->addChild(picture);
    fitPicture(picture, _imgLogo->width(), _imgLogo->height(), GUIPictureBase::Centered);
    _imgLogo->hide();
    if (bSends)
        uploadImage();
}

void GUICustomAvatarUpload::uploadImage()
{
    if (_reading) {
        _bSendsWhenRead = true;
        return;
    }
    HttpTransfer::post(
        Config::GAME_HOST() + wire::LOGO_UPLOAD,
        HttpBody::upload(Value::record({{u"club_id"_s, _dataClub->club_id}}),
                         {.field = u"logo"_s, .name = u"logo.png"_s, .content = _content}),
        {.onDone = {this, &GUICustomAvatarUpload::onSent}, .onFailure = {this, &GUICustomAvatarUpload::onFailed}},
        AMFPHPNetConnection::getInstance()->httpHeaders())
        ->isSave(true);
}

void GUICustomAvatarUpload::onSent()
{
    _content.clear();
    dispatchEvent(ElementEvent(ElementEvent::COMPLETE_EVENT, this));
}

void GUICustomAvatarUpload::onFailed()
{
    tellFailure(GLocale::getLang(u"text_error_general"_s));
    dispatchEvent(ElementEvent(ElementEvent::ERROR_EVENT, this));
}
