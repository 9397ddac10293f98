using Velmor.Boundary;

namespace Velmor.Game.Ui;

/// <summary>The short sounds by which screens answer the player's hands.</summary>
public enum SE
{
    CURSOR = 1,
    DECISION = 2,
    CANCEL = 3,
    BEEP = 4,
    WIN_OPEN = 5,
    WIN_CLOSE = 6,
    GHG_LINK = 7,
    GHG_CORE = 8,
    NEW_GAME = 11,
    PAGE = 12,
    MENU_OPEN = 14,
    MENU_CLOSE = 15,
    WM_DECISION = 46,
    MENU_NEXT = 49,
    MENU_BACK = 50,
    CHARA_DECISION = 51,
    CHARA_CANCEL = 52,
    WM_MENU_OPEN = 53,
    CHG_MOVE = 54,
    MAIN_CURSOR = 55,
    SAVE_FINISH = 65,
    LOAD_FINISH = 66,
    CHANGE_ATTR_CRYSTAL = 69,
    BONUS_OPEN = 70,
    BOLL_FALL = 71,
    DRAW_CHARA = 72,
    DRAW_BONUS = 73,
    BONUS_COUNT_UP = 74,
    BONUS_RANKING = 75,
    BONUS_SELECT_OPEN = 76,
    AF_ANIM = 77,
    BONUS_CURSOR = 78,
    BONUS_DECISION = 79,
    SHOP_KANE = 80,
    SOUBI_SURU = 81,
    SMITH_MAKE = 82,
    PILE_FAIL = 85,
    SINGLE_PAGE = 90,
    DIARY_OPEN = 5003,
    DIARY_TURN = 5004,
    DIARY_CLOSE = 5005,
}

// WAITS: AudioManager.PlaySE (let the screens call it and delete this class)
/// <summary>Where screens ask for their sounds. Whoever can play them listens.</summary>
public sealed class InterfaceSounds
{
    public event Action<SE>? Asked;

    public static InterfaceSounds Current => Run.Current.Get<InterfaceSounds>();

    public void Play(SE sound)
    {
        Asked?.Invoke(sound);
        Sound.AudioManager.Instance?.PlaySE((int)sound);
    }
}
