#pragma once

#include "look/panels/GUIInfoContainer.h"

class Data_v_training;
class Data_v_trainingplan_cards;
class GUICardPreviewSlot;
class GUIImage;
class GUIPlayerPortrait;
class GUITrainingSession;

// Shows the plan of the day as it was trained.
class GUITrainingsReportTrainingDay : public GUIInfoContainer {
public:
    using GUIInfoContainer::GUIInfoContainer;
    void setData(const Data_v_training& day);

protected:
    void init() override;
    void build() override;

private:
    std::vector<Ref<GUITrainingSession>> _sessions;
};

// Shows who was injured, if anybody.
class GUITrainingsReportPlayerInfo : public GUIInfoContainer {
public:
    using GUIInfoContainer::GUIInfoContainer;
    // An nPlayerId of 0 means that nobody was injured.
    void setData(qint64 nPlayerId, int nInjuryDays);

protected:
    void init() override;
    void build() override;

private:
    Ref<GUIImage> _imgGround;
    Ref<GUIPlayerPortrait> _portrait;
    Ref<GUIImage> _imgInjury;
    Ref<GUIText> _txtName;
    Ref<GUIText> _txtInjury;
};

// The cards that were played on the day.
class GUITrainingsReportCards : public GUIInfoContainer {
public:
    using GUIInfoContainer::GUIInfoContainer;
    void setData(const Data_v_trainingplan_cards& cards);

protected:
    void init() override;
    void build() override;

private:
    struct Place {
        Ref<GUICardPreviewSlot> slot;
        Ref<GUIText> text;
    };
    std::vector<Place> _places;
};
