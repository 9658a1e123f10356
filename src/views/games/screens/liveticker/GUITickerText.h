#pragma once

#include "core/ui/elements/GUIElement.h"

#include <map>

class LiveTickerController;
class MatchEventParserEvent;

// The commentary of the match, which grows at its end: scenes of the home side stand at the left, those of the away
// side at the right.
class GUITickerText : public GUIElement {
public:
    GUITickerText(Sprite* spParent, const Ref<LiveTickerController>& ticker);

    // Returns where to scroll the pane around this text, by its scrollVertically(), so that a minute is on top. If
    // the minute has no text, the last one before it that has one comes on top.
    double getMinutePosY(int nMinute) const;

protected:
    void build() override;

private:
    struct Line {
        QString sAlign;
        Rgb nColor;
        bool bBold = false;
        // The icon beside the text, one of the game's ticker icons; empty for none.
        QString sIcon = {};
        // The colour of the mark between the text and the edge; no value for none.
        std::optional<Rgb> nMark = std::nullopt;
    };
    void add(const QString& sText, const Line& line);
    // Adds a horizontal line.
    void addRule();
    // Notes where the event's minute begins, unless it has begun already.
    void keepMinute(const MatchEventParserEvent& event);
    void clear();

    void onCaption(const MatchEventParserEvent& event);
    void onMinute(const MatchEventParserEvent& event);
    void onSnippet(const MatchEventParserEvent& event);
    void onInfo(const MatchEventParserEvent& event);
    void onInfoTable(const MatchEventParserEvent& event);
    void onSpace();
    void onReporterInTraffic();

    const Ref<LiveTickerController> _ticker;
    // Holds all that was added. clear() puts an empty one in its place.
    Ref<GUIElement> _lines;
    // The top of the next text.
    double _nNextY = 0;
    // The top of each minute.
    std::map<int, double> _minutes;
};
