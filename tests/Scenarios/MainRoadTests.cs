/*
 * Plays the recorded main road with a pad in one run, then continues in a second run and compares
 * the player's state and the items of caravan 0. Both runs use the same options and so the same
 * temporary folder, and the first is disposed before the second starts.
 */
using Velmor.Desktop;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;

namespace Velmor.Scenarios;

public sealed class MainRoadTests : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("velmor");

    // The file itself is played by keys among the runs.
    [Fact]
    public void A_pad_gets_along_the_road_and_a_new_run_continues_where_it_was_saved()
    {
        var options = new Options { Language = LanguageType.US, DataFolder = folder.FullName };
        string saved;
        using (var first = new GameRun(options))
        {
            var road = File.ReadAllText(Path.Combine(options.ContentFolder, "../../tests/Scenarios/Runs/main-road.drive"));
            // The recording is written for keys. Swapping this one line replays it by pad, and the
            // check of LastDevice shows that the swap took effect.
            first.Play(road.Replace("use keys", "use pad"));
            Assert.Equal(InputDevice.Pad, first.Client.Input.LastDevice);
            saved = Belongings(first);
        }

        using var second = new GameRun(options);
        second.Play("until screens~Prompt 400\nuntil covers!~fill 40\npress A\nwait 10\npress A\nuntil screens~SaveSlots 600\nwait 40");
        second.Play("tap Panel1\nwait 15\ntap Accept\nwait 30\npress A\nuntil world.step=WAIT 120\nwait 60");
        Assert.Equal(saved, Belongings(second));
    }

    public void Dispose() => folder.Delete(recursive: true);

    static unsafe string Belongings(GameRun run)
    {
        // The array is spread into a string inside Ask, so no pointer into the core's memory
        // leaves the callback.
        var items = run.Client.Ask(_ => string.Join(' ', [.. QuendPluginIF.Orvel_GetCaravanWorkPtr(0)->m_item_array]));
        return $"{run.Client.State()["player"]} {items}";
    }
}
