#include "elements/cardMask/GUIRegisterCardSquadLoanPlayer.h"

#include "core/datas/DataVect.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "core/util/UtilsColor.h"
#include "elements/cardMask/GUICardMaskCardSlot.h"
#include "elements/cardMask/GUICardMaskFooter.h"
#include "elements/cards/DragItemPolicyCard.h"
#include "game/records/CardEnums.h"
#include "game/records/DataCard.h"
#include "game/records/DataConfig.h"
#include "game/records/DataPlayer.h"
#include "game/rules/UtilsCard.h"
#include "game/stores/DataStorage.h"

static constexpr double MaxStrength = 10;

static QString strengthText(double nStrength) { return Conversion::numberDec(std::min(nStrength, MaxStrength), 1); }

void GUIRegisterCardSquadLoanPlayer::build()
{
    GUIRegisterCardSquadPlayer::build();
    setInfoText(u"text_loanplayerredeem"_s);
}

void GUIRegisterCardSquadLoanPlayer::addItemPolicy()
{
    cardSlot()->itemPolicy(make<DragItemPolicyCardMask>(KQ_Enum_CardMasksPolicyKey::SQUAD_LOAN_PLAYER));
}

Value GUIRegisterCardSquadLoanPlayer::getDefaultCardIdentifier() const
{
    return Value::record({{u"subcategory"_s, Data_card::SUBCATEGORY_LOAN_PLAYER}});
}

void GUIRegisterCardSquadLoanPlayer::enter()
{
    GUIRegisterCardSquadPlayer::enter();
    footer()->resetStatus();
    // Such a card acts as soon as it is played, so the slot is free for the next one.
    makeRoomForCard();
    showPreview();
}

QString GUIRegisterCardSquadLoanPlayer::getLoanPlayerStrengthRange()
{
    constexpr std::size_t Best = 3;
    std::vector<double> strengths;
    for (const Ref<Data_player>& player : DataStorage::dataVectPlayer()->getElements<Data_player>()) {
        // Only the club's own footballers count, and not those on loan.
        if (player->player_type == u"normal")
            strengths.push_back(player->strength);
    }
    if (strengths.empty())
        return u"?"_s;
    std::ranges::sort(strengths, std::greater());
    strengths.resize(std::min(strengths.size(), Best));
    const double nMean = std::accumulate(strengths.begin(), strengths.end(), 0.) / double(strengths.size());
    const Value& oLoan = DataStorage::dataConfigGame()->loan_player;
    return strengthText(nMean + oLoan[u"min_strength_bonus"_s].toNumber()) + u" - "_s +
           strengthText(nMean + oLoan[u"max_strength_bonus"_s].toNumber());
}

void GUIRegisterCardSquadLoanPlayer::showPreview()
{
    const Ref<Data_card> card = cardData();
    if (!card)
        return showUnnamedPlayer(u"-"_s, u"?"_s);
    // The cards differ by the footballer's position, which stands in their descriptions.
    showUnnamedPlayer(card->v_desc_replacement_val, UtilsCard::isTopLoanPlayerCard(card->card_id)
                                                        ? strengthText(MaxStrength)
                                                        : getLoanPlayerStrengthRange());
}

void GUIRegisterCardSquadLoanPlayer::onCardChanged()
{
    GUIRegisterCardSquadPlayer::onCardChanged();
    // What the bar has told was about the card before.
    footer()->resetStatus();
    showPreview();
}

// Shows who has come. He stays on view until the player leaves the tab, or lays the next card into the slot.
void GUIRegisterCardSquadLoanPlayer::onCardAppliedOnServer(const Value& oPlay)
{
    makeRoomForCard();
    // The text for top players fits here too: it only says that the footballer has joined the club.
    footer()->setStatus(UtilsColor::COLOR_STATUS_BAR_BLUE, u"icons/info.swf"_s,
                        GLocale::getLang(u"text_topplayerredeemed"_s));
    constexpr bool InHisShirt = true;
    for (const Value& row : oPlay[u"responseData"_s].values()) {
        if (const Ref<Data_v_player_base> player = row.toObject<Data_v_player_base>())
            return showPlayer(player, InHisShirt);
    }
}

void GUIRegisterCardSquadLoanPlayer::onApplyCardFailedOnServer(const DataVect& reason)
{
    showPreview();
    GUIRegisterCardSquadPlayer::onApplyCardFailedOnServer(reason);
}
