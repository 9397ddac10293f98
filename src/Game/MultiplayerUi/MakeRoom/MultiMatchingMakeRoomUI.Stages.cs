using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Session;
using Velmor.Game.WorldMap;

namespace Velmor.Game.MultiplayerUi;

// What a stage's card shows.
partial class MultiMatchingMakeRoomUI
{
    public const string GRAYSCALE_MATERIAL_WORD = "_EffectAmount";

    const int FirstModStage = 36;
    const int DungeonWithoutSolvane = 13;
    const int FullSolvane = 100;
    const int NoIcon = -1;
    const int InColor = 0;
    const int InGrey = 1;

    /// <summary>From <see cref="FirstModStage"/> on.</summary>
    static ReadOnlySpan<int> ModStageRanks => [6, 6, 6, 6, 4, 4, 7, 4, 5, 5, 5, 5, 7];

    /// <summary>How hard a stage of the second cycle is; -1 for all others.</summary>
    public static int GetModStageRank(int stage) =>
        stage - FirstModStage is >= 0 and var index && index < ModStageRanks.Length ? ModStageRanks[index] : -1;

    /// <summary>The level at which this player has a stage, from 1.</summary>
    public static int GetStageRank(int stageId) => StageDat.Find(stageId) is null ? 1 : RoomManager.GetDungionLevel_Orvel(stageId) + 1;

    /// <summary>0 when the stage's solvane is ready to be gathered, 1 when it is not, and -1 where the card has no sign for it.</summary>
    public static unsafe int GetSolvaneGrayScale(int stageId) => WorldMapDungeonStageIDGetter.GetSolvaneDungeonId(stageId) switch
    {
        < 0 => InGrey,
        DungeonWithoutSolvane => NoIcon,
        var dungeon => GameProxy.gameWork->m_water_top[dungeon] < FullSolvane ? InGrey : InColor,
    };

    /// <summary>The parts of a copy of ui/multimatching:StageCard.</summary>
    public sealed class StageUI
    {
        static readonly int EffectAmount = ShaderProperty.Id(GRAYSCALE_MATERIAL_WORD);
        static readonly Color Grey = new(0.5f, 0.5f, 0.5f, 1);

        [Setting] public SceneObject root = null!;
        [Setting] public Image dungeonImage = null!;
        [Setting] public Image solvaneImage = null!;
        [Setting] public List<Image> rankImges = [];

        bool materialCloned;

        /// <summary>A click on the picture turns to its stage.</summary>
        public Button Button => dungeonImage.Get<Button>()!;

        /// <param name="grayScale">As <see cref="GetSolvaneGrayScale"/> answers.</param>
        public void SetStage(Sprite? dungeon, int rank, int grayScale, bool enable)
        {
            dungeonImage.Sprite = dungeon;
            dungeonImage.Color = enable ? Color.White : Grey;
            Marks.Show(rankImges, rank);
            if (grayScale == NoIcon)
            {
                solvaneImage.Color = Color.White.WithAlpha(0);
                return;
            }
            if (!materialCloned) solvaneImage.Material = solvaneImage.Material!.Copy();
            materialCloned = true;
            solvaneImage.Material!.SetFloat(EffectAmount, grayScale);
            solvaneImage.Color = grayScale == InGrey ? Grey : Color.White;
        }
    }
}
