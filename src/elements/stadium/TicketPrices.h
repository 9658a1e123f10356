#pragma once

#include "runtime/base/Callback.h"
#include "runtime/base/Literal.h"

#include <array>

// The prices that visitors pay for the home matches of the player's club, while he changes them. All prices are saved
// together.
//
//     _prices = make<TicketPrices>(Callback<>(this, &GUIFinancesPrices::onSaved));
//     _prices->price(TicketPrices::Cup, 20);
//     _prices->save();
class TicketPrices : public Object {
public:
    static constexpr int MAX_TICKET_PRICE = 50;

    enum Kind { League, Masters, Friendly, Cup };
    struct MatchType {
        // The type as matches have it.
        Literal sMatchType;
        Literal sLocaId;
    };
    // The types in the order of Kind.
    static constexpr std::array<MatchType, 4> MATCH_TYPES = {{{u"league", u"label_league"},
                                                              {u"masters", u"label_masters_long"},
                                                              {u"friendly", u"label_friendly_long"},
                                                              {u"cup", u"label_cup_and_playoff"}}};

    // Calls onSaved() when the server has the prices, at once if nothing was changed. Calls onOtherPrices() when other
    // prices hold than was shown: the server has refused some, or the player has set them on another phone.
    explicit TicketPrices(const Callback<>& onSaved, const Callback<>& onOtherPrices = {})
        : _onSaved(onSaved),
          _onOtherPrices(onOtherPrices)
    {}

    qint64 price(int nKind) const { return _prices.at(nKind); }
    void price(int nKind, qint64 nPrice) { _prices.at(nKind) = nPrice; }
    // Returns the price that holds, or will when the last answer has come.
    qint64 storedPrice(int nKind) const { return _stored.at(nKind); }

    // Sends the prices that were changed. Returns whether there was anything to send.
    bool save();

protected:
    void constructed() override;

private:
    using Prices = std::array<qint64, MATCH_TYPES.size()>;
    static Prices ofClub();

    // Takes over what the server has, but for the prices that the player has changed since.
    void follow();
    void onClub();
    void onAnswer();
    void onRefused();

    const Callback<> _onSaved;
    const Callback<> _onOtherPrices;
    Prices _prices = ofClub();
    Prices _stored = _prices;
    bool _bIsSaving = false;
};
