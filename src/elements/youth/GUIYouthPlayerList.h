#pragma once

#include "elements/playerlist/GUIPlayerListBase.h"

class Data_youth_formation_preset;
class Data_youthplayer;

// The list of the youth squad, beside a pitch or beside the youth players whom the scouts suggest.
class GUIYouthPlayerList : public GUIPlayerListBase {
public:
    using GUIPlayerListBase::GUIPlayerListBase;

    // Whether positions stay together when the player sorts the list. At first they do in any case.
    bool bGroupedSorting = true;

    // Replaces the youth players. Those who are shown already keep their rows.
    void setData(const QList<Ref<Data_youthplayer>>& players);
    // Lets the youth players of this position be dragged from here, also those in the line-up; the others lie in the
    // shade. With an empty text nobody can be dragged, and there is no shade.
    void allowDragging(const QString& sPosition);
    // Scrolls the rows of the position to the middle of the list.
    void markPositionSuggestion(const QString& sPosition) override;

protected:
    ClassCell playerCell() const override;
    double columnsWidth() const override;
    void buildColumns(double nWidth) override;
    Value rightRow(const Data_v_player_master& player) const override;
    QString sLocaEmpty() const override { return u"text_youthsquad_none"_s; }
    QString sLocaStrength() const override { return {}; }
    bool staysGrouped(bool /*bByFirstColumn*/) const override { return bGroupedSorting; }
};
