namespace Velmor.Orvel.Tests;

/// <summary>Weighs the whole process, and so runs while no other test does.</summary>
[CollectionDefinition(nameof(ReleaseTests), DisableParallelization = true), Collection(nameof(ReleaseTests))]
public unsafe class ReleaseTests
{
    [Fact]
    public void Release_gives_everything_back()
    {
        Cycle(50);
        var before = MemoryInUse();
        Cycle(1000);

        // A core holds more than half a megabyte of records: a leak would show as hundreds.
        Assert.InRange(MemoryInUse() - before, long.MinValue, 100 << 20);
    }

    static long MemoryInUse()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        return Environment.WorkingSet;
    }

    static void Cycle(int times)
    {
        using var client = new FakeClient();
        client.Within(core =>
        {
            for (var i = 0; i < times; i++)
            {
                core.Orvel_Release();
                core.Orvel_Create(i);
                core.Orvel_InitNewGame();
            }
        });
    }
}
