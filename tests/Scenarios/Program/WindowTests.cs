using StbImageSharp;
using Velmor.Desktop;
using Velmor.Desktop.Drive;
using Velmor.Engine;

namespace Velmor.Scenarios;

public class WindowTests
{
    [Fact]
    public void A_run_in_a_window_shows_the_name_of_the_game_above_the_living_camp()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        using (var client = new Client(new Options { DriveFiles = ["run"], Seed = 1, DataFolder = folder }))
        {
            var output = new StringWriter();
            var run = $"{Launch.ToTitle}\nwait 40\npicture {folder}/first.png\nwait 30\npicture {folder}/second.png";
            Assert.True(new DrivePlayer(client, output).Play("run", run.Split('\n')), output.ToString());
        }
        var (first, second) = (Read($"{folder}/first.png"), Read($"{folder}/second.png"));
        Directory.Delete(folder, recursive: true);

        // The letters are gold on the night sky, and stand still while the people below them move.
        Assert.InRange(Count(first, 480, 900, 120, 210, (r, g, b) => r > 220 && g > 170 && b < 160), 5000, 25000);
        Assert.Equal(0, Differences(first, second, 480, 900, 120, 210));
        Assert.InRange(Differences(first, second, 220, 820, 380, 640), 3000, 100000);
    }

    [Theory]
    [InlineData("drawing.mapOutlines", ShaderPass.Outline)]
    [InlineData("drawing.mapShadows", ShaderPass.Shadow)]
    public void A_pass_that_is_switched_off_for_maps_is_drawn_by_none_of_their_shaders(string preference, string pass)
    {
        using var launch = new Launch();
        launch.Prefer($$"""{"{{preference}}": false}""");
        var drawing = launch.Run.Client.Ask(world => DrawingSystem.Of(world).Shaders.All
            .Where(shader => shader.Pass(pass) is { IsLeftOut: false }).Select(shader => shader.Name).ToList());
        Assert.NotEmpty(drawing);
        Assert.DoesNotContain(drawing, name => name.Contains("map", StringComparison.OrdinalIgnoreCase));
    }

    static ImageResult Read(string file) => ImageResult.FromMemory(File.ReadAllBytes(file), ColorComponents.RedGreenBlue);

    static int Count(ImageResult picture, int left, int right, int top, int bottom, Func<byte, byte, byte, bool> counts) =>
        Places(picture, left, right, top, bottom).Count(at => counts(picture.Data[at], picture.Data[at + 1], picture.Data[at + 2]));

    static int Differences(ImageResult a, ImageResult b, int left, int right, int top, int bottom) =>
        Places(a, left, right, top, bottom).Count(at => Math.Abs(a.Data[at] - b.Data[at]) > 8);

    static IEnumerable<int> Places(ImageResult picture, int left, int right, int top, int bottom) =>
        from y in Enumerable.Range(top, bottom - top) from x in Enumerable.Range(left, right - left) select (y * picture.Width + x) * 3;
}
