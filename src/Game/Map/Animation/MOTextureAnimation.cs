using Velmor.Engine;

namespace Velmor.Game.Map;

/// <summary>A map object that flips through pictures, like water or a flame.</summary>
public class MOTextureAnimation : MOPlayableBehaviour<MOTextureAnimation>
{
    readonly MaterialCopies ownCopies = new();

    /// <summary>Only <see cref="Sprite"/> changes the material; for the others just the time runs.</summary>
    public enum AnimationType
    {
        ShaderUV = 0,
        ShaderScale = 1,
        ShaderRotate = 2,
        ShaderScaleAndRotate = 3,
        Sprite = 10,
    }

    [Setting] public AnimationType Type { get; set; } = AnimationType.Sprite;

    [Setting] public MOTextureAnimationData? AnimationData { get; set; }

    public virtual void BCPlayMapTexAnim(int startFrame, int endFrame, bool loopFlg)
    {
        SetFrame(startFrame, endFrame).SetLoop(loopFlg);
        StartTime = FrameToTime(startFrame);
        EndTime = FrameToTime(endFrame);
        ElaspedTime = StartTime;
        IsPlaying = true;
    }

    public void EnableVertexColorKeywordImpl() => ownCopies.EnableVertexColorKeyword();

    public override void OnGimmickUpdate()
    {
        if (!IsPlaying) return;
        if (Type == AnimationType.Sprite) ShowPicture();
        ElaspedTime += World.Clock.Delta;
        if (ElaspedTime < EndTime) return;
        if (IsLoop) ElaspedTime = StartTime;
        else IsPlaying = false;
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        // A renderer draws with one set of copies, and an object that also fades makes them for that.
        if (Get<MOCameraSemiTrans>() is null) ownCopies.For(Renderer);
        if (IsPlayAutomatically && AnimationData is { AnimationType: AnimationType.Sprite } data)
            BCPlayMapTexAnim(data.start, data.end, IsLoop);
    }

    protected override void OnDestroyed() => ownCopies.Destroy();

    void ShowPicture()
    {
        if (AnimationData is not { SpriteAnimParams.Textures: { Length: > 0 } textures } data) return;
        var picture = textures[Math.Clamp((int)(ElaspedTime / data.step), 0, textures.Length - 1)];
        if (!picture.Exists()) return;
        // The core can have the object fade later, which gives the renderer other copies.
        foreach (var material in Renderer.OrNull()?.Materials ?? []) material?.SetTexture(ShaderPropertyToID.MainTex, picture);
    }
}
