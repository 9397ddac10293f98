using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;

namespace Velmor.Game.Sound;

// A dungeon's music goes by two numbers: one for the way in, from its first section, and one 50 below, which names the file.
partial class SoundDataController
{
    const int MapsInRow = 100;

    public static int EnsureWaterMapBgm(int number) => number switch
    {
        SoundConstValue.BGM_LAKE_0 when QuendPluginIF.Orvel_IsWaterDrought() != 0 => SoundConstValue.BGM_LAKE_E_0,
        SoundConstValue.BGM_LAKE_L when QuendPluginIF.Orvel_IsWaterDrought() != 0 => SoundConstValue.BGM_LAKE_E_L,
        _ => number,
    };

    public static int GetDungeonMusicId(int number) => ToFileNumber(EnsureWaterMapBgm(number));

    public static void GetDungeonMusic(int number, out int id, out int sectionNumber)
    {
        number = EnsureWaterMapBgm(number);
        id = ToFileNumber(number);
        sectionNumber = id == number ? 1 : 0;
    }

    /// <summary>The music of a map of the map list, given as row * 100 + map; 0 when the list has none for it.</summary>
    public static void GetMusicId(int uid, out int index, out bool isNext)
    {
        (index, isNext) = (0, false);
        var row = MasterDataManager.Instance?.DebugMapList.Data?.ElementAtOrDefault(uid / MapsInRow);
        if (row is not null)
        {
            var isModified = uid % MapsInRow >= row.mapCount;
            var map = uid % MapsInRow - (isModified ? row.mapCount : 0);
            isNext = isModified || map != 0 && row.isBattle && map != row.bossMapId;
            var position = (row.bgmIds?.Length ?? 0) >= row.mapCount ? map : map == row.bossMapId ? 1 : 0;
            index = ToFileNumber((isModified ? row.modBgmIds : row.bgmIds)?.ElementAtOrDefault(position) ?? 0);
        }
        if (index == 0) Current.Log.Warning($"The map list has no music for map {uid}");
    }

    static int ToFileNumber(int number) =>
        number is 150 or 154 or 156 or 159 or 164 or 165 or 166 or 170 or 174 or 181 or 182 or 183 or 184 or 185 or 381
            ? number - 50
            : number;
}
