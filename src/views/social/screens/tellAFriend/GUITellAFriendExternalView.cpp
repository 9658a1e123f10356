#include "views/social/screens/tellAFriend/GUITellAFriendExternalView.h"

#include "core/datas/DataVect.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "game/gateway/FriendsGateway.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataNews.h"
#include "look/panels/GUI_KQ_Content.h"

namespace {

constexpr double Edge = 16, Top = 20;

// A tile with a counter. Its icon can carry a tag in the corner.
struct Tile {
    qint64 Data_friend_invitation_highscore::*counter;
    Literal sIcon;
    Literal sTag;
    double nIconMargin;
};

constexpr Tile Tiles[] = {
    {&Data_friend_invitation_highscore::invited_friends, u"icons/tf_register_friend.swf", u"", 16},
    {&Data_friend_invitation_highscore::gained_promopacks, u"icons/tf_booster.swf", u"icons/tf_17_tag.swf", 12},
    {&Data_friend_invitation_highscore::gained_stars, u"icons/tf_stars.swf", u"", 8},
    {&Data_friend_invitation_highscore::earned_sq_spots, u"icons/tf_add_squadslot.swf", u"icons/tf_25_tag.swf", 16},
    {&Data_friend_invitation_highscore::v_friend_packs_earned, u"icons/tf_booster.swf", u"icons/tf_25_tag.swf", 12},
};

// Writes the text label_taf_counter_N for N = nText. The variable in that text is called N - 1.
void showCounter(GUIText& text, int nText, qint64 nValue)
{
    text.setLocaText(u"label_taf_counter_"_s + QString::number(nText),
                     Value::record({{QString::number(nText - 1), nValue}}));
    text.fitTextSize(StyleGUIText::getTextSize(StyleGUIText::STD));
}

} // namespace

void GUITellAFriendExternalView::build()
{
    GUI_KQ_Container::build();
    setLocaTitle(u"label_taf_stats"_s);
    NotificationSystem* const news = NotificationSystem::getInstance();
    news->addEventListener(GameNotificationEventFriendInvitationHighscore::TYPE,
                           {this, &GUITellAFriendExternalView::onNews});
    news->addEventListener(NotificationEvent::MISSED, {this, &GUITellAFriendExternalView::load});
    load();
}

void GUITellAFriendExternalView::load()
{
    // If this is refused, the panel says so by itself.
    _read.start(&FriendsGateway::invitationScore, {this, &GUITellAFriendExternalView::onLoaded}, {},
                u"get_highscore"_s);
}

// Shows what the invitations have brought. A player who has invited nobody yet has no record.
void GUITellAFriendExternalView::onLoaded(const Ref<DataVect>& rows)
{
    const Ref<Data_friend_invitation_highscore> counted = rows->getElement<Data_friend_invitation_highscore>();
    const double h = std::round((getContainerHeight() - 2 * Top - 4 * Edge) / std::size(Tiles));
    if (_counters.empty())
        for (int i = 0; i < int(std::size(Tiles)); ++i)
            addTile(i, Top + i * (h + Edge), h);
    showCounters(counted ? *counted : *newRecord<Data_friend_invitation_highscore>());
}

void GUITellAFriendExternalView::addTile(int nTile, double y, double h)
{
    constexpr double Inset = 6, TagWidth = 40, TagHeight = 14, Right = 12;
    const Tile& tile = Tiles[nTile];
    const double w = getContainerWidth() - 2 * Edge, nBox = h - 2 * Inset, x = nBox + Inset + Edge;
    const auto panel = [](KQSprite* parent, const QRectF& place) {
        const auto content = make<GUI_KQ_Content>(parent);
        content->styleGUIContent()->rounding.setAll(Style::ROUNDING());
        content->styleGUI_KQ_Content()->colorGradDescrBG = StyleGUI_KQ_Content::colorGradDescrLightDark();
        content->setSize(place.width(), place.height());
        content->move(place.x(), place.y());
        return content;
    };
    const auto picture = [](KQSprite* parent, const QRectF& place, const QString& sUrl) {
        const auto image = make<GUIImage>(parent);
        image->styleGUIImage()->bImageCentered = true;
        image->setSize(place.width(), place.height());
        image->move(place.x(), place.y());
        image->loadImage(sUrl);
    };
    const auto plate = panel(getContainer(), {Edge, y, w, h});
    if (Settings::FILTER_ON())
        plate->filters({DropShadowFilter{.distance = 3, .angle = 90, .alpha = 0.3, .blurX = 5, .blurY = 5}});
    KQSprite* const box = plate->getContainer();
    KQSprite* const iconBox = panel(box, {Inset, Inset, nBox, nBox})->getContainer();
    picture(iconBox, {tile.nIconMargin, tile.nIconMargin, nBox - 2 * tile.nIconMargin, nBox - 2 * tile.nIconMargin},
            tile.sIcon);
    if (!tile.sTag.text().isEmpty())
        picture(iconBox, {nBox - TagWidth - Inset, nBox - TagHeight - Inset, TagWidth, TagHeight}, tile.sTag);
    const double nText = w - x - Right;
    // The first tile has a second counter in place of an explanation.
    if (nTile == 0) {
        constexpr double TopSent = 20, TopInvited = 44;
        _txtSent = makeText(box, {x, TopSent, nText}, greyBoldText());
        _counters.push_back(makeText(box, {x, TopInvited, nText}, greyBoldText()));
        return;
    }
    constexpr double TopInfo = 14, TopCounter = 50;
    // The explanations begin with text_taf_info_3, that of the second tile.
    makeText(box, {x, TopInfo, nText}, noteText().lineSpacing(3), u"text_taf_info_"_s + QString::number(nTile + 2))
        ->fitInto(TopCounter - TopInfo);
    _counters.push_back(makeText(box, {x, TopCounter, nText}, greyBoldText()));
}

void GUITellAFriendExternalView::showCounters(const Data_friend_invitation_highscore& counted)
{
    // Text 1 counts what was sent. Those of the tiles follow from 2 on.
    showCounter(*_txtSent, 1, counted.v_send_email_invitations);
    for (std::size_t i = 0; i < _counters.size(); ++i)
        showCounter(*_counters[i], int(i) + 2, counted.*Tiles[i].counter);
}

void GUITellAFriendExternalView::onNews(const GameNotificationEventFriendInvitationHighscore& event)
{
    if (!_counters.empty())
        showCounters(*event.dataFriendInvitationHighscore());
}
