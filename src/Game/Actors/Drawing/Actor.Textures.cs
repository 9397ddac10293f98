/*
 * Swaps textures on a model's materials, and passes expressions on to its TexAnimator.
 * ChangeTexture takes the new textures from the TextureHolder, by pairs if it has a pair list and
 * otherwise by names built from model and texture number. SetTexAnim also drives the aura, which
 * joins a shader value on the materials with a node of the model that is switched on or off.
 */
using Velmor.Engine;

namespace Velmor.Game.Actors;

// Other textures for a model that stands already.
partial class Actor
{
    static readonly int MainTextureProperty = ShaderProperty.Id("_MainTex");
    static readonly int NormalMapProperty = ShaderProperty.Id("_BumpMap");
    static readonly int DecalProperty = ShaderProperty.Id("_DecalRatio");

    /// <summary>The creatures that can show an aura, by the beginning of their objects' names.</summary>
    static readonly (string Model, string Node)[] Auras =
    [
        ("m021(Clone)", "m021_root/mesh_obj2"),
        ("m062(Clone)", "m062_root/mesh_obj2"),
        ("m062b(Clone)", "m062_root/mesh_obj2"),
    ];

    TexAnimator? texAnimator;

    public void ChangeTexture(CharacterFactory.ModelType type, int characterId, int textureId)
    {
        if (Get<TextureHolder>() is not { } holder) return;
        if (holder.replaceTargets is { } pairs)
        {
            foreach (var pair in pairs)
            {
                // Each pair looks at what the materials wear by then, so the order of the list
                // counts: A to B followed by B to C turns A into C.
                ReplaceTexture(MainTextureProperty, pair.dst, where: texture => texture == pair.src);
                ReplaceTexture(NormalMapProperty, pair.dst, where: texture => texture == pair.src);
            }
            return;
        }
        // The number becomes a letter counted from "a": 0 gives "_a", 2 gives "_c". The relief is
        // sought under the same name with "_n" behind it, and a texture that isn't found leaves
        // its property as it was.
        var baseName = $"{CharacterFactory.GetAssetName(type, characterId)}_{(char)('a' + textureId)}";
        if (holder.Find(baseName) is { } main) ReplaceTexture(MainTextureProperty, main, where: _ => true);
        if (holder.Find($"{baseName}_n") is { } normal) ReplaceTexture(NormalMapProperty, normal, where: _ => true);
    }

    /// <summary>Changes the expression of the face; "u0" and "u1" also switch the aura.</summary>
    public void SetTexAnim(string animation)
    {
        if (!texAnimator.Exists()) return;
        if (animation is "u0" or "u1") UnDeadAura(animation == "u1");
        texAnimator.Change(animation);
    }

    public void UnDeadAura(bool on)
    {
        foreach (var (model, node) in Auras)
        {
            // The bracket belongs to the comparison: "m062b(Clone)" doesn't begin with
            // "m062(Clone)", so no name fits two entries.
            if (!name.StartsWith(model, StringComparison.Ordinal)) continue;
            SetOnMaterials(DecalProperty, on ? 1 : 0);
            Owner.Find(node)?.Active = on;
        }
    }

    /// <summary>Materials that have no texture of this kind stay without.</summary>
    void ReplaceTexture(int property, Texture? texture, Predicate<Texture?> where)
    {
        // The condition sees the texture worn now, which may be null.
        foreach (var material in rendererGroups.SelectMany(group => group.Materials))
            if (material.Has(property) && where(material.GetTexture(property))) material.SetTexture(property, texture);
    }
}
