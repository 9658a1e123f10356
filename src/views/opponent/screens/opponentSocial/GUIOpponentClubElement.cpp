#include "views/opponent/screens/opponentSocial/GUIOpponentClubElement.h"

#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "elements/activity/GUIOnlineStatus.h"
#include "elements/avatar/GUIAvatar.h"
#include "game/records/DataClub.h"
#include "look/controls/GUIFlag.h"

GUIOpponentClubElement::GUIOpponentClubElement(Sprite* spParent, const Ref<Data_account_club>& club,
                                               bool bDrawOnlineStatus)
    : GUI_KQ_Content(spParent),
      _club(club),
      _bDrawOnlineStatus(bDrawOnlineStatus)
{}

void GUIOpponentClubElement::init()
{
    GUI_KQ_Content::init();
    styleGUIContent()->rounding.setAll(Style::ROUNDING());
    styleGUI_KQ_Content()->colorGradDescrBG = StyleGUI_KQ_Content::colorGradDescrLightDark();
}

void GUIOpponentClubElement::build()
{
    constexpr double Edge = 18, Top = 8, Flag = 24, Dot = 6, Gap = 6, Level = 13;
    GUI_KQ_Content::build();
    KQSprite* const box = getContainer();
    const double nAvatar = _height - 2 * Top, yFigures = _height / 2 + 4;
    const auto avatar = make<GUIAvatar>(box);
    avatar->setSize(nAvatar, nAvatar);
    avatar->move(Edge, Top);
    avatar->setData(_club->v_dataAvatar);

    const auto flag = make<GUIFlag>(box);
    flag->setSize(Flag);
    flag->move(_width - Flag - Edge, (_height - flag->height()) / 2, Rounded);
    flag->setFlag(_club->club_db);

    const double x = Edge + nAvatar + Edge, nRight = flag->x() - Edge;
    if (_bDrawOnlineStatus) {
        const auto dot = make<GUIOnlineStatus>(box);
        dot->setSize(Dot, Dot);
        dot->move(x, Top + 4);
        dot->setStatus(_club->v_online);
    }
    const double xName = _bDrawOnlineStatus ? x + Dot + Gap : x;
    const auto name = makeText(box, {xName, Top + 2, nRight - xName}, greyBoldText());
    name->setText(_club->v_name);
    name->fitIntoLine();

    const auto level = make<GUIImage>(box);
    level->styleGUIImage()->bImageCentered = true;
    level->styleGUIImage()->bImageTinted = true;
    level->setSize(Level, Level);
    level->move(x, yFigures - 2);
    level->loadImage(u"icons/header_level.swf"_s);
    const QString sStrength =
        GLocale::getLang(u"label_strengthvalue_header"_s, Value::record({{u"teamstrength"_s, _club->v_strength11}}));
    const auto figures = makeText(box, {x + Level + Gap, yFigures, nRight - x - Level - Gap}, greyText().small());
    figures->setText(u"%1    %2"_s.arg(_club->v_career_level).arg(sStrength));
    figures->fitIntoLine();
}

void GUIOpponentClubElement::select(bool bSelect)
{
    constexpr DropShadowFilter Inner = {
        .distance = 3, .angle = 90, .color = 0x000000, .alpha = 0.4, .blurX = 6, .blurY = 6, .inner = true};
    styleGUI_KQ_Content()->colorGradDescrBG =
        bSelect ? StyleGUI_KQ_Content::colorGradienBGSelected() : StyleGUI_KQ_Content::colorGradDescrLightDark();
    redrawBackground();
    getBGContainer()->filters(bSelect ? std::vector<Filter>{Inner} : std::vector<Filter>());
}
