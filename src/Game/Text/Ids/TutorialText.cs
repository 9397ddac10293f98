namespace Velmor.Game.Text;

/// <summary>The tutorial windows.</summary>
public enum TutorialText
{
    NONE = -1,
    Close = 0,
    WorldMap = 1,
    Adventure_Title = 2,
    Adventure_1 = 3,
    Adventure_2 = 4,
    Members_Title = 5,
    Members_1 = 6,
    Members_2 = 7,
    Together_Title = 8,
    Together_1 = 9,
    Together_2 = 10,
    Together_3 = 11,
    Friends_Title = 12,
    Friends_1 = 13,
    Friends_2 = 14,
    Dungeon_Title = 15,
    Dungeon_1 = 16,
    Dungeon_2 = 17,
    Dungeon_3 = 18,
    Special_Title = 19,
    Special_1 = 20,
    Special_2 = 21,
    Dungeon_2_Pointer = 22,
    Dungeon_3_Pointer = 23,
    WorldMap_Pointer = 24,
    WorldMap_Mayor = 25,
    MAX = 41,
}
