namespace Velmor.Vusk.Entries;

/// <summary>The tables of names that the client can ask for.</summary>
static unsafe class NameTable
{
    public static NameRecord Row(int number, ShortName name) => new() { number = number, name = Border.Widen(name) };

    /// <summary>The count comes as the room that there is, and leaves as the number written.</summary>
    public static int Write(NameRecord* infos, int* count, Func<Image, IEnumerable<NameRecord>> read)
    {
        if (count == null) return Border.Refused;
        var all = On<SoundEngine>.Ask(Handles.Engine, read, static (engine, read) => read(engine.Configuration.Image), null);
        var fitting = infos == null || all == null ? [] : all.Take(*count).ToArray();
        fitting.CopyTo(new Span<NameRecord>(infos, fitting.Length));
        *count = fitting.Length;
        return infos == null || all == null ? Border.Refused : Border.Done;
    }
}
