namespace Velmor.Game.WorldMap;

/// <summary>
/// What lies in the nine areas. They form a square: 0 to 2 upwards on the right, 3 to 5 in the middle, 6 to 8 on the left.
/// </summary>
public static class AreaTable
{
    public const int Count = 9;
    public const int Rows = 3;

    const int WM_STREAM_0N = 10;
    const int WM_STREAM_1S = 15;
    const int WM_STREAM_1N = 20;
    const int WM_STREAM_2E = 25;
    const int WM_STREAM_2W = 30;
    const int WM_STREAM_3E = 45;
    const int WM_STREAM_3W = 50;
    const int WM_STREAM_4S = 56;
    const int WM_STREAM_4N = 60;

    /// <summary>By area: the numbers of its places. Where no road leads yet the clouds stay.</summary>
    public static readonly IReadOnlyList<(int[] Dungeons, int[] Towns)> Places =
    [
        ([0, 1], [31, 38, 34]),
        ([11], []),
        ([], []),
        ([6], []),
        ([], []),
        ([], []),
        ([], []),
        ([], []),
        ([13], []),
    ];

    public static bool HasPlaces(int area) => Places[area] is not ([], []);

    /// <summary>The first year knows only the first dungeon of the first area.</summary>
    public static int[] KnownDungeons(int area, int year) => area == 0 && year < 2 ? Places[0].Dungeons[..1] : Places[area].Dungeons;

    /// <summary>0 fire, 1 water, 2 wind, 3 earth.</summary>
    public static int[] ElementsOf(int dungeon) => dungeon switch
    {
        0 => [1, 2],
        1 => [0, 3],
        2 => [3],
        3 => [1],
        4 => [0, 2],
        5 => [1, 3],
        8 => [2],
        10 => [0],
        _ => [],
    };

    /// <summary>Where a caravan is that reads the map in a stage: at a stream, on the bank from which it came; else at home.</summary>
    public static int AreaInStage(string script, int lastPosition) => script is not ("stream_0" or "stream_1" or "stream_2")
        ? 0
        : lastPosition switch
        {
            WM_STREAM_0N or WM_STREAM_1S => 1,
            WM_STREAM_1N or WM_STREAM_2E => 2,
            WM_STREAM_2W => 5,
            WM_STREAM_3E => 4,
            WM_STREAM_3W or WM_STREAM_4S => 7,
            WM_STREAM_4N => 8,
            _ => 0,
        };
}
