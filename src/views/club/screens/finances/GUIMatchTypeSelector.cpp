#include "views/club/screens/finances/GUIMatchTypeSelector.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/pools/ShapePool.h"
#include "core/ui/text/MakeText.h"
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
    GUIMatchTypeElement(Sprite* spParent, int nId) : GUIFinancesEntry(spParent, nId) { nMargin = Side; }

    void addTexts(const QString& sMatch)
    {
        constexpr double yMatch = 20;
        const auto match = makeText(getContainer(), {Side, yMatch}, colorText(0x707070).large().bold());
        match->setText(sMatch);
        const double yLine = yMatch + match->textHeight() + 8, yPrice = yLine + 12;
        Pen pen(ShapePool::getShape(getContainer()));
        pen.lineStyle(1, 0x676767);
        pen.drawDottedLine(Side, yLine, _width - Side, yLine);
        _txtRound = addValue(yMatch);
        addCaption(yPrice, GLocale::getLang(u"label_actual_price"_s));
        _txtPrice = addValue(yPrice);
    }
    void setRound(const QString& sRound) { _txtRound->setText(sRound); }
    void setPrice(const QString& sPrice) { _txtPrice->setText(sPrice); }

private:
    static constexpr double Side = 24;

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
    // The gateway tells only whether the club is still in the competition. So "groups" stands here in later rounds,
    // too. The text with "knockout" in its key says that the club is out.
    return GLocale::getLang(club.v_im_status == u"kicked_out" ? u"label_im_round_knockout_bracket"_s
                                                              : u"label_im_round_prelim_bracket"_s);
}

void GUIMatchTypeSelector::build()
{
    constexpr double Margin = 10, Gap = 6;
    constexpr int Order[] = {TicketPrices::League, TicketPrices::Masters, TicketPrices::Cup, TicketPrices::Friendly};
    GUIInfoContainer::build();
    setLocaTitle(u"label_matchtype"_s);
    const auto ground = make<GUI_KQ_Content>(getContainer());
    ground->styleGUI_KQ_Content()->colorGradDescrBG = StyleGUI_KQ_Content::colorGradDescrAlpha();
    ground->styleGUI_KQ_Content()->nAlphaBG = 0.2;
    ground->styleGUIContent()->rounding.setAll(0);
    ground->setSize(getContainerWidth() - 2 * Margin, getContainerHeight() - 2 * Margin);
    ground->move(Margin, Margin);
    const double h = (ground->height() - Gap) / double(std::size(Order));
    for (const int nKind : Order) {
        const auto element = make<GUIMatchTypeElement>(ground->getContainer(), nKind);
        element->setSize(ground->width() - 2 * Gap, std::floor(h - Gap));
        element->move(Gap, std::round(Gap + double(_elements.size()) * h));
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

void GUIMatchTypeSelector::setPrice(int nKind, qint64 nPrice, qint64 nChosen)
{
    QString sPrice = Conversion::currency(double(nPrice));
    if (nChosen != nPrice)
        sPrice += u" → "_s + Conversion::currency(double(nChosen));
    for (const Ref<GUIMatchTypeElement>& element : _elements)
        if (element->nId() == nKind)
            element->setPrice(sPrice);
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
