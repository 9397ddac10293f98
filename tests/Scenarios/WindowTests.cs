/*
 * Starts the game in a real window, lets a drive script take two pictures of the welcome scene,
 * and compares their pixels. The client is disposed before the pictures are read, and they are
 * read into memory before the folder is deleted. Count and Differences both walk a rectangle
 * through Places, which turns its points into offsets into the pixel data.
 */
using StbImageSharp;
using Velmor.Desktop;
using Velmor.Desktop.Drive;

namespace Velmor.Scenarios;

public class WindowTests
{
    [Fact]
    public void A_run_in_a_window_shows_the_turning_mascot_and_the_name_of_the_game()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        using (var client = new Client(new Options { DriveFile = "run", Seed = 1, DataFolder = folder }))
        {
            var output = new StringWriter();
            var run = $"until scene=Welcome 30\nwait 5\npicture {folder}/first.png\nwait 30\npicture {folder}/second.png";
            // The player's output serves as the message of the assertion, so a failing drive
            // command can be read in the test's result.
            Assert.True(new DrivePlayer(client, output).Play("run", run.Split('\n')), output.ToString());
        }
        var (first, second) = (Read($"{folder}/first.png"), Read($"{folder}/second.png"));
        Directory.Delete(folder, recursive: true);

        // The letters are ink on paper, and stand still while the mascot above them turns.
        Assert.InRange(Count(first, 400, 900, 540, 610, (r, g, b) => r < 90 && g < 80 && b < 80), 3000, 20000);
        Assert.Equal(0, Differences(first, second, 400, 900, 540, 610));
        // The rectangle has 280 * 360 = 100800 points. At least 5000 of them must change within
        // the 30 frames between the pictures.
        Assert.InRange(Differences(first, second, 500, 780, 140, 500), 5000, 100000);
    }

    static ImageResult Read(string file) => ImageResult.FromMemory(File.ReadAllBytes(file), ColorComponents.RedGreenBlue);

    static int Count(ImageResult picture, int left, int right, int top, int bottom, Func<byte, byte, byte, bool> counts) =>
        Places(picture, left, right, top, bottom).Count(at => counts(picture.Data[at], picture.Data[at + 1], picture.Data[at + 2]));

    /// <summary>
    /// Compares only the red byte of each point, and a difference of up to 8 counts as equal. The
    /// offsets come from the first picture's width, so both pictures must have the same size.
    /// </summary>
    static int Differences(ImageResult a, ImageResult b, int left, int right, int top, int bottom) =>
        Places(a, left, right, top, bottom).Count(at => Math.Abs(a.Data[at] - b.Data[at]) > 8);

    /// <summary>
    /// Right and bottom are exclusive. Read makes three bytes of each pixel, hence the factor 3: in
    /// a picture 1280 wide, the point (500, 140) lies at (140 * 1280 + 500) * 3 = 539100.
    /// </summary>
    static IEnumerable<int> Places(ImageResult picture, int left, int right, int top, int bottom) =>
        from y in Enumerable.Range(top, bottom - top) from x in Enumerable.Range(left, right - left) select (y * picture.Width + x) * 3;
}
