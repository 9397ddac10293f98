/*
 * Opens the selector with the pad switched off and its layers transparent. Load fetches the clips
 * and the common resources, then calls ctr.Init, which prepares the data and loads the first
 * model. InitShow is the callback of that call and fades the screen in; OnInitComplete then moves
 * on to the SELECT step, which switches the pad on again.
 */
using System.Collections;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Text;
using Velmor.Game.Title;
using Velmor.Game.Ui;

namespace Velmor.Game.Caravan;

/// <summary>Loads what the selector shows; then the moon rises and the screen fades in, layer by layer.</summary>
public sealed class MonomaneUIInit : MonomaneState
{
    const float moonImageDuration = 1;
    const float canvasDuration = 0.37f;

    static readonly string[] animModels = ["c100", "c200", "c300", "c400", "c500", "c600", "c700", "c800"];

    [Setting] MoonSlide moonImage = null!;
    [Setting] CanvasGroup backGroundCanvasGroup = null!;
    [Setting] CanvasGroup commonCanvasGroup = null!;
    [Setting] CanvasGroup SelectCharaCanvasGroup = null!;
    [Setting] CanvasGroup iconCanvasGroup = null!;
    [Setting] CanvasGroup modelCanvasGroup = null!;
    [Setting] CharaMakeLabelAnimeController plateAnime = null!;

    public override void OnStateEnter()
    {
        PadController.Instance?.DeactivateInput();
        moonImage.Set(isShow: false);
        backGroundCanvasGroup.Alpha = commonCanvasGroup.Alpha = SelectCharaCanvasGroup.Alpha = 0;
        iconCanvasGroup.Alpha = modelCanvasGroup.Alpha = 0;
        StartRoutine(Load());
    }

    IEnumerator Load()
    {
        // The routine waits for each clip before it asks for the next.
        foreach (var model in animModels)
            yield return CharacterFactory.LoadClipFromDefaultAssetBundleAsync(model, "", CharacterFactory.ModelType.MODEL_PC);
        plateAnime.Show(GameTextManager.GetText(MonomaneText.Title), callback: null);
        yield return Wait.FrameEnd;
        UICommonResourceLoader.Instance.Init(() =>
        {
            // The screen may have been taken away during the loading.
            if (IsRunning) ctr.Init(ctr.caravanSlotNo, InitShow);
        });
    }

    /// <summary>
    /// Runs after a failed set-up too, since ctr.Init catches the exception, so the player can
    /// still leave.
    /// </summary>
    void InitShow()
    {
        moonImage.Move(isShow: true, moonImageDuration, isResetPos: false);
        // Four steps of 0.37 seconds, 1.48 in all, as the model comes in together with the cells.
        Owner.Sequence()
            .Append(backGroundCanvasGroup.FadeTo(1, canvasDuration))
            .Append(commonCanvasGroup.FadeTo(1, canvasDuration))
            .Append(SelectCharaCanvasGroup.FadeTo(1, canvasDuration))
            .Append(iconCanvasGroup.FadeTo(1, canvasDuration))
            .Join(modelCanvasGroup.FadeTo(1, canvasDuration))
            .Then(ctr.OnInitComplete);
    }
}
