using Velmor.Engine;
using Velmor.Game.Save;
using Velmor.Game.Sound;
using Velmor.Game.Ui;

namespace Velmor.Game.Title;

/// <summary>Sound and language. Volumes and battle voices are heard at once, and go back unless they are applied.</summary>
public sealed class OptionsMenuPage01State : OptionsMenuPage
{
    public const int VOLUME_VALUE_COUNT = 12;

    static readonly LanguageType[] Languages = [LanguageType.US, LanguageType.FR, LanguageType.IT, LanguageType.GR, LanguageType.SP];

    [Setting] SceneObject[] targets = [];
    [Setting] OptionGaugeController[] gauges = [];
    [Setting] OptionSelectToggleController battleVoiceToggle = null!;
    [Setting] OptionSelectToggleController languageToggle = null!;

    enum Select
    {
        BGM,
        SE,
        VOICE,
        BATTLE_VOICE,
        LANG,
        OK,
        MAX,
    }

    protected override int pageNo => OptionMenuData.SoundPage;

    static ApplicationController Application => ApplicationController.Instance!;

    public static byte VolumeOf(int steps) => (byte)(steps * byte.MaxValue / VOLUME_VALUE_COUNT);

    public static int StepsOf(byte volume) => (volume * VOLUME_VALUE_COUNT + byte.MaxValue - 1) / byte.MaxValue;

    public override void Decision()
    {
        if ((Select)selectIndex == Select.OK) ctr.Apply();
    }

    public override void OnStateExit()
    {
        RestoreVolumeConfig();
        DispUpdateVolumes();
        ResetToggles();
        AudioManager.Instance?.ReleaseSampleBattleVoice();
    }

    protected override void Init()
    {
        foreach (var (index, gauge) in gauges.Index()) gauge.Init(index, ClickVolume);
        DispUpdateVolumes();
        ResetToggles();
        SelectRow((int)Select.BGM);
        ctr.SetApplyCallBack(static () => Application.BeforePreview = null);
        ctr.SetRestoreConfigCallBack(RestoreVolumeConfig);
    }

    protected override SceneObject RowAt(int index) => targets[index];

    protected override int RowAfter(bool isUp) => RowInCircle((int)Select.MAX, isUp);

    protected override void StepRow(bool isLeft)
    {
        switch ((Select)selectIndex)
        {
            case Select.BGM or Select.SE or Select.VOICE:
                gauges[selectIndex].MoveNum(isLeft);
                ChangeVolume();
                break;
            case Select.BATTLE_VOICE:
                battleVoiceToggle.ChangeValue(isLeft);
                break;
            case Select.LANG:
                languageToggle.ChangeValue(isLeft);
                break;
        }
    }

    static void CacheVolumeConfig() => Application.BeforePreview = Application.ConfirmedSound;

    void RestoreVolumeConfig()
    {
        if (ApplicationController.Instance is not { } app) return;
        if (app.BeforePreview is var (music, effects, voices, battleVoice))
        {
            app.Set_OptBGM_Vol(music);
            app.Set_OptSE_Vol(effects);
            app.Set_OptVoice_Vol(voices);
            app.Set_OptBattleVoice(battleVoice);
        }
        app.BeforePreview = null;
        Data.SetOptionMenuAllData();
    }

    void DispUpdateVolumes()
    {
        gauges[(int)Select.BGM].SetNum(StepsOf(Data.BGMVol), isCall: false);
        gauges[(int)Select.SE].SetNum(StepsOf(Data.SEVol), isCall: false);
        gauges[(int)Select.VOICE].SetNum(StepsOf(Data.VoiceVol), isCall: false);
    }

    void ResetToggles()
    {
        // Japanese has no choice of its own. If it showed as the first, a click there would change nothing.
        var language = Array.IndexOf(Languages, Data.DisplayLanguage);
        Bind((int)Select.BATTLE_VOICE, battleVoiceToggle, ChoiceOf(Data.BattleVoice), ChangeBattleVoice, ctr.IsOutGameMenu);
        Bind((int)Select.LANG, languageToggle, language, ChangeLanguage, ctr.IsOutGameMenu);
    }

    void ClickVolume(int index)
    {
        SelectRow(index);
        ChangeVolume();
    }

    void ChangeVolume()
    {
        CacheVolumeConfig();
        var volume = VolumeOf(gauges[selectIndex].Num);
        switch ((Select)selectIndex)
        {
            case Select.BGM:
                Data.BGMVol = volume;
                Application.Set_OptBGM_Vol(volume);
                Play(SE.CURSOR);
                break;
            case Select.SE:
                Data.SEVol = volume;
                Application.Set_OptSE_Vol(volume);
                Play(SE.CURSOR);
                break;
            case Select.VOICE when Application.Get_OptVoice_Vol() != volume:
                Data.VoiceVol = volume;
                Application.Set_OptVoice_Vol(volume);
                if (volume != 0 && Application.Get_OptBattleVoice() != 0) SampleVoice.PlayCharaVoice();
                break;
        }
    }

    void ChangeBattleVoice(int idx)
    {
        CacheVolumeConfig();
        SelectRow((int)Select.BATTLE_VOICE);
        Data.BattleVoice = FlagOf(idx);
        Application.Set_OptBattleVoice(Data.BattleVoice);
    }

    void ChangeLanguage(int idx)
    {
        SelectRow((int)Select.LANG);
        Data.DisplayLanguage = Languages[idx];
    }
}
