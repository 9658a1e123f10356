#include "elements/player/slides/GUIPlayerContractActualNew.h"

#include "core/events/ElementMouseEvent.h"
#include "core/ui/controls/datagrid/GUIDataGridCell_Text.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "core/util/UtilsColor.h"
#include "game/gateway/PlayerGateway.h"
#include "game/records/DataConfig.h"
#include "game/records/DataPlayer.h"
#include "game/rules/ServerDay.h"
#include "game/rules/UtilsPlayer.h"
#include "game/stores/DataStorage.h"
#include "look/controls/BareTable.h"
#include "look/controls/GUITile.h"
#include "look/panels/GUIInfoContainer.h"

static QString weeks(const Value& nWeeks)
{
    return GLocale::getLang(u"label_numberweeks"_s, Value::record({{u"0"_s, nWeeks}}));
}

void GUIPlayerContractActualNew::init()
{
    GUIPlayerDecisionSlide::init();
    nRatioTopBottom(0.46);
}

void GUIPlayerContractActualNew::build()
{
    constexpr double Side = 20, Row = 24, Top = 6;
    GUIPlayerDecisionSlide::build();
    infoContTop()->setLocaTitle(u"label_contract"_s);
    _contract = bareTable(infoContTop()->getContainer(), Row);
    _contract->setSize(infoContTop()->getContainerWidth() - 2 * Side, 3 * Row);
    _contract->move(Side, Top);
    _contract->addColumn(u"key"_s, 0.5, classOf<GUIDataGridCell_Text>());
    _contract->addColumn(u"value"_s, 0.5, classOf<GUIDataGridCell_TextBold>());
    for (const Literal key : std::initializer_list<Literal>{u"label_contractend", u"label_timeleft", u"label_wage"})
        _contract->addRow(Value::record({{u"key"_s, CellText{.sLocaId = key}}}));
    infoContBottom()->setLocaTitle(u"label_contractnew"_s);
    buildOffers();
}

void GUIPlayerContractActualNew::buildOffers()
{
    constexpr double Margin = 12, Gap = 8;
    const QList<Value> durations = DataStorage::dataConfigPlayer()->contract_durations.values();
    const double n = double(durations.size());
    const double w = std::floor((infoContBottom()->getContainerWidth() - 2 * Margin - (n - 1) * Gap) / n);
    const double h = infoContBottom()->getContainerHeight() - 2 * Margin;
    for (const Value& duration : durations) {
        const auto tile = make<GUITile>(infoContBottom()->getContainer());
        tile->setSize(w, h);
        tile->move(Margin + double(_offers.size()) * (w + Gap), Margin);
        const auto text = [&](double y, quint32 nIdFormat) {
            return makeText(tile->getContent(), {0, std::floor(y), w},
                            colorText(UtilsColor::COLOR_GRAY_DARK).size(nIdFormat).bold().center());
        };
        text(h * 0.2, StyleGUIText::STD_L)->setText(weeks(duration));
        tile->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIPlayerContractActualNew::onOffer});
        _offers.push_back({tile, text(h * 0.6, StyleGUIText::STD)});
    }
}

void GUIPlayerContractActualNew::update()
{
    const Data_player& player = this->player();
    int nRow = 0;
    for (const QString& sValue :
         {ServerDay::text(player.v_contract_end), weeks(UtilsPlayer::getRemnantContractTime(player)),
          Conversion::currency(double(player.wage))})
        _contract->setValue(u"value"_s, nRow++, CellText{.sText = sValue});
    // The last one in v_contracts has no tile here: the long contract, which only a card brings.
    const QList<Value> offers = player.v_contracts.values();
    for (std::size_t i = 0; i < _offers.size(); ++i) {
        const Value offer = offers.value(qsizetype(i));
        const bool bIsBorrowed = UtilsPlayer::isBorrowed(player);
        const bool bIsOpen = !bIsBorrowed && offer[u"isOfferValid"_s].toBool();
        _offers[i].txtWage->setText(offer.isNone() ? QString() : Conversion::currency(offer[u"wage"_s].toNumber()));
        _offers[i].txtWage->setColor(bIsOpen ? UtilsColor::COLOR_GRAY_DARK : UtilsColor::COLOR_GRAY_MIDDLE);
        _offers[i].tile->setState(!bIsOpen          ? GUITile::UNAVAILABLE
                                  : bAwaitsAnswer() ? GUITile::NORMAL
                                                    : GUITile::SELECTABLE);
        if (!bIsOpen)
            _offers[i].tile->disable(
                GLocale::getLang(bIsBorrowed ? u"text_origin_loanplayer"_s : u"text_contract_kept"_s));
    }
}

void GUIPlayerContractActualNew::onOffer(const ElementMouseEvent& event)
{
    const auto i = std::ranges::find(_offers, event.element(), &Offer::tile) - _offers.begin();
    const Value duration = DataStorage::dataConfigPlayer()->contract_durations.values().value(i);
    const Value wage = player().v_contracts.values().value(i)[u"wage"_s];
    askFirst(u"text_extendcontract"_s,
             Value::record({{u"duration"_s, weeks(duration)}, {u"wage"_s, Conversion::currency(wage.toNumber())}}),
             [=](const Data_player& player) { return PlayerGateway::extendContract(player, duration, wage); });
}
