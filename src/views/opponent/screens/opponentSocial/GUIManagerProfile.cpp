#include "views/opponent/screens/opponentSocial/GUIManagerProfile.h"

#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "elements/activity/GUIOnlineStatus.h"
#include "game/records/DataClub.h"
#include "game/rules/UtilsLoca.h"
#include "look/controls/GUIFlag.h"

namespace {

struct Relation {
    QString sIcon;
    QString sLocaId;
};

// Returns how the manager stands to the player. For a stranger both texts are null.
Relation relationOf(const Data_account& manager)
{
    // The status of a manager who has come into the game by the player's invitation.
    constexpr int HasJoined = 1;
    if (manager.v_tell_a_friend_status == HasJoined)
        return {u"menu/ab_tell_a_friend.swf"_s, u"label_recruted"_s};
    if (manager.v_buddy_status == u"buddy")
        return {u"menu/ab_friend_list.swf"_s, u"label_your_friend"_s};
    if (manager.v_buddy_status == u"ignore")
        return {u"icons/external_ignore_player.swf"_s, u"label_ignored"_s};
    return {};
}

} // namespace

void GUIManagerProfile::build()
{
    constexpr double Edge = 12, Picture = 92, Flag = 36, Icon = 15, Gap = 8, Line = 22;
    GUI_KQ_Content::build();
    KQSprite* const box = getContainer();
    const auto frame = make<GUI_KQ_Content>(box);
    frame->setSize(Picture, Picture);
    frame->move(Edge, Edge);
    const auto silhouette = make<GUIImage>(frame->getContainer());
    silhouette->styleGUIImage()->bImageCentered = true;
    silhouette->setSize(Picture, Picture);
    silhouette->loadImage(u"images/shadow_silhouette.swf"_s);
    _online = make<GUIOnlineStatus>(box);
    _online->setSize(GUIOnlineStatus::SIZE, GUIOnlineStatus::SIZE);
    _online->move(Edge + Picture - GUIOnlineStatus::SIZE / 2, Edge - GUIOnlineStatus::SIZE / 2);

    _flag = make<GUIFlag>(box);
    _flag->setSize(Flag);
    _flag->move(_width - Flag - Edge, Edge);
    const double x = Edge + Picture + 2 * Gap, w = _flag->x() - x - Gap;
    const double yAlias = Edge + 2, yNickname = yAlias + Line, yRelation = yNickname + Line + Gap;
    _txtAlias = makeText(box, {x, yAlias, w}, greyBoldText().large());
    _txtNickname = makeText(box, {x, yNickname, w}, greyText());
    _imgRelation = make<GUIImage>(box);
    _imgRelation->styleGUIImage()->bImageCentered = true;
    _imgRelation->styleGUIImage()->tint(UtilsColor::COLOR_TEXT_LIGHTGREY);
    _imgRelation->setSize(Icon, Icon);
    _imgRelation->move(x, yRelation);
    _txtRelation = makeText(box, {x + Icon + Gap, yRelation, _width - x - Icon - Gap - Edge, Icon},
                            colorText(UtilsColor::COLOR_TEXT_LIGHTGREY).small());
    const double yInfo = 2 * Edge + Picture;
    makeText(box, {Edge, yInfo, _width - 2 * Edge}, noteText().lineSpacing(3), u"text_social_info"_s)
        ->fitInto(_height - yInfo - Gap);
}

void GUIManagerProfile::setData(const Data_account& manager)
{
    _online->setStatus(manager.v_online);
    _txtAlias->setText(manager.alias);
    // The nickname is one of the game's own, such as "champion".
    _txtNickname->setLocaText(u"label_nick_"_s + (manager.v_nickname.isEmpty() ? u"no_nick"_s : manager.v_nickname));
    for (const Ref<GUIText>& text : {_txtAlias, _txtNickname})
        text->fitIntoLine();
    // The code of his language ends with his country: "de_AT".
    _flag->setFlag(UtilsLoca::splitLcode(manager.v_main_lcode));
    showRelation(manager);
}

void GUIManagerProfile::showRelation(const Data_account& manager)
{
    const Relation relation = relationOf(manager);
    const bool bIsRelated = !relation.sLocaId.isNull();
    _imgRelation->bIsVisible(bIsRelated);
    _txtRelation->bIsVisible(bIsRelated);
    if (!bIsRelated)
        return;
    _imgRelation->loadImage(relation.sIcon);
    _txtRelation->setLocaText(relation.sLocaId);
    _txtRelation->fitIntoLine();
}
