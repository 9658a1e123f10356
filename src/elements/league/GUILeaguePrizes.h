#pragma once

#include "look/panels/GUIInfoContainer.h"

// The prizes for a place in a league, with a picture beside them.
class GUILeaguePrizes : public GUIInfoContainer {
public:
    using GUIInfoContainer::GUIInfoContainer;

    struct Prize {
        QString sName;
        QString sValue;
    };
    // Without bStandsOut neither the title is in capitals nor the prizes are bold.
    void setData(int nRank, const QList<Prize>& prizes, bool bStandsOut = true);

    // Returns how much a league of this layer pays for an award such as "mon_champ_bonus"; 0 if it has no such award.
    static double amountOf(const QString& sAward, qint64 nLayer);

private:
    // The table of the prizes and the picture.
    Ref<GUIElement> _prizes;
};
