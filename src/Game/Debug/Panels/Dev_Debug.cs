/*
 * Offers each EffectType on a row of its own; the static OrvelEngine.EffectType both marks the
 * current choice and receives the new one.
 */
using Velmor.Engine;
using Velmor.Game.CoreBridge;

namespace Velmor.Game.Debug;

/// <summary>Chooses which renderer draws the core's effects.</summary>
public sealed class Dev_Debug : GuiPanel
{
    public static void EffectTypeUpdate(EffectType type) => OrvelEngine.EffectType = type;

    protected override void OnGui(Gui gui) => gui.Choice(Enum.GetValues<EffectType>(), OrvelEngine.EffectType, EffectTypeUpdate, inRow: 1);
}
