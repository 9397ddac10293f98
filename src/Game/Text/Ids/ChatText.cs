namespace Velmor.Game.Text;

/// <summary>Phrases to say in a room.</summary>
public enum ChatText
{
    NONE = -1,
    MAX = 30,
}
