namespace Velmor.Game.Text;

/// <summary>Painting the mascot's fur.</summary>
public enum ZibPaintText
{
    NONE = -1,
    Close = 0,
    Query_ExitMessage = 1,
    Query_ExitYes = 2,
    Query_ExitNo = 3,
    PaintMode = 4,
    ViewMode = 5,
    Cut = 6,
    Wash = 7,
    Paint_Red = 8,
    Paint_Blue = 9,
    Paint_Green = 10,
    Failed = 11,
    MAX = 12,
}
