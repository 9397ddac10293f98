namespace Velmor.Game.Text;

/// <summary>The diary.</summary>
public enum DiaryText
{
    NONE = -1,
    MAX = 2005,
}
