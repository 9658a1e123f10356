#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIInfoContainer;

// How many visitors the player's stadium can take, and why not more: there are too few ways to it, or it is in poor
// condition. The figures are those of the moment in which the element was built.
class GUIStadiumDetailsInfos : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Returns the share of a building's places that can be used: 1 for all of them. nCondition goes from 0 to 100.
    static double calcConditionParam(qint64 nCondition);

protected:
    void build() override;

private:
    static constexpr double WarningHeight = 34;

    // The reason why not more visitors can come.
    enum class Limit { None, Infrastructure, Condition };
    struct Figures {
        qint64 nSeats;
        qint64 nPubTransport;
        qint64 nParking;
        Limit limit = Limit::None;

        qint64 nInfrastructure() const { return nPubTransport + nParking; }
    };
    static Figures figures();

    void buildTable(GUIInfoContainer* panel, const Figures& figures);
    void buildWarning(GUIInfoContainer* panel, const QString& sLocaId);
    double buildCondition();
};
