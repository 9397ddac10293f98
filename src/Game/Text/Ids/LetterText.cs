namespace Velmor.Game.Text;

/// <summary>Reading and answering letters.</summary>
public enum LetterText
{
    NONE = -1,
    MAX = 36,
}
