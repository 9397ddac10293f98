using Velmor.Boundary.Core;
using Velmor.Orvel.Entries;

namespace Velmor.Orvel;

/// <summary>The world simulation as a library: its entries by exported name.</summary>
public static class OrvelLibrary
{
    public const string Name = "orvelcore";

    static readonly CoreEntries Table = Fill();

    /// <summary>The address of an entry, 0 when there is none of that name.</summary>
    public static nint Find(string entry) => Table.Find(entry);

    static CoreEntries Fill()
    {
        var entries = new CoreEntries();
        Lifecycle.Fill(ref entries);
        Loading.Fill(ref entries);
        Setters.Fill(ref entries);
        Texts.Fill(ref entries);
        Letters.Fill(ref entries);
        Records.Fill(ref entries);
        Belongings.Fill(ref entries);
        Results.Fill(ref entries);
        Room.Fill(ref entries);
        SaveTables.Fill(ref entries);
        Mascot.Fill(ref entries);
        WorldMap.Fill(ref entries);
        Effects.Fill(ref entries);
        Debugging.Fill(ref entries);
        return entries;
    }
}
