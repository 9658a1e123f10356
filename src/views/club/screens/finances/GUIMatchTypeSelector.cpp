#include "views/club/screens/finances/GUIMatchTypeSelector.h"

#include "core/events/ElementEvent.h"
#include "core/ui/text/GUIText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "elements/stadium/TicketPrices.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/stores/DataStorage.h"
#include "views/club/screens/finances/GUIFinancesEntry.h"

// A kind of match, with how far the club has come in it and the ticket price.
class GUIMatchTypeElement : public GUIFinancesEntry {
public:
    using GUIFinancesEntry::GUIFinancesEntry;

    void addTexts(const QString& sMatch)
    {
        const double yMatch = _height / 4, yPrice = _height * 0.58;
        addHeadline(yMatch, sMatch);
        _txtRound = addValue(yMatch);
        addCaption(yPrice, GLocale::getLang(u"label_actual_price"_s));
        _txtPrice = addValue(yPrice);
    }
    void setRound(const QString& sRound) { _txtRound->setText(sRound); }
    void setPrice(qint64 nPrice) { _txtPrice->setText(Conversion::currency(double(nPrice))); }

private:
    Ref<GUIText> _txtRound;
    Ref<GUIText> _txtPrice;
};

// Returns how far the club has come in that competition.
static QString roundOf(int nKind)
{
    const Data_club& club = *DataStorage::dataClub();
    if (nKind == TicketPrices::Cup)
        return club.v_cup_round > 0
                   ? GLocale::getLang(u"label_round_number_bracket"_s, Value::record({{u"0"_s, club.v_cup_round}}))
                   : GLocale::getLang(u"label_terminated_brackets"_s);
    if (nKind != TicketPrices::Masters || club.v_im_status == u"no_participation")
        return {};
    // The gateway tells only whether the club is still in the competition. So the text names the groups in later
    // rounds, too. Despite its key the first text says "knocked out".
    return GLocale::getLang(club.v_im_status == u"kicked_out" ? u"label_im_round_knockout_bracket"_s
                                                              : u"label_im_round_prelim_bracket"_s);
}

void GUIMatchTypeSelector::build()
{
    constexpr double Margin = 12, Gap = 6;
    constexpr int Order[] = {TicketPrices::League, TicketPrices::Masters, TicketPrices::Cup, TicketPrices::Friendly};
    GUIInfoContainer::build();
    setLocaTitle(u"label_matchtype"_s);
    const double h = (getContainerHeight() - 2 * Margin + Gap) / double(std::size(Order));
    for (const int nKind : Order) {
        const auto element = make<GUIMatchTypeElement>(getContainer(), nKind);
        element->setSize(getContainerWidth() - 2 * Margin, std::floor(h - Gap));
        element->move(Margin, std::round(Margin + double(_elements.size()) * h));
        element->addTexts(GLocale::getLang(TicketPrices::MATCH_TYPES.at(nKind).sLocaId));
        element->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIMatchTypeSelector::onElement});
        _elements.push_back(element);
    }
    select(TicketPrices::League);
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventClub::TYPE,
                                                        {this, &GUIMatchTypeSelector::showRounds});
    showRounds();
}

void GUIMatchTypeSelector::showRounds()
{
    for (const Ref<GUIMatchTypeElement>& element : _elements)
        element->setRound(roundOf(element->nId()));
}

void GUIMatchTypeSelector::setPrice(int nKind, qint64 nPrice)
{
    for (const Ref<GUIMatchTypeElement>& element : _elements)
        if (element->nId() == nKind)
            element->setPrice(nPrice);
}

void GUIMatchTypeSelector::select(int nKind)
{
    _nKind = nKind;
    for (const Ref<GUIMatchTypeElement>& element : _elements)
        element->select(element->nId() == nKind);
}

void GUIMatchTypeSelector::onElement(const ElementEvent& event)
{
    select(as<GUIFinancesEntry>(event.element())->nId());
    dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}
