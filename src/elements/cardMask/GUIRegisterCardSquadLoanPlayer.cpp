#include "elements/cardMask/GUIRegisterCardSquadLoanPlayer.h"

#include "core/datas/DataFrame.h"
#include "core/datas/DataVect.h"
#include "core/remoteservice/Refusal.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "core/util/UtilsColor.h"
#include "elements/cardMask/GUICardMaskCardSlot.h"
#include "elements/cardMask/GUICardMaskFooter.h"
#include "elements/cards/DragItemPolicyCard.h"
#include "elements/player/portrait/GUIPlayerPortraitAndName.h"
#include "game/records/CardEnums.h"
#include "game/records/DataCard.h"
#include "game/records/DataConfig.h"
#include "game/records/DataPlayer.h"
#include "game/rules/Mapping.h"
#include "game/rules/UtilsCard.h"
#include "game/rules/UtilsPlayer.h"
#include "game/stores/DataStorage.h"
#include "look/controls/BareTable.h"
#include "look/controls/datagrid/GUIDataGridCell_Flag.h"
#include "look/controls/datagrid/GUIDataGridCell_TalentBar.h"

namespace {

constexpr double RowHeight = 16, TalentRowHeight = 48;
// The rows of the table. showPlayer() and showUnnamedPlayer() fill them in this order.
constexpr Literal Labels[] = {u"label_nationality", u"label_age",      u"label_height",
                              u"label_personality", u"label_position", u"label_foot",
                              u"label_strength",    u"label_salary",   u"label_talent"};
constexpr int TalentRow = int(std::size(Labels)) - 1;
constexpr double MaxStrength = 10;

QString strengthText(double nStrength) { return Conversion::numberDec(std::min(nStrength, MaxStrength), 1); }

} // namespace

void GUIRegisterCardSquadPlayer::build()
{
    constexpr double Side = 24, TableSide = 16;
    GUICardMaskRegisterCard::build();
    KQSprite* const parent = content()->getContainer();
    _contPortraitAndName = make<GUIPlayerPortraitAndName>(parent);
    _contPortraitAndName->move(Side, cardSlot()->y());
    const double nEnd = _contPortraitAndName->x() + _contPortraitAndName->width();
    cardSlot()->move(nEnd + Side, cardSlot()->y() + (_contPortraitAndName->height() - GUICardMaskCardSlot::HEIGHT) / 2);

    _dgStats = bareTable(parent, RowHeight);
    _dgStats->setSize(_width - 2 * TableSide, TalentRow * RowHeight + TalentRowHeight);
    _dgStats->move(TableSide, _contPortraitAndName->y() + _contPortraitAndName->height() + 8);
    _dgStats->addColumn(u"key"_s, 0.5, classOf<GUIDataGridCell_Text>());
    constexpr int ValueColumn = 1;
    _dgStats->addColumn(u"value"_s, 0.5, classOf<GUIDataGridCell_Flag>(), aligned(GUI_Enum_Alignment::LEFT));
    for (int i = 0; i < int(std::size(Labels)); ++i) {
        // A change of the column holds for the rows that come after it. So the first row has a flag as its value, the
        // last one a bar, and all others a text.
        if (i == 1)
            _dgStats->changeColumn(ValueColumn, classOf<GUIDataGridCell_TextBold>());
        else if (i == TalentRow)
            _dgStats->changeColumn(ValueColumn, classOf<GUIDataGridCell_TalentBar>());
        _dgStats->addRow(Value::record(
            {{u"key"_s, CellText{.sLocaId = Labels[i]}}, {u"height"_s, i == TalentRow ? TalentRowHeight : RowHeight}}));
    }
}

QString GUIRegisterCardSquadPlayer::getCardCategory() const { return KQ_Enum_CardDeckContext::COUPON; }

void GUIRegisterCardSquadPlayer::setFact(int nRow, const Value& oValue)
{
    _dgStats->setValue(u"value"_s, nRow, oValue);
}

void GUIRegisterCardSquadPlayer::showPlayer(const Ref<Data_v_player_base>& player, bool bInOwnShirt)
{
    _contPortraitAndName->setData(player, bInOwnShirt);
    setFact(0, CellFlag{.country = player->ccode, .showCountryName = true});
    int nRow = 1;
    for (const QString& sValue : {QString::number(player->age), Conversion::height(double(player->height)),
                                  GLocale::getLang(u"label_"_s + player->nature), UtilsPlayer::getPosition(*player),
                                  Mapping::mapPlayerFootToFootLabel(player->foot),
                                  UtilsPlayer::getStrengthNumber(*player), Conversion::currency(double(player->wage))})
        setFact(nRow++, sValue);
    setFact(nRow, CellTalentBar{.dataPlayer = player, .showTalentName = true, .sTalentNameAlign = u"top"_s});
}

void GUIRegisterCardSquadPlayer::showUnnamedPlayer(const QString& sPosition, const QString& sStrength)
{
    _contPortraitAndName->setData(nullptr);
    _contPortraitAndName->setName(GLocale::getLang(u"label_loanplayer"_s));
    // Hides the flag.
    setFact(0, Value::record());
    int nRow = 1;
    for (const QString& sValue : {u"-"_s, u"-"_s, u"-"_s, sPosition, u"-"_s, sStrength, u"-"_s})
        setFact(nRow++, sValue);
    const auto player = make<Data_v_player_base>();
    player->talent_level = DataStorage::dataConfigGame()->loan_player[u"talent_slots"_s].toInt();
    setFact(nRow, CellTalentBar{.dataPlayer = player});
}

void GUIRegisterCardSquadPlayer::onApplyCardFailedOnServer(const DataVect& reason)
{
    if (isByGateway(reason))
        footer()->setStatus(UtilsColor::COLOR_STATUS_BAR_RED, u"icons/info.swf"_s, reasonOf(reason));
}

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
    // Takes a played coupon out of the slot, so that another one can be laid in.
    setCardByServerData(0, true);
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
    showUnnamedPlayer(card->v_desc_replacement_val, UtilsCard::isTopLoanPlayerCard(card->card_id)
                                                        ? strengthText(MaxStrength)
                                                        : getLoanPlayerStrengthRange());
}

void GUIRegisterCardSquadLoanPlayer::onCardChanged()
{
    GUIRegisterCardSquadPlayer::onCardChanged();
    showPreview();
}

// The text of the top player says that he has joined the club, so it fits a loan player too.
void GUIRegisterCardSquadLoanPlayer::onCardAppliedOnServer(const Value& oPlay)
{
    footer()->setStatus(UtilsColor::COLOR_STATUS_BAR_BLUE, u"icons/info.swf"_s,
                        GLocale::getLang(u"text_topplayerredeemed"_s));
    constexpr bool InOwnShirt = true;
    for (const Value& row : oPlay[u"responseData"_s].values()) {
        if (const Ref<Data_v_player_base> player = row.toObject<Data_v_player_base>())
            return showPlayer(player, InOwnShirt);
    }
}

void GUIRegisterCardSquadLoanPlayer::onApplyCardFailedOnServer(const DataVect& reason)
{
    showPreview();
    GUIRegisterCardSquadPlayer::onApplyCardFailedOnServer(reason);
}

void GUIRegisterCardSquadTopPlayer::build()
{
    GUIRegisterCardSquadPlayer::build();
    setInfoText(u"text_topplayercoupon"_s);
}

void GUIRegisterCardSquadTopPlayer::addItemPolicy()
{
    cardSlot()->itemPolicy(make<DragItemPolicyCardMask>(KQ_Enum_CardMasksPolicyKey::SQUAD_TOP_PLAYER));
}

Value GUIRegisterCardSquadTopPlayer::getDefaultCardIdentifier() const
{
    return Value::record({{u"name"_s, u"top_player"}});
}

void GUIRegisterCardSquadTopPlayer::setData(const Value& oData)
{
    GUIRegisterCardSquadPlayer::setData(oData);
    const bool bIsHired = UtilsTopPlayer::isTopPlayerHired();
    const Data_card* coupon = UtilsTopPlayer::getTopPlayerCoupon();
    setCardByServerData(bIsHired && coupon ? coupon->card_id : 0, !bIsHired);
    constexpr bool InOwnShirt = true;
    if (const Ref<Data_v_player_base> player = oData.toObject<Data_v_player_base>())
        showPlayer(player, !InOwnShirt);
}

void GUIRegisterCardSquadTopPlayer::updateFooter()
{
    const bool bIsHired = UtilsTopPlayer::isTopPlayerHired();
    if (bIsHired || !UtilsTopPlayer::hasTopPlayerCoupon())
        footer()->setStatus(UtilsColor::COLOR_STATUS_BAR_BLUE, u"icons/info.swf"_s,
                            GLocale::getLang(bIsHired ? u"text_topplayerredeemed"_s : u"text_nocoupon"_s));
    else
        footer()->resetStatus();
}

void GUIRegisterCardSquadTopPlayer::onCardAppliedOnServer(const Value&)
{
    footer()->setStatus(UtilsColor::COLOR_STATUS_BAR_BLUE, u"icons/info.swf"_s,
                        GLocale::getLang(u"text_topplayerredeemed"_s));
}
