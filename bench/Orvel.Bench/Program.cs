using System.Diagnostics;
using System.Security.Cryptography;
using Velmor.Boundary.Core;
using Velmor.Orvel.Tests;

// Measures a step of the world simulation, and prints a digest of a long run: two processes must print the same.

const int Monsters = 40, Frames = 3000;

unsafe
{
    using var client = new FakeClient(seed: 1);
    client.FillField(Monsters);
    client.ChangeScript("field", anew: true);
    client.Advance(200);

    client.Within(_ =>
    {
        long allocated = 0;
        var took = new double[Frames];
        for (var frame = 0; frame < Frames; frame++)
        {
            client.Member(0)->m_base.m_hpNow = 8;
            var bytes = GC.GetAllocatedBytesForCurrentThread();
            var start = Stopwatch.GetTimestamp();
            client.StepCore(new PadStatusParam { m_stickXF = frame / 60 % 2 == 0 ? 1 : -1 });
            took[frame] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            allocated += GC.GetAllocatedBytesForCurrentThread() - bytes;
        }
        // The longest of all only tells how long a busy machine let the process wait.
        var average = took.Average();
        Array.Sort(took);
        Console.WriteLine($"{Monsters} monsters: {average:0.000} ms a step, 99 of 100 within {took[Frames * 99 / 100]:0.000} ms");
        Console.WriteLine($"{allocated} bytes allocated");
    });

    var digest = SHA256.HashData(new ReadOnlySpan<byte>(client.Member(0), 9 * sizeof(CaravanWork)));
    Console.WriteLine($"digest {Convert.ToHexString(digest)}");
}
