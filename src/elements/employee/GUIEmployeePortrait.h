#pragma once

#include "look/panels/GUI_KQ_Content.h"

class Data_v_employee_portrait;
class GUIPlayerPortrait;
class LayeredPicture;

class StyleGUIEmployeePortrait : public Object {
public:
    // Whether there is a ground. Without alpha effects there always is one.
    bool bHasBackground = false;
    bool bHasOutline = false;
    // Whether the picture shows only head and shoulders.
    bool bIsCloseUp = true;
    // Whether the background's colour tells if the employee is in training, or trained already.
    bool bShowTrainingState = false;
    // The free height above the picture.
    double nTopMargin = 0;
};

// The picture of somebody who works for the club or could do so. A former footballer wears the clothes of his new job.
class GUIEmployeePortrait : public GUI_KQ_Content {
public:
    using GUI_KQ_Content::GUI_KQ_Content;

    void setData(const Data_v_employee_portrait& row);
    // Shows the picture at this address.
    void loadImageByURL(const QString& sUrl);

    const Ref<StyleGUIEmployeePortrait>& styleEmployeePortrait() const { return _styleEmployeePortrait; }

protected:
    void init() override;
    void build() override;

private:
    void clear();
    void showFormerPlayer(const Data_v_employee_portrait& row);
    void showTrainingState(const QString& sState);

    Ref<StyleGUIEmployeePortrait> _styleEmployeePortrait = make<StyleGUIEmployeePortrait>();
    // The picture of an employee. If he was a footballer, his clothes lie in two more layers, behind his face and over
    // it.
    Ref<LayeredPicture> _layers;
    // The picture of a former footballer who has no new job yet; nullptr until there was one to show.
    Ref<GUIPlayerPortrait> _player;
};
