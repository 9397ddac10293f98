using System.Text;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.Stages;
using Velmor.Orvel.World;

namespace Velmor.Orvel.Scripts;

/// <summary>Lets somebody play a clip that is not among its motions, even out of sight. One that does not repeat is waited for.</summary>
sealed class Clip(Reference who, string name, bool repeats) : Statement
{
    const int AlwaysAnimated = 0, Patience = 300, BlendFrames = 6;

    public override bool Run(Routine routine)
    {
        var client = routine.Core.Client;
        if (routine.Core.World.Find(who.Placement) is not { } body) return true;
        if (routine.Frame == 0)
        {
            Start(client, body);
            return repeats;
        }
        if (!routine.IsHurried && routine.Frame < Patience && !IsOver(client, body)) return false;
        (body as PartyMember)?.Enter(Stat.Free);
        body.Play(Motion.Stand);
        return true;
    }

    // A boss's clip is known to be over a frame later, so that its last pose is seen.
    static bool IsOver(CoreCallbacks client, WorldObject body)
    {
        if (body is Monster { Row.Boss: true }) return client.Call(FuncIO.IsSkyvoParasiteAnimeFinish, body.Handle) != 0;
        var end = new IsLoopAnimParam();
        return client.Call(FuncIOP.ObjectIsLoopAnim, body.Handle, ref end) != 0;
    }

    void Start(CoreCallbacks client, WorldObject body)
    {
        var load = new LoadAnimParam { index = (int)Motion.Borrowed, flag = 1, type = -1, modelNumber = -1 };
        Encoding.ASCII.GetBytes(name, load.name);
        client.Call(FuncVOP.ObjectLoadAnim, body.Handle, ref load);
        body.Bind(Motion.Borrowed);
        client.Call(FuncVOII.ObjectChangeCullingMode, body.Handle, AlwaysAnimated, 1);
        if (repeats) client.Call(FuncVOI.SetAnimationLoopInterp, body.Handle, BlendFrames);
        else (body as PartyMember)?.Enter(Stat.Led);
        body.Play(Motion.Borrowed, loop: repeats);
    }
}
