/*
 * Checks how a map of values is written onto a room object, both by merging and by applying it.
 */
using Velmor.Net.Client.Core;
using Velmor.Net.Client.Rooms;

namespace Velmor.Net.Tests.Client;

public class ModelPropertiesTests
{
    [Fact]
    public void Sets_what_clients_may_set_and_nothing_else()
    {
        var room = new CustomizableMatchRoom { primaryKey = 1, properties = new() { ["a"] = 1, ["b"] = 2 } };
        Dictionary<string, object?> given = new()
        {
            ["key4"] = 3.0,
            ["capacity"] = "many",
            ["primaryKey"] = 9L,
            ["stranger"] = 0,
            ["properties"] = new Dictionary<string, object?> { ["b"] = 3 },
        };

        ModelProperties.Merge(room, given);
        // Of the plain fields only key4 changes: capacity was given a text, and primaryKey keeps
        // its 1 although 9 was offered.
        Assert.Equal((3.0, 0, 1L), (room.key4, room.capacity, room.primaryKey));
        Assert.Equal(new Dictionary<string, object?> { ["a"] = 1, ["b"] = 3 }, room.properties);

        // Apply replaces the nested map whole, so "a" is gone, where Merge had kept it.
        ModelProperties.Apply(room, given);
        Assert.Equal(new Dictionary<string, object?> { ["b"] = 3 }, room.properties);
    }
}
