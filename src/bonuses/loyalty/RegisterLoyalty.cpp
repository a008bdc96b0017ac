#include "bonuses/DoubleXpBar.h"
#include "bonuses/HappyHour.h"
#include "bonuses/LoyaltyExtra.h"
#include "bonuses/LoyaltyLevelupPopup.h"
#include "bonuses/RegisterBonuses.h"
#include "bonuses/loyalty/LoyaltyPopup.h"
#include "engine/ComponentTypes.h"

void RegisterLoyalty(ComponentTypes& types)
{
    using Popup = LoyaltyPopup;
    types.Add<Popup, BasicPopup>("LoyaltyPopup")
        .Field("title", &Popup::m_Title).Field("icon", &Popup::m_Icon).Field("progress", &Popup::m_PointsIndicator).Field("percentage", &Popup::m_PointsPercentage)
        .Field("levelTitle", &Popup::m_LevelTitle).Field("toNext", &Popup::m_PointsToNext).Field("buff", &Popup::m_BuffTimer).Field("row", &Popup::m_PrevilegeDescription)
        .Field("rows", &Popup::m_Content).Call("onPageChange", &Popup::onPageChange);
    using Levels = LoyaltyPrivilegeViewPresenter;
    types.Add<Levels>("LoyaltyPrivilegeViewPresenter")
        .Field("header", &Levels::m_Header).Field("column", &Levels::m_LoyaltyColumn).Field("value", &Levels::m_LoyaltyLable).Field("headers", &Levels::m_ScrollColumn)
        .Field("columns", &Levels::m_ScrollMain).Field("info", &Levels::m_Info)
        .Field("copper", &Levels::m_Copper).Field("silver", &Levels::m_Silver).Field("golden", &Levels::m_Golden).Call("CloseInfo", &Levels::CloseInfo);
    using Questions = LoyaltyFAQViewPresenter;
    types.Add<Questions>("LoyaltyFAQViewPresenter")
        .Field("questions", &Questions::m_QuestionView).Field("answer", &Questions::m_AnswerView).Field("question", &Questions::m_Question).Field("text", &Questions::m_Answer)
        .Field("back", &Questions::m_BtnBack).Call("ShowAnswer", &Questions::ShowAnswer).Call("OnBackButton", &Questions::OnBackButton);
    using Tips = LoyaltyTutorialController;
    types.Add<Tips>("LoyaltyTutorialController")
        .Field("tips", &Tips::m_Tips).Field("about", &Tips::m_CanvasTips).Field("veil", &Tips::m_Veil)
        .Call("onTutorialButton", &Tips::onTutorialButton).Call("nextTip", &Tips::nextTip).Call("Skip", &Tips::Skip);
    using Up = LoyaltyLevelupPopup;
    types.Add<Up, BasicPopup>("LoyaltyLevelupPopup")
        .Field("before", &Up::m_IconBefore).Field("after", &Up::m_IconAfter).Field("levelName", &Up::m_LevelName).Field("effect", &Up::m_EffectController)
        .Field("row", &Up::m_PrivilegeDescription).Field("rows", &Up::DescriptionParent).Field("list", &Up::m_ScrollRect).Field("changed", &Up::m_ColorOnComplete);
    types.Add<LoyaltyExtraCoinsEffect>("LoyaltyExtraCoinsEffect").Field("icon", &LoyaltyExtraCoinsEffect::m_Icon);

    types.Add<LevelDoubleXpBar>("LevelDoubleXpBar")
        .Field("star", &LevelDoubleXpBar::m_DoubleXpStar).Field("time", &LevelDoubleXpBar::m_DoubleXpTimeBar).Field("arrow", &LevelDoubleXpBar::m_ArrowGroup);
    types.Add<HappyHourController>("HappyHourController").Field("label", &HappyHourController::m_BonusLabel).Field("sound", &HappyHourController::bonusClip);
    types.Add<TutorialHappyHourClock>("TutorialHappyHourClock").Field("clock", &TutorialHappyHourClock::m_Clock).Field("time", &TutorialHappyHourClock::m_Times);
}
