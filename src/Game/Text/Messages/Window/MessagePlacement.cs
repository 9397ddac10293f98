using System.Numerics;
using Velmor.Engine;
using static Velmor.Game.Text.MessageWindow;

namespace Velmor.Game.Text;

/// <summary>Where windows stand, in parts of the screen from its upper left corner.</summary>
public static class MessagePlacement
{
    public const int CoreWidth = 640;
    public const int CoreHeight = 480;

    const int TopMargin = 16;
    const int WIN_Y = 60;
    const int EndingLift = 105;
    const int ChoiceLift = 125;
    const float LeftOfHud = 0.15f;
    const float RightOfHud = 0.8f;
    const float QuestionerY = 0.85f;
    const float P1_MSG_PERC_X = 0.18f;
    const float PN_MSG_PERC_X = 0.15f;
    const float P1_MSG_PERC_X_NT = 0.16f;
    const float PN_MSG_PERC_X_NT = 0.13f;
    const float P1_MSG_PERC_Y = 0.01f;
    const float P2_MSG_PERC_Y = 0.20f;
    const float P3_MSG_PERC_Y = 0.325f;
    const float P4_MSG_PERC_Y = 0.45f;

    /// <summary>The place in the HUD of the member whose pad is meant: the own member comes first, then the others in order.</summary>
    public static int ConvertPlayerId(int padmask, int ownSeat)
    {
        if (padmask is not (1 or 2 or 4 or 8)) return 0;
        var seat = BitOperations.Log2((uint)padmask);
        if (seat == ownSeat) return 0;
        return seat < ownSeat ? seat + 1 : seat;
    }

    /// <summary>Whether a window beside a seat points at the member.</summary>
    public static bool HasTail(MessageKind kind) => kind.IsShowingFoodMessage || kind.messageTag == MessageTag.ReadyText;

    public static Vector2 BesideSeat(MessageKind kind, int place)
    {
        var (first, others) = HasTail(kind) ? (P1_MSG_PERC_X, PN_MSG_PERC_X) : (P1_MSG_PERC_X_NT, PN_MSG_PERC_X_NT);
        return place switch
        {
            0 => new(first, P1_MSG_PERC_Y),
            1 => new(others, P2_MSG_PERC_Y),
            2 => new(others, P3_MSG_PERC_Y),
            3 => new(others, P4_MSG_PERC_Y),
            _ => Vector2.Zero,
        };
    }

    public static Vector2 AsAsked(MessageKind kind, ParsedMessage message, bool isHudShown)
    {
        var x = kind.x + message.offsetX;
        var y = kind.y + message.offsetY + TopMargin;
        if (kind.IsEnding) y -= EndingLift;
        if (message.chooseOptions && x == CoreWidth / 2) y -= ChoiceLift;
        if (kind.IsSeatWindow) y += WIN_Y;

        var place = new Vector2((float)x / CoreWidth, (float)y / CoreHeight);
        if (isHudShown && !message.chooseOptions) place.X = Math.Clamp(place.X, LeftOfHud, RightOfHud);
        if (kind.IsNaeviQuestionWait) place.Y = QuestionerY;
        return place;
    }

    /// <summary>The shortest way that brings a rectangle into a room.</summary>
    internal static Vector2 WayInto(Rect room, Rect area) =>
        Vector2.Max(room.Min - area.Min, Vector2.Zero) + Vector2.Min(room.Max - area.Max, Vector2.Zero);
}
