using Velmor.Boundary.Core;
using Velmor.Orvel.Stages;
using Velmor.Orvel.World;

namespace Velmor.Orvel.Rooms;

/// <summary>
/// Before a room's stage sets out, its members stand at the start until each has said that he is ready. The client keeps count
/// of that. Nobody can hold up the room for long once its host is ready.
/// </summary>
sealed class ReadyPoint(Core core)
{
    /// <summary>The message of the room's timer.</summary>
    public const int TimeIsUp = 0x1F001;

    const int TimerSlot = 0, TimerSeconds = 60, NoMessage = -1;
    const int SetCommands = 1100;
    const int ReadyAction = 7, FadeFrames = 20;

    // The time that the client tells of a room that has set out.
    const int LongAgo = 999999;

    bool isReady, isOver;

    /// <summary>As host, this core has started the time for all.</summary>
    bool isTimed;

    public bool IsOn { get; private set; }

    public bool IsDue => !core.Remote.IsAlone && core.Itinerary.BeginsStage && !HasRoomSetOut;

    public bool HasRoomSetOut => core.Client.Call(FuncIV.GetRoomTime) >= LongAgo;

    public void Open()
    {
        IsOn = true;
        isReady = isTimed = isOver = false;
        core.Hud.Show();
        core.Screen.Fade(away: false, FadeFrames);
        core.Client.Call(FuncV.OpenStandByUI);
        core.Talk.Prompt(SetCommands);
    }

    /// <summary>Takes the place of the member's controls. A second press takes the first back.</summary>
    public void Step(PartyMember own, in Pad pad)
    {
        Controls.Show(own, Command.Ready, Command.None);
        if (pad.Pressed(PadStatusFlag.PAD_BUTTON_A)) Toggle(own);
        // Who inherits the room may have been ready before.
        if (core.Remote.IsHost && isTimed != isReady) SetTime();
        if (!isOver && !core.Remote.IsAlone && !HasRoomSetOut) return;
        Close();
        core.Stage.SetOut();
    }

    /// <summary>The stage sets out with the next step.</summary>
    public void End() => isOver = true;

    public void Close()
    {
        if (!IsOn) return;
        IsOn = false;
        core.Client.Call(FuncV.CloseStandByUI);
        core.Talk.Close(Talk.Commands);
    }

    void Toggle(PartyMember own)
    {
        isReady = !isReady;
        isOver |= core.Client.Call(FuncLOOOIII.ObjectRequestAction, own.Handle, 0, 0, ReadyAction, (int)Command.Ready, 0) != 0;
    }

    void SetTime()
    {
        isTimed = isReady;
        core.Client.Call(FuncVIII.SetSyncTimer, TimerSlot, TimerSeconds, isReady ? TimeIsUp : NoMessage);
    }
}
