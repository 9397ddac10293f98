/*
 * Checks that the table of entries ties an exported name to its field both ways: set by field and
 * found by name, and the reverse.
 */
using Velmor.Boundary.Core;

namespace Velmor.Boundary.Tests;

public unsafe class CoreTablesTests
{
    [Fact]
    public void Entries_are_found_by_their_exported_name()
    {
        var entries = new CoreEntries { SetIsDebugMoveSimulate = (delegate* unmanaged<int, void>)0x123 };
        entries.Set("Orvel_LateUpdate", 0x456);

        Assert.Equal(131, CoreEntries.Names.Count);
        Assert.Equal(0x123, entries.Find("SetIsDebugMoveSimulate"));
        Assert.Equal(0x456, (nint)entries.Orvel_LateUpdate);
        // A name that nothing was set for answers 0 instead of throwing.
        Assert.Equal(0, entries.Find("Orvel_Create"));
        Assert.Equal(0, entries.Find("Orvel_Unheard"));
    }
}
