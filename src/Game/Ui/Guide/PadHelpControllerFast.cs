/*
 * Shows one guide picture at a time on a sliding bar, from a set loaded for the text language.
 * SetText calls Init, which starts LoadPictures when the language has changed; a request made
 * during the load waits in awaited and is shown at its end. In each frame OnFrame moves the bar to
 * the height that GuideSlide gives and picks the picture that suits the last input device. While a
 * load runs, currentImages is empty until the atlas has come.
 */
using System.Collections;
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Text;

namespace Velmor.Game.Ui;

/// <summary>The bar at the bottom of the screen that tells what the buttons do, in one picture for each guide and language.</summary>
public sealed class PadHelpControllerFast : SingletonSkrib<PadHelpControllerFast>, IPointerClick
{
    const string SPRITEATLAS_NAME = "PadHelpFast";
    const string PLATFORM_NAME = "mobile";
    const string IMAGE_NAME_FIRST = "help_guide_mobile";
    const string PointerEnding = "_touch";
    const string BackgroundName = "help_base";
    const string BundleKey = "__PadHelpFast__";
    /// <summary>
    /// The way from HiddenY at -580 is 127 units in 1.5 seconds, so a frame of 0.1 seconds moves
    /// the bar by about 8.5.
    /// </summary>
    const float ShownY = -453;

    readonly Dictionary<PadHelpText, PadHelpData> currentImages = [];
    readonly GuideSlide slide = new(ShownY);

    [Setting] PadHelpFastInfoAsset? padHelpFastInfoJP;
    [Setting] PadHelpFastInfoAsset? padHelpFastInfoUS;
    [Setting] PadHelpFastInfoAsset? padHelpFastInfoFR;
    [Setting] PadHelpFastInfoAsset? padHelpFastInfoGR;
    [Setting] PadHelpFastInfoAsset? padHelpFastInfoSP;
    [Setting] PadHelpFastInfoAsset? padHelpFastInfoIT;

    /// <summary>The bar, with its group and its background image.</summary>
    [Setting] Transform bottomTransform = null!;

    [Setting] Image imageText = null!;
    [Setting] CanvasGroup imageCanvas = null!;

    CanvasGroup? group;
    PadHelpFastInfoAsset? currentMaster;
    LanguageType currentLanguage;
    Routine? load;
    PadHelpText oldText = PadHelpText.NONE;

    /// <summary>What was asked for while its picture was being loaded.</summary>
    PadHelpText? awaited;

    /// <summary>True while the bar is shown or on its way there.</summary>
    public bool isShowFlg => slide.IsShown;

    /// <param name="isMobile">Only with this does the bar show; without it the pictures are merely loaded.</param>
    public void SetText(PadHelpText text, bool isAnim, bool isMobile)
    {
        Init();
        if (!isMobile || group is null) return;
        if (!currentImages.ContainsKey(text))
        {
            World.Log.Info($"No Hit Key:{text}");
            // Only the latest request is kept. Once the load is done there is nothing to wait for,
            // and the bar stays as it was.
            if (load is { IsDone: false }) awaited = text;
            return;
        }
        // InitBar and LoadPictures set the bar's alpha to 0, and only this line brings it back.
        group.Alpha = 1;
        imageCanvas.Alpha = 1;
        oldText = text;
        ShowPicture();
        slide.Turn(show: true, isAnim);
    }

    public void Hide(bool isAnim)
    {
        // Otherwise a load that ends later would bring the hidden bar back.
        awaited = null;
        slide.Turn(show: false, isAnim);
    }

    /// <summary>Only guides that say how to close take clicks.</summary>
    public void OnPointerClick(PointerEvent e) => PadController.Instance?.ForceButtonPress(PadStatusFlag.PAD_BUTTON_B);

    /// <summary>Loads the pictures of the text language, unless they are there.</summary>
    public void Init()
    {
        if (group is null) InitBar();
        if (ApplicationController.Instance is not { } application)
        {
            World.Log.Info("PadHelp ApplicationController.Instance is null");
            return;
        }
        var language = application.GetTextLanguage();
        if (language == LanguageType.NONE) language = LanguageType.US;
        // The language can't be NONE here, so the NONE that OnDisabled leaves in currentLanguage
        // gets past this line and the load starts again.
        if (language == currentLanguage) return;
        currentLanguage = language;
        // A language without an asset of its own goes on with the list used before.
        currentMaster = MasterOf(language) ?? currentMaster;
        if (currentMaster is null) return;
        // An older load must not run on beside the new one, since both fill currentImages.
        StopRoutines();
        load = StartRoutine(LoadPictures());
    }

    protected override void OnFrame()
    {
        if (group is null) return;
        slide.Step();
        PlaceBar();
        ShowPicture();
    }

    // What was being loaded is asked for anew.
    protected override void OnDisabled()
    {
        if (load is { IsDone: false }) currentLanguage = LanguageType.NONE;
    }

    protected override void OnDestroyed()
    {
        World.SceneLoaded -= OnSceneLoaded;
        base.OnDestroyed();
    }

    PadHelpFastInfoAsset? MasterOf(LanguageType language) => language switch
    {
        LanguageType.JP => padHelpFastInfoJP,
        LanguageType.US => padHelpFastInfoUS,
        LanguageType.FR => padHelpFastInfoFR,
        LanguageType.GR => padHelpFastInfoGR,
        LanguageType.IT => padHelpFastInfoIT,
        LanguageType.SP => padHelpFastInfoSP,
        _ => null,
    };

    void InitBar()
    {
        group = bottomTransform.Owner.Get<CanvasGroup>();
        if (group is null)
        {
            World.Log.Warning("PadHelpControllerFast group is null");
            return;
        }
        // Init calls this method only while group is null, so the handler is added just once.
        World.SceneLoaded += OnSceneLoaded;
        group.Alpha = 0;
        PlaceBar();
    }

    void OnSceneLoaded(Scene scene, bool additive) => Hide(isAnim: false);

    void PlaceBar()
    {
        // The position is written only when the height has changed, although this runs in each
        // frame.
        if (bottomTransform.LocalPosition.Y != slide.Y) bottomTransform.LocalPosition = new Vector3(0, slide.Y, 0);
    }

    // Between pad and keys the sprite changes by itself.
    void ShowPicture()
    {
        if (!currentImages.TryGetValue(oldText, out var guide)) return;
        var isPointed = World.Get<InputState>().LastDevice == InputDevice.Pointer;
        group!.BlocksTouches = isPointed && guide.Closes;
        var picture = isPointed ? guide.PointerSprite ?? guide.Sprite : guide.Sprite;
        // Keeps the sprite and its size from being set anew in each frame.
        if (imageText.Sprite == picture) return;
        imageText.Sprite = picture;
        imageText.SetNativeSize();
    }

    IEnumerator LoadPictures()
    {
        // A guide that is up when the language changes is shown again in the new one, unless
        // another SetText or a Hide comes before the end of the load.
        if (slide.IsShown) awaited = oldText;
        group?.Alpha = 0;
        // Emptied before the unload, so that ShowPicture can't put up a sprite of the old atlas in
        // the meantime.
        currentImages.Clear();
        if (load is not null) AssetBundleManager.UnloadAssets(BundleKey, isImmediate: true);
        yield return null;
        var bundle = $"ui/padhelpfast{PLATFORM_NAME}_tex.{currentLanguage.AsString()}";
        var atlas = AssetBundleManager.LoadAssetAsync(bundle, SPRITEATLAS_NAME + PLATFORM_NAME, typeof(SpriteAtlas), BundleKey);
        yield return atlas;
        SetSprite(atlas.GetAsset<SpriteAtlas>());
        if (awaited is { } text) SetText(text, isAnim: true, isMobile: true);
        // Cleared after SetText, because this routine isn't done at that point and a guide without
        // a picture would have been put into awaited again.
        awaited = null;
    }

    void SetSprite(SpriteAtlas? currentAtlas)
    {
        if (currentAtlas is null)
        {
            World.Log.Warning("SetSprite currentAtlas is null");
            return;
        }
        foreach (var (index, row) in currentMaster!.GetPadHelpImages().Index())
        {
            // Image 7 is looked up as help_guide_mobile07, and its variant for the pointer as
            // help_guide_mobile07_touch.
            var name = $"{IMAGE_NAME_FIRST}{row.ImageNo:00}";
            var pointerSprite = currentAtlas.Find(name + PointerEnding);
            // If an Id comes twice, the first row with a sprite wins. A missing pointer sprite
            // isn't logged, as ShowPicture then takes the plain one.
            if (currentAtlas.Find(name) is { } sprite) currentImages.TryAdd(row.Id, new(sprite, pointerSprite, row.Closes));
            else World.Log.Warning($"SetSprite sprite is null:{index} fileName:{name}");
        }
        if (currentAtlas.Find(BackgroundName) is { } background) bottomTransform.Owner.Get<Image>()?.Sprite = background;
    }

    /// <param name="PointerSprite">Takes the place of the other for mouse and finger.</param>
    sealed record PadHelpData(Sprite Sprite, Sprite? PointerSprite, bool Closes);
}
