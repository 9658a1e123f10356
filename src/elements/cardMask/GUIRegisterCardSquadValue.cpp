/*
 * Lays out a label beside a value panel, and keeps the slot and the value in step with the club.
 * New data go through setData(), which locks or opens the slot, takes out a played coupon and has
 * the derived tab show its value by update(). Entering the tab and the server's answer to a played
 * coupon take the same path with the data already held. buildValue() must run before the first
 * showValue(), as it creates the text that showValue() fills.
 */
#include "elements/cardMask/GUIRegisterCardSquadValue.h"

#include "core/ui/text/GUITextHtml.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "core/util/UtilsColor.h"
#include "elements/cardMask/GUICardMaskCardSlot.h"
#include "elements/cardMask/GUICardMaskFooter.h"
#include "game/records/CardEnums.h"

void GUIRegisterCardSquadValue::buildValue(const QString& sLabel, double y, const QSizeF& panelSize, bool bHasOutline)
{
    constexpr double Gap = 12;
    const double w = panelSize.width(), h = panelSize.height();
    KQSprite* const parent = dataContainer()->getContainer();
    const auto label = makeText(parent, {}, greyText().large(), sLabel);
    // Centres label, gap and panel as one block. With 300 in all, a label of 100 and a panel of
    // 36, x is (300 - 100 - 12 - 36) / 2 = 76. The panel then starts at 188 and ends at 224, which
    // leaves 76 on the right too.
    const double x = std::round((dataContainer()->width() - label->textWidth() - Gap - w) / 2);
    label->move(x, y + GUIText::calcTextCenteredY(h, StyleGUIText::STD_L));
    const auto panel = make<GUI_KQ_Content>(parent);
    panel->styleGUI_KQ_Content()->bDrawOutline = bHasOutline;
    panel->styleGUI_KQ_Content()->dropShadowInner = DropShadowFilter{
        .distance = 1, .angle = 90, .color = 0, .alpha = 1, .blurX = 4, .blurY = 4, .quality = 1, .inner = true};
    panel->setSize(w, h);
    panel->move(x + label->textWidth() + Gap, y);
    _txtValue = makeText<GUITextHtml>(panel->getContainer(), {0, 0, w, h}, greyText().large().center());
}

void GUIRegisterCardSquadValue::showValue(const QString& sText) const { _txtValue->setText(sText); }

void GUIRegisterCardSquadValue::showInfo(const QString& sTextKey, const Value& oReplace)
{
    footer()->setStatus(UtilsColor::COLOR_STATUS_BAR_BLUE, u"icons/info.swf"_s, GLocale::getLang(sTextKey, oReplace));
}

QString GUIRegisterCardSquadValue::getCardCategory() const { return KQ_Enum_CardDeckContext::COUPON; }

void GUIRegisterCardSquadValue::setData(const Value& oData)
{
    GUICardMaskRegisterCard::setData(oData);
    cardSlot()->bIsLocked(!canTakeCoupon());
    // Takes out a coupon that was played, since it has acted at once. One that the player has only laid in stays.
    makeRoomForCard();
    // Comes last, because derived tabs reckon with the card in the slot.
    update();
}

void GUIRegisterCardSquadValue::enter()
{
    GUICardMaskRegisterCard::enter();
    setData(oData());
}

void GUIRegisterCardSquadValue::onCardChanged()
{
    GUICardMaskRegisterCard::onCardChanged();
    update();
}

// Empties the slot for the next coupon.
void GUIRegisterCardSquadValue::onCardAppliedOnServer(const Value&) { setData(oData()); }
