namespace Velmor.Game.Text;

/// <summary>The terms of use.</summary>
public enum TermsText
{
    NONE = -1,
    MAX = 103,
}
