namespace Velmor.Game.Text;

/// <summary>The options.</summary>
public enum OptionText
{
    NONE = -1,
    MAX = 231,
}
