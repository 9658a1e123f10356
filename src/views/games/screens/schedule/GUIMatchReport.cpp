#include "views/games/screens/schedule/GUIMatchReport.h"

#include "look/panels/GUI_KQ_Container.h"
#include "look/panels/GUI_KQ_SlideShow.h"
#include "views/games/screens/schedule/GUIMatchInfoSlide.h"
#include "views/games/screens/schedule/GUIMatchOpponentSlide.h"
#include "views/games/screens/schedule/GUIMatchReportYouth.h"
#include "views/games/screens/schedule/MatchReports.h"

namespace {

enum Slide { Info, Opponent };

} // namespace

void GUIMatchReport::build()
{
    // The panel of the slides is a little wider than the show. The strip with the dots begins in this element, and ends
    // a little below it.
    constexpr double Beside = 2, Below = 8;
    _slideShow = make<GUI_KQ_SlideShow>(getContent());
    StyleGUISlideShow& style = *_slideShow->styleGUISlideShow();
    style.nHeightControlSection = StyleGUI_KQ_Container().nHeightControlSection;
    style.nMarginControlSection = 0;
    style.styleGUISlideShowControl->nDotYPos = 8;
    style.nMarginSlideElements = 2;
    style.nMarginContentWidth = -Beside;
    _slideShow->setSize(_width, _height + Below);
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
    const bool bHasOpponent = _slideShow->getNumOfSlides() > Opponent;
    if (report.isBye() && bHasOpponent)
        _slideShow->removeSlide(Opponent);
    else if (!report.isBye() && !bHasOpponent)
        _slideShow->addSlideElement(classOf<GUIMatchOpponentSlide>());
    as<GUIMatchInfoSlide>(_slideShow->getSlideElementAt(Info))->setData(report, presets, bIsUser);
    if (!report.isBye())
        as<GUIMatchOpponentSlide>(_slideShow->getSlideElementAt(Opponent))->setData(report);
}

void GUIMatchReport::hideReport()
{
    _slideShow->hide();
    if (_youth)
        _youth->hide();
}
