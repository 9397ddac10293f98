using Velmor.Boundary.Core;

namespace Velmor.Orvel.Tests;

public class LibraryTests
{
    [Fact]
    public void EveryEntryIsThere() =>
        Assert.All(CoreEntries.Names, name => Assert.NotEqual(0, OrvelLibrary.Find(name)));

    [Fact]
    public void AnUnknownEntryIsNot() => Assert.Equal(0, OrvelLibrary.Find("Orvel_Fly"));
}
