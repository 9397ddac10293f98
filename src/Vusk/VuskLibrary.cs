using Velmor.Vusk.Entries;

namespace Velmor.Vusk;

/// <summary>The sound engine as a library: its entries by exported name.</summary>
public static class VuskLibrary
{
    public const string Name = VuskEntries.Library;

    static readonly VuskEntries Table = Fill();

    /// <summary>The address of an entry, 0 when there is none of that name.</summary>
    public static nint Find(string entry) => Table.Find(entry);

    static VuskEntries Fill()
    {
        var entries = new VuskEntries();
        SystemEntries.Fill(ref entries);
        MixEntries.Fill(ref entries);
        BankEntries.Fill(ref entries);
        SoundEntries.Fill(ref entries);
        MusicEntries.Fill(ref entries);
        TimingEntries.Fill(ref entries);
        SpaceEntries.Fill(ref entries);
        ImageEntries.Fill(ref entries);
        return entries;
    }
}
