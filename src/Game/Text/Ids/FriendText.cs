namespace Velmor.Game.Text;

/// <summary>Friends.</summary>
public enum FriendText
{
    NONE = -1,
    Profeel_FriendCode = 4,
    List_LastDays = 15,
    List_LastHours = 16,
    List_LastMinutes = 17,
    Comment_0 = 24,
    Comment_1 = 25,
    Comment_2 = 26,
    Comment_3 = 27,
    Comment_4 = 28,
    Comment_5 = 29,
    Comment_6 = 30,
    Comment_7 = 31,
    Comment_8 = 32,
    Close = 40,
    MAX = 78,
}
