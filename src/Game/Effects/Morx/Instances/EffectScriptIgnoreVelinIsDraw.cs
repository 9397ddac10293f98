/*
 * On start, looks up the running script and the effect's first record in a table and copies the
 * matching entry's flag to the MorxInstance beside it.
 */
using Velmor.Engine;
using Velmor.Game.CoreBridge;

namespace Velmor.Game.Effects;

/// <summary>In some scripts, lets its effect stay shown whatever the core says.</summary>
public sealed class EffectScriptIgnoreVelinIsDraw : Component
{
    [Setting] public SetData[] data = [];

    protected override void OnStarted()
    {
        if (OrvelEngine.Instance?.GetCurrentScriptName() is not { } script) return;
        if (Get<MorxInstance>() is not { progMngStList: [var record, ..] } effect) return;
        // The first entry that fits wins. Its flag may also be false and then replaces a true one.
        if (Array.Find(data, entry => script.Contains(entry.scriptName) && record.pdt_name == entry.pdtName) is { } found)
            effect.IgnoreVelinIsDraw = found.ignoreVelinIsDraw;
    }

    public sealed class SetData
    {
        [Setting] public string scriptName = "";
        [Setting] public string pdtName = "";
        [Setting] public bool ignoreVelinIsDraw;
    }
}
