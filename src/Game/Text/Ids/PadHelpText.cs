namespace Velmor.Game.Text;

/// <summary>What the buttons do, by screen.</summary>
public enum PadHelpText
{
    NONE = -1,
    InputVillageName_InputName = 1,
    CreateChara_InputName = 8,
    MAX = 113,
}
