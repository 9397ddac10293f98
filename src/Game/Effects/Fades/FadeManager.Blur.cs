/*
 * Blurs by feedback between two textures. In each Update, Capture copies the last result into
 * step1, and Render mixes that with the camera's picture back into renderTexture, which the image
 * shows. Init must come first, as it makes step1 and the materials. setBlur only notes a request;
 * the next Update that draws turns it into a scale and a step of alpha, and MoveAlpha then leads
 * the alpha to its target.
 */
using Velmor.Engine;

namespace Velmor.Game.Effects;

partial class FadeManager
{
    /// <summary>Lets earlier frames show through: each picture is the camera's, mixed with the blur's own last one.</summary>
    public sealed class Blur
    {
        /// <summary>The lines of the screen in which the core counts the bias.</summary>
        const float DisplayHeight = 480;

        static readonly int Scale = ShaderProperty.Id("_Scale");
        static readonly int Alpha = ShaderProperty.Id("_Alpha");
        static readonly int CurrentFrame = ShaderProperty.Id("_CurFrameTex");

        [Setting] RawImage image = null!;
        [Setting] Material sourceCaptureMaterial = null!;
        [Setting] Material sourceCaptureMaterial2 = null!;
        [Setting] int waitFrame = 3;

        Material? captureMaterial;
        Material? captureMaterial2;
        RenderTexture? renderTexture;
        RenderTexture? step1;
        /// <summary>
        /// Tells whether the last request switched the blur on. m_bDrawBlur stays true beyond that,
        /// while the blur fades out.
        /// </summary>
        bool m_bBlurMode;
        bool m_bDrawBlur;
        bool m_bFadeBlur;
        bool m_bDrawBlurFirst;
        bool m_bAlwaysFlg;
        int m_cIgnoreCnt;
        int m_iFadeOutFrame;
        int m_iIgnoreFrame;
        int m_iBias;
        int m_iWaitFrame;
        float m_fBlurAlpha;
        float m_fBlurTrgAlpha;
        float m_fBlurSubAlpha;

        /// <summary>Kept as the core gave it; it changes nothing.</summary>
        public bool m_bFastFlg { get; private set; }

        public void Init(RenderTexture tex)
        {
            renderTexture = tex;
            image.Texture = tex;
            step1 = new RenderTexture(tex) { Name = "FadeManager.blur" };
            // Works on clones, so that scale, alpha and texture are not written into the materials
            // from the settings.
            captureMaterial = sourceCaptureMaterial.Clone();
            captureMaterial2 = sourceCaptureMaterial2.Clone();
            ResConvReApply();
        }

        public void setBlur(int iUseFlg, int iFadeOutFrame, int iIgnoreFrame, float fAlpha, int iFastFlg, int iAlwaysFlg, int iBias)
        {
            var isOn = iUseFlg != 0;
            // Switching off without any frames to fade ends the blur at once; with frames, it goes
            // on drawing until the alpha is 0.
            if (!isOn && iFadeOutFrame < 1)
            {
                Stop();
                return;
            }
            // This and the next line need m_bDrawBlur as the former request left it. A new blur of
            // 10 frames waits 3 updates and then fades for 10; one that is already drawn doesn't
            // wait but fades for 13, so both take equally long.
            m_iWaitFrame = isOn && !m_bDrawBlur ? waitFrame : 0;
            m_iFadeOutFrame = isOn && m_bDrawBlur ? iFadeOutFrame + waitFrame : iFadeOutFrame;
            // Reads m_bBlurMode before it is overwritten below: a request to switch off draws a
            // fade only if the blur was on until now.
            m_bDrawBlur = isOn || m_bBlurMode;
            m_bFadeBlur = m_bDrawBlur;
            m_bBlurMode = isOn;
            // Makes the next drawn frame start from the camera's picture instead of the former
            // blur, and work out the step anew.
            m_bDrawBlurFirst = true;
            m_bFastFlg = iFastFlg != 0;
            m_iIgnoreFrame = iIgnoreFrame;
            m_bAlwaysFlg = iAlwaysFlg != 0;
            m_iBias = iBias;
            // Switching on climbs from 0 to fAlpha, even if a blur is already drawn; switching off
            // falls from fAlpha to 0.
            m_fBlurAlpha = isOn ? 0 : fAlpha;
            m_fBlurTrgAlpha = isOn ? fAlpha : 0;
        }

        public void Update()
        {
            if (m_iWaitFrame > 0)
            {
                m_iWaitFrame--;
                image.Owner.Active = false;
                return;
            }
            // Between two scenes there is no picture to blur.
            if (!m_bDrawBlur || step1 is null || ScenePicture is not { } scene)
            {
                image.Owner.Active = false;
                return;
            }
            image.Owner.Active = true;
            if (m_bDrawBlurFirst) BeginRequest();
            Capture(scene);
            Render();
            if (m_bFadeBlur) MoveAlpha();
            m_bDrawBlurFirst = false;
        }

        /// <summary>
        /// False during the waiting updates, when the image is hidden, and also during a fade out,
        /// when the mode is already off.
        /// </summary>
        public bool CheckBlurON() => image.Owner.IsActive && m_bBlurMode;

        public RenderTexture? GetBlurTexture() => step1;

        /// <summary>
        /// Does nothing before Init. Without a scene's picture it sets null, which makes Render try
        /// again.
        /// </summary>
        public void ResConvReApply() => captureMaterial2?.SetTexture(CurrentFrame, ScenePicture);

        /// <summary>
        /// Ends only what Init has made; the texture that was handed to Init is left alone.
        /// </summary>
        public void Destroy()
        {
            captureMaterial?.Destroy();
            captureMaterial2?.Destroy();
            step1?.Destroy();
        }

        // Hides the picture itself: a script that loads switches the blur off, and then no update follows.
        void Stop()
        {
            m_iWaitFrame = 0;
            m_bDrawBlur = false;
            m_bFadeBlur = false;
            m_bBlurMode = false;
            image.Owner.Active = false;
        }

        void BeginRequest()
        {
            // The step is subtracted later, so it is negative for a rising blur: from 0 to 0.8 in
            // 10 frames gives -0.08. At least one frame is assumed, which avoids a division by
            // zero.
            m_fBlurSubAlpha = (m_fBlurAlpha - m_fBlurTrgAlpha) / Math.Max(1, m_iFadeOutFrame);
            // A bias of 24 gives a scale of 1.1; without the flag the bias has no effect.
            captureMaterial!.SetFloat(Scale, m_bAlwaysFlg ? 1 + 2 * m_iBias / DisplayHeight : 1);
        }

        void Capture(RenderTexture scene)
        {
            // With m_iIgnoreFrame at 2, two updates keep the old step1 and the third renews it.
            // Render still runs in each of them, so the camera's picture goes on moving. The first
            // frame of a request is never skipped.
            if (!m_bDrawBlurFirst && m_cIgnoreCnt < m_iIgnoreFrame)
            {
                m_cIgnoreCnt++;
                return;
            }
            m_cIgnoreCnt = 0;
            DrawingSystem.Of(image.World).Copy(m_bDrawBlurFirst ? scene : renderTexture!, step1!, captureMaterial);
        }

        void Render()
        {
            // Every scene brings a camera of its own; the former one has taken its picture along.
            if (captureMaterial2!.GetTexture(CurrentFrame) is null) ResConvReApply();
            captureMaterial2.SetFloat(Alpha, m_fBlurAlpha);
            // The result is what Capture reads in the next update. It needs step1 in between, so
            // that no copy reads the texture it writes.
            DrawingSystem.Of(image.World).Copy(step1!, renderTexture!, captureMaterial2);
        }

        void MoveAlpha()
        {
            m_fBlurAlpha -= m_fBlurSubAlpha;
            // Compares by direction instead of for equality, because rounded steps may miss the
            // target slightly; the alpha is then set to it exactly.
            var hasArrived = m_bBlurMode ? m_fBlurAlpha >= m_fBlurTrgAlpha : m_fBlurAlpha <= m_fBlurTrgAlpha;
            if (!hasArrived) return;
            m_fBlurAlpha = m_fBlurTrgAlpha;
            m_bFadeBlur = false;
            // A blur that is on continues at its target alpha, while one that has faded out stops,
            // and the next Update hides the image.
            m_bDrawBlur = m_bBlurMode;
        }
    }
}
