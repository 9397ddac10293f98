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

    public byte BGMVol;
    public byte SEVol;
    public byte VoiceVol;
    public byte BattleVoice;
    public LanguageType DisplayLanguage;
    public VoiceType VoiceLanguage;

    /// <summary>0 is high, 1 is low.</summary>
    public byte DrawingQuality;

    public byte PositionMark;
    public byte MiniMap;
    public byte InvitationNotice;
    public byte CrossPlatformPlay;

    /// <summary>1 calls a player by the character's name, 0 by the account's.</summary>
    public byte BattleName;

    readonly EditedOption[][] pages = [];

    public OptionMenuData()
    {
        if (ApplicationController.Instance is { } app) pages = PagesOf(app);
        SetOptionMenuAllData();
    }

    public byte[] ChatList { get; } = new byte[ChatCount];

    public static unsafe void SetPositionMark(byte flag)
    {
        if (GameProxy.gameWork != null) GameProxy.gameWork->m_workConst.m_bMark = flag;
    }

    /// <summary>Whether the page holds edits that are not in force.</summary>
    public bool IsChanged(int pageNo) => Array.Exists(pages[pageNo], static option => option.IsChanged);

    public void SetOptionMenuAllData()
    {
        for (var page = 0; page < PageCount; page++) SetOptionMenuPage(page);
    }

    /// <summary>Reads a page's options from the application, in place of the edits.</summary>
    public void SetOptionMenuPage(int pageNo)
    {
        if (ApplicationController.Instance is null)
        {
            Current.Log.Error($"NullReferenceException: ApplicationController.Instance is null at SetOptionMenuPage({pageNo})");
            return;
        }
        foreach (var option in pages[pageNo]) option.Read();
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
        foreach (var option in pages[pageNo]) option.Apply();
        callback?.Invoke();
    }

    public override string ToString() =>
        $"BGM:{BGMVol},SE:{SEVol},VOICE:{VoiceVol},LANG:{DisplayLanguage},VLANG:{VoiceLanguage},DRAWQ:{DrawingQuality},"
        + $"POS:{PositionMark},BNAME:{BattleName}, INV:{InvitationNotice},MMAP:{MiniMap}";

    static byte KnownPhrase(byte id) => id < ChatCount ? id : default;

    /// <summary>What each page reads, compares and puts in force.</summary>
    EditedOption[][] PagesOf(ApplicationController app) =>
    [
        [
            new EditedOption<byte>(() => ref BGMVol, app.Get_OptBGM_Vol, app.Set_OptBGM_Vol),
            new EditedOption<byte>(() => ref SEVol, app.Get_OptSE_Vol, app.Set_OptSE_Vol),
            new EditedOption<byte>(() => ref VoiceVol, app.Get_OptVoice_Vol, app.Set_OptVoice_Vol),
            new EditedOption<byte>(() => ref BattleVoice, app.Get_OptBattleVoice, app.Set_OptBattleVoice),
            new EditedOption<LanguageType>(() => ref DisplayLanguage, app.Get_LocalOptDisplayLanguage, app.Set_LocalOptTextLanguage),
            new EditedOption<VoiceType>(() => ref VoiceLanguage, app.Get_OptVoiceLanguage, app.Set_OptVoiceLanguage),
        ],
        [
            new EditedOption<byte>(() => ref DrawingQuality, app.Get_OptDrawingQuality, ApplicationController.SetQualitySettings),
            new EditedOption<byte>(() => ref PositionMark, app.Get_OptPositionMark, on =>
            {
                app.Set_OptPositionMark(on);
                SetPositionMark(on);
            }),
            new EditedOption<byte>(() => ref MiniMap, app.Get_OptMiniMap, app.Set_OptMiniMap),
        ],
        [.. Enumerable.Range(0, ChatCount).Select(place => new EditedOption<byte>(
            () => ref ChatList[place],
            () => KnownPhrase(app.Get_OptFixedFormChat(place)),
            phrase => app.Set_OptFixedFormChat(place, phrase)))],
        [
            new EditedOption<byte>(() => ref BattleName, app.Get_OptBattleName, app.Set_OptBattleName),
            new EditedOption<byte>(() => ref InvitationNotice, app.Get_OptInvitationNotice, app.Set_OptInvitationNotice),
            new EditedOption<byte>(() => ref CrossPlatformPlay, app.Get_OptCrossPlatformPlay, app.Set_OptCrossPlatformPlay),
        ],
    ];
}
