using System.Collections;
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Sound;
using Velmor.Game.Ui;

namespace Velmor.Game.WorldMap;

// The book leaves the ring and opens before the player. A camera of its own shows it while the rest of the menu is gone.
partial class CarouselController
{
    const int DiarySlot = (int)WorldMapMenuController.MenuKind.DIARY;
    const int diaryLayer = WorldMapLayers.Diary;
    const float FlightSeconds = 1;
    const string animeStateNameIsWorldMenu = "IsWorldMenu";
    const string animeStateNameWorldMenuOpenForce = "IsWorldMenuForce";
    const string animeStateNameOpenWait = "OpenWait";
    const string animeStateNameOpen = "Open";
    const string animeStateNameClose = "Close";

    static readonly Vector3 diaryOpenPosition = new(0.5f, 10.5f, 44.5f);
    static readonly Quaternion diaryOpenRotation = Rotations.FromEuler(new Vector3(30, 0, 0));

    Camera? menuCamera;
    Camera? diaryCamera;
    Action? animationFinishedCallback;
    Vector3 diaryStartPosition;
    Quaternion diaryStartRotation = Quaternion.Identity;

    /// <summary>The book is away from its place.</summary>
    public bool AnimatingSelection { get; private set; }

    SceneObject? diaryModel => models[DiarySlot].OrNull();

    public Animator? GetDiaryAnimator() => animators[DiarySlot].OrNull();

    public void SetDiaryAnimatorWorldMenuForceFlg() => GetDiaryAnimator()?.SetBool(animeStateNameWorldMenuOpenForce, true);

    public void SetDiaryCameraCulling() => diaryCamera?.CullingMask |= 1 << diaryLayer;

    public void ResetDiaryCameraCulling() => diaryCamera?.CullingMask &= ~(1 << diaryLayer);

    public void AddWMenuCameraCullingDiary() => menuCamera?.CullingMask |= 1 << diaryLayer;

    public void RemoveWMenuCameraCullingDiary() => menuCamera?.CullingMask &= ~(1 << diaryLayer);

    public void SetAnimationFinishedCallback(Action? callback) => animationFinishedCallback = callback;

    /// <summary>Opens the book or puts it back. An opening without a callback waits until it is given one.</summary>
    public void MoveDiaryModel(bool open, bool skipMove, Action? callback)
    {
        // A slot that was only just snapped to the front has yet to face the camera.
        FaceCamera();
        AnimatingSelection = true;
        animationFinishedCallback = callback;
        GetDiaryAnimator()?.SetTrigger(open ? animeStateNameOpenWait : animeStateNameClose);
        if (!open)
        {
            Owner.CallLater(selectWaitTime, () => MoveDiary(diaryStartPosition, diaryStartRotation, CloseDiary, FlightSeconds));
            return;
        }

        diaryStartPosition = diaryModel?.Transform.LocalPosition ?? default;
        diaryStartRotation = diaryModel?.Transform.LocalRotation ?? Quaternion.Identity;
        if (skipMove)
        {
            diaryModel?.Transform.SetLocal(diaryOpenPosition, diaryOpenRotation);
            StartRoutine(WhenAwaited(OpenDiary));
            return;
        }
        SetDiaryAnimatorWorldMenuForceFlg();
        MoveDiary(diaryOpenPosition, diaryOpenRotation, OpenDiary, FlightSeconds);
    }

    public void OpenDiary()
    {
        diaryModel?.Transform.LocalRotation = diaryOpenRotation;
        GetDiaryAnimator()?.ResetTrigger(animeStateNameOpenWait);
        GetDiaryAnimator()?.SetTrigger(animeStateNameOpen);
        AudioManager.Instance?.PlaySE(SE.DIARY_OPEN);
        StartRoutine(WhenAwaited(() => Owner.CallLater(selectWaitTime, () =>
        {
            GetDiaryAnimator()?.SetBool(selectFlagName, false);
            animationFinishedCallback?.Invoke();
        })));
    }

    public void CloseDiary()
    {
        AnimatingSelection = false;
        animationFinishedCallback?.Invoke();
    }

    public void MoveDiary(Vector3 targetPosition, Quaternion targetRotation, Action? callback, float moveTime)
    {
        var position = diaryModel?.Transform.LocalPosition ?? targetPosition;
        var rotation = diaryModel?.Transform.LocalRotation ?? targetRotation;
        Owner.Tween(0f, 1f, moveTime, Fly).Then(() => callback?.Invoke());

        void Fly(float part) =>
            diaryModel?.Transform.SetLocal(Vector3.Lerp(position, targetPosition, part), Quaternion.Slerp(rotation, targetRotation, part));
    }

    void PutDiaryInRing()
    {
        GetDiaryAnimator()?.SetBool(animeStateNameIsWorldMenu, true);
        SetDiaryAnimatorWorldMenuForceFlg();
    }

    IEnumerator WhenAwaited(Action action)
    {
        while (animationFinishedCallback is null) yield return null;
        action();
    }
}
