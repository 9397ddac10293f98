namespace Velmor.Game.Text;

/// <summary>The keyboards on the screen.</summary>
public enum KeyboardText
{
    NONE = -1,
    InputMode_HIRA = 0,
    InputMode_KATA = 1,
    InputMode_ALPHA = 2,
    InputMode_CHARA = 3,
    InputMode_EN1 = 4,
    InputMode_EN2 = 5,
    InputMode_EN3 = 6,
    ImproperContent = 10,
    Decide = 11,
    Back = 12,
    DecideName = 20,
    DecideVillageName = 21,
    DefaultVillageName = 22,
    NPCNameMatch = 23,
    MAX = 24,
}
