#pragma once

#include "look/panels/GUIInfoContainer.h"

// What a place in a league is worth, beside a picture of it.
class GUILeaguePrizes : public GUIInfoContainer {
public:
    using GUIInfoContainer::GUIInfoContainer;

    struct Prize {
        QString sName;
        QString sValue;
    };
    void setData(int nRank, const QList<Prize>& prizes);

    // Returns a prize, which the configuration names by its kind and the layer of the league; 0 if there is none.
    static double amountOf(const QString& sKind, qint64 nLayer);
};
