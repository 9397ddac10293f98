/*
 * Checks that JsonRecords turns public fields into JSON and back, and what it does with null,
 * missing, unknown and mistyped values.
 */
using System.Text.Json;

namespace Velmor.Engine.Tests;

public class JsonRecordsTests
{
    [Fact]
    public void Fields_are_written_in_order_and_read_past_what_is_unknown()
    {
        var order = new Order { id = 1L << 60, items = [new Item { name = "パン" }] };
        var json = JsonRecords.Write(order);
        // A null string is written as an empty one, and the property Total is left out.
        Assert.Equal("""{"id":1152921504606846976,"note":"","place":"","items":[{"name":"パン","count":1}]}""", json);

        // An explicit null for place reads as empty, while the item's missing name stays null.
        var read = JsonRecords.Read<Order>("""{"weather":{"rain":true},"items":[{"count":3}],"note":"soon","place":null}""");
        Assert.Equal((0L, "soon", "", 3, null), (read.id, read.note, read.place, read.items[0].count, read.items[0].name));
        Assert.Throws<JsonException>(() => JsonRecords.Read<Order>("""{"id":"many"}"""));
    }

    sealed class Order
    {
        public long id;
        public string? note;
        public string place = "";
        public List<Item> items = [];

        public int Total => items.Count;
    }

    sealed class Item
    {
        public string? name;
        public int count = 1;
    }
}
