namespace Velmor.Morx;

/// <summary>How the client wants an instance drawn.</summary>
sealed class Look
{
    const int Parts = 16, AllParts = (1 << Parts) - 1;

    int hiddenParts;

    /// <summary>The layer of the scene, which cameras select by their mask.</summary>
    public int Layer { get; set; }

    public int DrawLayer { get; set; }

    /// <summary>Higher ones are drawn later.</summary>
    public int Priority { get; set; }

    public Vector4 Color { get; set; } = Vector4.One;

    public float BiasOffset { get; set; }

    public float BiasScale { get; set; } = 1;

    public float FogInfluence { get; set; } = 1;

    public bool IsCulled { get; set; } = true;

    /// <summary>0 takes the file's.</summary>
    public float Radius { get; set; }

    /// <summary>In the order of the file's labels.</summary>
    public nint[] Textures { get; set; } = [];

    /// <summary>These come before the others.</summary>
    public Dictionary<string, nint> LabelTextures => field ??= [];

    public bool IsHidden => hiddenParts == AllParts;

    public bool Shows(int part) => (hiddenParts & 1 << part) == 0;

    public void Show(int part, bool isShown)
    {
        if (part is >= 0 and < Parts) hiddenParts = isShown ? hiddenParts & ~(1 << part) : hiddenParts | 1 << part;
    }

    /// <summary>The texture of an emitter's number; 0 when it has none.</summary>
    public nint TextureOf(int number, List<string> labels)
    {
        if (number < 1) return 0;
        if (number <= labels.Count && LabelTextures.TryGetValue(labels[number - 1], out var texture)) return texture;
        return number <= Textures.Length ? Textures[number - 1] : 0;
    }
}
