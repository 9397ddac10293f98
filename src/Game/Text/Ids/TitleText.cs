namespace Velmor.Game.Text;

/// <summary>Logo and title.</summary>
public enum TitleText
{
    NONE = -1,
    MAX = 183,
}
