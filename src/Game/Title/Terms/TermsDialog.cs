using System.Collections;
using Velmor.Engine;
using Velmor.Game.Save;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Title;

/// <summary>The window in which a legal text is read. Opened from the title, its button works only at the text's end.</summary>
public sealed class TermsDialog : Component
{
    /// <summary>The preference that holds the address of the privacy policy.</summary>
    const string PolicyPreference = "terms.privacyPolicy";

    /// <summary>Units a second.</summary>
    const float scrollSpeed = 1000;

    /// <summary>Within this distance of the top, the arrow that points there stays hidden.</summary>
    const float TopMargin = 2;

    /// <summary>The scroll view rounds differently, and may stop this far before the end.</summary>
    const float EndMargin = 0.01f;

    readonly List<TermsLanguageButton> termsLangageButtons = [];

    [Setting] ScrollView scrollRect = null!;
    [Setting] UiRect scrollContentsRect = null!;
    [Setting] Label titleText = null!;
    [Setting] Label contentText = null!;
    [Setting] TermsButton consentBtn = null!;
    [Setting] SceneObject languageButtonParent = null!;
    [Setting] SceneObject arrowUpObj = null!;
    [Setting] SceneObject arrowDownObj = null!;

    Action? callback;
    ContentKind contentKind;
    OpenScene openScene;
    Language displayLangage = Language.None;
    bool isLock = true;

    /// <summary>How far the text can be scrolled; null until it is measured.</summary>
    float? scrollMax;

    public enum OpenScene
    {
        TITLE = 0,
        OPTION = 1,
    }

    public enum ContentKind
    {
        TERMS = 0,
        GDPR = 1,
        OSS = 2,
    }

    public enum Language
    {
        None = -1,
        JAPANESE = 0,
        ENGLISH = 1,
        FRENCH = 2,
        ITALIAN = 3,
        GERMAN = 4,
        SPANISH = 5,
    }

    /// <summary>Whether the button works.</summary>
    public bool readToEnd => consentBtn.IsEnabled;

    float Scrolled
    {
        get => scrollContentsRect.AnchoredPosition.Y;
        set
        {
            scrollRect.StopMovement();
            scrollContentsRect.AnchoredPosition = scrollContentsRect.AnchoredPosition with { Y = value };
        }
    }

    public void InitStatus()
    {
        isLock = true;
        consentBtn.Clicked.Add(ConsentButtonEnter);
        languageButtonParent.Collect(termsLangageButtons, includeInactive: true);
        foreach (var button in termsLangageButtons) button.callback = ChangeDisplayLangage;
    }

    /// <summary>The language that was chosen last, or else that of the options.</summary>
    public Language GetLanguageSetting() => displayLangage != Language.None
        ? displayLangage
        : ApplicationController.Instance?.Get_LocalOptDisplayLanguage() switch
        {
            LanguageType.JP => Language.JAPANESE,
            LanguageType.FR => Language.FRENCH,
            LanguageType.GR => Language.GERMAN,
            LanguageType.IT => Language.ITALIAN,
            LanguageType.SP => Language.SPANISH,
            _ => Language.ENGLISH,
        };

    public void Show(OpenScene scene, ContentKind kind, Action accepted)
    {
        callback = accepted;
        contentKind = kind;
        openScene = scene;
        displayLangage = GetLanguageSetting();
        languageButtonParent.Active = !LanguageManager.IsJapanese;
        Owner.Active = true;
        consentBtn.SetText(scene == OpenScene.OPTION ? TermsText.Terms_Close : TermsText.Terms_Consent);
        consentBtn.IsEnabled = scene == OpenScene.OPTION;
        UpdateLanguage();
        isLock = false;
    }

    public void ConsentButtonEnter()
    {
        if (isLock) return;
        isLock = readToEnd;
        AudioManager.Instance?.PlaySE(readToEnd ? SE.DECISION : SE.BEEP);
        if (readToEnd) callback?.Invoke();
    }

    public void ScrollUp() => Scroll(-1);

    public void ScrollDown() => Scroll(1);

    /// <param name="dir">True for the next language of the row, false for the one before.</param>
    public void ChangeLanguage(bool dir)
    {
        if (isLock || displayLangage == Language.JAPANESE) return;
        var count = termsLangageButtons.Count;
        var index = termsLangageButtons.FindIndex(button => button.language == displayLangage);
        ChangeDisplayLangage(termsLangageButtons[(index + (dir ? 1 : -1) + count) % count].language);
    }

    public void ChangeDisplayLangage(Language language)
    {
        if (language == displayLangage) return;
        displayLangage = language;
        AudioManager.Instance?.PlaySE(SE.CURSOR);
        UpdateLanguage();
    }

    public void JumpPolicyURL(bool notLock)
    {
        if (isLock && !notLock) return;
        World.Log.Warning($"The privacy policy of the preference \"{PolicyPreference}\" opens in the browser");
        World.Get<Device>().OpenPage(World.Get<Preferences>().Get(PolicyPreference));
    }

    protected override void OnFrame() => UpdateDialogStatus();

    void Scroll(int direction)
    {
        if (isLock || scrollMax is not > 0) return;
        var next = Math.Clamp(Scrolled + direction * scrollSpeed * World.Clock.Delta, 0, scrollMax.Value);
        if (next == Scrolled) return;
        AudioManager.Instance?.PlaySE(SE.CURSOR);
        Scrolled = next;
    }

    void UpdateLanguage()
    {
        foreach (var (index, button) in termsLangageButtons.Index()) button.UpdateLangageName(index, displayLangage);
        StopRoutines();
        StartRoutine(UpdateText());
    }

    IEnumerator UpdateText()
    {
        FillText();
        scrollMax = null;
        Scrolled = 0;
        UpdateDialogStatus();
        yield return null;
        World.Get<UserInterface>().Settle();
        scrollMax = scrollContentsRect.Size.Y - scrollRect.Viewport!.Size.Y;
        UpdateDialogStatus();
    }

    // The ids of each kind of text follow one another in the order of the languages.
    void FillText()
    {
        if (displayLangage == Language.None) return;
        var (title, content) = contentKind switch
        {
            ContentKind.GDPR => (TermsText.Gdpr_Title_Jpa, TermsText.Gdpr_Content_Jpa),
            ContentKind.OSS => (TermsText.Oss_Title_Jpa, TermsText.Oss_Content_Jpa),
            _ => (TermsText.Terms_Title_Jpa, TermsText.Terms_Content_Mobile_Jpa),
        };
        titleText.SetGameText(title + (int)displayLangage);
        contentText.SetGameText(content + (int)displayLangage);
        if (contentKind == ContentKind.TERMS && openScene == OpenScene.TITLE && displayLangage != Language.JAPANESE)
            consentBtn.SetText(TermsText.ReturnEng + (displayLangage - Language.ENGLISH));
    }

    void UpdateDialogStatus()
    {
        var isAtEnd = Scrolled >= scrollMax - EndMargin;
        arrowUpObj.Active = scrollMax is not null && Scrolled > TopMargin;
        arrowDownObj.Active = scrollMax is not null && !isAtEnd;
        if (isAtEnd && !readToEnd) consentBtn.IsEnabled = true;
    }
}
