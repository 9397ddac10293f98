namespace Velmor.Game.Text;

/// <summary>Menus, and words that many screens share.</summary>
public enum MenuText
{
    NONE = -1,
    Dovran = 1,
    Pimsy = 2,
    Oska = 3,
    Varlin = 4,
    Yes = 14,
    No = 15,
    All = 41,
    Close = 332,
    VillageName = 335,
    PortName = 336,
    EventWuzSelector_BUY = 520,
    EventWuzSelector_SEL = 521,
    EventWuzSelector_NUM = 522,
    EventWuzSelector_LVL = 523,
    EventWuzSelector_LVL_G = 524,
    EventWuzSelector_Mode_01 = 525,
    EventWuzSelector_Mode_2 = 526,
    EventWuzSelector_Btn_BUY = 527,
    EventWuzSelector_Btn_SEL = 528,
    EventWuzSelector_Btn_OK = 529,
    MAX = 537,
}
