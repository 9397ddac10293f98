/*
 * Checks how room properties are filled from a map and how defaults are added to them.
 */
using Velmor.Net.Client.Rooms;

namespace Velmor.Net.Tests.Client;

public class RoomPropertiesTests
{
    [Fact]
    public void Takes_known_fields_of_exactly_their_type()
    {
        var properties = new RoomProperties(new Dictionary<string, object?> { ["capacity"] = 2, ["key4"] = 3.0, ["stranger"] = "x" });
        Assert.Equal(["capacity", "key4"], properties.ToDictionary().Keys);
        // A long is not converted to the int field but throws, whereas the unknown key above is
        // dropped silently.
        Assert.Throws<InvalidCastException>(() => new RoomProperties(new Dictionary<string, object?> { ["capacity"] = 2L }));
    }

    [Fact]
    public void Defaults_leave_what_is_set()
    {
        var properties = new RoomProperties { capacity = 2 };
        Assert.Equal((null, 2, false), (properties.name, properties.capacity, properties.isJoinable));
        // Fills name and isJoinable, which were never set, and leaves the capacity of 2.
        properties.AddDefaults();
        Assert.Equal(("", 2, true), (properties.name, properties.capacity, properties.isJoinable));
    }
}
