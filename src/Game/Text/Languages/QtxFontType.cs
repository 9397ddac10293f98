namespace Velmor.Game.Text;

/// <summary>What a font is used for.</summary>
public enum QtxFontType
{
    MAIN = 0,
    COMMAND_LIST = 1,
    PLAYER_NAME = 2,
}
