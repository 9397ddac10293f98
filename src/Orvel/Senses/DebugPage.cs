/*
 * Prints lines of game state through the client, each at a column and row. Step flips the page on
 * a stick press and, while it is on, prints the state afresh on every call.
 */
using System.Runtime.InteropServices;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.Tables;
using Velmor.Orvel.World;

namespace Velmor.Orvel.Senses;

/// <summary>A page of what the core knows, switched on and off by pressing both sticks.</summary>
sealed unsafe class DebugPage(Core core)
{
    const int LogCell = 999;

    bool isOn;

    public void Step(in Pad pad)
    {
        if (pad.Holds(PadStatusFlag.PAD_BUTTON_STICK_L) && pad.Pressed(PadStatusFlag.PAD_BUTTON_STICK_R))
        {
            isOn = !isOn;
            core.Client.Call(FuncVP.GraphicRefresh, null);
            Print(LogCell, LogCell, $"page {(isOn ? "on" : "off")} in frame {core.Frame}");
        }
        // The message above comes before this test, so switching off is reported too.
        if (!isOn) return;
        var own = core.World.Party.Own;
        Print(0, 1, $"{core.Stage.Name}.cft:{core.Stage.Line} {core.Stage.Zone?.Name} {(core.Stage.IsFree ? "free" : "held")}");
        Print(0, 2, $"year {core.Land.Year} splinters {core.Land.Splinters} element {core.Land.Element} seed {core.Dice.Seed}");
        if (own.IsPresent)
            Print(0, 3, $"{own.Stat} {own.Health}/{own.MostHealth} at {own.Position.X:F0} {own.Position.Y:F0} {own.Position.Z:F0}");
    }

    void Print(int column, int row, string text)
    {
        const int Room = 128;
        var bytes = stackalloc byte[Room];
        TextCode.EncodeLog(text, new(bytes, Room));
        // The text lies on this method's stack, so the pointer is good only until Print returns.
        var line = new PrintedLine(column, row, (nint)bytes);
        core.Client.Call(FuncVP.GraphicPrintf, ref line);
    }

    /// <summary>
    /// Passed by address, so the field order is the layout handed over: two ints, then the pointer
    /// at byte 8.
    /// </summary>
    [StructLayout(LayoutKind.Sequential)]
    readonly record struct PrintedLine(int Column, int Row, nint Text);
}
