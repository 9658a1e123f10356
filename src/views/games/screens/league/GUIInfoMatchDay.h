#pragma once

#include "look/panels/GUI_KQ_Content.h"

class Data_match;

// The matches of one day of a league: who met whom, and how it ended or when it begins.
class GUIInfoMatchDay : public GUI_KQ_Content {
public:
    static constexpr int Matches = 6;

    using GUI_KQ_Content::GUI_KQ_Content;

    void setData(int nNumber, const QList<Ref<Data_match>>& matches);
    // The next one to be played.
    void setActive();

protected:
    void init() override;

private:
    void addMatch(const Data_match& match, double y);
};
