using Velmor.Boundary.Core;

namespace Velmor.Orvel.Senses;

/// <summary>Tells the client which parts of its HUD to show, and when what they show has changed.</summary>
sealed unsafe class Hud(Core core)
{
    const int Menu = 1, Messages = 2, Ring = 4, PauseMenu = 16, Minimap = 32, Bonus = 64;

    int hearts, commands;
    bool? steers;

    /// <summary>
    /// Everything at once: the client lays its HUD out anew only when the minimap's bit changes. Outside its towns it takes a
    /// HUD without the ring for a visit of the mascot.
    /// </summary>
    public void Show()
    {
        if (core.Stage.IsWorldMap) return;
        var isTown = core.Stage.Zone?.MapStage is 1 or (>= 4 and <= 9) or 12;
        var ring = core.Stage.CanFight || !isTown ? Ring : 0;
        core.Client.Call(FuncVI.SetMenuDisp, Menu | Messages | PauseMenu | Minimap | ring | (core.Stage.CanFight ? Bonus : 0));
        hearts = commands = 0;
        steers = null;
    }

    public void Hide() => core.Client.Call(FuncVI.SetMenuDisp, Messages);

    /// <summary>Only the faces, while the mascot brings letters.</summary>
    public void ShowForLetters() => core.Client.Call(FuncVI.SetMenuDisp, Messages | Minimap);

    /// <summary>Hearts follow the hit points at all times; the button to skip shows in scenes.</summary>
    public void LetSkip(bool allowed)
    {
        const int Hearts = 1, SkipButton = 2;
        core.Client.Call(FuncVII.ControlUI, Hearts, 1);
        core.Client.Call(FuncVII.ControlUI, SkipButton, allowed ? 1 : 0);
    }

    /// <summary>Looks for what has changed since the last frame, whoever changed it.</summary>
    public void Step(bool playerSteers)
    {
        var own = core.World.Party.Own;
        if (!own.IsPresent)
        {
            steers = null;
            return;
        }
        if (steers != playerSteers) core.Client.Call(FuncVOI.ObjectSetUserControlFlag, own.Handle, playerSteers ? 1 : 0);
        steers = playerSteers;
        if (core.Stage.IsWorldMap) return;
        if (Changes(ref hearts, own.MostHealth)) core.Client.Call(FuncIV.UpdateHeartsUI);
        if (Changes(ref commands, own.Commands.Fingerprint)) core.Client.Call(FuncIV.UpdateCommandList);
    }

    static bool Changes(ref int known, int now)
    {
        var changes = known != now;
        known = now;
        return changes;
    }
}
