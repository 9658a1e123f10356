#pragma once

#include "runtime/base/Callback.h"
#include "runtime/base/Literal.h"

#include <array>

// The prices that visitors pay for the home matches of the player's club. A page on which he changes them has one such
// object. All prices are saved together.
//
//     _prices = make<TicketPrices>(Callback<>(this, &GUIFinancesPrices::onSaved));
//     _prices->price(TicketPrices::Cup, 20);
//     _prices->save();
class TicketPrices : public Object {
public:
    static constexpr int MAX_TICKET_PRICE = 50;

    enum Kind { League, Masters, Friendly, Cup };
    struct MatchType {
        // The value of Data_match::match_type.
        Literal sMatchType;
        Literal sLocaId;
    };
    // The types in the order of Kind.
    static constexpr std::array<MatchType, 4> MATCH_TYPES = {{{u"league", u"label_league"},
                                                              {u"masters", u"label_masters_long"},
                                                              {u"friendly", u"label_friendly_long"},
                                                              {u"cup", u"label_cup_and_playoff"}}};

    // Calls onSaved() when the server has the prices; at once if nothing was changed. Calls onOtherPrices() when the
    // server's prices are others than before: it has refused some, or the player has saved them elsewhere.
    explicit TicketPrices(const Callback<>& onSaved, const Callback<>& onOtherPrices = {})
        : _onSaved(onSaved),
          _onOtherPrices(onOtherPrices)
    {}

    qint64 price(int nKind) const { return _prices.at(nKind); }
    void price(int nKind, qint64 nPrice) { _prices.at(nKind) = nPrice; }
    // Returns the price that the server has. One that is on its way there counts already.
    qint64 storedPrice(int nKind) const { return _stored.at(nKind); }
    // Whether the player has changed a price since he saved them.
    bool bIsEdited() const { return _prices != _stored; }

    // Sends the prices if any was changed. Returns whether that was so. sLoading names the wait, for developers only.
    bool save(const QString& sLoading = u"set_ticket_prices"_s);

protected:
    void constructed() override;

private:
    using Prices = std::array<qint64, MATCH_TYPES.size()>;
    // Returns the prices that the server has, or those that are on their way there.
    static Prices stored();

    // Takes over the server's prices after a save, but for those that the player has changed here meanwhile.
    void takeOver();
    void onClub();
    void onAnswer();
    void onRefused();

    const Callback<> _onSaved;
    const Callback<> _onOtherPrices;
    // The prices that the player sees and changes.
    Prices _prices = stored();
    // The server's prices, as they are known here; after save() those that were sent.
    Prices _stored = _prices;
    // Whether this object waits for the answer to save().
    bool _bIsSaving = false;
};
