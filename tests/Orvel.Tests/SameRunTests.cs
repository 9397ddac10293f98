/*
 * Plays one fixed pattern of input with a given seed and returns the raw bytes of the game's
 * blocks, so equal seeds must match byte for byte and another seed must differ.
 */
using Velmor.Boundary.Core;

namespace Velmor.Orvel.Tests;

public unsafe class SameRunTests
{
    [Fact]
    public void The_same_seed_and_input_give_the_same_blocks()
    {
        byte[] first = Play(seed: 5), second = Play(seed: 5), other = Play(seed: 6);

        Assert.Equal(first, second);
        Assert.NotEqual(first, other);
    }

    // 3,000 frames of a restless hand in the river.
    static byte[] Play(int seed)
    {
        using var client = new FakeClient(seed);
        client.ChangeScript("river_0", anew: true);
        for (var frame = 0; frame < 3000; frame++)
        {
            // The heading changes every 50 frames and runs 0, 7, 5, 3, 1, 8, 6, 4, 2 before it
            // repeats.
            var pad = new Player(client).Lean(World.Flat.Step(frame / 50 * 7 % 9, 1));
            pad.m_button = pad.m_down = frame % 17 == 0 ? (uint)PadStatusFlag.PAD_BUTTON_A : 0;
            client.Step(pad);
        }
        return
        [
            .. new ReadOnlySpan<byte>(client.Member(0), 9 * sizeof(CaravanWork)),
            .. new ReadOnlySpan<byte>(client.Game, sizeof(CGameWork)),
            .. new ReadOnlySpan<byte>(&client.Hero->m_pos, 12),
        ];
    }
}
