namespace Velmor.Game.Text;

/// <summary>Taking on another look.</summary>
public enum MonomaneText
{
    NONE = -1,
    MAX = 135,
}
