#include "elements/cardMask/GUIRegisterCardSquadValue.h"

#include "core/ui/text/GUITextHtml.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "core/util/UtilsColor.h"
#include "elements/cardMask/GUICardMaskCardSlot.h"
#include "elements/cardMask/GUICardMaskFooter.h"
#include "game/records/CardEnums.h"

void GUIRegisterCardSquadValue::buildValue(const QString& sLabel, double y, double nPanelWidth)
{
    constexpr double Gap = 12, PanelHeight = 28;
    KQSprite* const parent = dataContainer()->getContainer();
    const auto label = makeText(parent, {}, greyText().large(), sLabel);
    const double x = std::round((dataContainer()->width() - label->textWidth() - Gap - nPanelWidth) / 2);
    label->move(x, y + GUIText::calcTextCenteredY(PanelHeight, StyleGUIText::STD_L));
    const auto panel = make<GUI_KQ_Content>(parent);
    panel->setSize(nPanelWidth, PanelHeight);
    panel->move(x + label->textWidth() + Gap, y);
    _txtValue =
        makeText<GUITextHtml>(panel->getContainer(), {0, 0, nPanelWidth, PanelHeight}, greyText().large().center());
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
