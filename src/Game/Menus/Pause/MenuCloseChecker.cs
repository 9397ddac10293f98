using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.Menus;

/// <summary>Each tab's side of the pause menu: it hears who has the input, and tells whether a window of its own is open.</summary>
public static partial class MenuCloseChecker
{
    public sealed class CommandMenuCloseChecker : MenuCloseCheckerBase
    {
        [Setting] SceneObject inventoryWindow = null!;
        [Setting] SceneObject cursorObj = null!;
        [Setting] CommandMenuController commandMenuController = null!;

        public override bool IsCloseOk() =>
            !Owner.IsActive
            || !(inventoryWindow.IsActive || commandMenuController.IsUniteActionWindowActive() || commandMenuController.SelectingFusion);

        public override void InitMenu(bool isActive)
        {
            base.InitMenu(isActive);
            commandMenuController.InitMenu(isActive);
            cursorObj.Active = isActive;
        }
    }

    public sealed class ItemMenuCloseChecker : MenuCloseCheckerBase
    {
        [Setting] List<SceneObject> windows = [];
        [Setting] ButtonGroup? buttonGroupController;
        [Setting] ButtonGroup? buttonGroupControllerHeader;
        [Setting] ISInventoryController_InGameItemMenu inventoryController = null!;

        public override bool IsCloseOk() => !Owner.IsActive || !windows.Exists(static window => window.IsActive);

        public override void InitMenu(bool isActive)
        {
            base.InitMenu(isActive);
            buttonGroupController?.locked = !isActive;
            buttonGroupControllerHeader?.locked = !isActive;
            inventoryController.InitMenu(isActive);
        }
    }

    public sealed class ImportantThingCloseChecker : MenuCloseCheckerBase
    {
        [Setting] ChangeArtifactOrMonomane changeArtifactOrMonomane = null!;

        public override bool HasPageBeside(int way) => changeArtifactOrMonomane.ShowsArtifacts == way > 0;

        public override void InitMenu(bool isActive)
        {
            base.InitMenu(isActive);
            changeArtifactOrMonomane.InitMenu(isActive);
        }
    }
}
