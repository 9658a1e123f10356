#include "frame/news/container/NoticeEventContainers.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/loader/AssetTable.h"
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "core/ui/container/GUIBlittedScrollPane.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/text/GUITextHtml.h"
#include "core/ui/text/MakeText.h"
#include "elements/trainingReport/GUITrainingsReportStatsAndMentor.h"
#include "frame/support/GUIWindowAppRatingSupport.h"
#include "game/gateway/FriendsGateway.h"
#include "game/gateway/NewsGateway.h"
#include "game/records/DataNews.h"
#include "game/records/DataTraining.h"
#include "game/rules/UtilsGame.h"
#include "look/controls/GUIOrderButton.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/MakeButton.h"
#include "runtime/window/Device.h"

namespace {

Ref<GUIImage> makePicture(Sprite* spParent, const QString& sPath, double nWidth, double nHeight)
{
    const auto picture = make<GUIImage>(spParent);
    picture->styleGUIImage()->bImageCentered = true;
    picture->styleGUIImage()->nTimeFadeIn = 0;
    picture->setSize(nWidth, nHeight);
    picture->loadImage(sPath);
    return picture;
}

} // namespace

// System news

void SystemNewsEventContainer::buildHeader()
{
    constexpr double MaxHeight = 478;
    const double w = _width - 2 * Margin;
    const bool bIsAbove = event().v_sys_event_image_pos == u"top",
               bIsBelow = event().v_sys_event_image_pos == u"bottom";
    const bool bHasPicture = !event().v_sys_event_image.isEmpty() && (bIsAbove || bIsBelow);
    const Ref<KQSprite> page = SpritePool::getSprite(this);
    const auto text = makeText<GUITextHtml>(page, {0, 0, w}, greyText().wrapped().lineSpacing(3));
    text->setText(getEventText());
    double nHeight = text->textHeight() + 4;
    if (bHasPicture) {
        const double nRatio = event().v_sys_event_image_ratio > 0 ? event().v_sys_event_image_ratio : 0.5;
        const Ref<GUIImage> picture =
            makePicture(page, u"sysNews/"_s + event().v_sys_event_image, w, std::round(w * nRatio));
        if (bIsAbove)
            text->move(0, picture->height() + Gap);
        else
            picture->move(0, nHeight + Gap);
        nHeight += picture->height() + Gap;
    }
    const double y = below(12);
    if (bIsInBubble() && nHeight > MaxHeight) {
        const auto pane = make<GUIBlittedScrollPane>(this);
        pane->setSize(w + Margin, MaxHeight);
        pane->move(Margin, y);
        pane->getContainer()->addChild(page);
        pane->update();
        return endAt(y + MaxHeight);
    }
    page->x(Margin);
    page->y(y);
    endAt(y + nHeight);
}

// Whether the player likes the game

void AppRatingEventContainer::buildButtons()
{
    if (!bIsInBubble())
        return;
    _btnYes = makeButton(this, {}, u"label_yes_caps"_s, {this, &AppRatingEventContainer::onYes});
    _btnNo = makeButton(this, {}, u"label_no_caps"_s, {this, &AppRatingEventContainer::onNo});
    _btnYes->move(0, below());
    _btnNo->move(_width - _btnNo->width(), below());
    endAt(below() + _btnYes->height());
}

void AppRatingEventContainer::onYes() { tellAnswered({this, &AppRatingEventContainer::openStore}); }
void AppRatingEventContainer::onNo() { tellAnswered({this, &AppRatingEventContainer::openFeedback}); }

void AppRatingEventContainer::tellAnswered(const ResponseCallback& onTold)
{
    _tellingCall.start(NewsGateway::answerAppRating(), onTold);
}

void AppRatingEventContainer::openStore() { openAddress(UtilsMobile::getAppStoreUrl()); }

void AppRatingEventContainer::openFeedback()
{
    make<GUIWindowAppRatingSupport>();
    endEvent();
}

// The other game

void KqVomoTeaserEventContainer::buildContent()
{
    constexpr double Height = 300, Radius = 10, Inset = 20;
    const double y = below(), w = _width - 2 * Margin;
    Pen(ShapePool::getShape(this))
        .drawRoundRect(Margin, y, w, Height, Rounding(Radius, Radius, Radius, Radius), UtilsColor::COLOR_GRAY_LIGHT);
    makePicture(this, u"images/kq_vomo_teaser.swf"_s, w - 2 * Inset, Height - 2 * Inset)
        ->move(Margin + Inset, y + Inset);
    endAt(y + Height);
    std::vector<GUIElement*> badges;
    for (const QString& sPicture : {u"images/shop_badge_google.swf"_s, u"images/shop_badge_apple.swf"_s}) {
        const Ref<GUIImage> badge = makePicture(this, sPicture, Style::BUTTON_WIDTH(), Style::BUTTON_HEIGHT());
        badge->setClickable(true);
        badge->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &KqVomoTeaserEventContainer::onStore});
        badges.push_back(badge);
    }
    addRow(badges);
}

void KqVomoTeaserEventContainer::onStore() { openAddress(UtilsMobile::getKqVomoAppStoreUrl()); }

// The training

void TrainingReportEventContainer::buildContent()
{
    constexpr double Height = 200;
    const auto* report = as<Data_training_report>(event().dataEntity);
    if (!report)
        return;
    const auto grid = make<GUITrainingsReportStatsAndMentorDatagrid>(this);
    grid->setSize(_width - 2 * Margin, Height);
    grid->setData(*report);
    addRow({grid});
}

// Premium days

void StuffBoughtContainer::buildHeader()
{
    constexpr double Width = 74, Height = 80;
    const QString sPicture = AssetsShop.path(u"KQ_PREMIUM_"_s + eventValue(u"days"_s).toText());
    addText(getEventText(), sPicture.isNull() ? Ref<GUIImage>() : makePicture(this, sPicture, Width, Height));
}

// Several clubs

void TopManagerEventContainer::buildContent()
{
    constexpr double Height = 200;
    _picture = make<GUIImage>(this);
    // The picture is not shared with others, since the labels are written into parts of it.
    _picture->styleGUIImage()->bImageCentered = _picture->styleGUIImage()->bUseSimpleLoader = true;
    _picture->styleGUIImage()->nTimeFadeIn = 0;
    _picture->setSize(_width - 2 * Margin, Height);
    _picture->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &TopManagerEventContainer::labelButtons});
    _picture->loadImage(u"images/event_topmanager.swf"_s);
    addRow({_picture});
}

void TopManagerEventContainer::labelButtons()
{
    const auto label = [&](const QString& sPart, const QString& sLocaId) {
        const Ref<Sprite> part =
            _picture->spImage() ? as<Sprite>(_picture->spImage()->descendantByName(sPart)) : nullptr;
        if (!part)
            return;
        // The part is a point, where the label has the middle of its upper edge.
        const QPointF anchor = part->bounds().center();
        const auto text = makeText(part, {}, whiteText().size(StyleGUIText::STD_XXS).bold(), sLocaId);
        text->move(anchor.x() - text->textWidth() / 2., anchor.y(), Rounded);
    };
    label(u"text1"_s, u"label_logout_caps"_s);
    label(u"text2"_s, u"label_new_club_caps"_s);
}

// A friend

void FriendRequestEventContainer::buildContent()
{
    const auto add = [&](const QString& sLocaId, void (FriendRequestEventContainer::*onClick)()) {
        const Ref<GUI_KQ_Button> button = makeButton<GUIOrderButton<>>(this, {}, sLocaId);
        button->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, onClick});
        addRow({button});
        _buttons.push_back(button);
    };
    add(u"label_accept_caps"_s, &FriendRequestEventContainer::onAccept);
    add(u"label_deny_caps"_s, &FriendRequestEventContainer::onDeny);
    // In the log there is no bubble that this button could close.
    if (bIsInBubble())
        add(u"label_later_caps"_s, &FriendRequestEventContainer::onLater);
}

void FriendRequestEventContainer::onAccept() { answer(&FriendsGateway::accept); }

void FriendRequestEventContainer::onDeny() { answer(&FriendsGateway::refuse); }

void FriendRequestEventContainer::answer(Order (*order)(qint64 nRequest, qint64 nManager))
{
    enableButtons(false);
    _answering.start(order(eventValue(u"buddylist_id"_s).toUInt(), eventValue(u"buddy_account_id"_s).toUInt()),
                     {this, &FriendRequestEventContainer::onAnswered}, {this, &FriendRequestEventContainer::onRefused});
}

void FriendRequestEventContainer::onRefused() { enableButtons(true); }

void FriendRequestEventContainer::enableButtons(bool bEnable)
{
    for (const Ref<GUI_KQ_Button>& button : _buttons)
        enableIf(button, bEnable);
}

void FriendRequestEventContainer::onJump()
{
    // Comes first: the jump closes the bubble, and would keep the request among the news.
    endEvent();
    SimpleEventContainer::onJump();
}
