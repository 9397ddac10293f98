using Velmor.Engine;

namespace Velmor.Game.Map;

/// <summary>Materials that one map object may change without changing its neighbours. They are made when they are first needed.</summary>
sealed class MaterialCopies
{
    Material?[]? copies;
    bool needUpdateKeyword;

    /// <summary>Empty without a renderer.</summary>
    public Material?[] For(Renderer? renderer)
    {
        if (copies is not null || renderer is null) return copies ?? [];
        copies = renderer.OwnMaterials();
        if (needUpdateKeyword) EnableVertexColorKeyword();
        return copies;
    }

    public void EnableVertexColorKeyword()
    {
        needUpdateKeyword = copies is null;
        foreach (var copy in copies ?? []) MOMapObject.EnableVertexColorKeyword(copy);
    }

    public void Destroy()
    {
        foreach (var copy in copies ?? []) copy?.Destroy();
    }
}
