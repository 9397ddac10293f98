/*
 * Measures web requests against a server started in this process with a temporary data folder. Run
 * signs the users up once and uses them again in each round; Measure starts them together or
 * staggered and returns their times sorted, which the median and p99 rely on.
 */
using System.Diagnostics;
using Velmor.Server;
using Velmor.Server.Tests.Online;

namespace Velmor.Net.Bench;

/// <summary>Many users with friends sign in and list them: all in the same instant, and spread over one second.</summary>
static class WebBench
{
    public static async Task Run(int users)
    {
        var folder = Directory.CreateTempSubdirectory("velmor");
        // The block ends before the folder is deleted, so the services are disposed while their
        // data still exists.
        using (var services = new Server.Services(new ServerOptions { Data = folder.FullName, Samples = true }))
        {
            using var http = new HttpClient();
            var all = await Task.WhenAll(Enumerable.Range(0, users).Select(_ => WebUser.SignUp(http, services.Endpoints.WebUrl)));
            // The first rounds only let the code be compiled.
            for (var round = 0; round < 5; round++) await Measure(all, TimeSpan.Zero);
            foreach (var spread in new[] { TimeSpan.Zero, TimeSpan.FromSeconds(1) })
            {
                var times = await Measure(all, spread);
                Console.WriteLine($"{users} users within {spread.TotalSeconds} s: "
                    + $"median {times[times.Length / 2]:0.0} ms, p99 {times[times.Length * 99 / 100]:0.0} ms a request");
            }
        }
        folder.Delete(recursive: true);
    }

    static async Task<double[]> Measure(WebUser[] users, TimeSpan spread)
    {
        var times = await Task.WhenAll(users.Select(async (user, index) =>
        {
            // Of 1000 users spread over one second, number 500 starts after half a second.
            await Task.Delay(spread * index / users.Length);
            // The second request starts only when the login has finished, and each is timed by
            // itself.
            return new[] { await Time(user.Login), await Time(() => user.Ask("/friend/listup")) };
        }));
        return [.. times.SelectMany(pair => pair).Order()];
    }

    static async Task<double> Time(Func<Task> request)
    {
        var start = Stopwatch.GetTimestamp();
        await request();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
