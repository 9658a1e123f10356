#pragma once

#include "core/ui/context/GUIContextContainer.h"

class Data_account_club;
class GUIClubPicker;

// Asks which of a manager's clubs shall be challenged. ElementEvent::ACTION_EVENT tells of the choice.
class GUIContextTopmanagerClubSelector : public GUIContextContainer {
public:
    // Offers the manager's clubs. aFree tells for each of them whether it can be chosen.
    GUIContextTopmanagerClubSelector(GUIElement* element, const QList<Ref<Data_account_club>>& clubs,
                                     const QList<bool>& aFree);

    const Ref<Data_account_club>& chosen() const;

protected:
    void constructed() override;
    void init() override;
    void build() override;
    void onPressElsewhere(Node* pressed) override;

private:
    void onChosen();

    const QList<Ref<Data_account_club>> _clubs;
    const QList<bool> _aFree;
    Ref<GUIClubPicker> _picker;
};
