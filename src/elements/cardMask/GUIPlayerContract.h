#pragma once

#include "core/util/UtilsColor.h"
#include "look/panels/GUI_KQ_Content.h"

class GUIText;

class StyleGUIPlayerContract : public Object {
public:
    Rgb nColorBackground = 0xA8A8A8;
    Rgb nColorContractImage = 0xA8A8A8;
    QString sContractImage = u"icons/contract.swf"_s;
    Rgb nColorContractInfo = UtilsColor::COLOR_WHITE;
};

// A footballer's contract: how long it runs, and for which wage.
class GUIPlayerContract : public GUI_KQ_Content {
public:
    static constexpr int WIDTH = 130, HEIGHT = 94;

    using GUI_KQ_Content::GUI_KQ_Content;

    void setData(int nWeeks, qint64 nWage);

    // Returns the panel's style. Its changes count only before setSize().
    const Ref<StyleGUIPlayerContract>& styleGUIPlayerContract() const { return _style; }

protected:
    void init() override;
    void build() override;

private:
    Ref<GUIText> addRow(const QString& sIcon, double y);

    Ref<StyleGUIPlayerContract> _style = make<StyleGUIPlayerContract>();
    Ref<GUIText> _txtDuration;
    Ref<GUIText> _txtWage;
};
