namespace Velmor.Game.Text;

/// <summary>The end of a stage.</summary>
public enum ResultText
{
    NONE = -1,
    SkipLootSelection = 0,
    SelectingItem = 1,
    FinishItemSelection = 2,
    Title = 3,
    PickTitle = 4,
    Next = 5,
    Points = 6,
    BonusCondition = 7,
    ArtifactSelectMessage_1 = 10,
    MemoriesCrystal = 11,
    ArtifactSelect_Skip = 21,
    RandomGet = 28,
    MAX = 29,
}
