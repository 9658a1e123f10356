#pragma once

#include "core/ui/elements/GUIElement.h"
#include "look/controls/PanelRead.h"

class DataVect;
class Data_match;
class GUIBlittedScrollPane;
class GUIDataGrid;
class GUIField;
class GUIInfoContainer;
class GUIMatchStatistics;
class GUIText;
class GUIVersusScoreMatches;
struct MatchReport;

// The second page of a match's report. Until the match is over it shows the opponent's last matches, then the
// statistics.
class GUIMatchOpponentSlide : public GUIElement {
public:
    using GUIElement::GUIElement;

    void setData(const MatchReport& report);

protected:
    void build() override;

private:
    void buildStatistics(double y);
    void buildLastMatches(double y);

    void showStatistics(const MatchReport& report);
    // Shows the home side's share of play in each ninth of the pitch.
    void showZones(const Data_match& match);
    void requestLastMatches();
    void onLastMatches(const Ref<DataVect>& rows);
    void addLastMatch(const Ref<Data_match>& match);

    Ref<Data_match> _match;
    qint64 _nOpponentId = 0;
    QString _sOpponentDb;
    QString _sOpponentName;
    PanelRead _read;
    Ref<GUIInfoContainer> _panel;
    Ref<GUIVersusScoreMatches> _versus;
    Ref<GUIBlittedScrollPane> _scrollPane;
    Ref<GUIMatchStatistics> _statistics;
    Ref<GUIField> _zones;
    Ref<KQSprite> _spLastMatches;
    Ref<GUIText> _txtLastMatches;
    Ref<GUIDataGrid> _lastMatches;
};
