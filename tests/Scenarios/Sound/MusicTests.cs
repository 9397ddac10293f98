using Velmor.Boundary.Core;
using Velmor.Boundary.Vusk;
using Velmor.Game.CoreBridge;
using Velmor.Game.Sound;
using Velmor.Game.WorldMap;
using static Velmor.Game.Sound.AudioManager;

namespace Velmor.Scenarios.Sound;

public class MusicTests : SoundRun
{
    [Theory]
    [InlineData(107, 107, 0)]
    [InlineData(150, 100, 0)]
    [InlineData(231, 231, 1)]
    public void A_number_chooses_file_and_section(int number, int file, int section)
    {
        Start(number);
        run.Play($"wait 2\nexpect music~{file}");
        var music = run.Find<VuskMusic>();
        Assert.Equal(section, Ask(_ => music.SectionIndex));
    }

    [Fact]
    public void What_the_core_asks_for_is_played_and_not_another_piece() => run.Do(_ =>
        Assert.All(Enum.GetValues<CoreMusic>(), piece => Assert.Equal((int)piece, SoundDataController.GetDungeonMusicId((int)piece))));

    [Fact]
    public void The_world_s_music_goes_on_when_asked_again_and_a_number_that_is_not_loaded_stops_it()
    {
        Start(105);
        run.Play("wait 30");
        Start(105);
        Assert.InRange(Ask(audio => audio.GetBgmElapsedTime(105)), 0.9f, 1.1f);
        Assert.True(Listen().X > 0.001f);

        Do(audio => audio.PlayBGM(107, 0, 0, 0));
        run.Play("allow BGM 107\nwait 10");
        Assert.Equal(0, Listen().X, 5);
    }

    [Fact]
    public void The_core_does_not_interrupt_a_piece_that_has_begun_behind_the_loading_picture()
    {
        Start(154);
        run.Play("wait 30");
        OrderPiece();
        Assert.InRange(Ask(audio => audio.GetBgmElapsedTime(104)), 0.9f, 1.1f);

        Do(audio => audio.FadeOutBgm(60));
        run.Play("wait 10");
        OrderPiece();
        run.Play("wait 40\nexpect music~104");

        void OrderPiece() => Do(_ => Order(SoundProxy.GetPlaySoundStatusParam, new SoundPlayStatusValue { no = 104 }));
    }

    [Theory]
    [InlineData(240, 116, "~116")]
    [InlineData(230, 105, "!~105")]
    [InlineData(325, 151, "!~151")]
    public void A_resumed_stage_begins_with_its_own_music_and_not_with_that_of_the_place_before(int stage, int saved, string heard)
    {
        Start(105);
        Do(audio => audio.FadeOutBgm(20));
        Do(_ => ResumeMusic.PrepareBgm(stage, saved));
        run.Play($"wait 15\nexpect music{heard}");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Music_does_not_break_off_where_another_piece_or_the_title_takes_over(bool isToTitle)
    {
        Start(107);
        run.Play("wait 30");
        if (isToTitle)
        {
            run.Do(_ => OrvelEngine.Instance!.RequestGoToTitle());
            run.Play("until scene=Title 60\nwait 2");
        }
        else Start(113);
        run.Play("wait 2\nexpect music~107\nwait 15\nexpect music!~107");
    }

    [Fact]
    public void A_cross_fade_counts_sixty_frames_to_the_second()
    {
        Start(107);
        Do(audio =>
        {
            audio.LoadFile(113, SoundType.BGM);
            audio.CrossPlayBGM(113, 60);
        });
        run.Play("wait 27\nexpect music~107\nexpect music~113\nwait 6\nexpect music!~107");
    }

    [Fact]
    public void Music_that_is_told_to_end_ends_also_in_a_cross_fade_and_the_world_s_can_be_called_back()
    {
        Start(107);
        Do(audio =>
        {
            audio.LoadFile(113, SoundType.BGM);
            audio.CrossPlayBGM(113, 60);
            audio.FadeOutBgm(20);
        });
        run.Play("wait 15\nexpect music!~107\nexpect music!~113");

        Start(105);
        run.Play("wait 10");
        Do(audio => audio.FadeOutBgm(60));
        Start(105);
        run.Play("wait 40\nexpect music~105");
    }

    [Fact]
    public void A_stage_keeps_its_own_music_and_frees_the_rest()
    {
        Start(107);
        Start(113);
        run.Play("wait 10");
        Do(audio => audio.FreeBgmWithoutNoFree(0));
        run.Play("wait 2\nexpect music~113");
        Do(audio => audio.PlayBGM(107, 0, 0, 0));
        run.Play("allow BGM 107\nwait 2\nexpect music!~107");
    }

    [Fact]
    public void A_change_of_stage_lets_music_fade_out_and_the_next_one_frees_it()
    {
        Start(107);
        Do(audio =>
        {
            audio.FadeOutBgm(60);
            audio.FreeBgmWithoutNoFree(0);
        });
        run.Play("wait 15\nexpect music~107\nwait 20\nexpect music!~107");
        Do(audio => audio.FreeBgmWithoutNoFree(0));
        run.Play("wait 1");
        Assert.Empty(Ask(audio => audio.Owner.Components.OfType<VuskMusic>()));
    }

    [Fact]
    public void Music_tells_the_log_how_it_goes_when_it_is_asked_to()
    {
        var lines = new List<string>();
        run.Do(world => world.Log.Written += (_, line) => lines.Add(line));
        Do(audio => audio.LoadFile(107, SoundType.BGM));
        var music = run.Find<VuskMusic>();
        Do(_ =>
        {
            music.EnableCallback = true;
            music.Play(0, 0, 0, 0);
            music.JumpTo(1, 0, 0, 0);
        });
        run.Play("wait 1");
        Assert.Equal(["OnStart", "sectionIndex : 1"], lines);
    }

    [Fact]
    public void An_instrument_waits_for_the_music_s_next_bar()
    {
        Start(107);
        run.Play("wait 2");
        var music = run.Find<VuskMusic>();
        var instrument = Ask(audio =>
        {
            GetLoadFileData(107, SoundType.BGM, out _, out var bank, out _);
            var instrument = audio.Owner.Add<VuskInstrument>();
            instrument.Load(bank);
            instrument.Play(music, VuskSyncType.NEXT_BAR, 0, 0);
            return instrument;
        });
        Assert.Equal((VUSK_SOUND_STATE.PLAYING, "1, 0, 0"), Ask(_ => (instrument.State, $"{instrument.QuantizedTiming}")));
        Assert.True(Ask(_ => instrument.QuantizedPlaySec) < 0);
    }

    [Fact]
    public void Nothing_is_heard_while_the_window_is_left()
    {
        Start(107);
        run.Play("wait 60");
        run.Do(world => world.ReportFocus(false));
        // Cut off at once, the music would click.
        Assert.True(Listen().X > 0.001f);
        run.Play("wait 10");
        Assert.Equal(0, Listen().X, 5);
        run.Do(world => world.ReportFocus(true));
        run.Play("wait 10");
        Assert.True(Listen().X > 0.001f);
    }

    [Fact]
    public void What_happened_while_the_window_was_left_is_not_heard_afterwards()
    {
        run.Do(world => world.ReportFocus(false));
        for (var frame = 0; frame < 30; frame++)
        {
            Do(audio => audio.PlaySE(Swing));
            run.Play("wait 1");
        }
        run.Play("wait 60");
        run.Do(world => world.ReportFocus(true));
        Assert.Equal(0, Listen().X, 5);
    }

    void Start(int number) => Do(audio =>
    {
        audio.LoadFile(number, SoundType.BGM);
        audio.PlayBGM(number, 0, 0, 0);
        audio.SetCurrentBgmNo(number);
    });
}
