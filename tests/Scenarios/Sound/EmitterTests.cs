/*
 * Checks the pool of sound emitters and the banks behind it, as the core's orders and the game's
 * own calls use them. Orders go through SoundProxy or AudioManager, the run plays some frames, and
 * the result is read from the sounds being heard, the level of each channel or the state of the
 * native API. Several tests end with AssertAllIdle, which shows that emitters and banks have been
 * given back.
 */
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Game.Sound;
using static Velmor.Game.Sound.AudioManager;

namespace Velmor.Scenarios.Sound;

public class EmitterTests : SoundRun
{
    static SoundObjectPoolManager Pool => SoundObjectPoolManager.Instance!;

    [Fact]
    public void The_core_places_moves_and_stops_a_loop_by_its_handle_also_after_a_pause()
    {
        run.Do(world => world.AddObject("Ears").Add<VuskListener>());
        Do(audio => audio.LoadFile(River, SoundType.SE));
        var handle = Ask(
            _ => Answer(SoundProxy.PlaySe3DSoundStatusParam, new SoundPlaySe3DStatusValue { no = River, pos = new(200, 0, 0) }));
        // A handle from CORR_HANDLE upward names one playing sound, and the orders to move and
        // fade below pass it as no, where others pass a sound number.
        Assert.True(handle >= SoundObjectPoolManager.CORR_HANDLE);
        run.Play("wait 5");
        Assert.True(Listen() is var left && left.X > 1.5f * left.Y, "The core's x runs against the scene's");

        Do(_ => Order(SoundProxy.Get3DSoundPosParam, new Sound3DPosValue { no = handle, pos = new(-200, 0, 0) }));
        run.Play("wait 5");
        Assert.True(Listen() is var right && right.Y > 1.5f * right.X);

        Pause(true);
        Assert.Equal(0, Listen().Y, 3);
        Pause(false);
        Assert.True(Listen().Y > 0.001f);
        // With a time of 30 the loop still sounds after 12 frames and is gone after 18.
        Do(_ => Order(SoundProxy.GetFadeOutParam, new FadeOutParam { no = handle, time = 30 }));
        run.Play($"wait 12\nexpect sounds~{River}\nwait 6\nexpect sounds!~{River}");

        void Pause(bool on)
        {
            Do(_ => Order(SoundProxy.GetSoundBoolParam, new GetSoundBoolValue { isFlg = on ? 1 : 0, type = 1 }));
            run.Play("wait 8");
        }
    }

    /// <summary>
    /// Points are gathered under key 3 and played by the same key. Without any point there is
    /// nothing to hear, but the emitters must come back idle in that case too.
    /// </summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(2, true)]
    [InlineData(40, true)]
    public void A_line_plays_its_own_sound_and_leaves_nothing_behind(int points, bool sounds)
    {
        Do(audio =>
        {
            for (var i = 0; i < points; i++) audio.Add3DLine(3, new Vector3(i, 0, 10));
            audio.Play3DLine(Swing, 3, 0, 0);
        });
        Assert.Equal(sounds, Listen().X > 0.001f);
        run.Play("wait 60");
        AssertAllIdle();
    }

    [Fact]
    public void A_thousand_short_sounds_leave_nothing_behind()
    {
        run.Play("allow can't be played");
        for (var frame = 0; frame < 100; frame++)
        {
            // Of each ten calls eight play sound 1, while 3999 and 4999 put in numbers that can't
            // be played. Over 100 frames that makes 1000 calls, and the failed ones must not keep
            // an emitter either.
            Do(audio => Enumerable.Range(0, 10).ToList().ForEach(i => audio.PlaySE(i == 0 ? 3999 : i == 1 ? 4999 : 1)));
            run.Play("wait 1");
        }
        run.Play("wait 60");
        AssertAllIdle();
    }

    [Fact]
    public void The_handle_of_a_sound_that_has_ended_does_not_stop_the_next_one()
    {
        // Swing has ended after 30 frames, and River may be given the emitter it used. Stopping by
        // the old handle must then leave River alone.
        var ended = Ask(_ => Pool.SetSoundObject(Swing, 0));
        run.Play($"wait 30\nexpect sounds!~{Swing}");
        Do(audio =>
        {
            audio.LoadFile(River, SoundType.SE);
            audio.PlaySE(River);
            Pool.StopSoundObject(ended, 0);
        });
        run.Play($"wait 2\nexpect sounds~{River}");
    }

    [Fact]
    public void A_loop_changes_its_pitch_while_it_plays()
    {
        Do(audio =>
        {
            audio.LoadFile(River, SoundType.SE);
            audio.PlaySE(River);
            Order(SoundProxy.GetChangePitchParam, new PitchValue { no = River, pitch = 1.5f, type = (int)SoundType.SE });
        });
        run.Play("wait 2");
        Do(_ =>
        {
            // Takes the first active emitter, so River has to be the only sound playing. The pitch
            // is read back from the native API, not from what was ordered.
            API.vuskSoundGetPitch(Pool.Owner.Children.First(emitter => emitter.Active).Get<SoundObject>()!.soundHandle, out var pitch);
            Assert.Equal(1.5f, pitch);
        });
    }

    /// <summary>
    /// The swap from 3 to 14 holds for the next sound whatever its number. If 1 is played first it
    /// sounds as 1, but the swap is gone, and the 3 after it sounds as 3.
    /// </summary>
    [Theory]
    [InlineData(3, 14, 3)]
    [InlineData(1, 1, 3)]
    public void The_swap_is_used_up_by_the_next_sound(int first, int heardFirst, int heardThen)
    {
        Do(audio =>
        {
            SoundObjectPoolManager.RegisterSwapNextSe(3, 14);
            audio.PlaySE(first);
        });
        run.Play($"expect sounds~{heardFirst}\nexpect sounds!~3");
        Do(audio => audio.PlaySE(3));
        run.Play($"expect sounds~{heardThen}");
    }

    /// <summary>
    /// The first freeing passes over River and uses the exception up, so the second one frees it.
    /// </summary>
    [Fact]
    public void A_spared_bank_outlives_one_freeing()
    {
        Do(audio =>
        {
            audio.LoadFile(River, SoundType.SE);
            audio.AddNoFreeSe(4);
            audio.StopAndFreeAllSe(freeBgm: false);
            Assert.True(audio.Get3DSound(River, out _, out _, out _, out var range) && range > 0);
            audio.StopAndFreeAllSe(freeBgm: false);
            Assert.False(audio.Get3DSound(River, out _, out _, out _, out _));
        });
        run.Play("wait 5");
        Assert.Equal(4, Ask(audio => audio.Owner.Components.OfType<VuskSound>().Count()));
    }

    [Fact]
    public void A_copy_of_a_bank_leaves_it_to_the_original() => Do(audio =>
    {
        var bank = audio.GetVuskDic(SoundType.SE)![0];
        bank.DeepCopy().DestroyAsync();
        Assert.True(API.vuskBankIsValid(bank.Bank));
    });

    /// <summary>
    /// Looks at both sides, because an emitter could be inactive while its bank still counts a
    /// sound that refers to it.
    /// </summary>
    void AssertAllIdle() => Do(audio =>
    {
        Assert.DoesNotContain(Pool.Owner.Children, emitter => emitter.Active);
        Assert.All(audio.GetVuskDic(SoundType.SE)!.Values, bank => Assert.Equal(0, API.vuskBankGetRefSoundCount(bank.Bank)));
    });
}
