/*
 * Shows core models as pictures inside the balloon. Handles come in through AddModelHandle; a
 * Display call then stands the model on its rig, far from the map, and has a camera draw it into
 * the texture of a RawImage. Each picture gets its camera at first use and keeps it in the
 * dictionary. ClearUI3D puts the models back to the origin, and SetShown turns the cameras on and
 * off with the balloon.
 */
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Effects;
using Velmor.Game.Foundation;
using Velmor.Game.Ui;

namespace Velmor.Game.WorldMap;

// The balloon's pictures are models of the core, each before a small camera far from the map.
partial class WorldMapFukidashi
{
    const int WMOBJ_STREAM_FIRE = 89;
    const int FullTree = 37;
    const int DryTree = 42;

    static readonly Vector3 FacingCamera = new(0, -180, 0);
    static readonly Vector3 TreeFacingCamera = new(10, -180, 0);

    /// <summary>
    /// All the cameras draw the same layer, so the 50 units between the stands are what keeps a
    /// neighbour's model out of the picture.
    /// </summary>
    static readonly Rig StreamRig = new(new(5000, 5000, 0), 9, new(0, 8, -15));
    static readonly Rig AttributeOneRig = new(new(5050, 5000, 0), 9, new(0, 8, -15));
    static readonly Rig AttributeTwoRig = new(new(4950, 5000, 0), 9, new(0, 8, -15));
    static readonly Rig TreeRig = new(new(5100, 5000, 0), 10, new(0, 10, -20));

    [Setting] Template UI3DCameraObject = null!;
    [Setting] AnimatorController animationController = null!;

    readonly Dictionary<int, int> modelHandles = [];

    /// <summary>The cameras that have been needed so far, by the picture that each draws.</summary>
    readonly Dictionary<RawImage, Camera> cameras = [];

    /// <summary>
    /// Not in numeric order: index 1 is 87 and index 2 is 86. Sorting would change what an index
    /// yields.
    /// </summary>
    static ReadOnlySpan<int> attributeModelIDs => [85, 87, 86, 88];

    static ReadOnlySpan<int> streamModelIDs => [WMOBJ_STREAM_FIRE, 36, 90, 92, 93];

    /// <summary>An id that has a handle already is an error.</summary>
    public void AddModelHandle(int id, int handle) => modelHandles.Add(id, handle);

    /// <summary>Takes all models out of the cameras' view.</summary>
    public void ClearUI3D()
    {
        // Covers eleven models, and each needs its handle by now, because Stand throws for an id
        // without one.
        foreach (var id in (ReadOnlySpan<int>)[DryTree, FullTree, .. attributeModelIDs, .. streamModelIDs])
            Stand(id, Vector3.Zero, FacingCamera, null);
    }

    public void DisplayAttributeOneUI3D(int id)
    {
        Display(id, AttributeOneRig, attributeOneRender, FacingCamera);
        currentAttributes.Add(id);
    }

    public void DisplayAttributeTwoUI3D(int id)
    {
        Display(id, AttributeTwoRig, attributeTwoRender, FacingCamera);
        currentAttributes.Add(id);
    }

    public void DisplayStreamUI3D(int id) => Display(id, StreamRig, stream, FacingCamera);

    public void DisplayTreeUI3D(int id)
    {
        Display(id, TreeRig, tree, TreeFacingCamera);
        // The other tree goes back to the origin, so one of the two is before the camera: showing
        // 37 puts 42 away.
        DrawEffectsInBalloon(Stand(id == FullTree ? DryTree : FullTree, Vector3.Zero, TreeFacingCamera, null));
    }

    /// <summary>
    /// The balloon's cameras draw effects of this layer alone, so an effect left out here would be
    /// missing from the picture.
    /// </summary>
    static void DrawEffectsInBalloon(SceneObject model)
    {
        var effects = new List<MorxInstance>();
        model.Collect(effects);
        foreach (var effect in effects) effect.DrawLayer = MorxSystem.DrawLayerWorldMapUI;
    }

    void SetShown(bool shown)
    {
        Owner.Active = shown;
        // A camera whose picture is hidden stays off even while the balloon shows.
        foreach (var (picture, camera) in cameras) camera.Enabled = shown && picture.Owner.Active;
    }

    void Display(int id, Rig rig, RawImage picture, Vector3 angles)
    {
        // Later models for the same picture reuse the camera, whose name keeps the id of the first
        // one.
        if (!cameras.ContainsKey(picture)) cameras[picture] = Build(rig, id, picture);
        cameras[picture].Enabled = Owner.Active;
        DrawEffectsInBalloon(Stand(id, rig.Position, angles, animationController));
    }

    /// <summary>
    /// The copy is set up before its texture is handed to the picture.
    /// </summary>
    Camera Build(Rig rig, int id, RawImage picture)
    {
        var copy = World.Copy(UI3DCameraObject.Root);
        copy.Name = $"UI3DCamera{id}";
        var holder = copy.Get<UI3DCamera>()!;
        holder.Init(id, rig.Position.X, rig.Position.Y, rig.Position.Z);
        holder.SetCameraSize(rig.Size);
        holder.SetCameraPositionAndRotation(rig.Eye, Quaternion.Identity);
        picture.Texture = holder.GetRenderTexture();

        var camera = copy.GetInChildren<Camera>()!;
        // A mask with a single bit: the camera sees the layer on which Stand puts the models, and
        // nothing of the map.
        camera.CullingMask = 1 << WorldMapLayers.Pictures;
        camera.DrawOnlyEffectsOf(MorxSystem.DrawLayerWorldMapUI);
        return camera;
    }

    SceneObject Stand(int id, Vector3 position, Vector3 angles, AnimatorController? motion)
    {
        // An id that was not added fails in the dictionary lookup; a handle with no model behind
        // it fails with the message below.
        var model = NativeObjDatabase.Instance.Find(modelHandles[id])?.Owner
            ?? throw new InvalidOperationException($"The balloon's model {id} is not at its handle {modelHandles[id]}");
        model.SetLayer(WorldMapLayers.Pictures, true);
        model.Transform.Position = position;
        model.Transform.EulerAngles = angles;
        // Null stops the motion of a model that is put away. A model without an Animator is left
        // as it is.
        model.GetInChildren<Animator>()?.Controller = motion;
        return model;
    }

    /// <summary>Where a model stands, half the height that its camera sees, and where that is from the model.</summary>
    readonly record struct Rig(Vector3 Position, float Size, Vector3 Eye);
}
