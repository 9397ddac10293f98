using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.Scripts;
using Velmor.Orvel.World;

namespace Velmor.Orvel.Pastimes;

/// <summary>Ten balls come along three lanes: left and right change the lane, A jumps for a high one, B stoops for a low one.</summary>
sealed unsafe class Catch(Core core, Placement thrower)
{
    const int Throws = 10, Needed = 6, FlightFrames = 45, MoveFrames = 20;
    const float LaneWidth = 16, Distance = 90, High = 26, Leap = 10;

    readonly PartyMember member = core.World.Party.Own;
    int lane, moveLeft;
    bool jumps;

    Vector3 Stand => thrower.Position + Flat.Step(thrower.Heading, Distance);

    public IEnumerable<bool> Run()
    {
        if (core.World.Find(thrower) is not { } ball || !member.IsPresent) yield break;
        var showing = Open();
        try
        {
            while (!core.Client.IsDone(showing)) yield return true;
            var caught = 0;
            for (var count = 0; count < Throws; count++)
            {
                var goal = core.Dice.Throw(3) - 1;
                var isHigh = core.Dice.Throw(2) == 1;
                for (var frame = 1; frame <= FlightFrames; frame++)
                {
                    ball.Position =
                        Vector3.Lerp(thrower.Position, PlaceIn(goal) + new Vector3(0, isHigh ? High : 0, 0), frame / (float)FlightFrames);
                    Steer(goal, isHigh, isNear: frame == FlightFrames - MoveFrames / 2);
                    yield return true;
                }
                if (lane != goal || moveLeft == 0 || jumps != isHigh) continue;
                caught++;
                core.Sound.Play(CoreSound.PickUp);
                core.Effects.Start(CoreEffect.Hit, ball.Position);
            }
            core.Talk.SetValue(Stages.Talk.Speech, 0, caught);
            core.Games.Outcome = caught >= Needed ? Games.Won : Games.Lost;
        }
        finally
        {
            ball.Position = thrower.Position;
            Close();
        }
    }

    Vector3 PlaceIn(int which) => Stand + Flat.Step(thrower.Heading + Flat.HalfTurn / 2, which * LaneWidth);

    long Open()
    {
        core.Hud.Hide();
        core.Screen.CrossFade(MoveFrames);
        member.Enter(Stat.Led);
        member.Warp(Stand);
        member.Heading = Flat.Wrap(thrower.Heading + Flat.HalfTurn);
        core.Camera.Hold(Stand + Flat.Step(thrower.Heading, 60) + new Vector3(0, 40, 0), Vector3.Lerp(Stand, thrower.Position, 0.4f), 1);
        return core.Client.Call(FuncLP.OpenVarlinJumpUI, null);
    }

    void Close()
    {
        core.Client.Call(FuncV.CloseVarlinJumpUI);
        if (!member.IsPresent) return;
        member.Enter(Stat.Free);
        core.Camera.Follow();
        core.Hud.Show();
    }

    // The client can ask for a game that plays itself.
    void Steer(int goal, bool isHigh, bool isNear)
    {
        var pad = core.Pad;
        var playsItself = core.Client.Call(FuncIV.IsAutoVarlinJump) != 0;
        var side = (pad.Nudged(PadStatusFlag.PAD_BUTTON_RIGHT) ? 1 : 0) - (pad.Nudged(PadStatusFlag.PAD_BUTTON_LEFT) ? 1 : 0);
        lane = playsItself ? goal : Math.Clamp(lane + side, -1, 1);
        if (moveLeft > 0)
        {
            if (--moveLeft == 0 && jumps) core.Sound.Play(CoreSound.Land);
        }
        else if (playsItself ? isNear : pad.Pressed(PadStatusFlag.PAD_BUTTON_A | PadStatusFlag.PAD_BUTTON_B))
        {
            jumps = playsItself ? isHigh : pad.Pressed(PadStatusFlag.PAD_BUTTON_A);
            moveLeft = MoveFrames;
            member.Play(jumps ? Motion.Glad : Motion.PutDown, loop: false, MoveFrames);
            if (jumps) core.Sound.Play(CoreSound.Jump);
        }
        else
        {
            member.Play(Motion.Stand);
        }
        var height = jumps ? Leap * Flat.Sine(Flat.HalfTurn * moveLeft / MoveFrames) : 0;
        member.Position = Vector3.Lerp(member.Position, PlaceIn(lane), 0.4f) with { Y = Stand.Y + height };
    }
}
