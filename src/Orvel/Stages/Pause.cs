using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.World;

namespace Velmor.Orvel.Stages;

/// <summary>The pause behind the in-game menu. In a room the world goes on beneath it.</summary>
sealed unsafe class Pause(Core core)
{
    int framesHeld;

    public bool IsOn { get; private set; }

    /// <summary>Who has fallen in a room can still look into his bag, and leave.</summary>
    public bool IsAllowed =>
        !IsOn && core.Stage.IsFree && !core.Stage.IsWorldMap && (core.World.Party.Own.IsAlive || !core.Remote.IsAlone);

    /// <summary>The menu button and Start open and close it; true while the world stands still.</summary>
    public bool Step(in Pad pad)
    {
        // In a room a scene may begin beneath the menu, and its words would stand there unread. What is over within a frame, as when
        // a friend has thrown a switch, is none.
        framesHeld = core.Stage.IsFree ? 0 : framesHeld + 1;
        if (IsOn && !core.Remote.IsAlone && framesHeld > 1) End();
        else if (pad.Pressed(PadStatusFlag.PAD_BUTTON_Y | PadStatusFlag.PAD_BUTTON_START) && (IsOn || IsAllowed)) Set(!IsOn);
        return IsOn && core.Remote.IsAlone;
    }

    public void End()
    {
        if (IsOn) Set(false);
    }

    void Set(bool on)
    {
        IsOn = on;
        core.Blocks.Game->m_bSingleMenu = (byte)(on ? 1 : 0);
        var pause = new PauseParam { isPause = on ? 1 : 0, isSinglePlay = core.Remote.IsAlone ? 1 : 0 };
        core.Client.Call(FuncVP.Pause, ref pause);
        core.Sound.Pause(on && core.Remote.IsAlone);
    }
}
