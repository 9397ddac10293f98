namespace Velmor.Game.Text;

/// <summary>The colours that have a meaning in messages. All thirteen stand in the order of the colour tags.</summary>
public static class MessageColor
{
    public const int Invisible = -1;
    public const int Monster = 0;
    public const int Ring = 3;
    public const int Place = 4;
    public const int Item = 5;
    public const int Person = 6;
    public const int CHAR_DEFAULT_COLOR = 7;
    public const int Keyword = 9;
    public const int DIARY_CONTENT_TEXT_COLOR = 11;
}
