#pragma once

#include "look/panels/GUI_KQ_Content.h"

class Data_v_employee_portrait;
class GUIPlayerPortrait;
class LayeredPicture;

class StyleGUIEmployeePortrait : public Object {
public:
    bool bHasBackground = false;
    bool bHasOutline = false;
    // Whether the picture shows only head and shoulders.
    bool bIsCloseUp = true;
    // Whether the ground tells how far the employee's training is.
    bool bShowTrainingState = false;
    // The free height above the picture.
    double nTopMargin = 0;
};

// The picture of somebody who works for the club. A former footballer is shown in the clothes of the new job.
class GUIEmployeePortrait : public GUI_KQ_Content {
public:
    using GUI_KQ_Content::GUI_KQ_Content;

    void setData(const Data_v_employee_portrait& row);
    void loadImageByURL(const QString& sUrl);

    const Ref<StyleGUIEmployeePortrait>& styleEmployeePortrait() const { return _styleEmployeePortrait; }

protected:
    void build() override;

private:
    void clear();
    void showFormerPlayer(const Data_v_employee_portrait& row);
    void showTrainingState(const QString& sState);

    Ref<StyleGUIEmployeePortrait> _styleEmployeePortrait = make<StyleGUIEmployeePortrait>();
    // The portrait's three layers: what lies behind the face, the face, and what lies before it.
    Ref<LayeredPicture> _layers;
    // The portrait of a former footballer who has no job yet.
    Ref<GUIPlayerPortrait> _player;
};
