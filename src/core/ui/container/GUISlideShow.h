#pragma once

#include "core/types/ColorGradientDescriptor.h"
#include "core/types/Rounding.h"
#include "core/ui/controls/GUISlideShowControl.h"
#include "runtime/base/ClassId.h"

#include <functional>

class GUIContent;
class PageTurner;
class Shape;

// Makes a slide. It can be given as a class, or as a function if the slide's constructor needs more than the parent:
//
//     SlideMaker([market](KQSprite* parent) { return make<GUITransferPlayerBid>(parent, market); })
class SlideMaker {
public:
    template <std::derived_from<GUIElement> T>
    SlideMaker(ClassToken<T>) : _make([](KQSprite* spParent) { return ::make<T>(spParent); })
    {}
    template <std::invocable<KQSprite*> Function>
    SlideMaker(const Function& make) : _make(make)
    {}

    Ref<GUIElement> make(KQSprite* spParent) const { return _make(spParent); }

private:
    std::function<Ref<GUIElement>(KQSprite*)> _make;
};

class StyleGUISlideShow : public Object {
public:
    // Whether there is a control section: the dots below the slides.
    bool bShowControlSection = true;
    // Whether the slides lie below the panel's outline, and not above it.
    bool bUseBackgroundContainer = false;
    // The gap between two slides while the finger moves them.
    double nAdditionalMargin = 12;
    // By how much the row of dots is narrower than the slide show.
    double nControlBarWidthDeduction = 0;
    double nHeightControlSection = 16;
    // The space around the panel. Below 0 the panel is larger than the slide show.
    double nMarginContentHeight = 6;
    double nMarginContentWidth = 6;
    // The gap between the panel and the dots.
    double nMarginControlSection = 2;
    // The margin around the slides in the panel. A slide that its owner has sized keeps its own size.
    double nMarginSlideElements = 3;
    // The seconds for which the slides move after a tap on a dot, or by themselves. When the finger lets go of them
    // they need as long for half a panel.
    double nSlideDuration = 0.4;
    // The seconds between two changes after start().
    int nSlideTimeOffset = 5;
    ColorGradientDescriptor colorGradDescrBG = {
        {0xD8C69F, 0xE7E5BB, 0x69C8CC}, {1, 1, 1}, {31, 127, 255}, 0, GradientType::Radial};
    Rounding rounding;
    Ref<StyleGUISlideShowControl> styleGUISlideShowControl = make<StyleGUISlideShowControl>();
};

// Slides that follow each other in a ring. The player drags or swipes them one by one, or taps the dots below:
//
//     _slides = make<GUI_KQ_SlideShow>(getContainer());
//     _slides->setSize(300, 200);
//     _slides->addSlideElement(classOf<GUIPlayerStatus>());
//     _slides->addSlideElement(classOf<GUIPlayerSkills>());
//
// ElementEvent::CHANGE_EVENT comes when another dot is selected, by a tap or by selectSlide(), and when the slides rest
// after a touch. Slides that change by themselves send none.
class GUISlideShow : public GUIElement {
public:
    explicit GUISlideShow(Sprite* spParent) : GUIElement(spParent) {}

    // Adds a slide that is made now and fills the panel. bShowCustomBackground colours the panel behind it.
    GUIElement* addSlideElement(const SlideMaker& maker, bool bShowCustomBackground = false);
    // Adds a slide that its owner has sized, and centres it.
    void addSlideElement(GUIElement* slide, bool bShowCustomBackground = false);
    // Makes the slide that stands at this place in the show.
    using MakerByPlace = std::function<Ref<GUIElement>(KQSprite* spParent, int nIndex)>;
    // Adds that many slides, which fill the panel. Each is made when it is first seen: of hundreds the player leafs
    // through a few.
    void addSlides(int nCount, const MakerByPlace& maker, bool bShowCustomBackground = false);
    // Removes a slide. If it is the one on show, the slide before it takes its place.
    void removeSlide(int nIndex);
    void clearAllSlides();

    // Shows the slide at once, without turning to it.
    void selectSlide(int nIndex);
    // Returns the index of the slide after this one; after the last that is the first.
    int getNextPossibleIndex() const { return _nCurrentIndex + 1 < getNumOfSlides() ? _nCurrentIndex + 1 : 0; }
    // Returns the index of the slide on show; -1 if there are no slides.
    int nCurrentIndex() const { return _nCurrentIndex; }
    int getNumOfSlides() const { return int(_slides.size()); }
    // Returns the slide; nullptr if there is none, or if it is yet to be made.
    GUIElement* getSlideElementAt(int nIndex) const;

    // Lets the slides change by themselves, while the player has animations on.
    void start();
    void stop();

    // Lets the player drag the slides. Owners switch that off while something else is dragged beside them.
    void enableDragging();
    void disableDragging();

    // Returns the width that a slide has.
    double getContainerWidth() const;
    double getContainerHeight() const;

    // Sets whether the panel has an outline. Call it before setSize().
    void bShowOutline(bool bShow) { _bShowOutline = bShow; }
    const Ref<StyleGUISlideShow>& styleGUISlideShow() const { return _styleGUISlideShow; }
    void styleGUISlideShow(const Ref<StyleGUISlideShow>& style) { _styleGUISlideShow = style; }

    const Ref<GUIContent>& contBG() const { return _contBG; }
    // Returns the dots; nullptr if there are none.
    const Ref<GUISlideShowControl>& slideShowControl() const { return _slideShowControl; }

protected:
    void build() override;
    void onDestroy() override;

    // Returns by how much slides can be seen beyond the panel: to each side, and below.
    virtual QSizeF beyondPanel() const { return {}; }

private:
    struct Slide {
        // nullptr until the slide is seen, if it has a maker.
        Ref<GUIElement> element;
        bool bShowCustomBackground;
        MakerByPlace maker = {};
    };

    void drawPanel();
    void drawCustomBackground();
    void append(GUIElement* slide, bool bShowCustomBackground);
    bool bHasSlide(int nIndex) const { return nIndex >= 0 && nIndex < getNumOfSlides(); }
    void prepare(GUIElement* slide);
    // Returns the slide, and makes it if it is yet to be made.
    GUIElement* slideToShow(int nIndex);
    void onNumberChanged();
    void buildDots();
    // Returns the index of the slide on a page. The pages have no end in either direction: after the last slide the
    // next page has the first one again.
    int slideAt(int nPage) const;
    void placeSlides();
    enum class Way { Direct, Onward };
    void turnTo(int nIndex, Way way, double nSeconds);
    void showCustomBackground();

    void onDot();
    void onTimer();
    void onTurnedByFinger(int nPage);
    void onRestAfterFinger();

    Ref<StyleGUISlideShow> _styleGUISlideShow = make<StyleGUISlideShow>();
    QList<Slide> _slides;
    int _nCurrentIndex = -1;
    Ref<GUIContent> _contBG;
    // The area in which the finger turns the slides, and the strip that moves there.
    Ref<KQSprite> _spArea;
    Ref<KQSprite> _spStrip;
    Ref<PageTurner> _turner;
    // The present gap between two slides.
    double _nGap = 0;
    // The page to which the turner has turned, see slideAt().
    int _nPage = 0;
    Ref<Shape> _shCustomBackground;
    Ref<GUISlideShowControl> _slideShowControl;
    bool _bShowOutline = true;
    bool _bAutoSlidingOn = false;
};
