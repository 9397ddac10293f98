using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Velmor.Boundary;

namespace Velmor.Vusk.Entries;

/// <summary>
/// Leads an entry to the host of the current run, and tells callbacks what has happened. Nothing is thrown across the border: a fault
/// is told and answered.
/// </summary>
static unsafe class Border
{
    public const int Done = 0, Refused = -1;

    public static TAnswer Ask<T, TAnswer>(
        T asked, Func<SoundHost, T, TAnswer> work, TAnswer neutral, [CallerMemberName] string entry = "")
    {
        SoundHost? host = null;
        try
        {
            host = Run.Current.Get<SoundHost>();
            var answer = work(host, asked);
            host.Reports.Tell(host.Turn);
            return answer;
        }
        catch (Exception error)
        {
            host?.Report($"{entry}: {error}");
            return neutral;
        }
    }

    /// <summary>Writes the handle of something new, which is 0 when nothing was made.</summary>
    public static int Give(ulong* dest, ulong handle)
    {
        *dest = handle;
        return handle == 0 ? Refused : Done;
    }

    public static string? Text(byte* text) => Marshal.PtrToStringUTF8((nint)text);

    /// <summary>A name as the records for the client hold it.</summary>
    public static Array256<byte> Widen(ShortName name)
    {
        var wide = new Array256<byte>();
        name.Letters.CopyTo(wide);
        return wide;
    }
}
