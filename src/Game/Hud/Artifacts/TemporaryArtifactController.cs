/*
 * Fills the panel's entries from an item list and picks a picture for each. UpdateArtifacts hides
 * all entries, then shows one for each find; GetArtifactImage looks by model and item first and
 * among the imitations second. The information text depends on the stage alone and is renewed when
 * the panel is enabled in another stage.
 */
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Menus;
using Velmor.Game.Text;

namespace Velmor.Game.Hud;

/// <summary>The panel of the artifact tab that shows the last four finds of this stage.</summary>
public sealed class TemporaryArtifactController : Component
{
    const int MostShown = 4;
    const int EmptySlot = -1;
    const int NoStage = -1;
    const int FirstImitation = 818;
    const int Imitations = 35;

    [Setting] internal TemporaryArtifactItem[] artifactList = [];
    [Setting] internal Label informationText = null!;
    [Setting] internal Sprite[] artifactImages = [];
    [Setting] internal Sprite[] MonoManeImages = [];

    int currentStageNumber = NoStage;

    static int Stage => OrvelEngine.Instance?.CurrentBattleStage ?? NoStage;

    public void UpdateArtifacts(List<InGameMenuItem> itemList)
    {
        ClearArtifacts();
        // Empty slots are dropped after the last four are taken, so older finds don't move up: of
        // six items with only the last one empty, items 3 to 5 fill the first three entries.
        foreach (var (item, entry) in itemList.TakeLast(MostShown).Where(item => item.id != EmptySlot).Zip(artifactList))
        {
            entry.Init(item, GetArtifactImage(item));
            entry.Owner.Active = true;
        }
    }

    public void ClearArtifacts()
    {
        foreach (var entry in artifactList) entry.Owner.Active = false;
    }

    public Sprite? GetArtifactImage(InGameMenuItem artifact)
    {
        if (Player.GetMyPlayer() is not { } player) return null;
        if (PictureOf(player.GetModelIDFromArtifactID(artifact.id), artifact.id) is { } index) return artifactImages[index];

        var imitation = GetArtifactImage_Monomane(artifact.id);
        if (imitation is null) World.Log.Error($"Called with unknown artifact id {artifact.id}.");
        return imitation;
    }

    /// <summary>
    /// Ids 818 to 852 give indexes 0 to 34; a smaller id gives a negative index, for which
    /// ElementAtOrDefault returns null.
    /// </summary>
    public Sprite? GetArtifactImage_Monomane(int iItemID) =>
        iItemID - FirstImitation < Imitations ? MonoManeImages.ElementAtOrDefault(iItemID - FirstImitation) : null;

    public void UpdateInformation()
    {
        currentStageNumber = Stage;
        var id = currentStageNumber is 13 or 29 ? ArtifactsSubMenuText.InfomationText0 : ArtifactsSubMenuText.InfomationText1;
        informationText.Text = GameTextManager.GetMarkup(id).Replace(@"\n", "\n", StringComparison.Ordinal);
    }

    protected override void OnEnabled()
    {
        // Before any stage is known both numbers are -1 and equal, so the second test is what sets
        // the text then.
        if (Stage != currentStageNumber || Stage == NoStage) UpdateInformation();
    }

    /// <summary>
    /// Only for model 121 does the item decide; null sends the caller on to the imitations.
    /// </summary>
    static int? PictureOf(int model, int item) => (model, item) switch
    {
        (113, _) => 1,
        (114, _) => 2,
        (115, _) => 0,
        (116, _) => 3,
        (117, _) => 4,
        (118, _) => 5,
        (119, _) => 6,
        (120, _) => 7,
        (121, 422) => 8,
        (121, 423) => 9,
        (121, 424) => 10,
        (121, 425) => 11,
        (121, 426) => 12,
        (121, 427) => 14,
        (121, 428) => 15,
        (121, 429) => 13,
        _ => null,
    };
}
