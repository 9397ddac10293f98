using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.Scripts;

namespace Velmor.Orvel.Senses;

/// <summary>The loops of a zone and the sound of its ground. The loops form a group, and end together.</summary>
sealed class Ambience(Core core)
{
    const int Group = 1;
    const int LoopBanks = 4;
    const int WetGround = 7, RightStepInWater = 1020, LeftStepInWater = 1019;

    readonly List<int> handles = [];

    public void Begin(Zone zone)
    {
        core.Client.Call(FuncV.ResetFootstepParameter);
        core.Client.Call(FuncVIIII.UpdateFootstepParameter, WetGround, (int)CoreEffect.Splash, RightStepInWater, LeftStepInWater);
        for (var line = 0; line < zone.Loops.Count; line++)
        {
            var loop = zone.Loops[line];
            handles.Add(loop.Points switch
            {
                [] => core.Sound.Play(loop.Sound),
                [var place] => core.Sound.Play(loop.Sound, place),
                _ => PlayAlong(loop, line),
            });
            var member = new SeGroupValue { no = (int)loop.Sound, group = Group };
            core.Client.Call(FuncVP.SetSeGroupParam, ref member);
        }

        // A map that is switched on beside the old one must not take their banks away.
        if (zone.Loops.Count > 0) core.Client.Call(FuncVI.AddNoFreeSe, LoopBanks);
    }

    public void End(Zone? zone)
    {
        const int OfGroup = 3, Stopped = 1;
        // Stopping the group doesn't reach what the client's emitters play.
        foreach (var handle in handles) core.Sound.Stop(handle);
        handles.Clear();
        if (zone is not { Loops.Count: > 0 }) return;
        var stop = new SoundPlayStatusValue { no = Group, type = OfGroup, status = Stopped };
        core.Client.Call(FuncVP.GetPlaySoundStatusParam, ref stop);
    }

    int PlayAlong(Loop loop, int line)
    {
        const int AddsPoint = 11;
        var clear = new Clear3DLineParam { no = line };
        core.Client.Call(FuncVP.ClearPlay3DLineParam, ref clear);
        foreach (var point in loop.Points)
        {
            var add = new Sound3DPosValue { no = line, type = AddsPoint, pos = point };
            core.Client.Call(FuncVP.Get3DSoundPosParam, ref add);
        }
        core.Sound.Load(loop.Sound);
        var play = new SoundPlaySe3DLineValue { no = (int)loop.Sound, lineNo = line, r1 = Sound.Heard, r2 = Sound.HeardFully };
        return core.Client.Call(FuncIP.PlaySe3DLine, ref play);
    }
}
