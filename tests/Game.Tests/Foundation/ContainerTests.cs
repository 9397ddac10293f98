/*
 * Checks a ring buffer, an object pool and the records that turn lists and dictionaries into JSON.
 * The ring is run beside an ordinary List through the same random operations and compared after
 * every step, while the pool and the records are checked with small fixed cases. The nested Ring
 * and Row supply what the generic classes need from their users.
 */
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Tests.Foundation;

public class ContainerTests : TestRun
{
    [Fact]
    public void A_ring_behaves_like_a_list_while_it_turns_and_grows()
    {
        // The seed is fixed, so a failing step can be repeated. Capacity 4 lies far below the
        // sizes reached, which forces the ring to grow.
        var (ring, list, random) = (new Ring(4), new List<int[]>(), new Random(1));
        for (var step = 0; step < 2000; step++)
        {
            var at = random.Next(list.Count + 1);
            // Case 5 can be drawn only above 20 items, so it never meets an empty ring and holds
            // back the growth. Index "at" may equal Count, which suits Insert but not Erase; such
            // a step changes nothing and is still compared.
            switch (random.Next(list.Count > 20 ? 6 : 5))
            {
                case 0: ring.Insert(at, [step]); list.Insert(at, ring[at]); break;
                case 1: ring.InsertFirst([step]); list.Insert(0, ring[0]); break;
                case 2: ring.InsertLast([step]); list.Add(ring[list.Count]); break;
                case 3 when at < list.Count: ring.Erase(at); list.RemoveAt(at); break;
                case 4 when list.Count > 0: ring.EraseFirst(); list.RemoveAt(0); break;
                case 5: ring.EraseLast(); list.RemoveAt(list.Count - 1); break;
            }
            Assert.Equal(list, ring);
            // The slot just past the end may be read, and what it returns must not be an element
            // still in use.
            Assert.DoesNotContain(ring[ring.Count], list);
        }
    }

    [Fact]
    public void A_pool_lends_each_copy_once_and_stops_at_its_limit()
    {
        var template = World.AddTemplate("Row");
        template.Add<Row>();
        var pool = new SkribPooler<Row>(template.Get<Row>()!, 1, 2, Controller);
        var (first, second) = (pool.GetUnusedObject()!, pool.GetUnusedObject()!);
        Assert.NotSame(first, second);
        Assert.Null(pool.GetUnusedObject());
        Assert.True(first.Owner.IsActive && second.Owner.IsActive);
        Assert.Equal(("Row #2", "Row Pool (2/2)"), (second.Owner.Name, second.Owner.Parent!.Name));
        pool.FreeItem(first);
        // Freed is 2 after a single FreeItem, so an item must bear more than one call of
        // FreePoolItem.
        Assert.Equal((false, 2), (first.Owner.Active, first.Freed));
        Assert.Same(first, pool.GetUnusedObject());
    }

    [Fact]
    public void Lists_and_dictionaries_become_records_of_their_own()
    {
        Assert.Equal("""{"target":[5,6]}""", JsonRecords.Write(new SerializableList<long>([5, 6])));
        var names = new Dictionary<string, string> { ["a"] = "one" };
        var record = new SerializebleDict<string, string>(names);
        names["b"] = "two";
        // "b" was added after the record was made and still appears, so the record reads the
        // dictionary when it is written.
        Assert.Equal("""{"keys":["a","b"],"values":["one","two"]}""", JsonRecords.Write(record));
        var cut = JsonRecords.Read<SerializebleDict<string, string>>("""{"keys":["a","b","c"],"values":["one","two"]}""");
        // Key "c" has no value to go with it and is dropped, which leaves the same two pairs as in
        // names.
        Assert.Equal(names, cut.ToDictionary());
    }

    sealed class Ring(int capacity) : RingBuffer<int[]>(capacity)
    {
        protected override int[] CreateInstance() => [-1];
    }

    sealed class Row : Component, IPoolItem
    {
        public int Freed { get; private set; }

        public void FreePoolItem() => Freed++;
    }
}
