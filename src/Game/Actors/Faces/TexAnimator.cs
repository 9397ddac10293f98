/*
 * Finds the body materials whose texture has a group in tamAsset and gives each an AnimState,
 * which OnFrame then advances. Requests made before the start wait in changeRequests and are
 * replayed once the states exist. The ObjectAdapter must have built its renderer groups by then,
 * since the materials are read from them only once. Without any state the component switches
 * itself off.
 */
using Velmor.Engine;

namespace Velmor.Game.Actors;

/// <summary>Changes the expression of a face by moving its texture.</summary>
public sealed partial class TexAnimator : Component
{
    const string kShaderName = "qarn/Character/CharacterBaseShader_Phong";
    const string ModelThatBlends = "m024";

    static readonly int MainTexture = ShaderProperty.Id("_MainTex");

    readonly List<AnimState> animStates = [];

    /// <summary>What was asked for before the start.</summary>
    readonly List<string> changeRequests = [];

    [Setting] public TexAnimAsset? tamAsset { get; set; }

    public string[] animNames => [.. animStates.SelectMany(state => state.animNames)];

    /// <summary>The first material that knows the name takes it.</summary>
    public void Change(string texAnimName)
    {
        // Once the start has found nothing to animate, requests are dropped here instead of piling
        // up.
        if (!Enabled) return;
        if (animStates.Count == 0 && !changeRequests.Contains(texAnimName)) changeRequests.Add(texAnimName);
        foreach (var state in animStates)
            if (state.Change(texAnimName)) return;
    }

    protected override void OnStarted()
    {
        CreateAnimStates();
        Enabled = animStates.Count > 0;
        // The states and Enabled must be settled first. Change then either finds states or returns
        // at once, so it doesn't add to the list being walked. Where several requests fit one
        // material, the last stays.
        foreach (var request in changeRequests) Change(request);
        changeRequests.Clear();
    }

    protected override void OnFrame()
    {
        foreach (var state in animStates) state.Update(World.Clock.Delta);
    }

    /// <summary>
    /// Searches depth first, beginning with the node itself; null when no node has exactly this
    /// name.
    /// </summary>
    static Transform? FindChin(SceneObject node) =>
        node.Name == "chin" ? node.Transform : node.Children.Select(FindChin).FirstOrDefault(chin => chin is not null);

    /// <summary>
    /// Goes by the first shaders, so a material already switched for a fade is still recognised.
    /// Both rows have the same order, and an empty slot has no shader, so it never passes the
    /// filter.
    /// </summary>
    static IEnumerable<Material> BodyMaterials(ObjectAdapter.RendererGroup part) => part.renderersMaterials.SelectMany(own => own)
        .Zip(part.rendererBackupShaders.SelectMany(shaders => shaders))
        .Where(slot => slot.Second?.StartsWith(kShaderName, StringComparison.Ordinal) == true)
        .Select(slot => slot.First!);

    void CreateAnimStates()
    {
        if (tamAsset is null || Get<ObjectAdapter>() is not { } mirror) return;
        var chin = FindChin(Owner);
        var enableInterp = Owner.Name.StartsWith(ModelThatBlends, StringComparison.Ordinal);
        foreach (var material in mirror.rendererGroups.SelectMany(BodyMaterials))
        {
            var texture = material.GetTexture(MainTexture)?.Name;
            // Groups are matched by the name of the texture worn at the start; a material whose
            // texture has none isn't animated.
            if (Array.Find(tamAsset.groups, group => group.animations.Length > 0 && group.textureName == texture) is { } found)
                animStates.Add(new AnimState(material, found, chin, enableInterp));
        }
    }
}
