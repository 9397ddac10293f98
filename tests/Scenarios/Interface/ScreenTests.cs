/*
 * Opens screens of the sampler by address and checks what they leave behind when they go: the menu
 * mode, the focus, the selection and the callbacks for their end. Open counts those callbacks in
 * closings, which starts at 0 because each test gets its own instance and game run. Dialogs, a
 * counter and the pictures for the device in use are driven in the same way, with lines of input
 * for run.Play followed by a look at the state on the client.
 */
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Ui;

namespace Velmor.Scenarios;

public sealed class ScreenTests : IDisposable
{
    const string Sampler = "samplers:KitSampler";

    readonly GameRun run = new();
    int closings;

    public ScreenTests() => run.Boot();

    public void Dispose() => run.Dispose();

    /// <summary>
    /// The second number is how many frames the screen stands before it is left. With 0 it is left
    /// as soon as it has the focus.
    /// </summary>
    [Theory]
    [InlineData("press B", 10)]
    [InlineData("press Back", 0)]
    [InlineData("tap Back", 10)]
    [InlineData("destroy", 1)]
    [InlineData("switch off", 10)]
    [InlineData("change scene", 10)]
    public void A_screen_gives_all_back_and_is_heard_of_once_on_every_way_out(string way, int framesOpen)
    {
        Open(Sampler);
        run.Play($"until focus=PlainScreen 10\nwait {framesOpen}");
        Assert.True(IsInMenu);

        // Fetched while the screen is open, since it could not be found afterwards; Exists is then
        // asked of this reference.
        var screen = run.Find<PlainScreen>();
        if (way == "destroy") run.Do(_ => screen.Owner.Destroy());
        else if (way == "switch off") run.Do(_ => screen.Owner.Active = false);
        else if (way == "change scene") run.Do(_ => SceneLoader.RegisterChangeSceneAsync("stg999map000", null, LoadSceneMode.Single));
        else run.Play(way);
        run.Play("wait 20\nexpect screens!~KitSampler\nexpect focus!=PlainScreen");
        // Exactly one callback, although closing and destruction may both pass the same screen on
        // its way out.
        Assert.Equal((1, false, false), (closings, IsInMenu, screen.Exists()));
    }

    [Fact]
    public void Asked_for_twice_it_opens_once_and_both_hear_of_its_end()
    {
        Open(Sampler);
        Open(Sampler);
        // A single B has to be enough, which shows that the second call opened no second screen.
        run.Play("wait 10\npress B\nwait 10\nexpect screens!~KitSampler");
        Assert.Equal(2, closings);
    }

    [Fact]
    public void A_screen_that_never_comes_counts_as_closed()
    {
        Open("samplers:Nothing");
        // The missing template is reported in the log, and the allow line tells the run to accept
        // that message.
        run.Play("allow There is no template samplers:Nothing\nwait 10");
        Assert.Equal(1, closings);
    }

    [Fact]
    public void The_selection_comes_back_after_a_dialog_and_after_a_click_beside_all()
    {
        Open(Sampler);
        run.Play("wait 10\npress Down\nexpect selected=Row1");
        run.Do(_ => DialogBoxController.EasyShow("Sure?", "Yes", null, DialogBoxController.AndroidBackButtonAssign.Accept));
        // Down is pressed while the dialog is open and must not move the row behind it. The click
        // at the end hits nothing and must not clear the selection.
        run.Play("wait 15\npress Down\npress B\nwait 15\nexpect screens!~Dialog\nexpect selected=Row1\nclick 20 700\nexpect selected=Row1");
    }

    [Fact]
    public void A_press_that_is_dragged_off_a_button_of_the_dialog_does_not_choose_it()
    {
        List<string> answers = [];
        run.Do(_ => DialogBoxController.EasyShow("Sure?", "Yes", "No", () => answers.Add("Yes"), () => answers.Add("No"),
            DialogBoxController.AndroidBackButtonAssign.Decline));
        run.Play("wait 15\ndrag 777 400 777 700 10\npress A\nwait 15");
        // The whole list is compared: an answer given by the drag would stand before the one from
        // A.
        Assert.Equal(["No"], answers);
    }

    [Fact]
    public void A_counter_answers_keys_and_pointer()
    {
        var counter = run.Open<Counter>(Sampler);
        run.Play("wait 10\ntap Counter\npress Right\npress Right\npress Right\ntap Less");
        Assert.Equal(4, counter.Value);
    }

    [Fact]
    public void Button_pictures_and_the_cursor_follow_the_device()
    {
        var screen = run.Open<PlainScreen>(Sampler).Owner;
        var key = screen.Find("Back/Key")!.Get<Image>()!;
        var arrow = screen.Find("Sheet/Body/List/View/Rows/Row0/Cursor/Arrow")!;
        (bool IsPadButton, bool HasCursor) After(string lines)
        {
            run.Play(lines);
            // The corner that is really drawn is compared with the one of the assigned sprite.
            // They agree for the pad and differ while another picture takes its place.
            var corner = key.GetShape()[0].Vertices[0].Texture;
            return (key.Sprite!.TextureArea.Min == corner, arrow.Active);
        }

        Assert.Equal((false, true), After("wait 10"));
        Assert.Equal((true, true), After("use pad\npress X"));
        // A touch takes away both the pad's picture and the cursor, which the keyboard had kept.
        Assert.Equal((false, false), After("tap Row0"));
    }

    /// <summary>
    /// The mode is a set of flags, so the menu's is tested by itself and others may be set beside
    /// it.
    /// </summary>
    bool IsInMenu => run.Client.Ask(_ => PadController.Instance!.GetControlMode().HasFlag(PadController.Mode.Menu));

    void Open(string address) => run.Do(_ => Screens.Open<PlainScreen>(address, closed: () => closings++));
}
