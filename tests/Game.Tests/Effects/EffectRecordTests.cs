/*
 * Checks the code that turns effect names, core memory and effect files into usable records. Most
 * tests need no frames: they build the input by hand, as a name, a block of memory or a byte
 * array, pass it to one reader and compare the fields. The cases concentrate on the edges, such as
 * ties, cut files, oversized lengths and buffers that outgrow their room.
 */
using System.Numerics;
using System.Text;
using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.Effects;

namespace Velmor.Game.Tests.Effects;

public unsafe class EffectRecordTests
{
    /// <summary>
    /// Title and stage names lead to packages of their own without a key, while wisp_4 and battle
    /// share one package and carry its name as the key as well. The fp part can matter: fp002 of
    /// stage 012 goes to the package for the end.
    /// </summary>
    [Theory]
    [InlineData("eff_title_fp000_001", true, "eff_flurrin_title_fp000", null)]
    [InlineData("eff_stg012_fp002_045", false, "eff_flurrin_stg012_the_end", null)]
    [InlineData("wisp_4_120", false, "eff_flurrin_p", "eff_flurrin_p")]
    [InlineData("battle_001", true, "eff_flurrin_p", "eff_flurrin_p")]
    [InlineData("wisp_other_007", false, "eff_flurrin", null)]
    public void The_name_tells_the_package(string name, bool preload, string bundle, string? key) =>
        Assert.Equal(new EffectPackages(bundle, key), EffectPackages.Of(name, preload));

    /// <summary>
    /// The number is padded to three digits. The same record with id 0 gets another name among
    /// monsters. After a slash, fp000 is joined to the stage with an underscore, whereas solvane
    /// replaces the stage altogether.
    /// </summary>
    [Theory]
    [InlineData("field", 0, 7, true, "wisp_other_007")]
    [InlineData("field", 0, 7, false, "field_007")]
    [InlineData("eff_stg017/fp000", 0, 45, true, "eff_stg017_fp000_045")]
    [InlineData("eff_stg017/solvane", 3, 1, true, "solvane_001")]
    public void The_cores_record_tells_the_name(string data, short id, short number, bool isAmongMonsters, string expected)
    {
        using var run = new Run();
        using var scope = run.MakeCurrent();
        Assert.Equal(expected, EffectProxy.MorxName(new() { pdt_name = data, m_pdtID = id, m_fpno = number }, isAmongMonsters));
    }

    /// <summary>
    /// Three equal channels count as grey and give 2, but only where grey is allowed; otherwise
    /// they give 4. A clear red gives 3, and red level with green gives 5.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 0.5f, 0.5f, true, 2)]
    [InlineData(0.5f, 0.5f, 0.5f, false, 4)]
    [InlineData(0.9f, 0.5f, 0.5f, true, 3)]
    [InlineData(0.6f, 0.6f, 0.5f, true, 5)]
    public void The_strongest_channel_picks_the_trigger(float r, float g, float b, bool mayBeGrey, int expected) =>
        Assert.Equal(expected, MorxInstance.ColorTrigger(new Color(r, g, b), mayBeGrey));

    [Fact]
    public void The_readers_take_the_last_sound_chunk_and_end_cleanly_wherever_the_file_is_cut()
    {
        // NM03 appears twice so that the later name has to win. The first Life claims a size far
        // beyond the file: its 42 must still be read, but the claimed size leaves no way to the
        // Life behind it.
        byte[] bytes =
        [
            .. Chunk("NM03", "old\0"u8), .. Chunk("NM03", "newer\0"u8), .. Chunk("VCul", [1, 0, 0, 0]), .. Chunk("VCul", [5, 0, 0, 0]),
            .. Chunk("BANS", [0]), .. Chunk("TL00", [9, 0, 0, 0]), .. Chunk("Life", [42, 0, 0, 0], size: uint.MaxValue),
            .. Chunk("Life", [1, 0, 0, 0]),
        ];
        var file = new DataFile(bytes);
        MorxBinaryInfo.GetBinderAttachPoints(file, out var senders, out _);
        Assert.Equal([""], senders);
        Assert.Equal(("newer", "設定済み / Enable"), (MorxBinaryInfo.GetTriggerName(file, 3), MorxBinaryInfo.GetCullType(file)));
        Assert.Equal((0, 42), (MorxBinaryInfo.GetTriggerLifeLength(file, 0), MorxBinaryInfo.GetLifeLength(file)));

        // The file is cut at each length from 0 to one byte short. Distinct keeps the order of
        // first appearance, so the lists also show that a name or length is either the default or
        // complete, never half read.
        var cut = Enumerable.Range(0, bytes.Length).Select(length => new DataFile(bytes[..length])).ToList();
        Assert.Equal(["------", "old", "newer"], cut.Select(part => MorxBinaryInfo.GetTriggerName(part, 3)).Distinct());
        Assert.Equal([0, 42], cut.Select(MorxBinaryInfo.GetLifeLength).Distinct());
    }

    [Fact]
    public void A_draw_environment_is_read_in_the_cores_layout()
    {
        var memory = stackalloc byte[76];
        // Twelve floats fill the first 48 bytes as three rows of four, with the shift in the
        // fourth column. (1, 0, 0) therefore becomes (0 + 7, 1 + 8, 0 + 9) = (7, 9, 9).
        new[] { 0, -1, 0, 7, 1, 0, 0, 8, 0, 0, 1, 9f }.CopyTo(new Span<float>(memory, 12));
        (memory[60], memory[68], memory[75]) = (200, 2, 5);
        var environment = new EffectProxy.DrawEnv();
        // ParseFrom returns the address behind the record, so the 76 bytes are also the distance
        // to the next one.
        Assert.Equal((nint)memory + 76, environment.ParseFrom((nint)memory));
        Assert.Equal(("RGBA(200,0,0,0)", true, 5), (environment.ambcol.ToString(), environment.IsShadowOnly, environment.tex_mode));
        Assert.Equal(new Vector3(7, 9, 9), Vector3.Transform(Vector3.UnitX, environment.objview));
        Assert.Equal(Matrix4x4.Identity, (Matrix4x4)EffectProxy.Mtx.identity);
        Assert.False((environment.objview with { m23 = float.NegativeInfinity }).IsValid);
    }

    [Fact]
    public void A_shape_is_read_up_to_the_first_unknown_command()
    {
        byte[] list = [0x9A, 1, 0, .. new byte[12], 1, 2, 3, 4, 5, 0, 6, 0, .. new byte[9], 0xBF, .. new byte[15], 0x88, 1, 0];
        byte[] shapes =
        [
            0, 0, 0, 0, 1, 0, 1, 0, .. new byte[6], 48, 0, 0, 0, 3, .. new byte[13], 0, 0, 1, 0, 0, 0, 0, 9, 1, 2, 3, 0, 192, 0, 0, 0,
        ];
        var shape = new EffectShapeData("spark", [], list, shapes);
        // The second entry exists but is empty: reading stops there without an exception and keeps
        // what came before.
        Assert.Equal([1, 0], shape.dislplayListHeader.Select(entry => entry.shapeDislplayList.Length));
        Assert.Equal(new(0, 0, 0, 1, 2, 3, 4, 5, 6), shape.dislplayListHeader[0].shapeDislplayList[0]);
        Assert.Equal((48, 3, 9), (shape.qanmHeader.size, shape.qanmSeq[0].wait, shape.shapes3[0].save_format));
        Assert.Equal([new(1, 2, 3, 2)], shape.shapes3[0].sprite);
    }

    [Fact]
    public void A_pool_grows_by_a_step_and_begins_anew_after_clearing()
    {
        var buffer = new VelinSharedBuffer(1);
        // 2049 entries are added, one more than 2048, which forces the buffer to grow to 4096.
        // Index 2048 proves that the entry that caused the growth was kept.
        for (var i = 0; i <= 2048; i++) buffer.AddVector3(i, 0, 0);
        Assert.Equal((4096, 2048f, 0f), (buffer.Vector3Buffer.Length, buffer.Vector3Buffer[2048].X, buffer.Vector3Buffer[2049].X));
        // Clearing only moves the writing position back. The length stays 4096, and index 1 still
        // holds the 1 from the first round.
        buffer.Clear();
        buffer.AddVector3(7, 0, 0);
        Assert.Equal((4096, 7f, 1f), (buffer.Vector3Buffer.Length, buffer.Vector3Buffer[0].X, buffer.Vector3Buffer[1].X));
    }

    /// <summary>
    /// Builds one chunk: the tag with its letters reversed, a length of four bytes, the body and
    /// zeros up to a multiple of four. A body of 6 bytes gets -6 &amp; 3 = 2 zeros. The size
    /// argument changes only the length that is written, not the body, which lets a test claim more
    /// than there is.
    /// </summary>
    static byte[] Chunk(string tag, ReadOnlySpan<byte> body, uint? size = null) =>
        [.. Encoding.ASCII.GetBytes(tag).Reverse(), .. BitConverter.GetBytes(size ?? (uint)body.Length), .. body,
            .. new byte[-body.Length & 3]];
}
