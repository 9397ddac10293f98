/*
 * Checks how maps of values are written onto a room object and into other maps. The first test
 * shows which entries a room takes and how merging differs from setting; the second follows a
 * merge through nested maps whose key types differ.
 */
using Velmor.Net.Client.Core;
using Velmor.Net.Client.Rooms;

namespace Velmor.Net.Tests.Client;

public class ReflectionUtilTests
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

        ReflectionUtil.Merge(room, given);
        // A value of the wrong type leaves capacity at 0, and primaryKey stays 1 although 9 was
        // given.
        Assert.Equal((3.0, 0, 1L), (room.key4, room.capacity, room.primaryKey));
        Assert.Equal(new Dictionary<string, object?> { ["a"] = 1, ["b"] = 3 }, room.properties);

        // Setting puts the given nested map in place of the old one, so "a" disappears.
        ReflectionUtil.SetPropertiesUsingMap(room, given);
        Assert.Equal(new Dictionary<string, object?> { ["b"] = 3 }, room.properties);
    }

    [Fact]
    public void Maps_are_merged_at_every_depth_and_all_else_is_replaced()
    {
        // A map that has travelled in an untyped place has untyped keys.
        var nested = new Dictionary<object, object> { ["x"] = 0, ["y"] = 2 };
        Dictionary<string, object> held = new() { ["a"] = nested, ["text"] = new Dictionary<string, object>(), ["list"] = new[] { 1, 2 } };
        Dictionary<string, object> given =
            new() { ["a"] = new Dictionary<string, int> { ["x"] = 1 }, ["text"] = "t", ["list"] = new[] { 3 } };

        ReflectionUtil.Merge(held, given);
        // The string key "x" has found its untyped counterpart and overwritten it, while "y",
        // which was not given, remains.
        Assert.Equal(new Dictionary<object, object> { ["x"] = 1, ["y"] = 2 }, held["a"]);
        // A map gives way to a text here, and the list becomes the given one instead of growing to
        // three numbers.
        Assert.Equal((given["text"], given["list"]), (held["text"], held["list"]));
    }
}
