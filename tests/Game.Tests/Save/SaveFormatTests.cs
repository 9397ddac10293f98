using Velmor.Game.Save;

namespace Velmor.Game.Tests.Save;

public class SaveFormatTests
{
    /// <summary>The fields of the root before its slots, all empty.</summary>
    const string Head = "DC0010 C0C0C0C0 07 C0C0C0C0C0C0C0C0 00 00";

    [Fact]
    public void A_small_save_has_these_bytes()
    {
        var letter = new LetterDat { m_flags = uint.MaxValue, m_mesValue_array_03 = 256 };
        var game = new GameDat { Village = [65], Year = 127, Player = [-1], EvtWord = [300], BattleVoice = 255 };
        game.ImitationTBL = [true, false];
        var data = new SaveData
        {
            user_id = "",
            user_name = "é",
            save_data_ver = 7,
            FixedFormChat_TBL = [1, 200],
            MatchHistory = [200, -33, 1L << 32],
            DspLangType = LanguageType.GR,
            SelectServer = RegionType.EU,
            slot =
            [
                null,
                new SaveSlot
                {
                    head = new SaveHead { Country = "US" },
                    game = game,
                    caravan = [new CaravanDat { Use = 1, Letter = [letter], BonusCounter_CntBonusDown = 9 }],
                    texture = [5],
                    SaveTime = DateTime.UnixEpoch.AddSeconds(258).ToLocalTime(),
                    musicId = 3,
                    bitSpawn = [ulong.MaxValue],
                },
            ],
        };
        var golden = Bytes("""
            DC0010 C0 C0 A0 A2C3A9 07 C0 C40201C8 93CCC8D0DFCF0000000100000000 C0 C0 C0 C0 C0 05 02 92 C0
            9C 95C0C0C0C0A25553
            DC001D C40141 7F 00 00 00 91FF C0 C0 00 C0 C0 C0 91CD012C 00 00 00 00 C0 C0 C0 92C3C2 C0 00 00 00 00 00 00 CCFF
            91 DC0032 01 C0 00 00 00 00 C0 C0 000000000000000000 C0 0000000000000000 C0 C0 C0 C0 00
                91 9B CEFFFFFFFF 000000000000 000000 CD0100
                00000000000000 0000000000 00 0000000009
            C0 9105 D6FF00000102 C0 00 00 03 91CFFFFFFFFFFFFFFFFF C0
            """);

        Assert.Equal(golden, SaveFormat.Encode(data));
        Assert.Equal(golden, SaveFormat.Encode(SaveFormat.Decode(golden)!));
    }

    [Fact]
    public void Missing_fields_are_absent_and_extra_ones_are_skipped()
    {
        // A slot of three fields with a member of one, and behind a header's last field a map and a text.
        var slot = SaveFormat.Decode(Bytes($"{Head} 91 93 97C0C0C0C0A141 81A16192C0C3 A162 C0 91 9101"))!.slot![0]!;
        var member = slot.caravan![0]!;
        Assert.Equal(("A", 1), (slot.head!.Country, member.Use));
        Assert.All(new object?[] { slot.script, member.Name, member.Item, member.Letter }, Assert.Null);
    }

    [Theory]
    [InlineData("")]
    [InlineData("C0")]
    [InlineData("A3616263")] // a text
    [InlineData("95 C0C0C0C0 C0")] // nil for a number
    [InlineData("95 C0C0C0C0 CE80000000")] // a version beyond 32 bits
    [InlineData($"{Head} 91 93 C0 C0 91 99 00C000000000C0C0 FF")] // a negative model
    [InlineData($"{Head} DD7FFFFFFF C0")] // more slots than bytes
    [InlineData("96 C0C0C0C007 C67FFFFFFF00")] // a longer table than there are bytes
    public void What_is_no_save_record_does_not_decode(string hex) => Assert.Null(SaveFormat.Decode(Bytes(hex)));

    [Fact]
    public void An_extra_field_nested_without_end_does_not_overflow_the_stack() =>
        Assert.Null(SaveFormat.Decode((byte[])[0xDC, 0, 17, .. Bytes(Head)[3..], 0xC0, .. Enumerable.Repeat((byte)0x91, 2_000_000)]));

    static byte[] Bytes(string hex) => Convert.FromHexString(string.Concat(hex.Where(char.IsAsciiHexDigit)));
}
