using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Opens a message window.</summary>
[StructLayout(LayoutKind.Explicit, Size = 48)]
public struct MessageInfo
{
    [FieldOffset(0)] public int no; // window number
    [FieldOffset(4)] public int x; // in a screen of 640 x 480
    [FieldOffset(8)] public int y; // downwards
    [FieldOffset(12)] public int attr; // attribute bits of the window
    [FieldOffset(16)] public int padmask; // pads that may answer, 0 for none
    [FieldOffset(20)] public int face; // -1 for none
    [FieldOffset(24)] public int name; // number of the speaker's name, 0 or below for none
    [FieldOffset(28)] public int msgSize;
    [FieldOffset(32)] public nint msg;
    [FieldOffset(40)] public int tag; // the core's number of the message

    /// <summary>One line for whoever looks for a fault. The bytes of the message are there only during the core's call.</summary>
    public override readonly unsafe string ToString() =>
        $"no: {no} | x: {x} | y: {y} | attr: {attr} | padmask: {padmask} | face: {face} | name: {name}"
        + $" | msg: {ToEncoding.SJIS2Unicode(new ReadOnlySpan<byte>((void*)msg, msgSize), isNullEnd: false)}";
}
