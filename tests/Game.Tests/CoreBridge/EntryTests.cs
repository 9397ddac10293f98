using System.Runtime.InteropServices;
using Velmor.Game.CoreBridge;

namespace Velmor.Game.Tests.CoreBridge;

public unsafe class EntryTests : CoreTest
{
    delegate int Load(nint filename, byte* buffer, byte* symbolBuffer, int size, int symbolSize);

    [Fact]
    public void A_missing_entry_is_named_each_time()
    {
        for (int i = 0; i < 2; i++)
            Assert.Contains("Orvel_AddWuz", Assert.Throws<NotSupportedException>(() => QuendPluginIF.Orvel_AddWuz(1, 0)).Message);
    }

    [Fact]
    public void Texts_are_closed_by_a_zero_and_empty_arrays_have_no_address()
    {
        var seen = new List<string>();
        Core.On<Load>("Orvel_Load", (filename, buffer, symbolBuffer, size, symbolSize) =>
        {
            seen.Add(
                $"{Marshal.PtrToStringUTF8(filename) ?? "none"} {(buffer == null ? "none" : buffer[size - 1])} "
                + $"{symbolBuffer == null} {size} {symbolSize}");
            return 0;
        });
        QuendPluginIF.Orvel_Load("音_0", [1, 2, 3], []);
        QuendPluginIF.Orvel_Load(null, null, null);
        Assert.Equal(["音_0 3 True 3 0", "none none True 0 0"], seen);
    }
}
