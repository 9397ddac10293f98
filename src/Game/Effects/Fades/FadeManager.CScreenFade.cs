using Velmor.Boundary.Core;
using Velmor.Engine;

namespace Velmor.Game.Effects;

partial class FadeManager
{
    /// <summary>What one slot was told, and how far it has come.</summary>
    public sealed class CScreenFade
    {
        /// <summary>Frames left.</summary>
        public int m_now;
        public int m_frame;
        public Color32 m_color;
        public Color32 m_color2;

        /// <summary>The fade covers the screen, and leaves it covered.</summary>
        public bool m_bFadeOut;
        public int m_type;

        /// <summary>A position in the core's memory that a circle follows, or 0.</summary>
        public nint m_posPtr;
        public float m_h;
        public float m_r;
        public float m_rscale;
        public float m_zoom;

        public bool IsExecuting => m_bFadeOut || m_now != 0;

        /// <summary>From 0 while the fade hides all to 1 while it hides nothing.</summary>
        public float Opening => 1 - Coverage;

        /// <summary>The first colour, as opaque as the fade is now.</summary>
        public Color Shade => ((Color)m_color).WithAlpha(MathF.Sin(Coverage * MathF.PI / 2));

        float PartLeft => m_frame < 1 ? 0 : (float)m_now / m_frame;

        float Coverage => m_bFadeOut ? 1 - PartLeft : PartLeft;

        internal void Begin(in ScreenFadeParam param)
        {
            m_type = param.type;
            m_bFadeOut = param.fadeOut != 0;
            m_posPtr = param.target;
            m_color = new(param.red, param.green, param.blue, param.alpha);
            m_color2 = new(param.red2, param.green2, param.blue2, param.alpha2);
            m_h = param.height;
            m_now = param.frame;
            m_frame = param.frame;
            m_zoom = param.zoom;
            m_r = param.r;
            m_rscale = param.rscale;
        }

        /// <summary>Lets a frame pass; true when it was the last one.</summary>
        internal bool CountDown()
        {
            if (m_now <= 0) return false;
            m_now--;
            if (m_now > 0) return false;
            m_posPtr = 0;
            return true;
        }
    }
}
