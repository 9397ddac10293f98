/*
 * Looks up names through OrvelLibrary.Find, where zero stands for an entry that is not there.
 */
using Velmor.Boundary.Core;

namespace Velmor.Orvel.Tests;

public class LibraryTests
{
    [Fact]
    public void Every_entry_is_there() =>
        Assert.All(CoreEntries.Names, name => Assert.NotEqual(0, OrvelLibrary.Find(name)));

    [Fact]
    public void An_unknown_entry_is_not() => Assert.Equal(0, OrvelLibrary.Find("Orvel_Fly"));
}
