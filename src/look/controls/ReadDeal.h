#pragma once

#include "runtime/base/Object.h"

#include <QString>

#include <functional>

class GUIElement;

// The thing that a button would buy now, and its price.
struct Deal {
    // What is sold. Another thing must have another text here: by that the button knows that it sells something else.
    // Empty if there is nothing to buy.
    QString sWhat;
    qint64 nStars = 0;
    qint64 nMoney = 0;
    // Whether the gateway is just being asked if the deal still holds. Until it has answered, a tap buys nothing.
    bool bIsBeingChecked = false;

    bool operator==(const Deal&) const = default;
};

// The deal that the player has read at a button, so that he pays for nothing else. It is compared with the present one
// after all news, and once a second, since an offer may end without news. GUISpendStarsButton and GUISpendMoneyButton
// have one each.
class ReadDeal : public Object {
public:
    using Now = std::function<Deal()>;

    ReadDeal(GUIElement* button, const Now& now);

    const Deal& deal() const { return _deal; }
    // Compares the deal with the present one at once, and returns whether it is still the same. If it isn't, the button
    // tells of the new one by ElementEvent::CHANGE_EVENT, and takes no tap until the player can have read it.
    bool update();

protected:
    void constructed() override;

private:
    const Weak<GUIElement> _button;
    const Now _now;
    Deal _deal;
};
