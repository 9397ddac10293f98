/*
 * Checks that runs hold their parts by type and apart from each other, that a run is current only
 * within its using block, and how disposal ends the parts.
 */
namespace Velmor.Boundary.Tests;

public class RunTests
{
    [Fact]
    public void Two_runs_keep_their_parts_apart()
    {
        using var first = new Run();
        using var second = new Run();
        for (int step = 0; step < 3; step++)
        {
            // The first Get makes the list and later ones return it, so three steps gather three
            // numbers.
            using (first.MakeCurrent())
                Run.Current.Get<List<int>>().Add(step);
            using (second.MakeCurrent())
                Run.Current.Get<List<int>>().Add(-step);
        }

        Assert.Equal([0, 1, 2], first.Get<List<int>>());
        Assert.Equal([0, -1, -2], second.Get<List<int>>());
        Assert.Throws<InvalidOperationException>(() => Run.Current);
    }

    [Fact]
    public void Parts_end_youngest_first_even_when_one_fails()
    {
        var ended = new List<string>();
        var run = new Run();
        run.Put(new Part<int>(() => ended.Add("oldest")));
        run.Put(new Part<long>(() => throw new IOException()));
        run.Put(new Part<byte>(() => ended.Add(Run.Current == run ? "youngest" : "not current")));

        // The failure surfaces only after the remaining parts have ended.
        Assert.Throws<IOException>(run.Dispose);
        Assert.Equal(["youngest", "oldest"], ended);
        Assert.Throws<ObjectDisposedException>(() => run.Get<object>());
    }

    /// <summary>
    /// T merely gives each part a type of its own.
    /// </summary>
    sealed class Part<T>(Action end) : IDisposable
    {
        public void Dispose() => end();
    }
}
