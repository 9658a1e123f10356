#include "elements/cardMask/GUIRegisterCardPlayerFootchange.h"

#include "core/drawing/Pen.h"
#include "core/pools/SpritePool.h"
#include "core/ui/controls/GUIImage.h"
#include "core/util/GLocale.h"
#include "core/util/UtilsColor.h"
#include "elements/cardMask/GUICardMaskCardSlot.h"
#include "elements/cardMask/GUICardMaskFooter.h"
#include "elements/cards/DragItemPolicyCard.h"
#include "game/records/CardEnums.h"
#include "game/records/DataPlayer.h"
#include "game/rules/UtilsCard.h"
#include "game/rules/UtilsPlayer.h"
#include "game/rules/UtilsPlayerCard.h"

namespace {

constexpr double BoxSize = 90, FootX = 36, BothX = FootX + BoxSize + 42, BoxY = 8;
constexpr Rgb Highlighted = UtilsColor::COLOR_GOLD, Faded = UtilsColor::COLOR_GRAY_MIDDLE;

} // namespace

void GUIRegisterCardPlayerFootchange::build()
{
    GUIRegisterCardPlayerConditionCard::build();
    setInfoText(u"text_cardmask_footchange"_s);
    _foot = buildFoot(FootX);
    _bothFeet = buildFoot(BothX);
    _bothFeet.image->loadImage(UtilsPlayer::getFootIcon(u"b"_s));
    buildArrow((FootX + BoxSize + BothX) / 2, BoxY + BoxSize / 2);
}

GUIRegisterCardPlayerFootchange::Foot GUIRegisterCardPlayerFootchange::buildFoot(double x)
{
    constexpr double FootSize = 60;
    Foot foot;
    foot.box = make<GUI_KQ_Content>(dataContainer()->getContainer());
    foot.box->styleGUIContent()->rounding.setAll(0);
    foot.box->setSize(BoxSize, BoxSize);
    foot.box->move(x, BoxY);
    foot.image = make<GUIImage>(foot.box->getContainer());
    foot.image->styleGUIImage()->bImageCentered = foot.image->styleGUIImage()->bImageTinted = true;
    foot.image->setSize(FootSize, FootSize);
    foot.image->move((BoxSize - FootSize) / 2, (BoxSize - FootSize) / 2);
    return foot;
}

void GUIRegisterCardPlayerFootchange::buildArrow(double x, double y)
{
    constexpr double Radius = 16, Width = 20, Height = 18;
    _spArrow = SpritePool::getSprite(dataContainer()->getContainer());
    _spArrow->x(x - Radius);
    _spArrow->y(y - Radius);
    Pen pen(_spArrow);
    pen.lineStyle(2, UtilsColor::COLOR_WHITE);
    pen.drawCircle(Radius, Radius, Radius, UtilsColor::COLOR_TEXT_BLUE);
    const auto arrow = make<GUIImage>(_spArrow);
    arrow->styleGUIImage()->bImageCentered = true;
    arrow->setSize(Width, Height);
    arrow->move(Radius - Width / 2, Radius - Height / 2);
    arrow->loadImage(u"icons/arrow_right_white.swf"_s);
}

void GUIRegisterCardPlayerFootchange::addItemPolicy()
{
    cardSlot()->itemPolicy(make<DragItemPolicyCardMask>(KQ_Enum_CardMasksPolicyKey::PLAYER_CONDITION_FOOTCHANGE));
}

// Names the card to which the card book opens while the slot is empty.
Value GUIRegisterCardPlayerFootchange::getDefaultCardIdentifier() const
{
    return Value::record({{u"name"_s, u"footchange"}});
}

bool GUIRegisterCardPlayerFootchange::isCardUsable() const { return UtilsCard::isCardPlayableByName(u"footchange"_s); }

void GUIRegisterCardPlayerFootchange::updateFooter()
{
    if (isCardUsable())
        showCooldown(UtilsPlayerCard::CONDITION);
    else
        footer()->setStatus(UtilsColor::COLOR_STATUS_BAR_RED, u"icons/hourglass.swf"_s,
                            GLocale::getLang(u"text_footchange_blocked"_s));
}

static void paintFoot(GUIImage* image, Rgb nColor)
{
    image->styleGUIImage()->nTintColor = nColor;
    image->tintImage();
}

void GUIRegisterCardPlayerFootchange::updateCondition()
{
    if (!dataPlayer())
        return;
    const bool bHasBoth = dataPlayer()->foot == u"b", bIsPreview = nUnplayedCardId() > 0;
    _spArrow->visible(!bHasBoth);
    paintFoot(_bothFeet.image, bHasBoth || bIsPreview ? Highlighted : Faded);
    if (bHasBoth)
        return leaveOnly(_foot.box, _bothFeet.box);
    showBoth(_foot.box, _bothFeet.box, BothX);
    _foot.image->loadImage(UtilsPlayer::getFootIcon(dataPlayer()->foot));
    paintFoot(_foot.image, bIsPreview ? Faded : Highlighted);
}

bool GUIRegisterCardPlayerFootchange::canHelp() const { return dataPlayer()->foot != u"b" && isCardUsable(); }
