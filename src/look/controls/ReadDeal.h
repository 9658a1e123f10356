#pragma once

#include "runtime/base/Object.h"

#include <QString>

#include <functional>

class GUIElement;

// The thing that a button would buy now, and its price.
struct Deal {
    // Tells this deal from every other one: what is done by now, or has become another thing, has another name. Empty
    // if there is nothing to buy.
    QString sWhat;
    qint64 nStars = 0;
    qint64 nMoney = 0;
    // Whether the gateway is just being asked if the deal still holds. Nobody pays before it has answered.
    bool bIsReadAnew = false;

    bool operator==(const Deal&) const = default;
};

// A deal as the player has read it, beside where it stands. It looks there after all news, once a second, for an offer
// may end without any, and whenever somebody wants to know. GUISpendStarsButton and GUISpendMoneyButton have one each.
class ReadDeal : public Object {
public:
    using Now = std::function<Deal()>;

    ReadDeal(GUIElement* button, const Now& now);

    const Deal& deal() const { return _deal; }
    // Whether the deal is still the same. If not, the button tells of the new one by ElementEvent::CHANGE_EVENT, and
    // takes no tap until it can have been read.
    bool follow();

protected:
    void constructed() override;

private:
    const Weak<GUIElement> _button;
    const Now _now;
    Deal _deal;
};
