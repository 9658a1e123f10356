#include "elements/cardMask/GUIRegisterCardPlayerInjuryCard.h"

#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/GUITextHtml.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "core/util/HTML.h"
#include "core/util/UtilsColor.h"
#include "elements/cardMask/GUICardMaskCardSlot.h"
#include "elements/cards/DragItemPolicyCard.h"
#include "game/records/CardEnums.h"
#include "game/records/DataCard.h"
#include "game/records/DataConfig.h"
#include "game/records/DataPlayer.h"
#include "game/rules/UtilsPlayer.h"
#include "game/rules/UtilsPlayerCard.h"
#include "game/stores/DataStorage.h"

static constexpr double IconSize = 30, Y = 48;

void GUIRegisterCardPlayerInjuryCard::build()
{
    GUIRegisterCardPlayerConditionCard::build();
    setInfoText(u"text_injurycard"_s);
    _imgStatus = make<GUIImage>(dataContainer()->getContainer());
    _imgStatus->styleGUIImage()->bImageCentered = true;
    _imgStatus->setSize(IconSize, IconSize);
    _txtStatus = makeText<GUITextHtml>(dataContainer()->getContainer(), {}, greyText());
}

void GUIRegisterCardPlayerInjuryCard::addItemPolicy()
{
    cardSlot()->itemPolicy(make<DragItemPolicyCardMask>(
        KQ_Enum_CardMasksPolicyKey::PLAYER_CONDITION_INJURY,
        [self = Weak(this)](const Data_card& card) { return self && self->additionalPolicyCheck(card); }));
}

bool GUIRegisterCardPlayerInjuryCard::additionalPolicyCheck(const Data_card& card) const
{
    return !dataPlayer() || UtilsPlayerCard::isInjuryCardPlayable(card.name, *dataPlayer());
}

Value GUIRegisterCardPlayerInjuryCard::getDefaultCardIdentifier() const
{
    return Value::record({{u"subcategory"_s, u"injury"}});
}

void GUIRegisterCardPlayerInjuryCard::showStatus(const QString& sIcon, const QString& sLabel, int nDays)
{
    constexpr double Gap = 10;
    // The days are green while they show what the card in the slot would do.
    const Rgb nColor = nUnplayedCardId() > 0 ? UtilsColor::COLOR_KQ_GREEN : UtilsColor::COLOR_TEXT_DARKGREY_REGULAR;
    QString sText = GLocale::getLang(sLabel);
    if (nDays >= 0) {
        const QString sDays = GLocale::getLang(u"label_daysduration"_s, Value::record({{u"days"_s, nDays}}));
        sText += u' ' + HTML::strong(HTML::color(sDays, nColor));
    }
    _imgStatus->loadImage(sIcon);
    _txtStatus->setText(sText);
    const double x = (dataContainer()->width() - IconSize - Gap - _txtStatus->textWidth()) / 2;
    _imgStatus->move(x, Y, Rounded);
    _txtStatus->move(x + IconSize + Gap, Y + GUIText::calcTextCenteredY(IconSize, StyleGUIText::STD), Rounded);
}

void GUIRegisterCardPlayerInjuryCard::updateCondition()
{
    if (!dataPlayer())
        return;
    const Data_player& player = *dataPlayer();
    const Ref<Data_card> card = cardData();
    const bool bIsPreview = nUnplayedCardId() > 0;
    // The days that the card takes from an injury, or for which its vitamin shot works.
    const int nCardDays = card ? wrapInt(card->trigger_threshold) : 0;
    if (player.injury <= 0 || (card && card->name == u"instant_heal"))
        return showStatus(u"icons/player_healed.swf"_s, bIsPreview ? u"text_injurycard_preview"_s : u"label_healthy"_s);
    // With a vitamin shot a bruised footballer can play for some days.
    const bool bIsDoped = UtilsPlayer::isDoped(player);
    if (bIsDoped || (card && card->name == u"remove_bruised"))
        return showStatus(u"icons/player_vitamin_shot.swf"_s, u"label_player_doped_colon"_s,
                          bIsDoped ? UtilsPlayer::getRemainingDopedTime(player) : nCardDays);
    // A card that was played lies in the slot too, but has shortened the injury already.
    const int nDays = std::max(0, int(player.injury) - (bIsPreview ? nCardDays : 0));
    // Who is out for only a few days counts as bruised.
    if (nDays > DataStorage::dataConfigPlayer()->bruised_max)
        showStatus(u"icons/player_injured.swf"_s, u"label_player_injured_colon"_s, nDays);
    else
        showStatus(u"icons/player_hurt.swf"_s, u"label_player_bruised_colon"_s, nDays);
}

bool GUIRegisterCardPlayerInjuryCard::canHelp() const { return dataPlayer()->injury > 0; }
