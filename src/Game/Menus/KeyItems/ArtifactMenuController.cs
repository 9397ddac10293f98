using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Hud;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using static Velmor.Game.Menus.MenuData;

namespace Velmor.Game.Menus;

/// <summary>The view of all artifacts that can be collected, and of those found in this stage.</summary>
public sealed class ArtifactMenuController : Component
{
    /// <summary>This many places hold collected artifacts, each its own; the rest hold the finds of the stage.</summary>
    const int CollectedPlaces = 95;

    const short NoArtifact = -1;

    [Setting] TemporaryArtifactController temporaryArtifacts = null!;
    [Setting] ArtifactItemController artifactItemController = null!;

    public void InitItemList()
    {
        if (UIController.inGameMenu is not { } menu) return;
        var places = menu.GetFullInventoryItems()[OrvelConstValue.ITEM_PACK_MAX..];
        var collected = places[..CollectedPlaces].Where((item, place) =>
            ItemTable.Row(ItemCategory.ITEM_ART_TOP + place).m_cate != 0 && (item != NoArtifact || CanBeCollected(place)));
        artifactItemController.InitItemList([.. collected.Select(Row)]);
        artifactItemController.ShowArtifactList();
        temporaryArtifacts.UpdateArtifacts([.. places[CollectedPlaces..].Select(Row)]);
    }

    protected override void OnEnabled()
    {
        temporaryArtifacts.ClearArtifacts();
        InitItemList();
    }

    static bool CanBeCollected(int place) =>
        GetItemType(ItemCategory.ITEM_ART_TOP + place) is >= ItemType.Artifact_Ability and <= ItemType.Artifact_Vexshard;

    static InGameMenuItem Row(short item) => item < 1
        ? new(NoArtifact, -1, GameTextManager.GetText(MenuText.Unknown), ItemType.ALL)
        : new(item, -1, ItemTable.ShortName(item), GetItemType(item));
}
