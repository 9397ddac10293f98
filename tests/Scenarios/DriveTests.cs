/*
 * Checks the player of drive files against headless clients: what each command does, how a failing
 * line is reported, and that clients in one process keep their states apart. Time passes only as
 * lines or StepFrame calls advance it, so frame numbers can be compared exactly.
 */
using Velmor.Desktop;
using Velmor.Desktop.Drive;

namespace Velmor.Scenarios;

public class DriveTests
{
    /// <summary>
    /// A null output stands for success, whatever is printed. A skipped picture prints a line and
    /// still succeeds. An until stops at the first frame that fits, so frame&gt;9 ends at 10.
    /// </summary>
    [Theory]
    [InlineData("wait 3\nexpect frame=3", null)]
    [InlineData("until frame>9 20\nexpect frame=10\nexpect scene!=null", null)]
    [InlineData("expect message=null # nobody speaks\n\nexpect player.x=null", null)]
    [InlineData("picture town.png", "picture town.png skipped: there is no window")]
    [InlineData("until scene=Welcome 10\npress R\nuntil scene=Town 10\nwait 20\nhold Up 30\nexpect player.z<40\nhold Down 150\nexpect player.y>-1\nexpect player.z<170", null)]
    [InlineData("wait", "run:1: wait: 'wait' lacks frames")]
    [InlineData("wait 1\npress Z", "run:2: press Z: there is no button 'Z'")]
    [InlineData("expect weather=rain", "run:1: expect weather=rain: there is no 'weather' in the state")]
    [InlineData("until frame<0 5", "run:1: until frame<0 5: not within 5 frames; the state is {\"frame\":5,")]
    [InlineData("dance", "run:1: dance: there is no command 'dance'")]
    public void Lines_are_played_and_the_failing_one_is_named(string lines, string? output)
    {
        using var client = new Client(new Options { Headless = true, Seed = 1, DataFolder = Path.GetTempPath() });
        var written = new StringWriter();
        var succeeded = new DrivePlayer(client, written).Play("run", lines.Split('\n'));
        Assert.Equal(output is null || output.StartsWith("picture"), succeeded);
        // Only the start is compared, because the message of a failed until goes on with the rest
        // of the state.
        Assert.StartsWith(output ?? "", written.ToString());
    }

    [Fact]
    public void Two_clients_stepped_in_turn_do_not_touch_each_other()
    {
        using var first = new Client(new Options { Headless = true, Seed = 1, DataFolder = Path.GetTempPath() });
        using var second = new Client(new Options { Headless = true, Seed = 1, DataFolder = Path.GetTempPath() });
        // The second client steps at i = 0, 2, 4, 6 and 8, five times against ten. A frame counter
        // shared between them would spoil both numbers.
        for (var i = 0; i < 10; i++)
        {
            first.StepFrame();
            if (i % 2 == 0) second.StepFrame();
        }
        Assert.Equal(10, (int)first.State()["frame"]!);
        Assert.Equal(5, (int)second.State()["frame"]!);
    }
}
