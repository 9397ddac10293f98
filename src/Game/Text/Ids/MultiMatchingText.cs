namespace Velmor.Game.Text;

/// <summary>Making, finding and joining rooms.</summary>
public enum MultiMatchingText
{
    NONE = -1,
    MakeRoom_Comment00 = 62,
    MakeRoom_Comment01 = 63,
    MakeRoom_Comment02 = 64,
    MakeRoom_Comment03 = 65,
    MakeRoom_Comment04 = 66,
    MakeRoom_Comment05 = 67,
    MakeRoom_Comment06 = 68,
    InputOnlinePlayerName = 100,
    NetworkError = 124,
    MakeRoom_Comment07 = 134,
    MakeRoom_Comment08 = 135,
    MakeRoom_Comment09 = 136,
    MakeRoom_Comment10 = 137,
    MAX = 139,
}
