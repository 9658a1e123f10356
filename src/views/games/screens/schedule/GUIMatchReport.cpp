#include "views/games/screens/schedule/GUIMatchReport.h"

#include "look/panels/GUI_KQ_Container.h"
#include "look/panels/GUI_KQ_SlideShow.h"
#include "views/games/screens/schedule/GUIMatchInfoSlide.h"
#include "views/games/screens/schedule/GUIMatchOpponentSlide.h"
#include "views/games/screens/schedule/GUIMatchReportYouth.h"
#include "views/games/screens/schedule/MatchReports.h"

void GUIMatchReport::build()
{
    _slideShow = make<GUI_KQ_SlideShow>(getContent());
    StyleGUISlideShow& style = *_slideShow->styleGUISlideShow();
    style.nHeightControlSection = StyleGUI_KQ_Container().nHeightControlSection;
    style.nMarginControlSection = 0;
    style.nMarginSlideElements = 2;
    style.nMarginContentWidth = -2;
    _slideShow->setSize(_width, _height);
    _slideShow->hide();
}

void GUIMatchReport::setReport(const MatchReport& report, const QList<Ref<Data_formation_preset>>& presets,
                               bool bIsUser)
{
    _slideShow->bIsVisible(!report.isYouth());
    if (report.isYouth() && !_youth) {
        _youth = make<GUIMatchReportYouth>(getContent());
        _youth->setSize(_width, _height - StyleGUI_KQ_Container().nHeightControlSection);
    }
    if (_youth)
        _youth->bIsVisible(report.isYouth());
    if (report.isYouth())
        return _youth->setData(report);

    if (_slideShow->getNumOfSlides() == 0)
        _slideShow->addSlideElement(classOf<GUIMatchInfoSlide>());
    if (report.isBye() && _slideShow->getNumOfSlides() > 1)
        _slideShow->removeSlide(1);
    else if (!report.isBye() && _slideShow->getNumOfSlides() == 1)
        _slideShow->addSlideElement(classOf<GUIMatchOpponentSlide>());
    as<GUIMatchInfoSlide>(_slideShow->getSlideElementAt(0))->setData(report, presets, bIsUser);
    if (!report.isBye())
        as<GUIMatchOpponentSlide>(_slideShow->getSlideElementAt(1))->setData(report);
}

void GUIMatchReport::clear()
{
    _slideShow->hide();
    if (_youth)
        _youth->hide();
}
