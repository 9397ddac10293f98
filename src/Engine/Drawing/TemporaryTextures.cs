namespace Velmor.Engine;

/// <summary>Keeps textures that are needed for a moment in every frame.</summary>
sealed class TemporaryTextures
{
    const int FramesKept = 10;

    readonly List<Kept> free = [];
    int frame;

    internal RenderTexture Take(int width, int height, RenderTextureFormat format, bool hasDepth, int samples)
    {
        for (var i = 0; i < free.Count; i++)
        {
            var texture = free[i].Texture;
            if (texture.Width != width || texture.Height != height || texture.Format != format) continue;
            if (texture.HasDepth != hasDepth || texture.Samples != samples) continue;
            free.RemoveAt(i);
            return texture;
        }
        return new RenderTexture(width, height, format, hasDepth) { Name = "Temporary", Samples = samples };
    }

    internal void Return(RenderTexture texture)
    {
        texture.Filter = TextureFilter.Bilinear;
        free.Add(new Kept(texture, frame));
    }

    internal void EndFrame()
    {
        frame++;
        for (var i = free.Count - 1; i >= 0; i--)
        {
            if (frame - free[i].Frame <= FramesKept) continue;
            free[i].Texture.Destroy();
            free.RemoveAt(i);
        }
    }

    readonly record struct Kept(RenderTexture Texture, int Frame);
}
