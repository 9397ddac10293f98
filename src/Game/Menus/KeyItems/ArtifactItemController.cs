/*
 * Turns artifacts into rows for the active form and passes each selected one on to be described.
 * InitItemList only stores the list, so ShowArtifactList must follow it to draw the rows.
 */
using Velmor.Engine;

namespace Velmor.Game.Menus;

/// <summary>Puts artifacts into the form of their list that is shown, and has the selected one described.</summary>
public sealed class ArtifactItemController : Component
{
    [Setting] KeyItemList[] forms = [];
    [Setting] ArtifactInfoController artifactInfoController = null!;
    [Setting] ItemIconSet iconImages = null!;

    InGameMenuItem[] currentList = [];

    public void InitItemList(InGameMenuItem[] artifactList) => currentList = artifactList;

    public void ShowArtifactList()
    {
        artifactInfoController.ResetArtifactInfo();
        UpdateItemList(currentList);
    }

    /// <summary>
    /// The form reports an index, which is looked up in the same array the rows came from. With no
    /// active form nothing is shown.
    /// </summary>
    public void UpdateItemList(InGameMenuItem[] artifactList) =>
        Array.Find(forms, form => form.Owner.Active)?.Show(artifactList.Select(Row), index => UpdateArtifactInfo(artifactList[index]));

    public void UpdateArtifactInfo(InGameMenuItem artifact) => artifactInfoController.UpdateArtifactInfo(artifact);

    KeyItemRow Row(InGameMenuItem artifact) => artifact.id < 0 ? KeyItemRow.Unknown : new(artifact.name, iconImages.OfItem(artifact.id));
}
