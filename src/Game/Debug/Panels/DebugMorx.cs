using Velmor.Boundary.Morx;
using Velmor.Engine;
using Velmor.Game.Effects;

namespace Velmor.Game.Debug;

/// <summary>Chooses what the effects runtime tells of itself on the screen.</summary>
public sealed class DebugMorx : GuiPanel
{
    protected override void OnGui(Gui gui)
    {
        if (World.FindFirst<MorxSystem>() is { } morx)
            gui.Choice(Enum.GetValues<eDebugInfoType>(), morx.DebugInfoType, type => morx.DebugInfoType = type);
    }
}
