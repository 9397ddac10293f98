namespace Velmor.Game.Text;

/// <summary>Treasures found on the way.</summary>
public enum ArtifactsSubMenuText
{
    NONE = -1,
    InfomationText0 = 0,
    InfomationText1 = 1,
    MAX = 2,
}
