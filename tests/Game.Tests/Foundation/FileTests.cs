/*
 * Checks reading of whole files, at once or spread over frames, and the CSV and map list parsers
 * that build on it. Write puts the input below the bundle root, and the tests then read it by full
 * path or by a path relative to that root.
 */
using Velmor.Game.Foundation;
using Velmor.Game.Map;

namespace Velmor.Game.Tests.Foundation;

public class FileTests : TestContent
{
    [Fact]
    public void A_large_file_is_spread_over_frames_and_ends_with_a_zero()
    {
        var path = Write("large.bin", Enumerable.Repeat((byte)7, 2_000_000).ToArray());
        var read = VelmorFile.ReadFileAsync(path);
        var frames = 0;
        for (; !read.IsDone; frames++) Frames(1);
        Assert.InRange(frames, 4, 5);
        // One zero byte follows the 2,000,000 that were written, so the last byte of the content
        // is at ^2.
        Assert.Equal((2_000_001, 7, 0), (read.Bytes!.Length, read.Bytes[^2], read.Bytes[^1]));
    }

    [Fact]
    public void A_missing_file_ends_the_wait_with_its_code()
    {
        var read = VelmorFile.ReadFileAsync("nowhere.bin");
        // The three ways of reading report a missing file differently: the asynchronous one is
        // over without a frame and holds an error, ReadText throws, and ReadAllBytes returns null.
        Assert.Equal((ErrorCode.FileReadError, "Cannot open a file: nowhere.bin"), (read.Error!.code, read.Error.Message));
        Assert.Equal(ErrorCode.FileReadError, Assert.Throws<VelmorException>(() => VelmorFile.ReadText("nowhere.bin")).code);
        Assert.Null(VelmorFile.ReadAllBytes("nowhere.bin"));
    }

    [Fact]
    public void Tables_are_read_without_a_last_row_that_is_not_there()
    {
        // The text starts with a byte order mark, ends with a line break and repeats id 3. The
        // mark must not stick to "id", the break must not add a row, and the first row with an id
        // wins, so rows[3] stays "three".
        var path = Write("table.csv", "\uFEFFid,name\n3,three\n4,four\n3,again\n"u8.ToArray());
        var rows = CsvParser<Row>.ParseUICSV(VelmorFile.ReadText(path), 0);
        Assert.Equal([3, 4], rows.Keys);
        Assert.Equal("three", rows[3].Name);
        // ParseFromFile keeps the header line as a row and uses text keys, whereas ParseUICSV
        // leaves it out and uses numbers.
        Assert.Equal(["id", "3", "4"], CsvParser<Row>.ParseFromFile(path).Keys);

        Write("develop/maplist.json", """{ "data": [{ "mapCount": 2, "bgmIds": [5, 6] }] }"""u8.ToArray());
        var maps = new MapListAsset();
        maps.Load("develop/maplist.json");
        Frames(3);
        Assert.Equal([5, 6], maps.Data!.Single().bgmIds!);
    }

    string Write(string file, byte[] bytes)
    {
        var path = Path.Combine(Bundles.Root, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, bytes);
        return path;
    }

    sealed class Row : IStringAdditionable
    {
        public string Name { get; private set; } = "";

        public void Add(int idx, string value)
        {
            if (idx == 1) Name = value;
        }
    }
}
