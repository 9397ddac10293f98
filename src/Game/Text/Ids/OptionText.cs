namespace Velmor.Game.Text;

/// <summary>The options.</summary>
public enum OptionText
{
    NONE = -1,
    RoomID = 228,
    MAX = 231,
}
