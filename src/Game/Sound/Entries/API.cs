/*
 * Binds the engine's native entries and turns its name tables into managed records. Wrappers in
 * this class call Vusk(), which gets the Bound of the current Run and hands out its addresses by
 * reference. GetEventInfo and its like pass a wrapper to ReadNames, which lends the engine a
 * buffer and copies out what was filled in.
 */
using System.Runtime.CompilerServices;
using System.Text;
using Velmor.Boundary;
using Velmor.Boundary.Vusk;

namespace Velmor.Game.Sound;

/// <summary>The way into the sound engine: one member for each of its entries. Times are seconds; a negative result is a failure.</summary>
public static unsafe partial class API
{
    public const string PluginName = "vusk";
    public const int VUSK_NAME_MAX_LENGTH = 256;

    /// <summary>
    /// The room offered for each table, in records, and so the most that ReadNames can return.
    /// </summary>
    const int MostEvents = 128, MostCategories = 64, MostPresets = 64;

    /// <summary>
    /// Needed because Func can take neither a pointer nor a ref argument.
    /// </summary>
    delegate int NameTable(NameRecord* infos, ref int count);

    public static EventInfo[] GetEventInfo() => ReadNames(vuskGetEventInfo, MostEvents, (number, name) => new EventInfo(number, name));

    public static CategoryInfo[] GetCategoryInfo() =>
        ReadNames(vuskGetCategoryInfo, MostCategories, (number, name) => new CategoryInfo(number, name));

    public static EffectPresetInfo[] GetEffectPresetInfo() =>
        ReadNames(vuskGetEffectPresetInfo, MostPresets, (number, name) => new EffectPresetInfo(number, name));

    /// <summary>The bytes before the first zero, or all of them, one character for each.</summary>
    internal static string ToName(ReadOnlySpan<byte> bytes) =>
        Encoding.Latin1.GetString(bytes.IndexOf((byte)0) is >= 0 and var end ? bytes[..end] : bytes);

    static T[] ReadNames<T>(NameTable table, int capacity, Func<int, string, T> make)
    {
        var records = new NameRecord[capacity];
        var count = capacity;
        fixed (NameRecord* infos = records)
            table(infos, ref count);
        // Only the first count records are real: with 3 events in a room of 128, three are made
        // and the rest is dropped. A count of 0 gives an empty array.
        return [.. records.Take(count).Select(record => make(record.number, ToName(record.name)))];
    }

    /// <summary>
    /// The compiler fills in the caller's name, so a wrapper must be named exactly like its entry.
    /// </summary>
    static ref readonly VuskEntries Vusk([CallerMemberName] string entry = "") => ref Run.Current.Get<Bound>().With(entry);

    static byte[] Utf8(string text) => Encoding.UTF8.GetBytes(text + '\0');

    public sealed record EventInfo(int Number, string Name);

    public sealed record CategoryInfo(int Number, string Name);

    public sealed record EffectPresetInfo(int Number, string Name);

    /// <summary>The addresses of the entries, looked up when the first one is needed.</summary>
    sealed class Bound
    {
        readonly bool complete = true;
        VuskEntries entries;

        public Bound()
        {
            foreach (var name in VuskEntries.Names)
            {
                var address = Run.Current.Get<NativeLibraries>().Find(PluginName, name);
                entries.Set(name, address);
                // One missing entry doesn't stop the others from working; it is only remembered
                // here, and With throws when that entry is called.
                complete &= address != 0;
            }
        }

        public ref readonly VuskEntries With(string name)
        {
            // With every address found, the search by name is skipped.
            if (!complete && entries.Find(name) == 0) throw new NotSupportedException($"The library {PluginName} has no entry {name}.");
            return ref entries;
        }
    }
}
