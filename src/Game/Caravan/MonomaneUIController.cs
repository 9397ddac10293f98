using Velmor.Game.Ui;

namespace Velmor.Game.Caravan;

// WAITS: MonomaneUIController
/// <summary>Chooses whom a member imitates.</summary>
public sealed class MonomaneUIController : FocusObject
{
    public enum SortOrder
    {
        NAME,
        RACE,
    }

    // WAITS: MonomaneUIController.StartInit
    public void StartInit(int caravanNo, Action callback) => callback();
}
