using System.Runtime.InteropServices;
using Velmor.Boundary.Core;

namespace Velmor.Orvel.Memory;

/// <summary>One motion of a model that is asked for; the rows lie 64 bytes apart.</summary>
[StructLayout(LayoutKind.Sequential, Size = 64)]
struct MotionRow
{
    public const int Most = 64;

    public LoadAnimParam Motion;
}
