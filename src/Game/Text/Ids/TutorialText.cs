namespace Velmor.Game.Text;

/// <summary>The tutorial windows.</summary>
public enum TutorialText
{
    NONE = -1,
    MAX = 41,
}
