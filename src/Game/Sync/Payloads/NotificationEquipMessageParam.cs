/*
 * Carries five plain numbers, matching those OnEquipMessage.Send takes besides the object.
 */
namespace Velmor.Game.Sync;

/// <summary>A change of equipment.</summary>
public sealed class NotificationEquipMessageParam
{
    public int modelId;
    public int texId;
    public int itemId;
    public int cmdIdx;
    public int typeId;
}
