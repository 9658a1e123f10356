#pragma once

#include "runtime/base/Object.h"

#include <QString>

#include <functional>

class GUIElement;

// The thing that a button would buy now, and its price.
struct Deal {
    // The name of what is sold. It differs from that of every other deal, so it changes when the thing is bought or
    // becomes another one. Empty if there is nothing to buy.
    QString sWhat;
    qint64 nStars = 0;
    qint64 nMoney = 0;
    // Whether the gateway is just being asked if the deal still holds. Nobody pays before it has answered.
    bool bIsReadAnew = false;

    bool operator==(const Deal&) const = default;
};

// The deal that the player has read at a button. It is compared with the present one after all news, once a second,
// since an offer may end without news, and by follow(). GUISpendStarsButton and GUISpendMoneyButton have one each.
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
