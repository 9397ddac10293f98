using Velmor.Boundary.Core;

namespace Velmor.Boundary.Tests;

public unsafe class CoreTablesTests
{
    [Fact]
    public void EveryEntryHasItsPlaceInTheTable()
    {
        var fields = typeof(CoreEntries).GetFields().OrderBy(f => f.MetadataToken).Select(f => f.Name);
        Assert.Equal(Enum.GetNames<CoreEntry>(), fields);
        Assert.Equal(sizeof(CoreEntries), fields.Count() * sizeof(nint));

        var entries = new CoreEntries { SetIsDebugMoveSimulate = (delegate* unmanaged<int, void>)0x123 };
        Assert.Equal(0x123, entries.Find("SetIsDebugMoveSimulate"));
        Assert.Equal(0, entries.Find("Orvel_Create"));
        Assert.Equal(0, entries.Find("Orvel_Unheard"));
    }
}
