using Velmor.Boundary;

namespace Velmor.Morx;

/// <summary>The effects runtime as a library: its entries by exported name.</summary>
public static class MorxLibrary
{
    public const string Name = MorxEntries.Library;

    static readonly MorxEntries Table = Fill();

    /// <summary>The address of an entry, 0 when there is none of that name.</summary>
    public static nint Find(string entry) => entry.StartsWith(MorxEntries.Prefix, StringComparison.Ordinal)
        ? EntryTable<MorxEntries>.Find(Table, entry[MorxEntries.Prefix.Length..])
        : 0;

    /// <summary>Lets this runtime answer in the current run.</summary>
    /// <param name="findDrawingFunction">Finds OpenGL's functions; without it effects play and nothing is drawn.</param>
    /// <param name="failed">Is told of an entry that failed by a fault of the runtime.</param>
    public static void Install(Func<string, nint>? findDrawingFunction, Action<string> failed)
    {
        Run.Current.Get<NativeLibraries>().Register(Name, Find);
        Run.Current.Put(new Host(findDrawingFunction, failed));
    }

    static MorxEntries Fill()
    {
        var entries = new MorxEntries();
        SystemEntries.Fill(ref entries);
        InstanceEntries.Fill(ref entries);
        QueueEntries.Fill(ref entries);
        return entries;
    }
}
