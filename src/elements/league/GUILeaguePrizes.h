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

    // The config names prizes by their kind and the layer of the league; 0 where there is none.
    static double amountOf(const QString& sKind, qint64 nLayer);
};
