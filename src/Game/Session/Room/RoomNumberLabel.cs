using Velmor.Engine;
using Velmor.Game.Text;

namespace Velmor.Game.Session;

/// <summary>Shows, in a room, the number by which friends find it.</summary>
public sealed class RoomNumberLabel : Component
{
    [Setting] SceneObject plaque = null!;
    [Setting] Label label = null!;

    public static string TextFor(IRoomParse? room) => $"{GameTextManager.GetText(OptionText.RoomID)}{room?.SearchId:D6}";

    protected override void OnEnabled()
    {
        plaque.Active = !RoomManager.IsSingleMode;
        label.SetLiteralText(TextFor(RoomManager.GetParser()));
    }
}
