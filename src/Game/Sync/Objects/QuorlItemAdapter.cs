/*
 * Shares an item's movement with the copies while EnableMoveSync and the stage allow it, and in
 * Update requests its position and carry status once the avatar is loaded.
 */
using Velmor.Boundary.Core;
using Velmor.Game.Actors;

namespace Velmor.Game.Sync;

/// <summary>The link of a thing that can be carried about. While it is carried, its movement is not shared.</summary>
public sealed class QuorlItemAdapter : QuorlCharacterAdapter
{
    const int PositionStep = 0;
    const int CarryStatusStep = 1;

    /// <summary>
    /// One common bit is enough. On the owner GetSyncFlag gives 0, so the result is false there.
    /// </summary>
    public override bool IsSyncFlag(QuorlAdapter link, int flag) => (flag & GetSyncFlag(link)) != 0 && !AsksForStoppedMovement(link, flag);

    public override int GetSyncFlag(QuorlAdapter link) =>
        !link.IsLocal() && link.MovementSync.EnableMoveSync && StageManager.IsNetworkSynchronize ? WholeMask : 0;

    public override void Update(QuorlAdapter link)
    {
        if (link.Adapter is not { item.IsAvatarLoaded: true } mirror) return;
        if (!link.IsLocal() && link.MovementSync.EnableMoveSync)
            AskOnce(PositionStep, mirror, CharacterMessages.RequestInitializeTransform);
        // The owner asks for this too, unlike the position, but not before the core has
        // initialized the object.
        if (mirror is { orvelObjNo: not 0, orvelStatus: ObjectAdapter.OrvelStatus.Initialized })
            AskOnce(CarryStatusStep, mirror, CharacterMessages.RequestCarryStatus);
    }

    public override void CheckUpdateSync(QuorlAdapter link, bool enable)
    {
        // A carried key keeps its present setting; a link without an item still takes the new one.
        if (link.Adapter?.item is not { CarryId: CarryItemType.CARRY_KEY }) link.MovementSync.Enable = enable;
    }
}
