/*
 * Keeps up to two half-size copies of the camera's picture on full-screen billboards that lie over
 * later frames. InitByParam drops the old copies; each DrawUpdate then fits the existing
 * billboards to the camera and, once enough updates have passed, captures the picture into a new
 * or reused set. The sets belong to this component, which destroys them on the next initialisation
 * or at its own end.
 */
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Foundation;
using static Velmor.Game.Effects.EffectProxy;

namespace Velmor.Game.Effects;

/// <summary>Blurs the picture by laying up to two earlier frames over it.</summary>
public sealed unsafe class PppScreenBlur : Component
{
    const int CORE_SCREEN_WIDTH = 640, CORE_SCREEN_HEIGHT = 448, RENDER_TEXTURE_NUM_MAX = 2;
    const byte GLAY_COLOR = 180;

    /// <summary>The oldest first.</summary>
    readonly List<RenderSet> renderSet = [];
    Material? captureMaterial;
    int m_cIgnoreCnt;

    public enum BlurMode : byte
    {
        WithoutCamera,
        WithCamera,
    }

    /// <summary>The next update captures at once.</summary>
    public void InitByParam()
    {
        Clear();
        m_cIgnoreCnt = int.MaxValue;
    }

    public void DrawUpdate(Velin renderer, in CtrlParamInfo ctrlParamInfo)
    {
        var control = (PScreenBlur*)ctrlParamInfo.ctrlDataPtr;
        if (control == null) return;
        // Runs even in updates without a capture, since the camera may have moved after the
        // billboards were placed.
        foreach (var set in renderSet)
            if (set.billboard.Exists()) Fit(renderer, set.billboard.Transform, *control);
        // With a cIgnoreMaxCnt of 2 the counter goes from 0 to 1 to 2 in two skipped updates, and
        // the third captures.
        if (m_cIgnoreCnt < control->cIgnoreMaxCnt)
        {
            m_cIgnoreCnt++;
            return;
        }
        var alpha = ctrlParamInfo.additionalParam == 0 ? default : ((ScreenBlurParam*)ctrlParamInfo.additionalParam)->alpha;
        // A return here leaves the counter as it is, so the next update tries again.
        if (alpha == 0 || Current.MainCamera?.Target.OrNull() is not { } picture) return;

        var newest = TakeSet(renderer, Math.Max(picture.Width / 2, 1), Math.Max(picture.Height / 2, 1));
        DrawingSystem.Of(World).Copy(picture, newest.texture, captureMaterial);
        renderer.ApplyFullScreenBillboardTransformTo(newest.billboard.Transform);
        renderer.ApplyDrawEnv(newest.material, new DrawEnv { ambcol = new(GLAY_COLOR, GLAY_COLOR, GLAY_COLOR, alpha) }, "");
        renderSet.Add(newest);
        m_cIgnoreCnt = 0;
    }

    protected override void OnCreated() => captureMaterial = World.Get<Bundles>().Resource<Material>("Effect/Materials/ScreenCapture");

    protected override void OnDestroyed() => Clear();

    static void Fit(Velin renderer, Transform billboard, in PScreenBlur control)
    {
        renderer.ApplyFullScreenBillboardTransformTo(billboard);
        if ((BlurMode)control.cBlurMode != BlurMode.WithoutCamera) return;
        // The bias widens each side, measured on a picture of 640 by 448: a bias of 16 gives
        // margins of 32, so a width factor of 1.05 and a height factor of about 1.07.
        var margins = 2f * control.sBlurBias;
        billboard.LocalScale *= new Vector3(1 + margins / CORE_SCREEN_WIDTH, 1 + margins / CORE_SCREEN_HEIGHT, 1);
    }

    /// <summary>Once there are two, the older one serves again.</summary>
    RenderSet TakeSet(Velin renderer, int width, int height)
    {
        if (renderSet.Count == RENDER_TEXTURE_NUM_MAX)
        {
            var oldest = renderSet[0];
            renderSet.RemoveAt(0);
            // A set serves again only while the picture keeps its size; after a resize it is
            // destroyed and a new one made.
            if (oldest.billboard.Exists() && (oldest.texture.Width, oldest.texture.Height) == (width, height)) return oldest;
            oldest.Destroy();
        }
        var set = new RenderSet(
            renderer.CreateFullScreenBillboard(Owner.Parent ?? Owner),
            new RenderTexture(width, height, hasDepth: false) { Name = "ppScreenBlur" },
            renderer.CreateNewMaterial(Velin.SHADER_NAME_DEFAULT));
        set.billboard.Name = Owner.Name + "screen_blur";
        set.material.SetTexture(ShaderProperty.MainTexture, set.texture);
        Velin.SetMaterialInto(set.billboard, set.material, isShadowOnly: false);
        return set;
    }

    void Clear()
    {
        foreach (var set in renderSet) set.Destroy();
        renderSet.Clear();
    }

    sealed record RenderSet(SceneObject billboard, RenderTexture texture, Material material)
    {
        public void Destroy()
        {
            // The billboard hangs below the owner's parent if there is one, and may be gone before
            // this component.
            billboard.OrNull()?.Destroy();
            texture.Destroy();
        }
    }
}
