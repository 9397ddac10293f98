using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Asks for another script.</summary>
[StructLayout(LayoutKind.Explicit, Size = 264)]
public struct ChangeScriptParam
{
    [FieldOffset(0)] public Array256<byte> filename; // script name without extension
    [FieldOffset(256)] public int isNewGame;
    [FieldOffset(260)] public int stageId;
}
