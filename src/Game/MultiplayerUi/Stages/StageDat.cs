using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.MultiplayerUi;

/// <summary>A stage that a room can play.</summary>
/// <param name="oriId">The ordinary stage of which it is the special form; else its own id.</param>
/// <param name="stageindex">Its place in the core's arrays of dungeons.</param>
/// <param name="scriptName">Also the name of its picture.</param>
public sealed record StageDat(int id, int oriId, int stageindex, string scriptName)
{
    const string SparePicture = "last_0";

    public static readonly IReadOnlyList<StageDat> All =
    [
        new(2, 2, 11, "swamp_0"),
        new(36, 2, 27, "swamp_m_0"),
        new(3, 3, 2, "mine_0"),
        new(37, 3, 18, "mine_m_0"),
        new(14, 14, 10, "desert_0"),
        new(38, 14, 26, "desert_m_0"),
        new(15, 15, 6, "lava_0"),
        new(39, 15, 22, "lava_m_0"),
        new(16, 16, 3, "kinoko_0"),
        new(40, 16, 19, "kinoko_m_0"),
        new(23, 23, 0, "river_0"),
        new(41, 23, 16, "river_m_0"),
        new(24, 24, 1, "gob_0"),
        new(42, 24, 17, "gob_m_0"),
        new(25, 25, 4, "ruin_0"),
        new(43, 25, 20, "ruin_m_0"),
        new(26, 26, 5, "gigas_0"),
        new(44, 26, 21, "gigas_m_0"),
        new(27, 27, 8, "cave_0"),
        new(45, 27, 24, "cave_m_0"),
        new(28, 28, 7, "fort_0"),
        new(46, 28, 23, "fort_m_0"),
        new(29, 29, 9, "water_0"),
        new(47, 29, 25, "water_m_0"),
        new(30, 30, 12, "city_0"),
        new(48, 30, 28, "city_m_0"),
        new(31, 31, 13, "skyvo_0"),
        new(49, 31, 29, "skyvo_m_0"),
        new(32, 32, 14, "last_0"),
    ];

    public bool isKai => id != oriId;

    public static StageDat? Find(int stageId) => All.FirstOrDefault(stage => stage.id == stageId);

    /// <param name="pictures">The atlas ui/multimatching_common_tex:Stages.</param>
    public static Sprite? PictureOf(int stageId, SpriteAtlas pictures)
    {
        var stage = Find(stageId);
        if (stage is null) Current.Log.Error("unknown stage sprite!!");
        return pictures.Find(stage?.scriptName ?? SparePicture);
    }
}
