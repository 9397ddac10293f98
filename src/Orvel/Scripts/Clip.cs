using System.Text;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.Stages;
using Velmor.Orvel.World;

namespace Velmor.Orvel.Scripts;

/// <summary>Lets somebody play a clip that is not among its motions, and waits for its end, even out of sight.</summary>
sealed class Clip(Reference who, string name) : Statement
{
    const int AlwaysAnimated = 0, Patience = 300;

    public override bool Run(Routine routine)
    {
        var client = routine.Core.Client;
        if (routine.Core.World.Find(who.Placement) is not { } body) return true;
        if (routine.Frame == 0)
        {
            Start(client, body);
            return false;
        }
        var end = new IsLoopAnimParam();
        if (!routine.IsHurried && routine.Frame < Patience && client.Call(FuncIOP.ObjectIsLoopAnim, body.Handle, ref end) == 0)
            return false;
        (body as PartyMember)?.Enter(Stat.Free);
        body.Play(Motion.Stand);
        return true;
    }

    void Start(CoreCallbacks client, WorldObject body)
    {
        var load = new LoadAnimParam { index = (int)Motion.Borrowed, flag = 1, type = -1, modelNumber = -1 };
        Encoding.ASCII.GetBytes(name, load.name);
        client.Call(FuncVOP.ObjectLoadAnim, body.Handle, ref load);
        var slot = new SetAnimParam { slotId = (int)Motion.Borrowed, bufferId = (int)Motion.Borrowed };
        client.Call(FuncVOP.ObjectSetAnimSlot, body.Handle, ref slot);
        client.Call(FuncVOII.ObjectChangeCullingMode, body.Handle, AlwaysAnimated, 1);
        (body as PartyMember)?.Enter(Stat.Led);
        body.Play(Motion.Borrowed, loop: false);
    }
}
