using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Save;

namespace Velmor.Game.Title;

/// <summary>The copy of the options that the menu edits. A switch is 1 for on and 0 for off.</summary>
public sealed class OptionMenuData
{
    public const int SoundPage = 0;
    public const int BattlePage = 1;
    public const int ChatPage = 2;
    public const int OtherPage = 3;
    public const int PageCount = 4;

    /// <summary>There are as many places for phrases as there are phrases.</summary>
    public const int ChatCount = 30;

    /// <summary>By page, as it was last read.</summary>
    readonly byte[][] inForce = new byte[PageCount][];

    public OptionMenuData() => SetOptionMenuAllData();

    public byte BGMVol { get; set; }
    public byte SEVol { get; set; }
    public byte VoiceVol { get; set; }
    public byte BattleVoice { get; set; }
    public LanguageType DisplayLanguage { get; set; }
    public VoiceType VoiceLanguage { get; set; }

    /// <summary>0 is high, 1 is low.</summary>
    public byte DrawingQuality { get; set; }

    public byte PositionMark { get; set; }
    public byte MiniMap { get; set; }
    public byte[] ChatList { get; private set; } = new byte[ChatCount];
    public byte InvitationNotice { get; set; }
    public byte CrossPlatformPlay { get; set; }

    /// <summary>1 calls a player by the character's name, 0 by the account's.</summary>
    public byte BattleName { get; set; }

    public static unsafe void SetPositionMark(byte flag)
    {
        if (GameProxy.gameWork != null) GameProxy.gameWork->m_workConst.m_bMark = flag;
    }

    /// <summary>Whether the page holds edits that are not in force.</summary>
    public bool IsChanged(int pageNo) => !ValuesOf(pageNo).AsSpan().SequenceEqual(inForce[pageNo]);

    public void SetOptionMenuAllData()
    {
        for (var page = 0; page < PageCount; page++) SetOptionMenuPage(page);
    }

    /// <summary>Reads a page's options from the application, in place of the edits.</summary>
    public void SetOptionMenuPage(int pageNo)
    {
        if (ApplicationController.Instance is not { } app)
        {
            Current.Log.Error($"NullReferenceException: ApplicationController.Instance is null at SetOptionMenuPage({pageNo})");
            return;
        }
        switch (pageNo)
        {
            case SoundPage:
                BGMVol = app.Get_OptBGM_Vol();
                SEVol = app.Get_OptSE_Vol();
                VoiceVol = app.Get_OptVoice_Vol();
                BattleVoice = app.Get_OptBattleVoice();
                DisplayLanguage = app.Get_LocalOptDisplayLanguage();
                VoiceLanguage = app.Get_OptVoiceLanguage();
                break;
            case BattlePage:
                DrawingQuality = app.Get_OptDrawingQuality();
                PositionMark = app.Get_OptPositionMark();
                MiniMap = app.Get_OptMiniMap();
                break;
            case ChatPage:
                ChatList = [.. Enumerable.Range(0, ChatCount).Select(app.Get_OptFixedFormChat).Select(KnownPhrase)];
                break;
            case OtherPage:
                BattleName = app.Get_OptBattleName();
                InvitationNotice = app.Get_OptInvitationNotice();
                CrossPlatformPlay = app.Get_OptCrossPlatformPlay();
                break;
        }
        inForce[pageNo] = ValuesOf(pageNo);
    }

    /// <summary>Puts the application's phrases back in their first order, without waiting for <see cref="Apply"/>.</summary>
    public void Reset(int pageNo)
    {
        ApplicationController.Instance?.RestoreDefaultOption();
        SetOptionMenuPage(pageNo);
    }

    /// <summary>Puts a page's options in force.</summary>
    public void Apply(int pageNo, Action? callback = null)
    {
        var app = ApplicationController.Instance!;
        switch (pageNo)
        {
            case SoundPage:
                app.Set_OptBGM_Vol(BGMVol);
                app.Set_OptSE_Vol(SEVol);
                app.Set_OptVoice_Vol(VoiceVol);
                app.Set_OptBattleVoice(BattleVoice);
                app.Set_LocalOptTextLanguage(DisplayLanguage);
                app.Set_OptVoiceLanguage(VoiceLanguage);
                break;
            case BattlePage:
                ApplicationController.SetQualitySettings(DrawingQuality);
                app.Set_OptPositionMark(PositionMark);
                SetPositionMark(PositionMark);
                app.Set_OptMiniMap(MiniMap);
                break;
            case ChatPage:
                foreach (var (place, phrase) in ChatList.Index()) app.Set_OptFixedFormChat(place, phrase);
                break;
            case OtherPage:
                app.Set_OptBattleName(BattleName);
                app.Set_OptInvitationNotice(InvitationNotice);
                app.Set_OptCrossPlatformPlay(CrossPlatformPlay);
                break;
        }
        callback?.Invoke();
    }

    public override string ToString() =>
        $"BGM:{BGMVol},SE:{SEVol},VOICE:{VoiceVol},LANG:{DisplayLanguage},VLANG:{VoiceLanguage},DRAWQ:{DrawingQuality},"
        + $"POS:{PositionMark},BNAME:{BattleName}, INV:{InvitationNotice},MMAP:{MiniMap}";

    byte[] ValuesOf(int pageNo) => pageNo switch
    {
        SoundPage => [BGMVol, SEVol, VoiceVol, BattleVoice, unchecked((byte)DisplayLanguage), unchecked((byte)VoiceLanguage)],
        BattlePage => [DrawingQuality, PositionMark, MiniMap],
        ChatPage => [.. ChatList],
        _ => [BattleName, InvitationNotice, CrossPlatformPlay],
    };

    static byte KnownPhrase(byte id) => id < ChatCount ? id : default;
}
