#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_lottery_booth_ticket;
class GUIScratchCardField;

// A scratch card. ElementEvent::COMPLETE_EVENT tells that the player has rubbed it open.
class GUITombolaScratchCard : public GUIElement {
public:
    static constexpr double WIDTH = 192;
    static constexpr double HEIGHT = 236;

    explicit GUITombolaScratchCard(Sprite* spParent) : GUIElement(spParent, BuildAtOnce) {}

    // Shows the ticket, or its new status. If the gateway knows it as scratched, it lies open.
    void setData(const Data_lottery_booth_ticket& ticket);
    qint64 nTicket() const { return _nTicket; }
    // Sets whether the finger can rub the card. If the player has rubbed it open and the gateway has not accepted that,
    // enabling covers it again.
    void enableScratching(bool bEnable);

protected:
    void init() override;
    void build() override;

private:
    void onComplete();

    qint64 _nTicket = 0;
    bool _bIsScratched = false;
    Ref<GUIScratchCardField> _field;
};
