/*
 * Opens the developer tools' templates in a running game and checks their text printing, log,
 * error overlay, number pad, event tables and wind scene. The tests share one GameRun per
 * instance, driven by script lines through Play and inspected through Ask, Do and Find. Print and
 * Texts are the two ends of the printing tests: one hands a line to the proxy as native code
 * would, the other reads the labels it lands in.
 */
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Debug;

namespace Velmor.Scenarios;

public sealed class DeveloperToolTests : IDisposable
{
    const string Tools = "debug:DeveloperTools";

    readonly GameRun run = new();

    public void Dispose() => run.Dispose();

    [Fact]
    public void The_cores_lines_stand_in_their_columns_for_one_frame()
    {
        // Printed before the page exists, this line must not turn up once the page is open.
        Print("dropped", 0, 0);
        run.Open<GraphicPrintUI>(Tools);
        Print("one", 0, 1);
        Print("aside", 5, 1);
        Print("two", 0, 2);
        Print("=>", 1, 2);
        run.Play("wait 1");
        Assert.Equal(["one\ntwo\n", "aside\n", "=>", ""], Texts("DebugText0", "DebugText1", "DebugCursor0", "DebugCursor1"));
        run.Play("wait 1");
        Assert.Equal(["", ""], Texts("DebugText0", "DebugCursor0"));
    }

    [Fact]
    public void A_button_brings_the_cores_page_and_another_stops_the_core()
    {
        run.Play($"start river_0\nopen {Tools}\ntap Tools\nwait 2\ntap Menu/System\nwait 2\ntap CorePage\nwait 3");
        Assert.StartsWith("river_0.cft:", Texts("DebugText0")[0]);
        // The button stops the core, and since printed lines last one frame, the page runs empty
        // soon after.
        run.Play("tap OrvelEngine\nwait 3");
        Assert.Equal("", Texts("DebugText0")[0]);
    }

    [Fact]
    public void While_a_panels_field_is_written_into_the_keys_only_type()
    {
        run.Play($"open {Tools}\ntap Tools\nwait 2\ntap Menu/Find\nwait 2\ntap Find/Name\nwait 2");
        Assert.True(run.Client.Input.IsTyping);
        // Tapping Tools again takes the field away, and typing must end with it so that keys reach
        // the game again.
        run.Play("tap Tools\nwait 2");
        Assert.False(run.Client.Input.IsTyping);
    }

    [Fact]
    public void The_log_keeps_its_newest_lines_in_order()
    {
        var log = run.Open<DebugInfoDSP>(Tools);
        run.Play("wait 1");
        for (var line = 0; line < 8; line++) Print($"line {line}", 999, 999);
        var rows = run.Client.Ask(_ => log.Owner.Children.Where(row => row.Name.StartsWith("Row", StringComparison.Ordinal))
            .OrderByDescending(row => row.Transform.LocalPosition.Y).Select(row => row.Get<Label>()!.Text).ToList());
        Assert.Equal(Enumerable.Range(2, 6).Select(line => $"000{line} : line {line}"), rows);
    }

    [Fact]
    public void The_overlay_lists_the_last_31_and_does_not_open_for_an_error()
    {
        var overlay = run.Open<ShowErrorOnScreen>(Tools);
        run.Do(_ =>
        {
            overlay.Hide();
            ShowErrorOnScreen.AddErrorMessage("quiet", ShowErrorOnScreen.LogType.Error);
            Assert.False(overlay.isVisibility);
            // Halving the number sends w0 to w39, each twice in a row. A repeated message takes no
            // second line, so the last 31 lines are w9 to w39.
            for (var number = 0; number < 80; number++)
                ShowErrorOnScreen.AddErrorMessage($"w{number / 2}", ShowErrorOnScreen.LogType.Warning);
            Assert.True(overlay.isVisibility);
            var lines = overlay.Owner.GetInChildren<Label>()!.Text.TrimEnd().Split('\n');
            Assert.Equal(Enumerable.Range(9, 31).Select(number => $"w{number}"), lines.Select(line => line.Split("[Warn]")[1]));
        });
    }

    [Fact]
    public void A_very_long_list_of_messages_passes_by_to_its_end()
    {
        const float ViewHeight = 408;
        var overlay = run.Open<ShowErrorOnScreen>(Tools);
        run.Do(_ =>
        {
            for (var number = 0; number < 31; number++)
                ShowErrorOnScreen.AddErrorMessage($"w{number}\nand more", ShowErrorOnScreen.LogType.Warning);
        });
        var list = overlay.Owner.GetInChildren<Label>()!;
        // Waits in steps of 50 frames until the list has stopped moving. The start value -1 lets
        // the loop run at least once; the list must have begun to move within the first step.
        for (var (before, now) = (-1f, 0f); now > before; (before, now) = (now, run.Client.Ask(_ => list.Rect.AnchoredPosition.Y)))
            run.Play("wait 50");
        // What remains below the scrolled part must fit into the view, otherwise the last messages
        // would never be seen.
        Assert.InRange(run.Client.Ask(_ => list.TextSize.Y - list.Rect.AnchoredPosition.Y), 0, ViewHeight);
    }

    /// <summary>
    /// The cursor starts right of five digits. For 1234, l reaches the ones and u makes 5, ll
    /// reaches the hundreds and d makes 1, and four more l pass the top digit and set 1135. A digit
    /// wraps without a carry: 123456 is cut to 99999, and u on the ones gives 99990. Text that is
    /// no number counts as 0. For 7, the second r leaves on the right, which cancels, so set is
    /// null.
    /// </summary>
    [Theory]
    [InlineData("1234", "lulldllll", "1135")]
    [InlineData("123456", "lullllll", "99990")]
    [InlineData("no number", "lldlllll", "90")]
    [InlineData("7", "lurr", null)]
    public void The_number_pad_sets_or_cancels_and_then_closes(string field, string moves, string? expected)
    {
        var pad = run.Open<DebugInputNum>(Tools);
        string? set = null;
        run.Play("tap Tools\ntap Menu/Events");
        run.Do(_ =>
        {
            pad.OpenInputNum(field, text => set = text);
            foreach (var move in moves)
                (move switch { 'l' => pad.InPut_LEFT, 'r' => pad.InPut_RIGHT, 'u' => pad.InPut_UP, _ => (Action)pad.InPut_DOWN })();
        });
        run.Play("wait 8");
        Assert.Equal((expected, false), (set, pad.Owner.Active));
    }

    /// <summary>
    /// The index counts from 0 and the names from 1, so index 1 is Event2. Index 6 of group 4 is
    /// still a row, filled with question marks and stage -1.
    /// </summary>
    [Theory]
    [InlineData(0, 1, "Event2", "stg034map000", "kai_bla_1", 143)]
    [InlineData(4, 5, "Event6", "stg034map001", "kai_wep_5", 0)]
    [InlineData(4, 6, "???", "???", "???", -1)]
    [InlineData(8, 1, "Event2", "stg005map000", "castle_1", 119)]
    public void An_event_has_its_map_script_and_stage(int group, int index, string name, string map, string script, int stage)
    {
        var row = EventTables.Of(group)![index];
        Assert.Equal((name, map, script, stage), (row.Name, row.Map, row.Script, row.Stage));
    }

    [Fact]
    public void The_right_trigger_raises_a_wind_that_moves_hair()
    {
        run.Play("scene WindTest\nwait 10");
        var hair = run.Client.Ask(world => world.Find("model")!.Get<DynamicsController>()!);
        // The left trigger gives the calm reference, held just as long as the right one will be,
        // so that only the wind differs.
        Blow(PadAxis.LeftTrigger);
        var bone = run.Ask(() => hair.World.Find(hair.dynAsset!.boneReferences[0].boneName)!.Transform);
        var calm = bone.Right;
        Blow(PadAxis.RightTrigger);
        Assert.Equal(2, run.Find<WindController>().force);
        // Both are unit vectors, so their distance can't pass 2; 0.2 is the least that counts as
        // moved.
        Assert.InRange(Vector3.Distance(calm, bone.Right), 0.2f, 2);

        void Blow(PadAxis trigger)
        {
            run.Client.Input.Post(new(WindowEventKind.PadAxisMoved) { PadAxis = trigger, Value = 1 });
            run.Play("wait 90");
            // The release is only posted and no wait follows it here, so the caller reads what 90
            // frames of the held trigger have brought about.
            run.Client.Input.Post(new(WindowEventKind.PadAxisMoved) { PadAxis = trigger, Value = 0 });
        }
    }

    /// <summary>
    /// Hands the line over as a native record with a zero-terminated ASCII text. The text is pinned
    /// and the record lies on the stack, so both addresses hold only during the call.
    /// </summary>
    unsafe void Print(string text, int x, int y) => run.Do(_ =>
    {
        fixed (byte* bytes = System.Text.Encoding.ASCII.GetBytes(text + '\0'))
        {
            var record = new DebugProxy.DebugMessage(x, y, (nint)bytes);
            DebugProxy.GraphicPrintf((nint)(&record));
        }
    });

    string[] Texts(params string[] names) => run.Client.Ask(world => names.Select(name => world.Find(name)!.Get<Label>()!.Text).ToArray());
}
