namespace Velmor.Game.Text;

/// <summary>Places, and how to enter them.</summary>
public enum LevelEntryDialogText
{
    NONE = -1,
    DialogTitle = 1,
    ChangeCristalAttribute1 = 2,
    SingleMode = 10,
    MultiMode = 11,
    Fire = 21,
    Water = 22,
    Wind = 24,
    Earth = 28,
    Special = 36,
    DifferentWeekday = 70,
    Monday = 101,
    Tuesday = 102,
    Wednesday = 103,
    Thursday = 104,
    Friday = 105,
    Saturday = 106,
    Sunday = 107,
    SingleModeWoman = 108,
    MAX = 244,
}
