using Velmor.Game.Sound;
using static Velmor.Game.Sound.AudioManager;

namespace Velmor.Scenarios.Sound;

public class VolumeTests : SoundRun
{
    [Theory]
    [InlineData(SoundVolumeType.BGM, "1")]
    [InlineData(SoundVolumeType.SE, "2 5 6 7 8 9 10 11 14 15 16 18 21 22 23 24 25")]
    [InlineData(SoundVolumeType.VOICE, "12 13 17 19 20 26 27")]
    [InlineData(SoundVolumeType.NARRATION, "")]
    [InlineData(SoundVolumeType.BATTLE_VOICE, "")]
    public void An_option_reaches_its_categories(SoundVolumeType type, string categories)
    {
        Do(audio => audio.SetVolume(0.5f, type));
        Assert.Equal(categories, string.Join(' ', Data.GetCategoryVolumeAll().Where(row => row.volume == 0.5f).Select(row => row.id)));
    }

    [Fact]
    public void Half_the_volume_is_half_as_loud()
    {
        Assert.Equal(0.5f, Level(0.5f) / Level(1), 0.02f);

        float Level(float volume)
        {
            Do(audio => audio.SetVolume(volume, SoundVolumeType.SE));
            run.Play("wait 40");
            Do(audio => audio.PlaySE(2));
            return Listen().X;
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Footsteps_come_back_to_their_old_volume(bool mutedMeanwhile)
    {
        Data.SetCategoryMasterVolume(SoundCategory.se_footstep, 0.8f);
        Do(audio => audio.SetVolume(0.5f, SoundVolumeType.SE));
        for (var round = 0; round < 3; round++)
        {
            Do(audio => audio.SetMute(SoundVolumeType.SE, mutedMeanwhile));
            Do(audio => audio.BeginFootStepSeFade());
            run.Play("wait 10");
            Assert.Equal(0.5f * 0.737f, Data.GetCategoryUserVolume(SoundCategory.se_footstep), 0.001f);
            Do(audio => audio.EndFootStepSeFade());
        }
        Do(audio => audio.SetMute(SoundVolumeType.SE, false));
        Assert.Equal(0.4f, Data.GetCategoryVolume(SoundCategory.se_footstep));
    }

    [Theory]
    [InlineData(30, 1)]
    [InlineData(70, 0)]
    public void Voices_are_back_after_a_letter_however_short_the_look(int frames, float volumeMeanwhile)
    {
        Do(audio => audio.EnterLetterWindow());
        run.Play($"wait {frames}");
        Assert.Equal(0, Data.GetCategoryVolume(SoundCategory.se_ambient));
        Assert.Equal(volumeMeanwhile, Data.GetCategoryVolume(SoundCategory.voice_event));
        Do(audio => audio.LeaveLetterWindow());
        run.Play("wait 70");
        Assert.All(Data.GetCategoryVolumeAll(), row => Assert.Equal(1, row.volume));
    }

    SoundDataController Data => run.Find<SoundDataController>();
}
