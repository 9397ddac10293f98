/*
 * Checks how the state of the hands becomes the pad record, without a world or a window. The local
 * Record calls BeginFrame and then PadRecorder.Record on the same struct, which must live on from
 * frame to frame because the held buttons and the repeat counter are kept in it.
 */
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Game.Ui;
using static Velmor.Boundary.Core.PadStatusFlag;

namespace Velmor.Game.Tests.Ui;

public class PadRecorderTests
{
    [Fact]
    public void Held_buttons_repeat_on_one_counter()
    {
        PadStatusParam pad = default;
        var (a, b) = (new List<int>(), new List<int>());
        for (var frame = 0; frame < 25; frame++)
        {
            Record(ref pad, new PadHands { Buttons = frame < 20 ? PAD_BUTTON_A : PAD_BUTTON_A | PAD_BUTTON_B });
            Assert.Equal(frame == 0, (pad.m_down & (uint)PAD_BUTTON_A) != 0);
            if ((pad.m_repeat & (uint)PAD_BUTTON_A) != 0) a.Add(frame);
            if ((pad.m_repeat & (uint)PAD_BUTTON_B) != 0) b.Add(frame);
        }
        // A repeats at once, after 16 frames and then every second one. B, pressed at 20, joins
        // that rhythm instead of waiting 16 frames of its own.
        Assert.Equal([0, 16, 18, 20, 22, 24], a);
        Assert.Equal([20, 22, 24], b);
        Record(ref pad, default);
        Assert.Equal((uint)(PAD_BUTTON_A | PAD_BUTTON_B), pad.m_up);
        Assert.Equal(0u, pad.m_count);
    }

    /// <summary>
    /// The whole number is x times 128 cut toward zero: 0.05 gives 6.4 and so 6, and -0.004 gives
    /// -0.512 and so 0. With a dead zone of 0.1, the first row sets m_buttonAnalog but not
    /// m_button.
    /// </summary>
    [Theory]
    [InlineData(0.05f, 6, PAD_BUTTON_RIGHT, PAD_NONE)]
    [InlineData(-0.004f, 0, PAD_NONE, PAD_NONE)]
    [InlineData(-1f, -128, PAD_BUTTON_LEFT, PAD_BUTTON_LEFT)]
    public void The_dead_zone_holds_for_buttons_but_not_for_the_stick(float x, int whole, PadStatusFlag analog, PadStatusFlag button)
    {
        PadStatusParam pad = default;
        Record(ref pad, new PadHands { Stick = new Vector2(x, 0), SubStick = new Vector2(x, 0) });
        Assert.Equal((x, whole, (uint)analog, (uint)button), (pad.m_stickXF, pad.m_stickX, pad.m_buttonAnalog, pad.m_button));
        Assert.Equal(MathF.Abs(x) < 0.1f ? 0 : x, pad.m_substickXF);
    }

    [Fact]
    public void The_digital_pad_has_buttons_of_its_own()
    {
        PadStatusParam pad = default;
        Record(ref pad, new PadHands { Digital = new Vector2(-1, 1) });
        Assert.Equal((uint)(PAD_BUTTON_DIGIT_LEFT | PAD_BUTTON_DIGIT_UP), pad.m_button);
    }

    static void Record(ref PadStatusParam pad, PadHands hands)
    {
        PadRecorder.BeginFrame(ref pad);
        PadRecorder.Record(ref pad, hands, deadZone: 0.1f);
    }
}
