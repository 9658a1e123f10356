#pragma once

#include "look/controls/GUIFilterField.h"

class GUISpinner;

// A bubble with a wheel of the values. Each turn counts at once, and the bubble stays open. A value that is undefined
// takes the filter away. Countries show their code and their flag.
class GUIContextLadderFilter : public AGUIContextFilter {
public:
    GUIContextLadderFilter(GUIElement* field, const ListFilter& filter, const QString& sLocaName)
        : AGUIContextFilter(field, filter),
          _sLocaName(sLocaName)
    {}

protected:
    void init() override;
    void build() override;
    void mark(int nSelected) override;

private:
    void onTurn();

    const QString _sLocaName;
    Ref<GUISpinner> _wheel;
};

// A field for one of the ladder's filters. sLocaName is the language key of what the wheel's title says.
class GUILadderFilter : public GUIFilterField {
public:
    GUILadderFilter(Sprite* spParent, const ListFilter& filter, const QString& sLocaName)
        : GUIFilterField(spParent, filter),
          _sLocaName(sLocaName)
    {}

protected:
    Ref<AGUIContextFilter> makeBubble() override { return make<GUIContextLadderFilter>(this, filter(), _sLocaName); }

private:
    const QString _sLocaName;
};
