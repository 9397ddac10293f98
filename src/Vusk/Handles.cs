namespace Velmor.Vusk;

enum HandleKind : byte
{
    None,
    Engine,
    Bank,
    Sound,
    Category,
    Bus,
    Effect,
}

/// <summary>A handle holds its kind, a place, and a serial number by which a dead one differs from the next in that place.</summary>
static class Handles
{
    public const ulong Engine = (ulong)HandleKind.Engine << KindShift;

    const int KindShift = 56, SerialShift = 16;

    public static ulong Make(HandleKind kind, int place, int serial = 0) =>
        (ulong)kind << KindShift | (ulong)(uint)serial << SerialShift | (ushort)place;

    public static HandleKind KindOf(ulong handle) => (HandleKind)(handle >> KindShift);

    public static int PlaceOf(ulong handle) => (ushort)handle;
}
