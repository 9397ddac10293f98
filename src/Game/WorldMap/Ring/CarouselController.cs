using System.Collections;
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Foundation;
using Velmor.Game.Sound;
using Velmor.Game.Ui;
using Velmor.Game.Web;

namespace Velmor.Game.WorldMap;

/// <summary>The ring of the menu's seven models. The chosen one comes to the front; all of them face the camera.</summary>
public sealed partial class CarouselController : Component
{
    public const int CAROUSEL_OBJECT_COUNT = 7;

    const float diameter = 360;
    const float angle = diameter / CAROUSEL_OBJECT_COUNT;
    const float FrontDegrees = 180;
    const float RestDegrees = 1;
    const float FarClip = 100;
    const float ModelHeight = 12;
    const float selectWaitTime = 1;
    const float SelectedSeconds = 1.5f;
    const string targetFlagName = "Target";
    const string selectFlagName = "Selected";

    /// <summary>By <see cref="WorldMapMenuController.MenuKind"/>.</summary>
    static readonly (string Name, Vector3 Position, Vector3 Angles, float Scale)[] Models =
    [
        ("f110(Clone)", new(1, 0, 1), new(0, 45, 0), 1),
        ("f141(Clone)", new(1, 0, 1), new(0, 45, 0), 1.2f),
        ("f052(Clone)", new(3.5f, 2, 4.5f), new(60, 0, 0), 1),
        ("f139(Clone)", new(1, 0.5f, 1), new(0, 45, 0), 1),
        ("f067(Clone)", new(0.35f, 0.95f, 1), new(-15, 0.25f, 0), 1),
        ("f143(Clone)", new(1, 2.5f, 1), new(0, 45, 0), 1),
        ("f142(Clone)", new(1, 1, 1), new(0, 45, 0), 1),
    ];

    [Setting] Camera? m_Camera;
    [Setting] SceneObject[] carouselObjects = [];
    [Setting] SceneObject? friendNewBadge;
    [Setting] float radius = 10;

    /// <summary>The part of the remaining turn that a frame makes.</summary>
    [Setting] float rotationSpeed = 0.1f;

    readonly SceneObject?[] models = new SceneObject?[CAROUSEL_OBJECT_COUNT];
    readonly Animator?[] animators = new Animator?[CAROUSEL_OBJECT_COUNT];
    Quaternion newCarouselRotation = Quaternion.Identity;
    Animator? oldAnimator;
    int selectedObject;

    /// <summary>The ring doesn't turn.</summary>
    public bool IsStop { get; set; }

    public static SceneObject? GetWorldMapObject(SceneObject? objectRoot, string objectName) =>
        objectRoot?.Children.FirstOrDefault(child => child.Name.StartsWith(objectName, StringComparison.Ordinal));

    public int GetSelectedObject() => selectedObject;

    public Animator? GetSelectAnimator() => animators[selectedObject].OrNull();

    public ObjectAdapter? GetSelectObjectAdapter() => models[selectedObject].OrNull()?.GetInChildren<ObjectAdapter>(includeInactive: true);

    /// <summary>Brings a slot to the front at once.</summary>
    public void SetPos(int iNo)
    {
        if (iNo is < 0 or >= CAROUSEL_OBJECT_COUNT) return;
        Select(iNo);
        Transform.Rotation = newCarouselRotation;
    }

    /// <summary>The foremost slot whose model stands at a point of the ring's picture, from 0, 0 at its lower left to 1, 1.</summary>
    public int? SlotAt(Vector2 point)
    {
        int? found = null;
        var nearest = float.PositiveInfinity;
        for (var slot = 0; slot < carouselObjects.Length; slot++)
        {
            var place = carouselObjects[slot].Transform.Position;
            if (place.Z >= nearest || !Covers(place, point)) continue;
            (found, nearest) = (slot, place.Z);
        }
        return found;
    }

    /// <summary>The chosen model is on its way to this point of the ring's picture.</summary>
    public bool IsBoundFor(Vector2 point) => IsCarouselMoving() && Covers(Transform.Position - new Vector3(0, 0, radius), point);

    /// <summary>Turns a slot to the front.</summary>
    public void TurnTo(int slot)
    {
        if (slot != selectedObject) Rotate(slot - selectedObject);
    }

    /// <summary>To the previous slot.</summary>
    public void RotateLeft() => Rotate(-1);

    /// <summary>To the next slot.</summary>
    public void RotateRight() => Rotate(1);

    public bool IsCarouselMoving()
    {
        var difference = Rotations.ToEuler(newCarouselRotation).Y - Transform.EulerAngles.Y;
        return MathF.Abs(MathF.IEEERemainder(difference, diameter)) > RestDegrees;
    }

    /// <summary>Lets the model in front show that it was chosen, and calls back when that has been seen.</summary>
    public void SelectTargetAnime(Action? callback)
    {
        if (GetSelectAnimator() is not { } animator)
        {
            callback?.Invoke();
            return;
        }
        animator.SetBool(selectFlagName, true);
        Owner.CallLater(selectWaitTime, () => callback?.Invoke());
        // The diary stays chosen until it is open.
        if (selectedObject != DiarySlot) Owner.CallLater(SelectedSeconds, () => animator.OrNull()?.SetBool(selectFlagName, false));
    }

    public void SetActiveObjects(bool active, bool skipDiary)
    {
        for (var slot = 0; slot < carouselObjects.Length; slot++)
            if (!skipDiary || slot != DiarySlot) carouselObjects[slot].Active = active;
        if (!active) return;
        if (!skipDiary) PutDiaryInRing();
        GetSelectAnimator()?.SetBool(targetFlagName, true);
        UpdateFriendNewBadge();
    }

    public void UpdateFriendNewBadge() => friendNewBadge?.Active = NetworkManager.Database?.Friend.IsNewFollower == true;

    /// <summary>Starts the save and load windows as soon as they are there.</summary>
    public void MoveSaveLoadModel(bool bOpen, Action? callback)
    {
        if (!bOpen) return;
        StartRoutine(WhenRegistered<SaveLoadController>(windows =>
        {
            windows.SetCloseCallBack(callback);
            windows.StartMenu();
        }));
    }

    /// <summary>Tells the options whom to call when they close, as soon as they are there.</summary>
    public void MoveOptionMenuModel(bool bOpen, Action? callback)
    {
        if (bOpen) StartRoutine(WhenRegistered<Title.OutOptionMenuController>(options => options.SetCloseCallBack(callback)));
    }

    protected override void OnStarted()
    {
        FindCameras();
        Transform.Rotation = Quaternion.Identity;
        for (var slot = 0; slot < CAROUSEL_OBJECT_COUNT; slot++)
        {
            var place = Vector3.Transform(new Vector3(0, 0, radius), Turn(FrontDegrees + slot * angle));
            carouselObjects[slot].Transform.SetLocal(place, Quaternion.Identity);
            TakeModel(slot);
        }
        diaryModel.SetLayer(diaryLayer, true);
        PutDiaryInRing();
        SetPos(0);
        FaceCamera();
    }

    protected override void OnFrame()
    {
        Transform.Rotation = Quaternion.Normalize(Quaternion.Slerp(Transform.Rotation, newCarouselRotation, rotationSpeed));
        MarkTarget();
        FaceCamera();
    }

    bool Covers(Vector3 place, Vector2 point)
    {
        var foot = m_Camera!.WorldToViewport(place);
        var height = m_Camera.WorldToViewport(place + Vector3.UnitY * ModelHeight).Y - foot.Y;
        var isAtHeight = point.Y > foot.Y && point.Y < foot.Y + height;
        return isAtHeight && MathF.Abs(point.X - foot.X) * m_Camera.Aspect < height / 2;
    }

    static Quaternion Turn(float degrees) => Rotations.FromEuler(new Vector3(0, degrees, 0));

    static IEnumerator WhenRegistered<T>(Action<T> action) where T : Component
    {
        while (SafeAccessor<T>.Instance is null) yield return null;
        action(SafeAccessor<T>.Instance);
    }

    void FindCameras()
    {
        m_Camera ??= UICamera.Instance?.myCamera;
        var cameras = new List<Camera>();
        Owner.Parent?.Collect(cameras, includeInactive: true);
        foreach (var camera in cameras)
        {
            if (camera.Owner.Name.Contains("diary", StringComparison.Ordinal))
            {
                diaryCamera = camera;
                continue;
            }
            camera.Far = FarClip;
            menuCamera = camera;
        }
        ResetDiaryCameraCulling();
    }

    /// <summary>A slot whose model is missing stays empty, and can still be chosen.</summary>
    void TakeModel(int slot)
    {
        var (name, position, angles, scale) = Models[slot];
        if (GetWorldMapObject(ObjectHolder.Transform?.Owner, name) is not { } model) return;
        model.SetParent(carouselObjects[slot], keepWorldPlacement: false);
        model.Transform.SetLocal(position, Rotations.FromEuler(angles), new Vector3(scale));
        model.SetLayer(WorldMapLayers.Ring, true);
        models[slot] = model;
        animators[slot] = model.GetInChildren<Animator>(includeInactive: true);
    }

    void Select(int slot)
    {
        selectedObject = slot;
        newCarouselRotation = Turn(-angle * slot);
    }

    void Rotate(int steps)
    {
        if (IsStop) return;
        Select((selectedObject + steps + CAROUSEL_OBJECT_COUNT) % CAROUSEL_OBJECT_COUNT);
        AudioManager.Instance?.PlaySE(SE.MAIN_CURSOR);
    }

    void MarkTarget()
    {
        var animator = GetSelectAnimator();
        if (animator == oldAnimator) return;
        oldAnimator.OrNull()?.SetBool(targetFlagName, false);
        oldAnimator.OrNull()?.SetBool(selectFlagName, false);
        animator?.SetBool(targetFlagName, true);
        oldAnimator = animator;
    }

    void FaceCamera()
    {
        if (m_Camera?.Transform is not { } eye) return;
        var facing = Rotations.Look(-eye.Forward, eye.Up);
        for (var slot = 0; slot < carouselObjects.Length; slot++)
            if (!AnimatingSelection || slot != selectedObject) carouselObjects[slot].Transform.Rotation = facing;
    }
}
