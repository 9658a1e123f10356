#pragma once

#include "runtime/base/Literal.h"
#include "views/home/screens/profile/GUIProfileStatsPage.h"

#include <span>

class Data_stats_club;

// The base of the slides with a club's statistics. Each has its own figures().
class GUIProfileStatsPageFigures : public GUIProfileStatsPage {
public:
    using GUIProfileStatsPage::GUIProfileStatsPage;

    virtual void setData(const Data_stats_club& stats);

protected:
    struct Figure {
        Literal sCaption;
        QString (*value)(const Data_stats_club& stats);
    };
    virtual std::span<const Figure> figures() const = 0;
    // Whether a line closes the last row.
    virtual bool bHasClosingLine() const { return false; }
    // Whether the slide ends with a darker line.
    virtual bool bHasBottomLine() const { return false; }

    void build() override;
};

// Figures of the squad.
class GUIProfileStatsPageTwo : public GUIProfileStatsPageFigures {
public:
    using GUIProfileStatsPageFigures::GUIProfileStatsPageFigures;

protected:
    std::span<const Figure> figures() const override;
    bool bHasClosingLine() const override { return true; }
};

// Figures of the transfers.
class GUIProfileStatsPageThree : public GUIProfileStatsPageFigures {
public:
    using GUIProfileStatsPageFigures::GUIProfileStatsPageFigures;

protected:
    std::span<const Figure> figures() const override;
};

// Series and records.
class GUIProfileStatsPageFour : public GUIProfileStatsPageFigures {
public:
    using GUIProfileStatsPageFigures::GUIProfileStatsPageFigures;

protected:
    std::span<const Figure> figures() const override;
    bool bHasBottomLine() const override { return true; }
};

// Figures of the footballers' ages and nations, with the flag of the most common foreign one.
class GUIProfileStatsPageFive : public GUIProfileStatsPageFigures {
public:
    using GUIProfileStatsPageFigures::GUIProfileStatsPageFigures;

    void setData(const Data_stats_club& stats) override;

protected:
    std::span<const Figure> figures() const override;
    bool bHasBottomLine() const override { return true; }
};
