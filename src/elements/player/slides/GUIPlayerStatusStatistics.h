#pragma once

#include "elements/player/slides/GUIPlayerSlideBase.h"
#include "look/controls/PanelRead.h"

class ElementMouseEvent;
class GUICheckBoxStatistic;
class GUIChart;

// How a footballer has developed over fifteen weeks, as a chart. The player shows and hides its series by the boxes
// below it. Once he has tapped one, his choice stays, also for other footballers.
class GUIPlayerStatusStatistics : public GUIPlayerSlideBase {
public:
    struct Series {
        Literal sName;
        Literal sLocaId;
        Rgb nColor;
        // The value's column in the rows of the footballer and of his weeks.
        Literal sColumn;
        // The place of the series' box: 0 to 2 are the upper row, 3 to 5 the lower one.
        int nPlace;
        // By what the value is multiplied to fit the scale of the chart.
        double nFactor = 1;

        double valueOf(const Data& record) const;
    };

protected:
    // Makes the slide for these series, of which the first lies behind the others. sLoadingId names the wait for the
    // values, for developers only.
    GUIPlayerStatusStatistics(Sprite* spParent, const Literal& sTitleId, const Literal& sLoadingId,
                              std::vector<Series> series)
        : GUIPlayerSlideBase(spParent),
          _sTitleId(sTitleId),
          _sLoadingId(sLoadingId),
          _series(std::move(series))
    {}

    void build() override;
    void update() override;
    virtual double boxSize() const = 0;
    // Whether the series is shown before the player has chosen any.
    virtual bool bIsShownAtFirst(const Series& series) const = 0;
    virtual void showSeries(const Series& series, bool bShow);

    const std::vector<Series>& series() const { return _series; }
    const Ref<GUIChart>& chart() const { return _chart; }

private:
    void buildChart(double nHeight);
    void buildBoxes(double y);
    void onWeeks(const Ref<DataVect>& records);
    void onBox(const ElementMouseEvent& event);

    const Literal _sTitleId;
    const Literal _sLoadingId;
    const std::vector<Series> _series;
    PanelRead _read{this};
    Ref<GUIChart> _chart;
    std::vector<Ref<GUICheckBoxStatistic>> _boxes;
    // Whether the player has chosen himself what is shown.
    bool _bHasChosen = false;
};

class GUIPlayerStatusStatisticSkills : public GUIPlayerStatusStatistics {
public:
    explicit GUIPlayerStatusStatisticSkills(Sprite* spParent);

protected:
    double boxSize() const override { return 18; }
    // Shows at first what the footballer can do best.
    bool bIsShownAtFirst(const Series& series) const override;
};

class GUIPlayerStatusStatisticCondition : public GUIPlayerStatusStatistics {
public:
    explicit GUIPlayerStatusStatisticCondition(Sprite* spParent);

protected:
    double boxSize() const override { return 16; }
    bool bIsShownAtFirst(const Series&) const override { return true; }
    // Gives the strength a scale of its own.
    void showSeries(const Series& series, bool bShow) override;
};
