using System.Numerics;
using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;

namespace Velmor.Game.Title;

/// <summary>
/// A member who stands in a picture of a screen, before a camera of its own. Left waiting for a minute, the member nods off.
/// </summary>
public sealed class MenuFigure : Component
{
    const int FirstNapSeconds = 50;
    const int LastNapSeconds = 69;

    [Setting] CharaModelLoader modelLoder = null!;
    [Setting] Camera charaCamera = null!;
    [Setting] RawImage rawImage = null!;
    [Setting] int textureSize;

    /// <summary>The picture's edge where drawing is dear; 0 for the same as elsewhere.</summary>
    [Setting] int thriftySize;

    RenderTexture? renderTexture;
    Tween? nap;
    Tween? motionEnd;

    /// <summary>The buffers of <see cref="Clips"/>.</summary>
    public enum Motion
    {
        Stand = 1,
        Glad,
        Sleep,
        Angry,
    }

    public static string[] Clips => ["stand", "glad", "sleep", "angry"];

    /// <summary>What the model stands on.</summary>
    [Setting] public Transform charaPos { get; private set; } = null!;

    /// <summary>Null until a model has been loaded.</summary>
    public ObjectAdapter? ObjAdapter => modelLoder.adapter;

    /// <summary>Keeps the member from nodding off.</summary>
    public bool stopWaitAnime { get; set; }

    /// <summary>Holds the camera and all that it sees.</summary>
    SceneObject Rig => charaCamera.Owner.Parent!;

    public static void LoadClip(ObjectAdapter model, int buffer, string clip, int ownerNo)
    {
        model.LoadAnimation(buffer, clip, (int)CharacterFactory.ModelType.MODEL_PC, ownerNo, flag: 0);
        model.SetAnimation(buffer, buffer);
    }

    public static void Start(ObjectAdapter model, Motion motion)
    {
        var start = new StartAnimationParam();
        start.Init((int)motion);
        model.StartAnimation(ref start);
    }

    /// <summary>Makes the picture, unless it is there, and sets the camera up where it sees nothing else.</summary>
    /// <param name="parent">An object outside of all canvases, which would scale the model.</param>
    public void SetUp(string textureName, SceneObject parent, float x)
    {
        var size = thriftySize > 0 && !DrawingSystem.Of(World).AffordsOrnaments ? thriftySize : textureSize;
        renderTexture ??= new RenderTexture(size, size)
        {
            Name = textureName,
            Samples = DrawingSystem.Of(World).Quality.Samples,
        };
        charaCamera.Target = renderTexture;
        rawImage.Texture = renderTexture;
        Rig.SetParent(parent, keepWorldPlacement: false);
        Rig.Transform.SetLocal(new Vector3(x, 0, 0), Quaternion.Identity, Vector3.One);
        Rig.Active = true;
        stopWaitAnime = false;
        ArmNap();
    }

    /// <summary>A picture with nothing in it needn't be drawn.</summary>
    public void SetDrawn(bool isDrawn) => charaCamera.Enabled = rawImage.Enabled = isDrawn;

    public void Load(int model, Vector3 position, Action<ObjectAdapter?>? loaded = null)
    {
        modelLoder.SetAnimeList(Clips);
        modelLoder.Load(model, charaPos, position, Vector3.One, shown =>
        {
            SpareShadow(shown);
            loaded?.Invoke(shown);
        });
    }

    /// <summary>Gives the picture's memory back, until the next <see cref="SetUp"/>.</summary>
    public void Release()
    {
        SetDrawn(false);
        rawImage.Texture = charaCamera.Target = null;
        renderTexture?.Destroy();
        renderTexture = null;
    }

    public void Unload() => modelLoder.Unload();

    /// <summary>Plays a motion to its end, and lets the member stand again.</summary>
    /// <param name="ended">Runs at once when there is no model yet.</param>
    public void PlayOnce(Motion motion, Action? ended = null)
    {
        motionEnd?.Kill();
        if (ObjAdapter is not { } model)
        {
            ended?.Invoke();
            return;
        }
        Start(model, motion);
        motionEnd = Owner.CallLater(NativeUtility.frameToTime(model.GetAnimationTotalFrame()), () =>
        {
            if (ObjAdapter is { } shown) Start(shown, Motion.Stand);
            ended?.Invoke();
        });
    }

    protected override void OnDisabled()
    {
        nap?.Kill();
        motionEnd?.Kill();
    }

    protected override void OnDestroyed()
    {
        renderTexture?.Destroy();
        if (!charaCamera.Exists()) return;
        charaCamera.Target = null;
        Rig.Destroy();
    }

    // There is no ground for it, and each camera would draw the member once more.
    static void SpareShadow(ObjectAdapter? model)
    {
        foreach (var group in model?.rendererGroups ?? []) group.CastShadows(false);
    }

    void ArmNap()
    {
        nap?.Kill();
        nap = Owner.CallLater(Run.Current.Get<Random>().Next(FirstNapSeconds, LastNapSeconds + 1), () =>
        {
            ArmNap();
            if (!stopWaitAnime) PlayOnce(Motion.Sleep);
        });
    }
}
