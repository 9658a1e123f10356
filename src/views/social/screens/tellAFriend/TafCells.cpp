#include "views/social/screens/tellAFriend/TafCells.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Given.h"
#include "elements/activity/GUIProfileActivityIndicator.h"
#include "elements/avatar/GUIAvatar.h"
#include "game/records/DataClub.h"
#include "game/records/DataNews.h"
#include "look/controls/GUIInstantRequester.h"

// The manager

CellTafManager::operator Value() const
{
    return recordOfGiven({{u"avatar"_s, avatar}, {u"alias"_s, alias}, {u"activity_status"_s, activity_status}});
}

void GUIDataGridCell_TafManager::build()
{
    constexpr double Edge = 6, Gap = 12, NameY = 7, NameHeight = 15, BarY = 26, BarWidth = 90, BarHeight = 9;
    _avatar = make<GUIAvatar>(this);
    _avatar->setSize(_height - 2 * Edge, _height - 2 * Edge);
    _avatar->move(Edge, Edge);
    Pen(this).drawRect(_height, 0, 1, _height, UtilsColor::COLOR_CONTAINER_LINE);
    const double x = _height + Gap;
    _txtAlias = makeText(this, {x, NameY, _width - x - Gap, NameHeight}, greyText().small());
    _activity = make<GUIProfileActivityIndicator>(this);
    _activity->setSize(BarWidth, BarHeight);
    _activity->move(x, BarY);
}

void GUIDataGridCell_TafManager::setValue(const Value& oValue)
{
    if (auto* avatar = oValue[u"avatar"_s].toObject<Data_v_avatar>())
        _avatar->setData(avatar);
    _txtAlias->setText(oValue[u"alias"_s].toText());
    _txtAlias->fitTextSize(StyleGUIText::getTextSize(StyleGUIText::STD_S));
    _activity->setData(oValue[u"activity_status"_s].toInt());
}

// Bonuses

void GUIDataGridCell_TafRewards::setValue(const Value& oValue)
{
    const Ref<Data_friend_invitation> before = std::exchange(_invitation, oValue.toObject<Data_friend_invitation>());
    const bool bAskedToDelete = std::exchange(_bAskedToDelete, false);
    // Keeps what is shown when the same invitation comes again: the button may just be asking the player whether to
    // delete it. After a refused deletion he gets a new button.
    if (!_invitation || (!bAskedToDelete && before && deeplyEqual(before->oData(), _invitation->oData())))
        return;
    if (const Ref<GUIElement> old = std::exchange(_content, nullptr))
        old->destroy();
    _content = make<GUIElement>(this);
    // An invitation can be deleted while nobody has accepted it, and when the friend has left the game again.
    const bool bCanDelete = _invitation->invitation_state == u"sent" || _invitation->v_fa_activity_status < 0;
    if (!bCanDelete)
        return buildRewards(*_invitation);
    const auto requester = make<GUIInstantRequester>(_content);
    requester->bFillsCell = true;
    requester->setSize(_width, _height);
    requester->setIcon(u"icons/waste_bin.swf"_s);
    requester->addEventListener(ElementEvent::ACTION_EVENT, {this, &GUIDataGridCell_TafRewards::onDelete});
}

void GUIDataGridCell_TafRewards::buildRewards(const Data_friend_invitation& invitation)
{
    constexpr double NotGained = 0.35, Top = 6;
    const double w = _width / 3, nIcon = _height * 0.4, yBelow = _height * 0.55;
    const auto picture = [&](double x, double y, double h, const QString& sUrl, std::optional<Rgb> nTint) {
        Ref<GUIImage> image = make<GUIImage>(_content);
        image->styleGUIImage()->bImageCentered = true;
        image->styleGUIImage()->nTimeFadeIn = 0;
        image->styleGUIImage()->bImageTinted = nTint.has_value();
        image->styleGUIImage()->nTintColor = nTint.value_or(0);
        image->setSize(w, h);
        image->move(x, y);
        image->loadImage(sUrl);
        return image;
    };
    for (const auto& [bGained, sIcon, x] :
         {std::tuple(invitation.gained_promopack, u"icons/tf_booster_mini.swf"_s, 0.0),
          std::tuple(invitation.earned_sq_spots, u"icons/tf_add_squadslot_mini.swf"_s, w)}) {
        const Ref<GUIImage> icon = picture(x, Top, nIcon, sIcon, {});
        if (bGained)
            picture(x, yBelow, nIcon / 2, u"icons/checkmark_on.swf"_s, UtilsColor::COLOR_KQ_GREEN);
        else
            icon->alpha(NotGained);
    }
    const Ref<GUIImage> star = picture(2 * w, Top, nIcon, u"icons/header_star.swf"_s, UtilsColor::COLOR_GOLD);
    const auto stars = makeText(_content, {2 * w, yBelow - 4, w, _height - yBelow}, greyText().small().center());
    // Despite its name, bought_stars counts the stars that this friend has brought the player.
    stars->setText(QString::number(invitation.bought_stars));
    if (invitation.gained_stars) {
        stars->setColor(UtilsColor::COLOR_TEXT_GREEN);
    } else {
        star->alpha(NotGained);
        stars->alpha(NotGained);
    }
}

void GUIDataGridCell_TafRewards::onDelete()
{
    _bAskedToDelete = true;
    _bus.dispatchMessage({TELL_A_FRIEND_DELETE, _invitation});
}
